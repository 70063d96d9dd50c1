using System.Collections;

namespace Tessaroon;

/// <summary>
/// Fills the list: level files are read side by side on other threads, and their entries made between frames, so that a folder
/// with hundreds of levels neither waits nor stutters.
/// </summary>
public sealed partial class scnCLS
{
    private const string LevelFile = LevelFiles.MainLevel;
    /// <summary>More make the list ready sooner and each frame longer: one costs about a tenth of a millisecond.</summary>
    private const int EntriesPerFrame = 25;

    public Dictionary<string, GenericDataCLS> loadedLevels = [];
    /// <summary>The folders of the player's own levels.</summary>
    public Dictionary<string, string> loadedLevelDirs = [];
    /// <summary>Deleted here, which the next list knows by itself.</summary>
    public Dictionary<string, bool> loadedLevelIsDeleted = [];
    public int levelCount;
    public bool refreshing;
    public CancellationTokenSource? refreshTokenSource;
    private Routine? refresh;

    /// <summary>Makes the list anew. A second call takes over from one that is still at work.</summary>
    /// <param name="setup">The first list of the scene.</param>
    public Routine? Refresh(bool setup)
    {
        if (showingInitialMenu) return null;
        refreshTokenSource?.Cancel();
        refreshTokenSource = new CancellationTokenSource();
        refresh?.Stop();
        // An open one would keep the keys, and the page empty.
        optionsPanels.HideAnyPanel();
        return refresh = StartRoutine(FillList(setup, refreshTokenSource.Token));
    }

    private IEnumerator FillList(bool setup, CancellationToken cancelToken)
    {
        refreshing = true;
        HideList();
        levelToSelect = null;
        UnloadPreviews();
        if (!setup) ClearList();
        // Whoever came by a tile of the first menu only now stands on it.
        yield return Wait.NextFrame;
        DisablePlanets(true);

        yield return ScanLevels(cancelToken);
        yield return CreateFloors();

        loadingText.Object.SetActive(false);
        ShowWhetherEmpty(levelCount == 0);
        if (levelCount > 0) ShowList();
        optionsPanels.LeaveSearch();
        searchParameter = "";
        ShowSearchText();
        optionsPanels.UpdateOrderText();
        refreshing = false;
    }

    /// <summary>Shows only that something is being loaded.</summary>
    private void HideList()
    {
        EndRide();
        DisableCLS(true);
        DisablePlanets(true);
        // When the list comes, nothing is selected at first.
        levelInfoCanvasGroup.Alpha = 0;
        portalSign.LocalMoveY(HiddenSignY);
        ShowWhetherEmpty(false);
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
        foreach (string folder in FoldersIn(levelsDir))
        {
            string levelPath = Path.Combine(folder, LevelFile);
            if (File.Exists(levelPath)) reads.Add((folder, Task.Run(() => ReadSummary(levelPath), cancelToken)));
            else Log.Warning($"No level file at {folder}!");
        }
        for (int i = 0; i < reads.Count; i++)
        {
            // An error is told with its folder's name below, so nothing is thrown here.
            Task work = reads[i].Work;
            if (!work.IsCompleted) yield return Wait.For(Task.WhenAny(work));
            else if (i % EntriesPerFrame == EntriesPerFrame - 1) yield return Wait.NextFrame;
            AddLevel(reads[i].Folder, reads[i].Work);
        }
        MarkTwins();
    }

    /// <summary>By what the list shows: a friend's version has other results, and looks the same.</summary>
    private void MarkTwins()
    {
        foreach (var alike in loadedLevels.GroupBy(static pair => (TitleOf(pair.Key, pair.Value), OneLine(pair.Value.artist))))
            foreach ((_, GenericDataCLS entry) in alike) entry.hasTwin = alike.Count() > 1;
    }

    private static string[] FoldersIn(string levelsDir)
    {
        try
        {
            // What is being unpacked or deleted has a name with a dot.
            if (Directory.Exists(levelsDir))
                return [.. Directory.GetDirectories(levelsDir).Where(static folder => !Path.GetFileName(folder).StartsWith('.'))];
            Log.Warning("First time launching CLS, making directory");
            Directory.CreateDirectory(levelsDir);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            string trouble = $"The levels in {levelsDir} cannot be listed: {error.Message}";
            // Nothing is lost where there was none yet, on a full disk for one.
            if (Directory.Exists(levelsDir)) Log.Error(trouble);
            else Log.Warning(trouble);
        }
        return [];
    }

    /// <summary>One bad level never hides the others.</summary>
    private void AddLevel(string folder, Task<Dictionary<string, object?>> read)
    {
        string key = Path.GetFileName(folder), levelPath = Path.Combine(folder, LevelFile);
        try
        {
            var entry = new LevelDataCLS { levelPath = levelPath, writeTimeUtc = File.GetLastWriteTimeUtc(levelPath) };
            entry.Setup();
            if (!entry.Decode(read.GetAwaiter().GetResult())) throw new NotSupportedException(entry.refusal);
            loadedLevels[key] = entry;
            loadedLevelDirs[key] = folder;
            loadedLevelIsDeleted[key] = false;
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
