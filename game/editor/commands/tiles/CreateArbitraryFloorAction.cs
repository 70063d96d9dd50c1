namespace Tessaroon;

/// <summary>Adds a tile at the angle that is typed into the box beside the selected one.</summary>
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
