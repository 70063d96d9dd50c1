/*
 * Shrinks the interface through scnEditor.ZoomOutUI, as a command in the editor workflow section.
 */
namespace Tessaroon;

/// <summary>Makes the interface smaller.</summary>
public sealed class ZoomOutUiEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.EditorWorkflow;

    public override void Execute(scnEditor editor) => editor.ZoomOutUI();
}
