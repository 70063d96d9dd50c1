namespace Tessaroon;

/// <summary>Opens the editor's preferences.</summary>
public sealed class OpenPreferencesEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.EditorWorkflow;

    public override void Execute(scnEditor editor) => editor.ShowPreferences();
}
