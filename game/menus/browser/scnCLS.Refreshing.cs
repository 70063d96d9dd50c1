using System.Collections;

namespace Tessaroon;

/// <summary>
/// Loads the list. Level files are read in parallel on other threads, and only a limited number of entries is created per frame,
/// so that a folder with hundreds of levels loads quickly and without stutter.
/// </summary>
public sealed partial class scnCLS
{
    private const string LevelFile = LevelFiles.MainFileName;
    /// <summary>Higher values load the list faster but make each frame longer: an entry takes about 0.1 ms.</summary>
    private const int EntriesPerFrame = 100;
    /// <summary>
    /// Starts the tasks that read levels, and leaves one thread of the pool free: the main thread waits for other work there,
    /// for example when the game saves before it closes, and must not wait until a slow disk has read thousands of levels.
    /// </summary>
    private static readonly TaskFactory readers = new(new ConcurrentExclusiveSchedulerPair(
        TaskScheduler.Default, Math.Max(1, Environment.ProcessorCount - 1)).ConcurrentScheduler);

    public Dictionary<string, GenericDataCLS> loadedLevels = [];
    /// <summary>The folders of the player's own levels.</summary>
    private Dictionary<string, string> loadedLevelDirs = [];
    /// <summary>Whether each level has been deleted since the list was loaded.</summary>
    public Dictionary<string, bool> loadedLevelIsDeleted = [];
    public int levelCount;
    public bool refreshing;
    private CancellationTokenSource? refreshTokenSource;
    private Routine? refresh;

    /// <summary>Loads the list, except while the first menu is shown. If it is still loading, it starts over.</summary>
    /// <param name="setup">Whether this is the first list of the scene.</param>
    public Routine? Refresh(bool setup)
    {
        if (showingInitialMenu) return null;
        refreshTokenSource?.Cancel();
        refreshTokenSource = new CancellationTokenSource();
        refresh?.Stop();
        // An open panel would keep taking the keys, and the selected level would not be shown.
        optionsPanels.HideAnyPanel();
        return refresh = StartRoutine(LoadList(setup, refreshTokenSource.Token));
    }

    private IEnumerator LoadList(bool setup, CancellationToken cancelToken)
    {
        refreshing = true;
        HideList();
        levelToSelect = null;
        UnloadMedia();
        if (!setup) ClearList();
        // Let the planet finish its landing, in case a tile of the first menu led here.
        yield return Wait.NextFrame;
        DisablePlanets(true);

        yield return ScanLevels(cancelToken);
        yield return CreateFloors();

        loadingText.Object.SetActive(false);
        ShowEmptyPage(levelCount == 0);
        if (levelCount > 0) ShowList();
        optionsPanels.ClearSearch();
        searchParameter = "";
        ShowSearchText();
        optionsPanels.UpdateOrderText();
        refreshing = false;
    }

    /// <summary>Hides everything around the tiles, and shows that the list is loading.</summary>
    private void HideList()
    {
        FinishGemRide();
        DisableCLS(true);
        DisablePlanets(true);
        // Hide the level's texts and sign, because no level is shown yet when the list appears.
        levelInfoCanvasGroup.Alpha = 0;
        portalSign.LocalMoveY(HiddenSignY);
        ShowEmptyPage(false);
        loadingText.Object.SetActive(true);
    }

    private void ClearList()
    {
        foreach (CustomLevelTile tile in loadedLevelTiles.Values) tile.Object.Destroy();
        loadedLevels = [];
        loadedLevelDirs = [];
        loadedLevelTiles = [];
        shownTiles = [];
        levelCount = 0;
    }

    private IEnumerator ScanLevels(CancellationToken cancelToken)
    {
        if (featuredLevelsMode) ListFeaturedLevels();
        else yield return ScanFolder(AppFolders.Levels, cancelToken);
        levelCount = loadedLevels.Count;
    }

    private void ListFeaturedLevels()
    {
        levelRadar.Object.SetActive(techFeaturedLevelsMode);
        foreach ((string key, GenericDataCLS entry) in techFeaturedLevelsMode ? techExtraLevels : extraLevels)
        {
            loadedLevels[key] = entry;
            loadedLevelIsDeleted[key] = false;
        }
    }

    private IEnumerator ScanFolder(string levelsDir, CancellationToken cancelToken)
    {
        var reads = new List<(string Folder, Task<Dictionary<string, object?>> Work)>();
        foreach (string folder in ListLevelFolders(levelsDir))
        {
            string levelPath = Path.Combine(folder, LevelFile);
            reads.Add((folder, readers.StartNew(() => ReadSummary(levelPath), cancelToken)));
        }
        for (int i = 0; i < reads.Count; i++)
        {
            // Wait without throwing the task's error: AddLevel logs it with the name of the folder.
            Task work = reads[i].Work;
            if (!work.IsCompleted) yield return Wait.For(Task.WhenAny(work));
            else if (i % EntriesPerFrame == EntriesPerFrame - 1) yield return Wait.NextFrame;
            AddLevel(reads[i].Folder, reads[i].Work);
        }
        MarkDuplicateTitles();
    }

    /// <summary>
    /// Marks entries that look the same in the list. They are compared by title and artist, not by their hashes: a friend's
    /// version of a level may have another author, and so another hash.
    /// </summary>
    private void MarkDuplicateTitles()
    {
        foreach (var group in loadedLevels.GroupBy(static pair => (TitleOf(pair.Key, pair.Value), ToPlainLine(pair.Value.artist))))
            foreach ((_, GenericDataCLS entry) in group) entry.hasNamesake = group.Count() > 1;
    }

    private static string[] ListLevelFolders(string levelsDir)
    {
        try
        {
            // Folders in which a level is being unpacked or deleted have names that begin with a dot.
            if (Directory.Exists(levelsDir))
                return [.. Directory.GetDirectories(levelsDir).Where(static folder => !Path.GetFileName(folder).StartsWith('.'))];
            Log.Warning("First time launching CLS, making directory");
            Directory.CreateDirectory(levelsDir);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            string message = $"The levels in {levelsDir} cannot be listed: {error.Message}";
            // Only warn if the folder didn't exist yet, for example on a full disk, because then no levels are lost.
            if (Directory.Exists(levelsDir)) Log.Error(message);
            else Log.Warning(message);
        }
        return [];
    }

    /// <summary>
    /// Adds a level to the list. If it can't be read, this is only logged, and the other levels are still listed.
    /// </summary>
    private void AddLevel(string folder, Task<Dictionary<string, object?>> read)
    {
        string key = Path.GetFileName(folder), levelPath = Path.Combine(folder, LevelFile);
        try
        {
            var entry = new LevelDataCLS { levelPath = levelPath, writeTimeUtc = File.GetLastWriteTimeUtc(levelPath) };
            entry.Setup();
            if (!entry.Decode(read.GetAwaiter().GetResult())) throw new NotSupportedException(entry.refusalReason);
            loadedLevels[key] = entry;
            loadedLevelDirs[key] = folder;
            loadedLevelIsDeleted[key] = false;
        }
        catch (FileNotFoundException)
        {
            Log.Warning($"No level file at {folder}!");
        }
        catch (Exception error)
        {
            Log.Warning($"{levelPath} is not listed: {error.Message}");
        }
    }

    /// <summary>Runs on other threads.</summary>
    private static Dictionary<string, object?> ReadSummary(string levelPath) =>
        LevelDataCLS.ParseFile(levelPath) ?? throw new InvalidDataException("it holds no level");
}
