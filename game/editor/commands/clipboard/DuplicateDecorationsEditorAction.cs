namespace Tessaroon;

/// <summary>Puts a copy behind each selected decoration.</summary>
public sealed class DuplicateDecorationsEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.AdvancedEditing;

    public override void Execute(scnEditor editor)
    {
        if (!editor.SelectionDecorationIsEmpty()) editor.DuplicateDecorations();
    }
}
