/*
 * Passes CW as false to the same methods as the clockwise command. Both use one description key,
 * so a changed text affects both.
 */
namespace Tessaroon;

/// <summary>Turns the selected tiles a quarter to the left.</summary>
public sealed class RotateFloors90CounterClockwiseEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.FlippingAndRotation;
    public override string descriptionKey => "RotateFloors90";

    public override void Execute(scnEditor editor)
    {
        if (editor.SelectionIsSingle()) editor.RotateFloor(editor.selectedFloors[0], CW: false);
        else editor.RotateSelection(CW: false);
    }
}
