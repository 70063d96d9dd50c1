/*
 * Flips a lone tile through FlipFloor and leaves every other case to FlipSelection, which is
 * therefore also called when nothing is selected.
 */
namespace Tessaroon;

/// <summary>Mirrors the selected tiles left to right.</summary>
public sealed class FlipFloorsHorizontalEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.FlippingAndRotation;

    public override void Execute(scnEditor editor)
    {
        if (editor.SelectionIsSingle()) editor.FlipFloor(editor.selectedFloors[0], horizontal: true);
        else editor.FlipSelection(horizontal: true);
    }
}
