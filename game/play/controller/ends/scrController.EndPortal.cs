/*
 * Turns landing on a portal into a win. OnLandOnPortal keeps the destination, fills in the result
 * texts, may start the path animation and then changes the state to Won, after which FailAction
 * ignores further fails. ShowResults works out the accuracy, chooses the congratulations and,
 * outside practice, calls SaveWin, which treats custom levels, numbered levels and boss levels
 * differently. BeatLevel goes through the same landing without any play and then travels on at
 * once.
 */
namespace Tessaroon;

/// <summary>Landing on a portal tile: usually shows and saves the results, and ends the run as won.</summary>
public partial class scrController
{
    /// <summary>
    /// Set on each landing, so BeatLevel can pass it to PortalTravelAction right after
    /// OnLandOnPortal.
    /// </summary>
    private Portal portalDestination = Portal.EndOfLevel;
    private string? portalArguments = "";
    /// <summary>The level's own texts for a win and for a flawless win; null or empty for the usual ones.</summary>
    public string? customTxtCongrats, customTxtPurePerfect;
    private bool disableCongratsMessage;
    /// <summary>Allows a <see cref="CompletedPathAnimation"/> after a win. Levels that stage their own ending switch it off.</summary>
    public bool canShowCompletedPath = true;
    /// <summary>Real time of the win in seconds.</summary>
    public double winTime;
    /// <summary>The best completion before this attempt.</summary>
    private float oldPercentComplete;
    /// <summary>
    /// Filled by SaveWin for a boss level, and by SaveAndShowFailResult after a fail, which resets
    /// it to the default in practice mode.
    /// </summary>
    public scrMistakesManager.EndLevelInfo endLevelInfo;

    /// <summary>
    /// Equalling the earlier best is not enough: 0.8 after 0.8 gives false.
    /// </summary>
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
        // The second argument is the length of one beat as it is heard: 0.6 at speed 2 and pitch
        // 1.5 gives 0.6 / 2 / 1.5 = 0.2.
        if (ShouldShowCompletedPath)
            Object.GetOrAdd<CompletedPathAnimation>()
                .Show(lm.listFloors[currentSeqID], (float)(conductor.crotchetAtStart / speed / conductor.song.Pitch));
        // Forget the checkpoint, so that the won run can't be continued, not even after practice or a restart of the scene.
        if (!GCS.practiceMode) GCS.checkpointNum = scrMistakesManager.lastHitMarginsSize = 0;
        // Set before the state changes, so that code reacting to Won already finds the time of
        // this win.
        winTime = Time.RealNow;
        ChangeState(States.Won);
    }

    /// <summary>
    /// The order matters: the last tile is looked up only after the cheaper checks have passed.
    /// </summary>
    private bool ShouldShowCompletedPath => canShowCompletedPath && gameworld && customLevel.Exists() && !isLevelEditor
        && visualEffects != VisualEffects.Minimum && !CompletedPathAnimation.HasOwnEnding(lm.listFloors[currentSeqID]);

    /// <summary>Wins the current level at once.</summary>
    public void BeatLevel()
    {
        OnLandOnPortal(Portal.EndOfLevel, null);
        PortalTravelAction(portalDestination);
        if (currentWorldString == null || !QelUtils.IsPemmel(currentWorldString) || !isbosslevel || isPuzzleRoom) return;
        // Saves a 3 for each medal of the world, so a medalCount of 4 gives 3, 3, 3, 3.
        Persistence.SetMedalsForDLCLevel(currentWorldString, [.. Enumerable.Repeat(3, worldData[currentWorldString].medalCount)]);
    }

    private static void FadeSongOut()
    {
        // Has to come before the new tween, which it would otherwise end as well. Stopping the
        // song is tied to the end of the tween, so it also happens if the fade is cut short.
        Tweens.KillAll();
        AudioSource song = conductor.song;
        Tweens.To(() => song.Volume, value => song.Volume = value, 0, 1).WithTarget(song).OnKill(song.Stop);
    }

    private void ShowResults()
    {
        // Comes first because DetailedResults reads the percentages that this calculates.
        mistakesManager.CalculatePercentAcc();
        bool isPurePerfect = mistakesManager.IsAllPurePerfect();
        // Such a win shows no congratulations or statistics and plays no flawless sound; SaveWin
        // only records how far the player has got in the world.
        bool isNumberedLevelWin = isOfficialLevel && !isbosslevel && !GCS.practiceMode;
        string congratulations = GCS.practiceMode ? "" : !isOfficialLevel ? CustomCongratulations(isPurePerfect)
            : isbosslevel ? WorldCongratulations(isPurePerfect) : "";
        // The text is set even when it is empty, which clears whatever an earlier run left there.
        ShowText(txtCongrats, isNumberedLevelWin || disableCongratsMessage ? "" : congratulations);
        if (!GCS.practiceMode) SaveWin(isNumberedLevelWin);
        bool isJokeWorldOver = GCS.FOOL_SWIRL && !GCS.practiceMode && !isNumberedLevelWin
            && (isbosslevel || (customLevel.Exists() && IsLastLevelInSequence));
        ShowText(txtAprilCongrats, isJokeWorldOver ? QelString.Get("pemmel.aprilFools") : "");
        if (showDetailedResults && !isPuzzleRoom && !isNumberedLevelWin) ShowText(txtResults, DetailedResults(isPurePerfect));
        if (isPurePerfect && !GCS.practiceMode && !isNumberedLevelWin && !isAutoPlaying)
            scrSfx.instance.OrNull()?.PlaySfx(SfxSound.PurePerfect, MixerGroup.ConductorSfx);
    }

    private void SaveWin(bool isNumberedLevel)
    {
        if (!isOfficialLevel)
        {
            // Levels that share one resultsKey as parts of a song are skipped until the last part
            // is won.
            if (isCLSLevel && !IsNonFinalPartOfSong) mistakesManager.SaveCustom(customLevel.resultsKey, wonLevel: true, GCS.currentSpeedTrial);
            return;
        }
        if (!hasWorld) return;
        if (isNumberedLevel)
        {
            // The last character is the number of the level: a name ending in 7 gives 7, one
            // ending in X gives 40, which the range check rejects. Progress is only ever raised,
            // so replaying level 2 after level 5 keeps 5.
            int level = string.IsNullOrEmpty(levelName) ? 0 : levelName[^1] - '0';
            if (level is > 0 and <= 9 && Persistence.GetLevelTutorialProgress(currentWorld) < level)
                Persistence.SetLevelTutorialProgress(currentWorld, level);
            Persistence.Save();
            return;
        }
        // In booth mode nothing is saved here; only the type of the ending is replaced and the
        // other values stay.
        endLevelInfo = GCS.d_booth
            ? endLevelInfo with { endLevelType = EndLevelType.WinInPracticeMode }
            : mistakesManager.Save(currentWorld, wonLevel: true, GCS.currentSpeedTrial);
        if (GCS.speedTrialMode) GCS.nextSpeedRun = GCS.currentSpeedTrial + GCS.multiplierIncrement;
        if (saveProgressConditions) Persistence.DeleteSavedProgress(currentWorldString);
    }

    /// <summary>
    /// Whether the level is part of a longer song, but not its last part. The shared result is saved with the last part.
    /// </summary>
    private static bool IsNonFinalPartOfSong =>
        !IsLastLevelInSequence && customLevel.resultsKey == LevelDataCLS.TryReadFile(GCS.customLevelPaths![^1])?.Hash;

    private static string CongratulationsKey(bool isPurePerfect) => isPurePerfect ? "status.allPurePerfect" : "status.congratulations";

    private string CustomCongratulations(bool isPurePerfect)
    {
        // A flawless win without a text of its own gets the usual flawless text, not
        // customTxtCongrats.
        string? customText = isPurePerfect ? customTxtPurePerfect : customTxtCongrats;
        return string.IsNullOrEmpty(customText) ? QelString.Get(CongratulationsKey(isPurePerfect)) : customText;
    }

    private static string WorldCongratulations(bool isPurePerfect)
    {
        // Worlds without a special text for this kind of win give null and get the usual text, as
        // does a translation that is empty or still holds the marker. An ordinary win in world 7
        // therefore shows status.congratulations.
        string? worldText = (currentWorldString, isPurePerfect) switch
        {
            ("7", true) => QelString.Get("status.world7Purrfect"),
            ("11", false) => QelString.Get("status.world11Congratulations"),
            _ => null,
        };
        bool isTranslated = !string.IsNullOrEmpty(worldText) && !worldText.Contains("[Don't translate]");
        return isTranslated ? worldText! : QelString.Get(CongratulationsKey(isPurePerfect));
    }

    private static void ShowText(Text? text, string content)
    {
        // Scenes may lack some of these texts, so a missing one is skipped.
        if (!text.Exists()) return;
        text.Content = content;
        text.Object.SetActive(true);
    }
}
