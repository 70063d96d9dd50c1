namespace Tessaroon;

/// <summary>Shows notifications, error messages and questions.</summary>
public sealed partial class scnEditor
{
    /// <summary>Whether a window, popup or picker is open, which must be closed before the level can be edited.</summary>
    private bool IsWindowOpen =>
        Popup.IsAnyHandlingKeys || popups.IsShowing || notifications.IsWindowOpen || prefsMenu.IsOpen || particleEditor.IsOpen
        || colorPickerPopup.WasOpenThisFrame || gradientEditorPopup.WasOpenThisFrame || componentsSheet.IsOpen;

    /// <param name="next">Runs after the save that the popup asks for.</param>
    public void ShowPopup(bool show, PopupType popupType, bool skipAnim = false, Action? next = null)
    {
        if (!show)
        {
            // Some questions need an answer. Neither Escape nor opening a level closes them.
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

    private void ConfirmPopup(string text, Action callback) => popups.Confirm(text, callback);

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

    /// <summary>Reports that a folder, or a file other than the open level, couldn't be written.</summary>
    internal void ReportWriteFailure(string file, Exception error) =>
        ShowNotificationPopup(QelString.Get("editor.notification.writingFailed",
            ("file", file), ("reason", QelString.Get(SafeFile.ProblemKeyOf(error)))));

    public void CloseNotificationPopup() => notifications.CloseWindow();

    public int PushPopupBlocker(Action action) => popupBlocker.Push(action);
    public void PopPopupBlocker() => popupBlocker.Pop();
    private void ClearPopupBlocker() => popupBlocker.Clear();

    public void AcceptAgreement()
    {
        ShowPopup(false, PopupType.CopyrightWarning);
        Persistence.acceptedAgreement = true;
        Persistence.Save();
        ShowEventPicker(true);
        settingsPanel.ShowInspector(true);
        StartRoutine(SelectFirstTileForNewPlayer());
    }

    /// <summary>Selects the first tile: the ring of keys around it shows new players how to build a path.</summary>
    private IEnumerator<Wait?> SelectFirstTileForNewPlayer()
    {
        const float doubleClickSeconds = 0.5f;
        if (!SelectionDecorationIsEmpty()) yield break;
        if (SelectionIsEmpty()) SelectFirstFloor();
        // The second click of a double click on the button hits the level. It clears the selection or selects a decoration.
        yield return Wait.RealSeconds(doubleClickSeconds);
        if (!playMode && SelectionIsEmpty()) SelectFirstFloor();
    }

    public void DeclineAgreement() => TryQuitToMenu();
}
