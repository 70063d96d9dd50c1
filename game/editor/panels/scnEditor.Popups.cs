namespace Tessaroon;

/// <summary>How the editor speaks to its user: news, failures, questions.</summary>
public sealed partial class scnEditor
{
    /// <summary>Something lies over the level that has to be closed first.</summary>
    private bool IsWindowOpen =>
        Popup.HasKeys || popups.IsShowing || notifications.IsWindowOpen || prefsMenu.IsOpen || particleEditor.IsOpen
        || colorPickerPopup.IsOpen || gradientEditorPopup.IsOpen || componentsSheet.IsOpen;

    /// <param name="next">Runs after the save that the popup asks for.</param>
    public void ShowPopup(bool show, PopupType popupType, bool skipAnim = false, Action? next = null)
    {
        if (!show)
        {
            // Some need an answer: neither Escape nor a level that opens takes them away.
            bool needsAnswer = popups.Kind is PopupType.CopyrightWarning or PopupType.UnsavedBackup && popupType != popups.Kind;
            if (!needsAnswer) popups.Hide(skipAnim);
            return;
        }
        if (popupType == PopupType.CopyrightWarning)
        {
            ShowEventPicker(false);
            CloseAllInspectors();
        }
        CloseAllPanels();
        popups.Show(popupType, next);
    }

    public void ConfirmPopup(string text, Action callback) => popups.Ask(text, callback);

    public void ShowNotification(string text, Color? color = null, float seconds = 1.25f) =>
        notifications.Show(text, color, seconds);

    public void ShowNotificationPopup(string text, string title = "", Action? callback = null) =>
        ShowNotificationPopup(text, [new NotificationAction(QelString.Get("editor.ok"), () =>
        {
            callback?.Invoke();
            CloseNotificationPopup();
        })], title);

    public void ShowNotificationPopup(string text, NotificationAction[] actions, string title = "") =>
        notifications.ShowWindow(text, title, actions);

    /// <summary>A file beside the level, or wherever the player wanted it.</summary>
    internal void TellWritingFailed(string file, Exception error) =>
        ShowNotificationPopup(QelString.Get("editor.notification.writingFailed",
            ("file", file), ("reason", QelString.Get(SafeFile.TroubleOf(error)))));

    public void CloseNotificationPopup() => notifications.CloseWindow();

    public int PushPopupBlocker(Action action) => popupBlocker.Push(action);
    public void PopPopupBlocker() => popupBlocker.Pop();
    public void ClearPopupBlocker() => popupBlocker.Clear();

    public void AcceptAgreement()
    {
        ShowPopup(false, PopupType.CopyrightWarning);
        Persistence.acceptedAgreement = true;
        Persistence.Save();
        ShowEventPicker(true);
        settingsPanel.ShowInspector(true);
        // The ring of keys around the tile shows new players how to build a path.
        if (SelectionIsEmpty() && SelectionDecorationIsEmpty()) SelectFirstFloor();
    }

    public void DeclineAgreement() => TryQuitToMenu();
}
