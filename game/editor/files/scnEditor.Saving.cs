namespace Tessaroon;

/// <summary>Writes the level: at once, under a new name, and every half minute into a backup beside it.</summary>
public sealed partial class scnEditor
{
    private const string BackupName = "backup", SecondBackupName = "backup2", NewLevelName = "level";

    private int saveBackupLastFrame;

    /// <summary>The level differs from its file.</summary>
    public bool unsavedChanges
    {
        get;
        set
        {
            field = value;
            RefreshFilenameText();
        }
    }

    public void SaveLevel()
    {
        if (string.IsNullOrEmpty(customLevel.levelPath) || IsLevelTemporary) SaveLevelAs(newLevel: false);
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
        SaveTo(path);
        ShowNotification(QelString.Get("editor.notification.levelReset"));
        CloseAllPanels();
    })));

    /// <summary>Only while editing, and only when something changed since the last one.</summary>
    public void SaveBackup()
    {
        string path = customLevel.levelPath;
        if (playMode || string.IsNullOrEmpty(path) || !unsavedChanges || saveBackupLastFrame == saveStateLastFrame) return;
        string name = Path.GetFileNameWithoutExtension(path) == BackupName ? SecondBackupName : BackupName;
        try
        {
            string backup = Path.Combine(Path.GetDirectoryName(path)!, $"{name}.{GCS.levelExtension}");
            QelFile.WriteAllText(backup, levelData.Encode());
            saveBackupLastFrame = saveStateLastFrame;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"No backup of \"{path}\" could be written: {error.Message}");
        }
    }

    /// <summary>The name of the open file, with a star while it lacks changes.</summary>
    public void RefreshFilenameText()
    {
        if (!filenameText.Exists()) return;
        string path = customLevel.levelPath;
        string name = string.IsNullOrEmpty(path) ? QelString.Get("editor.levelNotSaved") : Path.GetFileName(path);
        filenameText.Content = unsavedChanges ? name + "*" : name;
    }

    private static bool IsBackup(string path) => Path.GetFileNameWithoutExtension(path) is BackupName or SecondBackupName;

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
        if (TemporaryFiles.Contains(before ?? "")) TakeFilesAlong(before!, path);
        RememberLevel(path);
        DiscordController.instance.OrNull()?.UpdatePresence();
    }

    private bool WriteLevel(string path)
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
        unsavedChanges = false;
        ShowNotification(QelString.Get("editor.notification.levelSaved"));
        return true;
    }
}
