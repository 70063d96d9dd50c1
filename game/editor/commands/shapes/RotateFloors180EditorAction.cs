namespace Tessaroon;

/// <summary>Turns the selected tiles by half a turn.</summary>
public sealed class RotateFloors180EditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.FlippingAndRotation;

    public override void Execute(scnEditor editor)
    {
        if (editor.SelectionIsSingle()) editor.RotateFloor180(editor.selectedFloors[0]);
        else editor.RotateSelection180();
    }
}
