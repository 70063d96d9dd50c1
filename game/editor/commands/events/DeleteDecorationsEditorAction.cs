/*
 * Leaves the whole deletion, including the case of an empty selection, to the editor's
 * DeleteMultiSelectionDecorations.
 */
namespace Tessaroon;

/// <summary>Deletes the selected decorations.</summary>
public sealed class DeleteDecorationsEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.AdvancedEditing;

    public override void Execute(scnEditor editor) => editor.DeleteMultiSelectionDecorations();
}
