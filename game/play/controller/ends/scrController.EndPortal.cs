namespace Tessaroon;

/// <summary>Landing on a portal tile: usually shows and saves the results, and ends the run as won.</summary>
public partial class scrController
{
    public Portal portalDestination = Portal.EndOfLevel;
    public string? portalArguments = "";
    /// <summary>The level's own texts for a win and for a flawless win; null or empty for the usual ones.</summary>
    public string? customTxtCongrats, customTxtPurePerfect;
    public bool disableCongratsMessage;
    /// <summary>Allows a <see cref="WalkedRoad"/> after a win. Levels that stage their own ending switch it off.</summary>
    public bool looksBackWhenWon = true;
    /// <summary>Real time of the win in seconds.</summary>
    public double winTime;
    /// <summary>The best completion before this attempt.</summary>
    public float oldPercentComplete;
    public scrMistakesManager.EndLevelInfo endLevelInfo;

    public bool IsPercentCompleteBest() => percentComplete > oldPercentComplete;

    public void OnLandOnPortal(Portal destination, string? arguments)
    {
        portalDestination = destination;
        portalArguments = arguments;
        scrFlash.Flash(Color.White.WithAlpha(0.4f));
        if (GCS.practiceMode) FadeSongOut();
        LevelNameTextRestore();
        if (sceneName == "TP-X")
        {
            ShowText(uiController.txtCongrats, QelString.Get("status.congratulations"));
            scrSfx.instance.OrNull()?.PlaySfx(SfxSound.Applause, MixerGroup.InterfaceParent);
        }
        if (gameworld || (currFloor is { freeroamGenerated: true } && !isPuzzleRoom)) ShowResults();
        if (gameworld && scrMistakesManager.hardestDifficulty == Difficulty.Strict && !startedFromCheckpoint && !GCS.practiceMode)
            ShowText(txtAllStrictClear, QelString.Get("status.allStrictClear"));
        if (LooksBack)
            Object.GetOrAdd<WalkedRoad>()
                .Show(lm.listFloors[currentSeqID], (float)(conductor.crotchetAtStart / speed / conductor.song.Pitch));
        // Forget the checkpoint, so that the won run can't be continued, not even after practice or a restart of the scene.
        if (!GCS.practiceMode) GCS.checkpointNum = scrMistakesManager.lastHitMarginsSize = 0;
        winTime = Time.RealNow;
        ChangeState(States.Won);
    }

    private bool LooksBack => looksBackWhenWon && gameworld && customLevel.Exists() && !isLevelEditor
        && visualEffects != VisualEffects.Minimum && !WalkedRoad.IsStagedOtherwise(lm.listFloors[currentSeqID]);

    /// <summary>Wins the current level at once.</summary>
    public void BeatLevel()
    {
        OnLandOnPortal(Portal.EndOfLevel, null);
        PortalTravelAction(portalDestination);
        if (currentWorldString == null || !QelUtils.IsPemmel(currentWorldString) || !isbosslevel || isPuzzleRoom) return;
        Persistence.SetMedalsForDLCLevel(currentWorldString, [.. Enumerable.Repeat(3, worldData[currentWorldString].medalCount)]);
    }

    private static void FadeSongOut()
    {
        Tweens.KillAll();
        AudioSource song = conductor.song;
        Tweens.To(() => song.Volume, value => song.Volume = value, 0, 1).WithTarget(song).OnKill(song.Stop);
    }

    private void ShowResults()
    {
        mistakesManager.CalculatePercentAcc();
        bool isPure = mistakesManager.IsAllPurePerfect();
        bool isNumbered = isOfficialLevel && !isbosslevel && !GCS.practiceMode;
        string congratulations = GCS.practiceMode ? "" : !isOfficialLevel ? CustomCongratulations(isPure)
            : isbosslevel ? WorldCongratulations(isPure) : "";
        ShowText(txtCongrats, isNumbered || disableCongratsMessage ? "" : congratulations);
        if (!GCS.practiceMode) SaveWin(isNumbered);
        bool isJokeWorldOver = GCS.FOOL_SWIRL && !GCS.practiceMode && !isNumbered
            && (isbosslevel || (customLevel.Exists() && IsLastOfChain));
        ShowText(txtAprilCongrats, isJokeWorldOver ? QelString.Get("pemmel.aprilFools") : "");
        if (showDetailedResults && !isPuzzleRoom && !isNumbered) ShowText(txtResults, DetailedResults(isPure));
        if (isPure && !GCS.practiceMode && !isNumbered && !playsItself)
            scrSfx.instance.OrNull()?.PlaySfx(SfxSound.PurePerfect, MixerGroup.ConductorSfx);
    }

    private void SaveWin(bool isNumbered)
    {
        if (!isOfficialLevel)
        {
            if (isCLSLevel && !IsPartOfSong) mistakesManager.SaveCustom(customLevel.resultsKey, wonLevel: true, GCS.currentSpeedTrial);
            return;
        }
        if (!hasWorld) return;
        if (isNumbered)
        {
            int level = string.IsNullOrEmpty(levelName) ? 0 : levelName[^1] - '0';
            if (level is > 0 and <= 9 && Persistence.GetLevelTutorialProgress(currentWorld) < level)
                Persistence.SetLevelTutorialProgress(currentWorld, level);
            Persistence.Save();
            return;
        }
        endLevelInfo = GCS.d_booth
            ? endLevelInfo with { endLevelType = EndLevelType.WinInPracticeMode }
            : mistakesManager.Save(currentWorld, wonLevel: true, GCS.currentSpeedTrial);
        if (GCS.speedTrialMode) GCS.nextSpeedRun = GCS.currentSpeedTrial + GCS.multiplierIncrement;
        if (saveProgressConditions) Persistence.DeleteSavedProgress(currentWorldString);
    }

    /// <summary>
    /// Whether the level is part of a longer song, but not its last part. The shared result is saved with the last part.
    /// </summary>
    private static bool IsPartOfSong =>
        !IsLastOfChain && customLevel.resultsKey == LevelDataCLS.ReadWhatIsLeft(GCS.customLevelPaths![^1])?.Hash;

    private static string CongratulationsKey(bool isPure) => isPure ? "status.allPurePerfect" : "status.congratulations";

    private string CustomCongratulations(bool isPure)
    {
        string? own = isPure ? customTxtPurePerfect : customTxtCongrats;
        return string.IsNullOrEmpty(own) ? QelString.Get(CongratulationsKey(isPure)) : own;
    }

    private static string WorldCongratulations(bool isPure)
    {
        string? special = (currentWorldString, isPure) switch
        {
            ("7", true) => QelString.Get("status.world7Purrfect"),
            ("11", false) => QelString.Get("status.world11Congratulations"),
            _ => null,
        };
        bool isTranslated = !string.IsNullOrEmpty(special) && !special.Contains("[Don't translate]");
        return isTranslated ? special! : QelString.Get(CongratulationsKey(isPure));
    }

    private static void ShowText(Text? text, string content)
    {
        if (!text.Exists()) return;
        text.Content = content;
        text.Object.SetActive(true);
    }
}
