/*
 * Rotates a lone tile through RotateFloor, and several or none through RotateSelection. Its
 * description key is shared with the counterclockwise command.
 */
namespace Tessaroon;

/// <summary>Turns the selected tiles a quarter to the right.</summary>
public sealed class RotateFloors90ClockwiseEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.FlippingAndRotation;
    public override string descriptionKey => "RotateFloors90";

    public override void Execute(scnEditor editor)
    {
        if (editor.SelectionIsSingle()) editor.RotateFloor(editor.selectedFloors[0], CW: true);
        else editor.RotateSelection(CW: true);
    }
}
