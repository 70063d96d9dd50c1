/*
 * Shows the preferences; while they are open, HandleKeyboardActions doesn't consult the shortcut
 * table.
 */
namespace Tessaroon;

public sealed class OpenPreferencesEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.EditorWorkflow;

    public override void Execute(scnEditor editor) => editor.ShowPreferences();
}
