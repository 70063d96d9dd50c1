namespace Tessaroon;

/// <summary>Where tiles lead: from the first menu into a list, into folders and out, and into levels.</summary>
public sealed partial class scnCLS
{
    /// <summary>The first speed of a speed trial, unless the level aims lower.</summary>
    private const float FirstTrialSpeed = 1.1f;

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

    /// <summary>For who is back in a moment, or reads the list anew: it then begins at the selected level, as after playing it.</summary>
    public void RememberPlace()
    {
        if (levelToSelect is { } key && loadedLevels[key].isLevel) GCS.customLevelPaths = [LevelPathOf(key)];
        GCS.speedTrialMode = optionsPanels.speedTrial;
    }

    public void EnterFeaturedLevels() => LeaveFirstMenu(featured: true);
    public void WorkshopLevelsPortal() => LeaveFirstMenu(featured: false);

    public void QuitPortal()
    {
        GCS.customLevelPaths = null;
        controller.responsive = false;
        controller.QuitToMainMenu();
    }

    /// <summary>
    /// Plays the selected level; a folder opens. A speed trial is one level again and again, so a pack's is on its main one.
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
        Persistence.CountCustomWorldPlay(level.Hash);
        GCS.speedTrialMode = optionsPanels.speedTrial;
        float aim = AimOf(level.speedTrialAim);
        GCS.nextSpeedRun = !GCS.speedTrialMode ? 1 : aim > 0 ? MathF.Min(aim, FirstTrialSpeed) : FirstTrialSpeed;
        controller.LoadCustomWorld(
            LevelPathOf(levelToSelect), skipToMain: GCS.speedTrialMode, featuredLevelsMode ? levelToSelect : null);
    }

    /// <summary>Whoever calls is often an effect of the tile that the planet lands on, which has to end first.</summary>
    public void EnterFolder() => Tweens.Call(0, () =>
    {
        currentFolderName = levelToSelect;
        ShowWholeFolder(alsoSelect: true);
    }).OnRealTime().WithTarget(this);

    public void ExitFolder() => Tweens.Call(0, () =>
    {
        if (currentFolderName is not { } left) return;
        currentFolderName = null;
        ShowWholeFolder(alsoSelect: false);
        SelectLevel(loadedLevelTiles[left], snap: true);
    }).OnRealTime().WithTarget(this);

    /// <summary>What was searched for belonged to the list before.</summary>
    private void ShowWholeFolder(bool alsoSelect)
    {
        sortedLevelKeys = optionsPanels.SortedLevelKeys();
        optionsPanels.LeaveSearch();
        SearchLevels("", alsoSelect);
    }

    private void LeaveFirstMenu(bool featured)
    {
        featuredLevelsMode = featured;
        HideInitialMenu();
        Refresh(setup: true);
    }
}
