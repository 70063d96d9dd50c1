/*
 * Forwards Control + Z to the editor's Undo and keeps no state.
 */
namespace Tessaroon;

public sealed class UndoEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.BasicEditing;

    public override void Execute(scnEditor editor) => editor.Undo();
}
