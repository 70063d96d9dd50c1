using System.Text;

namespace Tessaroon;

/// <summary>Opens level files and packages. The open level is only replaced once the new one has been read completely.</summary>
public sealed partial class scnEditor
{
    private readonly Dictionary<string, LoadResult> errorImageResult = [];

    private static FileFilter LevelFilter(string[] extensions) =>
        new(QelString.Get("editor.dialog.korvexLevelDescription"), extensions);

    public void OpenLevel() => CheckUnsavedChanges(() =>
    {
        PauseIfUnpaused();
        StartRoutine(ChooseLevel());
    });

    public void OpenLevel(string path)
    {
        PauseIfUnpaused();
        StartRoutine(OpenLevelCo(path));
        ShowPopup(false, PopupType.GenericText);
    }

    /// <param name="checkCtrl">Whether to show the level in its folder instead, if Control is held.</param>
    public void OpenRecent(bool checkCtrl)
    {
        string path = Persistence.GetLastOpenedLevel();
        if (!QelFile.Exists(path) || (checkCtrl && OpenDirectory(path))) return;
        CheckUnsavedChanges(() => OpenLevel(path));
    }

    /// <summary>Shows the file in its folder if Control is held; otherwise returns false.</summary>
    public bool OpenDirectory(string path)
    {
        if (!QelInput.holdingControl || string.IsNullOrEmpty(path)) return false;
        QelEditorUtils.RevealInExplorer(path);
        return true;
    }

    /// <summary>Collects pictures that fail to load while a level is opened. They are reported together afterwards.</summary>
    public void UpdateImageLoadResult(string name, LoadResult status)
    {
        if (isLoading && status is LoadResult.Error or LoadResult.UnauthorizedAccess or LoadResult.MissingFile)
            errorImageResult.TryAdd(name, status);
    }

    private void ShowImageLoadResult()
    {
        if (errorImageResult.Count == 0) return;
        var text = new StringBuilder(QelString.Get("editor.dialog.imageMessage")).Append(" \n");
        foreach ((string name, LoadResult status) in errorImageResult)
            text.Append(QelString.Get("editor.dialog.image" + status)).Append(": ").Append(QelUtils.SafeDisplayName(name)).Append(" \n");
        if (errorImageResult.ContainsValue(LoadResult.UnauthorizedAccess))
            text.Append(QelString.Get("editor.dialog.imageUnauthorizedMessage"));
        errorImageResult.Clear();
        ShowNotificationPopup(text.ToString());
    }

    private IEnumerator<Wait?> ChooseLevel()
    {
        FileChoice choice = FileDialogs.Open(
            QelString.Get("editor.dialog.openFile"), Persistence.GetLastUsedFolder(), LevelFilter(GCS.levelExtensions));
        yield return choice;
        if (choice.Path is not { } path) yield break;
        string? level = PackageOpener.IsPackage(path)
            ? Unpack(path, QelUtils.GetAvailableDirectoryName(Path.ChangeExtension(path, null)))
            : path;
        if (level == null) yield break;
        yield return Wait.For(StartRoutine(OpenLevelCo(level)));
        // Wait until the player has read messages about the level.
        while (notifications.IsWindowOpen) yield return null;
        if (customLevel.levelPath == SanitizeLevelPath(level)) OfferLevelOfBackup(customLevel.levelPath);
    }

    /// <summary>
    /// Offers to open the level itself after its backup was opened, which is often a mistake: system dialogs usually list the
    /// backup first, and some preselect it.
    /// </summary>
    private void OfferLevelOfBackup(string path)
    {
        if (LevelOfBackup(path) is { } level)
            ConfirmPopup(QelString.Get("editor.dialog.onlyBackup", ("level", LevelDisplayName(level))), () => OpenLevel(level));
    }

    private IEnumerator<Wait?> OpenLevelCo(string path)
    {
        path = SanitizeLevelPath(path);
        errorImageResult.Clear();
        isLoading = true;
        // Draw a frame first, because reading the level blocks the editor.
        yield return null;
        LoadResult status;
        try
        {
            if (ReadLevel(path, out string? message, out status)) ShowOpenedLevel();
            else if (message != null) ShowLoadError(message, status);
        }
        finally
        {
            isLoading = false;
            pausedTile = 0;
        }
        CloseAllPanels();
        yield return null;
        if (status != LoadResult.Successful) yield break;
        ShowImageLoadResult();
        // Don't offer pro events for backups: the reloaded editor might read the level's own file, without the backup's changes.
        if (levelData.HasInactiveProEvents && !IsBackup(path) && !notifications.IsWindowOpen) OfferProEvents();
    }

    private void OfferProEvents() => ShowNotificationPopup(QelString.Get("editor.dialog.proEvents"),
    [
        new NotificationAction(QelString.Get("editor.dialog.useProEvents"), UseProEvents),
        new NotificationAction(QelString.Get("editor.dialog.continue"), CloseNotificationPopup),
    ]);

    /// <summary>Reloads the editor, because pro events add entries to its panels and bars.</summary>
    private void UseProEvents()
    {
        Persistence.enableProEvents = true;
        Persistence.Save();
        levelToOpenOnLoad = customLevel.levelPath;
        GoToLevelEditor();
    }

    /// <param name="message">Null if the player has already been told what went wrong.</param>
    private bool ReadLevel(string path, out string? message, out LoadResult status)
    {
        message = "";
        var level = new LevelData();
        level.Setup();
        string editablePath = path;
        // The player may have chosen the backup that is being written.
        WaitForBackup();
        // Hash the file before reading it, so that a change by another program in between is noticed when saving.
        string? hash = LevelFiles.IsTooLarge(path) ? null : QelFile.HashOfFile(path);
        try
        {
            if (!level.LoadLevel(path, out status))
            {
                if (level.loadError.Length > 0) message = $"{Path.GetFileName(path)}: {level.loadError}";
                return false;
            }
            if (Content.ContainsPath(path)) editablePath = CopyBuiltInLevel(path);
        }
        catch (Exception error) when (Content.ContainsPath(path) && error is IOException or UnauthorizedAccessException)
        {
            (status, message) = (LoadResult.Error, null);
            ReportWriteFailure(FileDisplayName(path), error);
            return false;
        }
        catch (Exception error)
        {
            status = LoadResult.Error;
            message = $"Error loading level file at {path}: {error.Message}, Stacktrace:\n{error.StackTrace}";
            Log.Warning(message);
            return false;
        }
        customLevel.levelData = level;
        customLevel.levelPath = editablePath;
        customLevel.LimitPictureSizes();
        levelFileHash = hash;
        scrController.deaths = 0;
        GCS.customLevelId = null;
        RememberLevel(path);
        return true;
    }

    /// <summary>Saves the path soon, so that the player can reopen the level after a crash.</summary>
    private void RememberLevel(string path)
    {
        // Don't suggest a temporary folder for the next save.
        if (!IsLevelTemporary) Persistence.UpdateLastUsedFolder(path);
        // Temporary files usually no longer exist at the next start.
        if (!TemporaryFiles.Contains(path)) Persistence.UpdateLastOpenedLevel(path);
        Persistence.Save();
    }

    private void ShowOpenedLevel()
    {
        ClearAllFloorOffsets();
        ClearSelection();
        RemakePath();
        // Show this first, so that a message about a missing song replaces it.
        ShowNotification(QelString.Get("editor.notification.levelLoaded"));
        customLevel.ReloadAssets(force: true, reloadDecorations: false);
        UpdateDecorationObjects();
        UpdateBackgroundSprites();
        SelectFirstFloor();
        MoveCameraToPausedTile();
        UpdateSongAndLevelSettings();
        ClearUndoHistory();
        DiscordController.instance.OrNull()?.UpdatePresence();
        unsavedChanges = false;
    }

    /// <summary>
    /// Moves the camera to the tile where the player stopped playing. If Shift is held, the tile is also selected, as after a
    /// playtest.
    /// </summary>
    private void MoveCameraToPausedTile()
    {
        if (pausedTile == 0) return;
        scrFloor tile = floors[Math.Min(pausedTile, floors.Count - 1)];
        if (QelInput.holdingShift) SelectFloor(tile, cameraJump: false);
        MoveCameraIfFarFrom(tile);
    }

    /// <summary>Clears the selection, which refers to tiles and decorations of the previous level.</summary>
    private void ClearSelection()
    {
        DeselectAnyUIObject();
        DeselectFloors(skipSaving: true);
        DeselectAllDecorations();
        lastSelectedFloor = multiSelectPoint = null;
        if (propertyControlDecorationsList.OrNull() is { } list) list.lastSelectedIndex = 0;
        if (particleEditor.Object.IsActive) HideParticleEditor();
    }

    private void ShowLoadError(string message, LoadResult status)
    {
        string title = QelString.Get("editor.notification.loadingFailed." + status);
        ShowNotificationPopup(message,
        [
            new NotificationAction(QelString.Get("editor.notification.copyText"), () =>
            {
                $"{title}\n{message}".Trim().CopyToClipboard();
                ShowNotification(QelString.Get("editor.notification.copiedText"));
            }),
            new NotificationAction(QelString.Get("editor.ok"), CloseNotificationPopup),
        ], title);
    }

    /// <summary>
    /// Returns the path of the level in a package. If there is none, or the package can't be unpacked, tells the player and
    /// returns null.
    /// </summary>
    private string? Unpack(string package, string folder)
    {
        string? level = PackageOpener.Unpack(package, folder, out string problemKey);
        if (level == null) ShowNotificationPopup(QelString.Get(problemKey));
        return level;
    }

    /// <summary>
    /// Prefers main levels to others, and those to backups; then the level with the fewest folders in its path, then the first by
    /// name.
    /// </summary>
    internal static string? FindKorvexLevelOnDirectory(string folder) => FindLevels(folder).FirstOrDefault();

    /// <summary>
    /// The levels in the folder and its subfolders, in order of preference. Files whose names begin with a dot are ignored.
    /// </summary>
    internal static IEnumerable<string> FindLevels(string folder) =>
        QelDirectory.FindFilesRecursively(folder, GCS.levelExtension)
            .Where(static path => !Path.GetFileName(path).StartsWith('.'))
            .OrderBy(IsBackup).ThenBy(static path => Path.GetFileName(path) != "main." + GCS.levelExtension)
            .ThenBy(static path => path.Count(static letter => letter == Path.DirectorySeparatorChar))
            .ThenBy(static path => path, StringComparer.Ordinal);

    /// <summary>Some systems return file URLs instead of paths.</summary>
    private static string SanitizeLevelPath(string path) =>
        path.StartsWith("file:", StringComparison.OrdinalIgnoreCase) && Uri.TryCreate(path, UriKind.Absolute, out Uri? address)
            ? address.LocalPath : path;
}
