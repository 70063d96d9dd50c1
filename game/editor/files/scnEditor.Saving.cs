namespace Tessaroon;

/// <summary>Writes the level: at once, or under a new name.</summary>
public sealed partial class scnEditor
{
    private const string NewLevelName = "level";

    /// <summary>The level differs from its file.</summary>
    public bool unsavedChanges
    {
        get;
        set
        {
            field = value;
            if (!value) ForgetBackup();
            RefreshFilenameText();
        }
    }

    /// <summary>The level lies where it lasts; else the first save asks for a place.</summary>
    private bool HasPlace => !string.IsNullOrEmpty(customLevel.levelPath) && !IsLevelTemporary;

    public void SaveLevel()
    {
        if (!HasPlace) SaveLevelAs(newLevel: false);
        else if (!WriteLevel(customLevel.levelPath)) return;
        CloseAllPanels();
    }

    /// <param name="newLevel">The name that is offered does not come from the open level.</param>
    public void SaveLevelAs(bool newLevel, string? path = null)
    {
        if (path != null) SaveTo(path);
        else StartRoutine(AskWhereToSave(newLevel ? "" : customLevel.levelPath, SaveTo));
    }

    /// <summary>An empty level, in a file from the start.</summary>
    public void NewLevel() => CheckUnsavedChanges(() => StartRoutine(AskWhereToSave("", path =>
    {
        PauseIfUnpaused();
        ForgetSelection();
        var level = new LevelData();
        level.Setup();
        // Should its file not be written, it must not take the place of the level before.
        (customLevel.levelData, customLevel.levelPath) = (level, "");
        RemakePath();
        customLevel.ReloadAssets(force: true, reloadDecorations: false);
        UpdateDecorationObjects();
        UpdateBackgroundSprites();
        customLevel.ReloadSong(force: true);
        UpdateSongAndLevelSettings();
        ForgetHistory();
        MoveCameraToFloor(floors[0]);
        SaveTo(path);
        ShowNotification(QelString.Get("editor.notification.levelReset"));
        CloseAllPanels();
    })));

    /// <summary>The name of the open file, with a star while it lacks changes.</summary>
    public void RefreshFilenameText()
    {
        if (!filenameText.Exists()) return;
        string path = customLevel.levelPath;
        string name = string.IsNullOrEmpty(path) ? QelString.Get("editor.levelNotSaved") : Path.GetFileName(path);
        filenameText.Content = unsavedChanges ? name + "*" : name;
    }

    private IEnumerator<Wait?> AskWhereToSave(string suggestion, Action<string> save)
    {
        string name = string.IsNullOrEmpty(suggestion) ? NewLevelName : Path.GetFileNameWithoutExtension(suggestion);
        FileChoice choice = FileDialogs.Save(
            QelString.Get("editor.dialog.saveLevel"), Persistence.GetLastUsedFolder(), name,
            LevelFilter(GCS.levelTextExtensions));
        yield return choice;
        if (choice.Path is { } path) save(path);
    }

    private void SaveTo(string path)
    {
        path = SanitizeLevelPath(path);
        if (!path.EndsWith("." + GCS.levelExtension, StringComparison.OrdinalIgnoreCase)) path += "." + GCS.levelExtension;
        string before = customLevel.levelPath;
        customLevel.levelPath = path;
        if (!WriteLevel(path))
        {
            customLevel.levelPath = before;
            return;
        }
        if (!string.IsNullOrEmpty(before)) TakeFilesAlong(before, path);
        RememberLevel(path);
        DiscordController.instance.OrNull()?.UpdatePresence();
    }

    private bool WriteLevel(string path, bool isTold = true)
    {
        try
        {
            QelFile.WriteAllText(path, levelData.Encode());
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
        {
            Log.Warning($"Failed saving at path {path}: {error.Message}");
            ShowNotificationPopup(QelString.Get("editor.notification.savingFailed"));
            return false;
        }
        // Where nothing lasts, the changes are still to be saved.
        if (!IsLevelTemporary) unsavedChanges = false;
        if (isTold) ShowNotification(QelString.Get("editor.notification.levelSaved"));
        return true;
    }
}
