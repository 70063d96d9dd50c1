/*
 * Drops the focus from any UI object, then passes the newLevel flag from construction to
 * SaveLevelAs; the shortcut passes false.
 */
namespace Tessaroon;

/// <summary>Saves the level under another name.</summary>
public sealed class SaveLevelAsEditorAction(bool newLevel) : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.EditorWorkflow;

    public override void Execute(scnEditor editor)
    {
        scnEditor.DeselectAnyUIObject();
        editor.SaveLevelAs(newLevel);
    }
}
