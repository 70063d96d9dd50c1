namespace Tessaroon;

/// <summary>Selects nothing any more.</summary>
public sealed class DeselectAllEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.SelectionAndDeletion;

    public override void Execute(scnEditor editor)
    {
        editor.DeselectFloors();
        editor.DeselectAllDecorations();
    }
}
