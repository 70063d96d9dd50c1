namespace Tessaroon;

/// <summary>Opens or closes the list of shortcuts.</summary>
public sealed class ToggleShortcutsPanelEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.Other;

    public override void Execute(scnEditor editor) => editor.ToggleShortcutsPanel();
}
