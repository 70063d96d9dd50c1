/*
 * Forwards Control + Shift + Z and Control + Y to the editor's Redo.
 */
namespace Tessaroon;

public sealed class RedoEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.BasicEditing;

    public override void Execute(scnEditor editor) => editor.Redo();
}
