namespace Tessaroon;

/// <summary>What tiles that lead elsewhere do: from the first menu to a list, into and out of folders, and into levels.</summary>
public sealed partial class scnCLS
{
    /// <summary>Speed at the start of a speed trial, unless the level has a lower aim.</summary>
    private const float InitialTrialSpeed = 1.1f;

    public void FeaturedLevelsPortal()
    {
        techFeaturedLevelsMode = false;
        EnterFeaturedLevels();
    }

    public void TechFeaturedLevelsPortal()
    {
        techFeaturedLevelsMode = true;
        EnterFeaturedLevels();
    }

    /// <summary>
    /// Remembers the selected level and whether speed trials are on. The browser continues there after its list or scene is
    /// loaded again, as after playing the level.
    /// </summary>
    public void RememberSelection()
    {
        if (levelToSelect is { } key && loadedLevels[key].isLevel) GCS.customLevelPaths = [LevelPathOf(key)];
        GCS.speedTrialMode = optionsPanels.speedTrial;
    }

    public void EnterFeaturedLevels() => OpenList(featured: true);
    public void WorkshopLevelsPortal() => OpenList(featured: false);

    public void QuitPortal()
    {
        GCS.customLevelPaths = null;
        controller.responsive = false;
        controller.QuitToMainMenu();
    }

    /// <summary>
    /// Plays the selected level, unless it was deleted, or opens the selected folder. A speed trial repeats a single level, so
    /// for a pack it uses the main level.
    /// </summary>
    public void EnterLevel()
    {
        if (levelToSelect == null || loadedLevelIsDeleted[levelToSelect]) return;
        if (loadedLevels[levelToSelect].level is not { } level)
        {
            EnterFolder();
            return;
        }
        controller.responsive = false;
        StopCurrentLevelSong();
        Persistence.SetLastPlayedCustomWorld(level.Hash);
        GCS.speedTrialMode = optionsPanels.speedTrial;
        float aim = RoundAim(level.speedTrialAim);
        GCS.nextSpeedRun = !GCS.speedTrialMode ? 1 : aim > 0 ? MathF.Min(aim, InitialTrialSpeed) : InitialTrialSpeed;
        controller.LoadCustomWorld(
            LevelPathOf(levelToSelect), skipToMain: GCS.speedTrialMode, featuredLevelsMode ? levelToSelect : null);
    }

    /// <summary>
    /// Opens the selected folder. This is delayed, because the caller is often an effect of the tile on which the planet is
    /// landing, and the landing must finish first.
    /// </summary>
    private void EnterFolder() => Tweens.Call(0, () =>
    {
        currentFolderName = levelToSelect;
        ShowAllEntries(alsoSelect: true);
    }).OnRealTime().WithTarget(this);

    public void ExitFolder() => Tweens.Call(0, () =>
    {
        if (currentFolderName is not { } closedFolder) return;
        currentFolderName = null;
        ShowAllEntries(alsoSelect: false);
        SelectLevel(loadedLevelTiles[closedFolder], snap: true);
    }).OnRealTime().WithTarget(this);

    /// <summary>Ends the search and shows all entries, because the last search was for another list.</summary>
    private void ShowAllEntries(bool alsoSelect)
    {
        sortedLevelKeys = optionsPanels.SortedLevelKeys();
        optionsPanels.ClearSearch();
        SearchLevels("", alsoSelect);
    }

    private void OpenList(bool featured)
    {
        featuredLevelsMode = featured;
        HideInitialMenu();
        Refresh(setup: true);
    }
}
