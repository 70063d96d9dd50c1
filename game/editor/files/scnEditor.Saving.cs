namespace Tessaroon;

/// <summary>Writes the level: at once, or under a new name.</summary>
public sealed partial class scnEditor
{
    private const string NewLevelName = "level", FirstOfWorld = "sub1";
    private const float SecondsToRead = 6;

    /// <summary>Hash of the level's file when this editor last read or wrote it; null without a file.</summary>
    private string? levelMark;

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
        else AskBeforeOverwriting(() =>
        {
            if (WriteLevel(customLevel.levelPath)) CloseAllPanels();
        }, () => SaveLevelAs(newLevel: false));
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
        // No path yet: if saving the new level fails, it must not overwrite the previous one later.
        (customLevel.levelData, customLevel.levelPath) = (level, "");
        unsavedChanges = false;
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
        TellIfUnlisted(customLevel.levelPath);
        CloseAllPanels();
    })));

    /// <summary>
    /// Shows the name of the open file, or of the song if the file is temporary, with a star if there are unsaved changes.
    /// </summary>
    public void RefreshFilenameText()
    {
        if (!filenameText.Exists()) return;
        string? name = HasPlace ? FullNameOf(customLevel.levelPath) : IsLevelTemporary ? levelData.song : null;
        topBar.ShowFileName(string.IsNullOrEmpty(name) ? QelString.Get("editor.levelNotSaved") : QelUtils.PlainName(name), unsavedChanges);
    }

    private IEnumerator<Wait?> AskWhereToSave(string suggestion, Action<string> save)
    {
        bool isNew = string.IsNullOrEmpty(suggestion);
        // An older version that becomes a level of its own needs a folder like any other copy.
        if (!isNew && LevelOfBackup(suggestion) is { } level && BelongsToItsFolder(level)) suggestion = level;
        string name = isNew ? NewLevelName : IsLevelTemporary ? NameBySong() : Path.GetFileNameWithoutExtension(suggestion);
        string folder = Persistence.GetLastUsedFolder();
        // Suggest the levels folder: a new level doesn't belong in another level's folder, nor a copy in the original's.
        if (isNew || !HasPlace || BelongsToItsFolder(suggestion))
        {
            folder = Persistence.GetLevelsFolder();
            name = FreeNameIn(folder, HasPlace && !isNew ? NameOf(suggestion) : name);
        }
        FileChoice choice = FileDialogs.Save(QelString.Get("editor.dialog.saveLevel"), folder, name, LevelFilter(GCS.levelTextExtensions));
        yield return choice;
        if (choice.Path is { } path) save(path);
    }

    /// <summary>
    /// The suggested name of a temporary level. Most of these files are called "main", and a file of that name next to other levels
    /// would count as the last level of their world and hide them.
    /// </summary>
    private string NameBySong()
    {
        string title = (levelData.song ?? "").RemoveRichTags().Replace('/', '_').Replace('\\', '_');
        return string.IsNullOrWhiteSpace(title) ? NewLevelName : FileNames.ForAllSystems(title);
    }

    /// <summary>Whether the level is the main level of its folder or one that is played before it.</summary>
    private static bool BelongsToItsFolder(string path)
    {
        string main = Path.Combine(Path.GetDirectoryName(path)!, LevelFiles.MainLevel);
        return path == main || File.Exists(main) && LevelWorld.PathsOf(main).Contains(path, StringComparer.OrdinalIgnoreCase);
    }

    /// <summary>
    /// Compares resolved paths, because a symbolic link may also lead to the levels folder, for example from a synchronised
    /// folder.
    /// </summary>
    private static bool IsLevelsFolder(string? folder) =>
        folder != null && LevelFiles.RealPath(folder) == LevelFiles.RealPath(AppFolders.Levels);

    /// <summary>Dialogs take the name of a folder for the wish to enter it.</summary>
    private static string FreeNameIn(string folder, string name)
    {
        string free = name;
        for (int number = 2; Path.Exists(Path.Combine(folder, free)); number++) free = $"{name} ({number})";
        return free;
    }

    /// <param name="next">Follows once the level is in its file.</param>
    internal void SaveElsewhere(Action? next) =>
        StartRoutine(AskWhereToSave(customLevel.levelPath, path => SaveTo(path, next)));

    private void SaveTo(string path) => SaveTo(path, next: null);

    /// <param name="next">Follows once the level is in its file.</param>
    private void SaveTo(string path, Action? next)
    {
        WithEnding(SanitizeLevelPath(path), GCS.levelExtension, chosen => InFolderOfItsOwn(chosen, place =>
        {
            // Whoever confirms a dialog's question about his own level does not know that another one lies there by now.
            if (place == customLevel.levelPath) AskBeforeOverwriting(() => Write(place), () => SaveLevelAs(newLevel: false));
            else Write(place);
        }));

        void Write(string path)
        {
            string before = customLevel.levelPath;
            customLevel.levelPath = path;
            if (!WriteLevel(path))
            {
                customLevel.levelPath = before;
                return;
            }
            TellIfUnlisted(path);
            CloseAllPanels();
            if (!string.IsNullOrEmpty(before)) TakeFilesAlong(before, path);
            RememberLevel(path);
            DiscordController.instance.OrNull()?.UpdatePresence();
            next?.Invoke();
        }
    }

    /// <summary>
    /// Gives the file that the player has named its usual ending, and a new one a name for all systems: disks that they share take no
    /// other. Dialogs look for the name as it was typed, so what lies under the whole one was not asked about.
    /// </summary>
    private void WithEnding(string path, string ending, Action<string> write)
    {
        string stem = path.EndsWith("." + ending, StringComparison.OrdinalIgnoreCase) ? path[..^(ending.Length + 1)] : path;
        string whole = stem == path ? $"{path}.{ending}" : path;
        if (!Path.Exists(whole) && !Path.Exists(stem))
            whole = Path.Combine(Path.GetDirectoryName(path)!, FileNames.ForAllSystems(Path.GetFileName(whole)));
        if (whole == path) write(path);
        else AskBeforeReplacing(whole, write);
    }

    /// <summary>
    /// The browser lists folders by their main level: one between them would never be seen there, so it gets a folder of its name,
    /// and the first in a new folder becomes its main level. A file that is there already was meant.
    /// </summary>
    private void InFolderOfItsOwn(string path, Action<string> write)
    {
        string folder = Path.GetDirectoryName(path)!;
        if (File.Exists(path)) write(path);
        else if (IsLevelsFolder(folder)) InNewFolder(path, write);
        else if (IsFirstOfItsFolder(path)) AskBeforeReplacing(Path.Combine(folder, LevelFiles.MainLevel), write);
        else write(path);
    }

    /// <summary>
    /// Whether this is the first level in a folder directly below the levels folder. False for the first part of a world, because
    /// players who begin with that save the main level last.
    /// </summary>
    private static bool IsFirstOfItsFolder(string path)
    {
        // Without dates, which some disks tell late: the second level must never take the first one's place.
        var anyLetters = new EnumerationOptions { MatchCasing = MatchCasing.CaseInsensitive };
        string folder = Path.GetDirectoryName(path)!;
        return IsLevelsFolder(Path.GetDirectoryName(folder)) && Directory.Exists(folder)
            && !Path.GetFileNameWithoutExtension(path).Equals(FirstOfWorld, StringComparison.OrdinalIgnoreCase)
            && !Directory.EnumerateFiles(folder, "*." + GCS.levelExtension, anyLetters).Any();
    }

    private void InNewFolder(string path, Action<string> write)
    {
        // The browser passes over names that begin with a dot.
        string name = FileNames.PathForThisSystem(Path.GetFileNameWithoutExtension(path).Trim('.', ' '));
        if (name.Length == 0) name = FreeNameIn(AppFolders.Levels, NewLevelName);
        AskBeforeReplacing(Path.Combine(AppFolders.Levels, name, LevelFiles.MainLevel), place =>
        {
            try
            {
                Directory.CreateDirectory(Path.GetDirectoryName(place)!);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                TellWritingFailed(name, error);
                return;
            }
            write(place);
        });
    }

    /// <summary>Asks before replacing a file that no file dialog has asked about.</summary>
    private void AskBeforeReplacing(string path, Action<string> write)
    {
        if (path == customLevel.levelPath || !File.Exists(path)) write(path);
        else ConfirmPopup(QelString.Get("editor.dialog.replace", ("file", FullNameOf(path))), () => write(path));
    }

    /// <summary>The file name. Main levels all have the same one, so theirs includes the folder.</summary>
    internal static string FullNameOf(string path) => Path.GetFileName(path) == LevelFiles.MainLevel
        ? $"{Path.GetFileName(Path.GetDirectoryName(path))}/{LevelFiles.MainLevel}" : Path.GetFileName(path);

    /// <summary>
    /// The name that players know the level by: a main level's folder, otherwise the file name without its extension.
    /// </summary>
    internal static string NameOf(string path) => Path.GetFileName(path) == LevelFiles.MainLevel
        ? Path.GetFileName(Path.GetDirectoryName(path)!) : Path.GetFileNameWithoutExtension(path);

    /// <summary>
    /// Another window, a text editor or a synchronised folder may have written the level's file since this editor knew it. Then the
    /// player decides, as he does about a file that cannot be read: nobody knows what is in it.
    /// </summary>
    private void AskBeforeOverwriting(Action overwrite, Action saveElsewhere)
    {
        string path = customLevel.levelPath;
        string? mark = QelFile.MarkOfFile(path);
        bool isKnown = mark == null ? !File.Exists(path) || !QelFile.HoldsSomething(path)
            : mark == levelMark || mark == QelFile.MarkOf(levelData.Encode());
        if (isKnown) overwrite();
        else popups.AskBeforeOverwriting(FullNameOf(path), overwrite, saveElsewhere);
    }

    private bool WriteLevel(string path, bool isTold = true)
    {
        string text = levelData.Encode();
        try
        {
            // Somebody wants to keep it; to replace it only the folder would be asked on some systems.
            if (File.Exists(path) && File.GetAttributes(path).HasFlag(FileAttributes.ReadOnly))
                throw new UnauthorizedAccessException("the file is write-protected");
            QelFile.WriteAllText(path, text, followsLink: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
        {
            Log.Warning($"Failed saving at path {path}: {error.Message}");
            ShowNotificationPopup(
                QelString.Get("editor.notification.savingFailed", ("reason", QelString.Get(SafeFile.TroubleOf(error)))));
            return false;
        }
        levelMark = QelFile.MarkOf(text);
        // Changes in a temporary file still count as unsaved.
        if (!IsLevelTemporary) unsavedChanges = false;
        if (isTold) TellSaved(path);
        return true;
    }

    /// <summary>Who changes one of the game's own levels here would lose that without a word.</summary>
    private void TellSaved(string path)
    {
        if (Content.IsFromSources && Content.Contains(path))
            ShowNotification(QelString.Get("editor.notification.levelSavedOfStudio"), null, SecondsToRead);
        else ShowNotification(QelString.Get("editor.notification.levelSaved"));
    }

    private void TellIfUnlisted(string path)
    {
        if (IsUnlisted(path)) ShowNotification(QelString.Get("editor.notification.levelSavedUnlisted"), null, SecondsToRead);
    }

    /// <summary>Among the levels, but where the browser does not look. Parts of a world are found once its main level is there.</summary>
    private static bool IsUnlisted(string path)
    {
        string levels = LevelFiles.RealPath(AppFolders.Levels) + Path.DirectorySeparatorChar;
        return path.Length > 0 && LevelFiles.RealPath(path).StartsWith(levels, StringComparison.Ordinal)
            && !(IsLevelsFolder(Path.GetDirectoryName(Path.GetDirectoryName(path))) && BelongsToItsFolder(path));
    }
}
