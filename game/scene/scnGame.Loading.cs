namespace Tessaroon;

/// <summary>Loads a level: reads its file, builds the tiles and applies its events.</summary>
public sealed partial class scnGame
{
    private const int LevelVersionWithShortPauses = 9;

    private static string proEventsOfferedPath = "";

    /// <summary>
    /// False if the level can't be read or is too short to play. The level browser then opens, with a message on top.
    /// </summary>
    private bool LoadAndPlayLevel(string path)
    {
        if (!LoadLevel(path, out LoadResult status)) return HandleLoadingFailure(status);
        if (isLevelEditor) editor.RefreshFilenameText();

        if (!isLevelEditor && levelData.HasInactiveProEvents) OfferProEvents(path);

        story = isInternalLevel && !isLevelEditor ? StoryLevels.Find(path) : null;
        story?.PrepareData?.Invoke(levelData);
        // Load the song first: it is read on other threads, and the player can't start while it is loading.
        ReloadAssets(force: true, reloadDecorations: false);
        RemakePath(applyEventsToFloors: false, remakeLevel: true);
        UpdateDecorationObjects(reloadDecorations: true);
        ApplyEventsToFloors(floors);
        decManager.ResetDecorations();
        levelMaker.DrawMultiPlanet(false);
        levelMaker.DrawHolds(false);
        DiscordController.instance.OrNull()?.UpdatePresence();
        if (!Play()) return HandleLoadingFailure(LoadResult.Error);
        // Don't repeat the talk at a checkpoint. Seen talks are only remembered until the game is closed.
        if (isInternalLevel && !isLevelEditor && GCS.checkpointNum == 0) LevelCutscenes.Open(path);
        return true;
    }

    /// <summary>Offers to enable pro events when a level that needs them is opened, but not again for each attempt.</summary>
    private static void OfferProEvents(string path)
    {
        if (path == proEventsOfferedPath) return;
        proEventsOfferedPath = path;
        Notification.instance.OfferProEvents();
    }

    public bool LoadLevel(string path, out LoadResult status)
    {
        FlushUnusedMemory();
        isLoading = true;
        if (!levelData.LoadLevel(BuiltInLevels.FilePathOf(path), out status)) return false;
        levelPath = path;
        if (!isInternalLevel) LimitPictureSizes();
        return true;
    }

    public void RemakePath(bool applyEventsToFloors, bool remakeLevel)
    {
        RemakeTiles(applyEventsToFloors, remakeLevel);
        levelMaker.DrawHolds(!remakeLevel);
        levelMaker.DrawMultiPlanet(!remakeLevel);
    }

    /// <summary>Builds the tiles without drawing what is on top of them: holds, and guides where planets join or leave.</summary>
    internal void RemakeTiles(bool applyEventsToFloors, bool remakeLevel)
    {
        conductor.SetupConductorWithLevelData(levelData);
        if (remakeLevel) BuildTiles(isEdit: applyEventsToFloors && controller.paused);
        conductor.countdownTicks = levelData.countdownTicks;
        if (applyEventsToFloors && remakeLevel) ApplyEventsToFloors(floors);
    }

    public string[] GetWorldPaths() => GetWorldPaths(levelPath);

    /// <summary>See <see cref="LevelWorld.PathsOf"/>.</summary>
    public static string[] GetWorldPaths(string levelPath, bool excludeMain = false, bool renamed = false) =>
        LevelWorld.PathsOf(levelPath, excludeMain, renamed);

    private void BuildTiles(bool isEdit)
    {
        // Tiles can only stay if their length is the same, because all positions depend on it.
        levelMaker.keepsUnchangedTiles = isEdit && !levelMaker.hasBeenPlayed && controller.tileShape == levelData.tileShape;
        levelMaker.leveldata = levelData.pathData;
        levelMaker.floorAngles = [.. levelData.angleData];
        levelMaker.isOldLevel = levelData.isOldLevel;
        levelMaker.lm2.BigTiles = levelData.tileShape == TileShape.Long;
        controller.tileShape = levelData.tileShape;
        levelMaker.MakeLevel();
        if (!LevelData.shouldTryMigrate || levelData.version != LevelVersionWithShortPauses) return;
        LevelData.shouldTryMigrate = false;
        levelMaker.LengthenPauses(levelData);
    }

    /// <summary>Called when a level can't be played, so that the program returns an error code when it ends.</summary>
    public static event Action? LoadingFailed;

    private bool HandleLoadingFailure(LoadResult status)
    {
        LoadingFailed?.Invoke();
        isLoading = false;
        hasFailedToLoad = true;
        string text = $"{QelString.Get("editor.notification.loadingFailed." + status)}\n{levelData.loadError}".Trim();
        QuorStartup.ShowError(text);
        if (Scenes.IsRegistered(GCNS.sceneCustomLevelSelect)) LoadScene(GCNS.sceneCustomLevelSelect);
        return false;
    }
}
