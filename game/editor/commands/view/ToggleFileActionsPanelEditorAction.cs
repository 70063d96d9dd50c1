namespace Tessaroon;

/// <summary>Opens or closes the file panel when nothing is selected.</summary>
public sealed class ToggleFileActionsPanelEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.None;

    public override void Execute(scnEditor editor)
    {
        if (editor.SelectionIsEmpty() && editor.SelectionDecorationIsEmpty()) editor.ToggleFileActionsPanel();
    }
}
