/*
 * Differs from the horizontal command only in the flag: one tile goes to FlipFloor, and several or
 * none go to FlipSelection.
 */
namespace Tessaroon;

/// <summary>Mirrors the selected tiles top to bottom.</summary>
public sealed class FlipFloorsVerticalEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.FlippingAndRotation;

    public override void Execute(scnEditor editor)
    {
        if (editor.SelectionIsSingle()) editor.FlipFloor(editor.selectedFloors[0], horizontal: false);
        else editor.FlipSelection(horizontal: false);
    }
}
