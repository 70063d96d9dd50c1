/*
 * Shows the popup for a link from a callback given to CheckUnsavedChanges, so that check comes
 * before the UI selection is cleared.
 */
namespace Tessaroon;

/// <summary>Opens a level from a link.</summary>
public sealed class OpenUrlEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.EditorWorkflow;

    public override void Execute(scnEditor editor)
    {
        editor.CheckUnsavedChanges(() =>
        {
            scnEditor.DeselectAnyUIObject();
            editor.ShowPopup(true, PopupType.OpenURL);
        }, skipCloseAnimation: true);
    }
}
