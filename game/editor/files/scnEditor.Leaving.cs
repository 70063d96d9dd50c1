namespace Tessaroon;

/// <summary>Asks about unsaved changes before the level is closed.</summary>
public sealed partial class scnEditor
{
    private Action? quitLevelAction;
    private bool forceQuit, closePopupImmediately;

    /// <summary>Runs the action, but asks first if there are unsaved changes.</summary>
    public void CheckUnsavedChanges(Action quitAction, bool skipCloseAnimation = false)
    {
        FinishInput();
        if (!unsavedChanges)
        {
            quitAction();
            return;
        }
        (quitLevelAction, closePopupImmediately) = (quitAction, skipCloseAnimation);
        ShowPopup(true, PopupType.UnsavedChanges);
    }

    /// <summary>Ends text input and closes pickers, so that their values count as changes.</summary>
    internal void FinishInput()
    {
        DeselectAnyUIObject();
        ClearPopupBlocker();
    }

    /// <summary>Called for the answer "Save". Only continues once the level is saved.</summary>
    public void SaveAndQuit()
    {
        if (HasPermanentFile) ConfirmOverwriting(() =>
        {
            if (WriteLevel(customLevel.levelPath)) DoQuitAction();
        }, SaveElsewhereAndQuit);
        else SaveElsewhereAndQuit();
    }

    private void SaveElsewhereAndQuit() => SaveElsewhere(() =>
    {
        // Stay if changes are unsaved, or while a message lists files that couldn't be copied.
        if (unsavedChanges || notifications.IsWindowOpen) return;
        // A short notification would disappear with the editor.
        if (IsUnlisted(customLevel.levelPath))
            ShowNotificationPopup(QelString.Get("editor.notification.levelSavedUnlisted"), callback: DoQuitAction);
        else DoQuitAction();
    });

    /// <summary>Runs the action that was waiting. Called for the answer "Discard", and after saving.</summary>
    public void DoQuitAction()
    {
        ShowPopup(false, PopupType.UnsavedChanges, closePopupImmediately);
        closePopupImmediately = false;
        Action? action = quitLevelAction;
        quitLevelAction = null;
        action?.Invoke();
    }

    public void TryQuitToMenu() => CheckUnsavedChanges(QuitToMenu);

    public void QuitToMenu()
    {
        UnsubscribeFromQuit();
        MarkBackupObsolete();
        if (GCS.customLevelPaths == null)
        {
            controller.QuitToMainMenu();
            return;
        }
        GCS.sceneToLoad = GCNS.sceneCustomLevelSelect;
        uiController.canvas.Enabled = true;
        uiController.WipeToBlack(WipeDirection.StartsFromRight);
    }

    private void UnsubscribeFromQuit()
    {
        Application.QuitRequested -= TryApplicationQuit;
        Application.Quitting -= BackUpOnQuit;
    }

    /// <summary>
    /// Writes a last backup of unsaved changes: logout and shutdown don't wait for answers. Discarded changes stay discarded.
    /// </summary>
    private void BackUpOnQuit()
    {
        if (forceQuit) return;
        FinishInput();
        SaveBackup();
    }

    private bool TryApplicationQuit()
    {
        FinishInput();
        if (!unsavedChanges || forceQuit) return true;
        PauseIfUnpaused();
        CheckUnsavedChanges(() =>
        {
            forceQuit = true;
            MarkBackupObsolete();
            Application.Quit();
        });
        return false;
    }
}
