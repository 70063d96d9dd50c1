namespace Tessaroon;

/// <summary>Adds a copy of each selected decoration, right after it in the list.</summary>
public sealed class DuplicateDecorationsEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.AdvancedEditing;

    public override void Execute(scnEditor editor)
    {
        if (!editor.SelectionDecorationIsEmpty()) editor.DuplicateDecorations();
    }
}
