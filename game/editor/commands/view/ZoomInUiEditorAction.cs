/*
 * Enlarges the interface through scnEditor.ZoomInUI, as a command in the editor workflow section.
 */
namespace Tessaroon;

/// <summary>Makes the interface larger.</summary>
public sealed class ZoomInUiEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.EditorWorkflow;

    public override void Execute(scnEditor editor) => editor.ZoomInUI();
}
