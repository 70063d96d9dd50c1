namespace Tessaroon;

/// <summary>Saves the level, in its own file or in a new one.</summary>
public sealed partial class scnEditor
{
    private const string NewLevelName = "level", FirstPartName = "sub1";
    private const float LongNotificationSeconds = 6;

    /// <summary>Hash of the level's file when the editor last read or wrote it.</summary>
    private string? levelFileHash;

    /// <summary>Whether there are changes that aren't saved in a permanent file.</summary>
    public bool unsavedChanges
    {
        get;
        set
        {
            field = value;
            if (!value) MarkBackupObsolete();
            RefreshFilenameText();
        }
    }

    /// <summary>Whether the level has a permanent file. If not, the first save asks for one.</summary>
    private bool HasPermanentFile => !string.IsNullOrEmpty(customLevel.levelPath) && !IsLevelTemporary;

    public void SaveLevel()
    {
        if (!HasPermanentFile) SaveLevelAs(newLevel: false);
        else ConfirmOverwriting(() =>
        {
            if (WriteLevel(customLevel.levelPath)) CloseAllPanels();
        }, () => SaveLevelAs(newLevel: false));
    }

    /// <param name="newLevel">Whether to suggest a default name instead of the open level's.</param>
    public void SaveLevelAs(bool newLevel, string? path = null)
    {
        if (path != null) SaveTo(path);
        else StartRoutine(ChooseSavePath(newLevel ? "" : customLevel.levelPath, SaveTo));
    }

    /// <summary>Asks for a file, and creates an empty level in it.</summary>
    public void NewLevel() => CheckUnsavedChanges(() => StartRoutine(ChooseSavePath("", path =>
    {
        PauseIfUnpaused();
        ClearSelection();
        var level = new LevelData();
        level.Setup();
        // No path yet: if saving the new level fails, it must not overwrite the previous one later.
        (customLevel.levelData, customLevel.levelPath) = (level, "");
        unsavedChanges = false;
        RemakePath();
        customLevel.ReloadAssets(force: true, reloadDecorations: false);
        UpdateDecorationObjects();
        UpdateBackgroundSprites();
        customLevel.ReloadSong(force: true);
        UpdateSongAndLevelSettings();
        ClearUndoHistory();
        MoveCameraToFloor(floors[0]);
        SaveTo(path);
        ShowNotification(QelString.Get("editor.notification.levelReset"));
        WarnIfUnlisted(customLevel.levelPath);
        CloseAllPanels();
    })));

    /// <summary>
    /// Shows the name of the open file, or of the song if the file is temporary, with a star if there are unsaved changes.
    /// </summary>
    public void RefreshFilenameText()
    {
        if (!filenameText.Exists()) return;
        string? name = HasPermanentFile ? FileDisplayName(customLevel.levelPath) : IsLevelTemporary ? levelData.song : null;
        topBar.ShowFileName(string.IsNullOrEmpty(name) ? QelString.Get("editor.levelNotSaved") : QelUtils.SafeDisplayName(name), unsavedChanges);
    }

    private IEnumerator<Wait?> ChooseSavePath(string suggestion, Action<string> save)
    {
        bool isNew = string.IsNullOrEmpty(suggestion);
        // A backup that is saved as a new level needs a folder of its own, like any other copy.
        if (!isNew && LevelOfBackup(suggestion) is { } level && BelongsToWorldInFolder(level)) suggestion = level;
        string name = isNew ? NewLevelName : IsLevelTemporary ? NameFromSong() : Path.GetFileNameWithoutExtension(suggestion);
        string folder = Persistence.GetLastUsedFolder();
        // Suggest the levels folder: a new level doesn't belong in another level's folder, nor a copy in the original's.
        if (isNew || !HasPermanentFile || BelongsToWorldInFolder(suggestion))
        {
            folder = Persistence.GetLevelsFolder();
            name = FreeNameIn(folder, HasPermanentFile && !isNew ? LevelDisplayName(suggestion) : name);
        }
        FileChoice choice = FileDialogs.Save(QelString.Get("editor.dialog.saveLevel"), folder, name, LevelFilter(GCS.levelTextExtensions));
        yield return choice;
        if (choice.Path is { } path) save(path);
    }

    /// <summary>
    /// The suggested name of a temporary level. Most of these files are called "main", and a file of that name next to other levels
    /// would count as the last level of their world and hide them.
    /// </summary>
    private string NameFromSong()
    {
        string title = (levelData.song ?? "").RemoveRichTags().Replace('/', '_').Replace('\\', '_');
        return string.IsNullOrWhiteSpace(title) ? NewLevelName : FileNames.ForAllSystems(title);
    }

    /// <summary>Whether the level is the main level of its folder or one that is played before it.</summary>
    private static bool BelongsToWorldInFolder(string path)
    {
        string main = Path.Combine(Path.GetDirectoryName(path)!, LevelFiles.MainFileName);
        return path == main || File.Exists(main) && LevelWorld.PathsOf(main).Contains(path, StringComparer.OrdinalIgnoreCase);
    }

    /// <summary>
    /// Compares resolved paths, because a symbolic link may also lead to the levels folder, for example from a synchronised
    /// folder.
    /// </summary>
    private static bool IsLevelsFolder(string? folder) =>
        folder != null && LevelFiles.RealPath(folder) == LevelFiles.RealPath(AppFolders.Levels);

    /// <summary>
    /// Returns a name that no subfolder has. If a folder has the suggested name, dialogs open it instead of saving.
    /// </summary>
    private static string FreeNameIn(string folder, string name)
    {
        string free = name;
        for (int number = 2; Path.Exists(Path.Combine(folder, free)); number++) free = $"{name} ({number})";
        return free;
    }

    /// <param name="next">Runs once the level is saved.</param>
    internal void SaveElsewhere(Action? next) =>
        StartRoutine(ChooseSavePath(customLevel.levelPath, path => SaveTo(path, next)));

    private void SaveTo(string path) => SaveTo(path, next: null);

    /// <param name="next">Runs once the level is saved.</param>
    private void SaveTo(string path, Action? next)
    {
        WriteWithExtension(SanitizeLevelPath(path), GCS.levelExtension, chosen => WriteInOwnFolderIfNeeded(chosen, finalPath =>
        {
            // The player may have agreed to replace the level's own file without knowing that another program has changed it.
            if (finalPath == customLevel.levelPath) ConfirmOverwriting(() => Write(finalPath), () => SaveElsewhere(next));
            else Write(finalPath);
        }));

        void Write(string path)
        {
            string previousPath = customLevel.levelPath;
            customLevel.levelPath = path;
            if (!WriteLevel(path))
            {
                customLevel.levelPath = previousPath;
                return;
            }
            WarnIfUnlisted(path);
            CloseAllPanels();
            if (!string.IsNullOrEmpty(previousPath)) CopyLevelFiles(previousPath, path);
            RememberLevel(path);
            DiscordController.instance.OrNull()?.UpdatePresence();
            next?.Invoke();
        }
    }

    /// <summary>
    /// Adds the extension to the chosen name if it is missing. The name of a new file is made valid on all systems, because
    /// shared disks may reject others. Dialogs only check the name as it was typed, so ask before replacing a file of the full
    /// name.
    /// </summary>
    private void WriteWithExtension(string path, string extension, Action<string> write)
    {
        string stem = path.EndsWith("." + extension, StringComparison.OrdinalIgnoreCase) ? path[..^(extension.Length + 1)] : path;
        string pathWithExtension = stem == path ? $"{path}.{extension}" : path;
        if (!Path.Exists(pathWithExtension) && !Path.Exists(stem))
            pathWithExtension = Path.Combine(Path.GetDirectoryName(path)!, FileNames.ForAllSystems(Path.GetFileName(pathWithExtension)));
        if (pathWithExtension == path) write(path);
        else ConfirmReplacing(pathWithExtension, write);
    }

    /// <summary>
    /// The browser only lists the main level of each folder. So a level saved directly in the levels folder gets a folder of its
    /// own, and the first level in a new folder there becomes its main level. Existing files are replaced where they are.
    /// </summary>
    private void WriteInOwnFolderIfNeeded(string path, Action<string> write)
    {
        string folder = Path.GetDirectoryName(path)!;
        if (File.Exists(path)) write(path);
        else if (IsLevelsFolder(folder)) WriteInNewFolder(path, write);
        else if (ShouldBecomeMainLevel(path)) ConfirmReplacing(Path.Combine(folder, LevelFiles.MainFileName), write);
        else write(path);
    }

    /// <summary>
    /// Whether this is the first level in a folder directly below the levels folder. False for the first part of a world, because
    /// players who begin with that save the main level last.
    /// </summary>
    private static bool ShouldBecomeMainLevel(string path)
    {
        // Don't use a cached listing, which may be outdated on some disks: the second level must never replace the first.
        var ignoreCase = new EnumerationOptions { MatchCasing = MatchCasing.CaseInsensitive };
        string folder = Path.GetDirectoryName(path)!;
        return IsLevelsFolder(Path.GetDirectoryName(folder)) && Directory.Exists(folder)
            && !Path.GetFileNameWithoutExtension(path).Equals(FirstPartName, StringComparison.OrdinalIgnoreCase)
            && !Directory.EnumerateFiles(folder, "*." + GCS.levelExtension, ignoreCase).Any();
    }

    private void WriteInNewFolder(string path, Action<string> write)
    {
        // The browser ignores names that begin with a dot.
        string name = FileNames.PathForThisSystem(Path.GetFileNameWithoutExtension(path).Trim('.', ' '));
        if (name.Length == 0) name = FreeNameIn(AppFolders.Levels, NewLevelName);
        ConfirmReplacing(Path.Combine(AppFolders.Levels, name, LevelFiles.MainFileName), finalPath =>
        {
            try
            {
                Directory.CreateDirectory(Path.GetDirectoryName(finalPath)!);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                ReportWriteFailure(name, error);
                return;
            }
            write(finalPath);
        });
    }

    /// <summary>Asks before replacing a file that no file dialog has asked about, unless it is the open level's.</summary>
    private void ConfirmReplacing(string path, Action<string> write)
    {
        if (path == customLevel.levelPath || !File.Exists(path)) write(path);
        else ConfirmPopup(QelString.Get("editor.dialog.replace", ("file", FileDisplayName(path))), () => write(path));
    }

    /// <summary>The file name. Main levels all have the same one, so theirs includes the folder.</summary>
    private static string FileDisplayName(string path) => Path.GetFileName(path) == LevelFiles.MainFileName
        ? $"{Path.GetFileName(Path.GetDirectoryName(path))}/{LevelFiles.MainFileName}" : Path.GetFileName(path);

    /// <summary>
    /// The name that players know the level by: a main level's folder, otherwise the file name without its extension.
    /// </summary>
    internal static string LevelDisplayName(string path) => Path.GetFileName(path) == LevelFiles.MainFileName
        ? Path.GetFileName(Path.GetDirectoryName(path)!) : Path.GetFileNameWithoutExtension(path);

    /// <summary>
    /// Asks before overwriting the level's file if something else has changed it since the editor last read or wrote it, such as
    /// another window, a text editor or a synchronised folder. Also asks if the file can't be read.
    /// </summary>
    private void ConfirmOverwriting(Action overwrite, Action saveElsewhere)
    {
        string path = customLevel.levelPath;
        string? hash = QelFile.HashOfFile(path);
        bool canOverwrite = hash == null ? !File.Exists(path) || !QelFile.HasContent(path)
            : hash == levelFileHash || hash == QelFile.HashOf(levelData.Encode());
        if (canOverwrite) overwrite();
        else popups.ConfirmOverwriting(FileDisplayName(path), overwrite, saveElsewhere);
    }

    private bool WriteLevel(string path, bool showsNotification = true)
    {
        string text = levelData.Encode();
        // If the player has chosen the backup's file, an unfinished backup would replace the level.
        WaitForBackup();
        try
        {
            // Keep write-protected files: some systems only check the folder's permissions when a file is replaced.
            if (File.Exists(path) && File.GetAttributes(path).HasFlag(FileAttributes.ReadOnly))
                throw new UnauthorizedAccessException("the file is write-protected");
            QelFile.WriteAllText(path, text, followsLink: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
        {
            Log.Warning($"Failed saving at path {path}: {error.Message}");
            ShowNotificationPopup(
                QelString.Get("editor.notification.savingFailed", ("reason", QelString.Get(SafeFile.ProblemKeyOf(error)))));
            return false;
        }
        levelFileHash = QelFile.HashOf(text);
        // Changes in a temporary file still count as unsaved.
        if (!IsLevelTemporary) unsavedChanges = false;
        if (showsNotification) ShowSavedNotification(path);
        return true;
    }

    /// <summary>
    /// Tells the player that the level is saved. Developers who have changed one of the game's own levels are warned that the
    /// studio will overwrite it.
    /// </summary>
    private void ShowSavedNotification(string path)
    {
        if (Content.IsFromSources && Content.ContainsPath(path))
            ShowNotification(QelString.Get("editor.notification.levelSavedOfStudio"), null, LongNotificationSeconds);
        else ShowNotification(QelString.Get("editor.notification.levelSaved"));
    }

    private void WarnIfUnlisted(string path)
    {
        if (IsUnlisted(path)) ShowNotification(QelString.Get("editor.notification.levelSavedUnlisted"), null, LongNotificationSeconds);
    }

    /// <summary>
    /// Whether the level is in the levels folder, but where the browser doesn't find it. Parts of a world are only found once it
    /// has a main level.
    /// </summary>
    private static bool IsUnlisted(string path)
    {
        string levels = LevelFiles.RealPath(AppFolders.Levels) + Path.DirectorySeparatorChar;
        return path.Length > 0 && LevelFiles.RealPath(path).StartsWith(levels, StringComparison.Ordinal)
            && !(IsLevelsFolder(Path.GetDirectoryName(Path.GetDirectoryName(path))) && BelongsToWorldInFolder(path));
    }
}
