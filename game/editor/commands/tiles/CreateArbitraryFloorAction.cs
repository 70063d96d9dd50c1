namespace Tessaroon;

/// <summary>Adds a tile at the angle typed into the box below the selected tile, if that box is open.</summary>
public sealed class CreateArbitraryFloorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.BasicEditing;

    public override void Execute(scnEditor editor)
    {
        if (!editor.tileButtons.IsTypingAngle) return;
        editor.CreateArbitraryFloor();
        scnEditor.DeselectAnyUIObject();
    }
}
