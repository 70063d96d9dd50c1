namespace Tessaroon;

/// <summary>Takes the last change back.</summary>
public sealed class UndoEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.BasicEditing;

    public override void Execute(scnEditor editor) => editor.Undo();
}
