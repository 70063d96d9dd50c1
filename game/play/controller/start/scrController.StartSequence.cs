using System.Collections;

namespace Tessaroon;

/// <summary>Starts a loaded level: prepares it, waits for a press, and schedules the song.</summary>
public partial class scrController
{
    /// <summary>Number of start sequences so far. One that waits for the first press ends when a newer one begins.</summary>
    private int waitForStartCoCallCount;
    public bool forceNoCountdown;
    /// <summary>Number of tiles that follow the previous one too quickly for one finger.</summary>
    private int numFastPresses;
    private bool recommendsTwoFingers;
    /// <summary>Seconds that the planets take to emerge when the song starts.</summary>
    public float popuptime = 0.5f;

    /// <summary>Prepares the level and starts it at the first press.</summary>
    public IEnumerator WaitForStartCo(int seqID)
    {
        int callNumber = ++waitForStartCoCallCount;
        MoveToUsableCheckpoint();
        uiController.canvas.Enabled = true;
        chosenPlanet.cosmeticRadius = 0;
        ShowCaption();
        if (!customLevel.Exists()) lm.CalculateFloorEntryTimes();
        chosenPlanet.FirstFloorAngleSetup();
        planetarySystem.ColorPlanets();

        HashSet<Component> filters = FindLevelFilters();
        foreach (Component filter in filters) filter.Enabled = true;
        UploadPictures();
        yield return null;
        yield return null;
        foreach (Component filter in filters) filter.Enabled = false;

        PrepareEffects();
        if (GCS.checkpointNum != 0) ReplayUpTo(GCS.checkpointNum);
        else if (customLevel.Exists())
        {
            // Follow the tile, because the effects may have moved it. If it is flying in, begin with the view of its destination.
            if (currFloor is { stickToFloor: true } floor)
                chosenPlanet.Transform.Position = floor.moveTweens.GetValueOrDefault(TweenType.Position) is { IsAlive: true }
                    ? floor.startPos : floor.Transform.Position;
            if (camy.followMode) camy.ViewObjectInstant(chosenPlanet.Transform);
        }
        scrPressToStart? pressToStart = uiController.txtPressToStart.Get<scrPressToStart>();
        pressToStart?.ShowText();
        if (customLevel.Exists())
        {
            yield return null;
            customLevel.isLoading = false;
            customLevel.decManager.StartComponents();
        }

        bool wasInEditor = isLevelEditor;
        while (!levelWasSkipped && !HasFirstPress())
        {
            if (isLevelEditor != wasInEditor || callNumber != waitForStartCoCallCount)
            {
                pressToStart?.HideText();
                yield break;
            }
            if (isLevelEditor && !exitingToMainMenu) break;
            HandleDifficultyKeys();
            holdKeys.Clear();
            FollowFirstTile();
            yield return null;
        }

        pressToStart?.HideText();
        StartRun(seqID);
        // The countdown only begins once the song is scheduled.
        while (currentState == States.Start && callNumber == waitForStartCoCallCount)
        {
            FollowFirstTile();
            yield return null;
        }
    }

    /// <summary>
    /// Keeps the planets in view if the first tile moves before the run, for example because it flies in. At checkpoints, the
    /// tiles stand still until the run begins.
    /// </summary>
    private void FollowFirstTile()
    {
        if (!customLevel.Exists() || GCS.checkpointNum != 0) return;
        if (currFloor is { stickToFloor: true } floor) floor.ForceSnap();
        AimCameraAtPivot();
    }

    private void StartRun(int seqID)
    {
        uiController.txtCountdown.Get<scrCountdown>()?.ShowGetReady();
        conductor.Rewind();
        conductor.Start();
        Start_Rewind(-1);
        if (isbosslevel && isOfficialLevel) CountAttempt();
        startedFromCheckpoint = GCS.checkpointNum > 0;
        if (customLevel.Exists()) customLevel.FinishCustomLevelLoading(seqID);
    }

    /// <summary>Schedules the song for a run from a tile; -1 keeps the current checkpoint.</summary>
    public void Start_Rewind(int seqID)
    {
        if (gameworld)
            while (seqID > 1 && seqID < lm.listFloors.Count - 1 && lm.listFloors[seqID].freeroam) seqID--;
        safetyTilesArePresent = freeroamInvulnerability || lm.OrNull()?.listFloors.Exists(static floor => floor.isSafe) == true;
        if (isLevelEditor)
        {
            Tweens.KillAll(complete: true);
            failbar.Rewind();
        }
        if (seqID != -1) GCS.checkpointNum = seqID;
        bool startsInMiddle = GCS.checkpointNum != 0;
        if (isLevelEditor && startsInMiddle) uiController.SetToBlack();
        if (startsInMiddle) conductor.song.Volume = 0;
        conductor.LoadOnBeats();
        conductor.StartMusic(PostSong, OnMusicScheduled);
        if (gameworld)
        {
            if (!customLevel.Exists()) lm.CalculateFloorEntryTimes();
            lm.CalculateFloorAngleLengths();
            CountRequiredFastPresses();
        }
        if (!startsInMiddle) chosenPlanet.FirstFloorAngleSetup();
        conductor.hasSongStarted = false;
        if (customLevel.Exists()) hitTextContainer.OrNull()?.SetActive(true);
        // Other runs have waited for a press, and the planets got their colours before that.
        if (isLevelEditor || !gameworld) planetarySystem.ColorPlanets();
        mistakesManager.RevertToLastCheckpoint();
    }

    /// <summary>
    /// Shows "Get ready" in the editor, without waiting for a press. The text needs the final view to find a free place.
    /// </summary>
    private void ShowGetReadyInEditor()
    {
        camy.UpdateSize();
        uiController.txtCountdown.Get<scrCountdown>()?.ShowGetReady();
        customLevel.decManager.StartComponents();
    }

    private void OnMusicScheduled()
    {
        if (GCS.checkpointNum != 0)
        {
            conductor.hasSongStarted = true;
            Scrub(GCS.checkpointNum, forceDontStartMusicFourTilesBefore: startsWithoutLeadIn);
            run.TakeOverTile = currentSeqID;
            ChangeState(States.Checkpoint);
            scrDebugHUDMessage.Log("OnMusicStart");
            if (isLevelEditor) uiController.FadeFromBlack(1);
        }
        else ChangeState(gameworld && !forceNoCountdown ? States.Countdown : States.PlayerControl);
        if (isLevelEditor) ShowGetReadyInEditor();
        uiController.MinimizeDifficultyContainer();
        if (!gameworld && !(levelSelect.Exists() && uiController.TryShowRetroactiveAchievements())) uiController.WipeFromBlack();
        AnimatePlanetsOut();
    }

    /// <summary>Restarts the song at its end, but only in menus and puzzle rooms.</summary>
    private void PostSong()
    {
        if (isPuzzleRoom || (!gameworld && currFloor is not { freeroamGenerated: true })) conductor.StartMusic(PostSong);
    }

    /// <summary>
    /// Whether a press starts the level. False while the song is loading, because the run would be silent, and while the scene is
    /// about to change or restart, because the next run would have the hit sounds of this one.
    /// </summary>
    private bool HasFirstPress() => !isCutscene && ValidInputWasTriggered() && customLevel.OrNull() is not { isWaitingForSong: true }
        && !transitioningLevel && !uiController.isWipingToBlack;

    private void ShowCaption()
    {
        if (!txtLevelName.Exists()) return;
        QelString.SetLocalizedFont(txtLevelName);
        if (GCS.practiceMode) ShowCaption(static caption => $"{caption}\n({QelString.Get("status.practiceMode")})");
        else ShowCaptionWithSpeed(GCS.speedTrialMode ? GCS.currentSpeedTrial : null);
    }

    /// <summary>The level's filters. They run for two frames before play, so that none causes a stutter later.</summary>
    private static HashSet<Component> FindLevelFilters()
    {
        var filters = new HashSet<Component>();
        if (!lm.Exists() || !scrVfxPlus.instance.Exists()) return filters;
        foreach (scrFloor floor in lm.listFloors)
            foreach (ffxPlusBase effect in floor.plusEffects)
            {
                if (effect is ffxSetFilterPlus { enableFilter: true } simple
                    && scrVfxPlus.instance.filterToComp.TryGetValue(simple.filter, out Component? filter))
                    filters.Add(filter);
                else if (effect is ffxSetFilterAdvancedPlus { enableFilter: true } advanced)
                    filters.UnionWith(advanced.filterComponents.Values);
            }
        return filters;
    }

    /// <summary>
    /// Uploads the level's pictures, including those that are still hidden or that events will show. Otherwise each large one
    /// causes a stutter when it first appears.
    /// </summary>
    private static void UploadPictures()
    {
        foreach (SpriteRenderer renderer in World.FindAll<SpriteRenderer>(includeInactive: true)) Upload(renderer.Sprite?.Texture);
        if (!customLevel.Exists()) return;
        foreach (TextureManager.CustomSprite image in customLevel.imgHolder.customSprites.Values) Upload(image.baseTexture);

        static void Upload(Texture? picture)
        {
            if (picture.Exists()) Drawing.Upload(picture);
        }
    }

    private void PrepareEffects()
    {
        if (customLevel.Exists())
        {
            customLevel.PrepVfx(GCS.checkpointNum);
            return;
        }
        scnGame.SetFxPlusFromComponents(lm.listFloors, useComponentNotationForFx);
        scnGame.PrepVfx(lm.listFloors, GCS.checkpointNum, null);
        lm.ColorFreeroam();
        lm.DrawHolds(false);
        lm.DrawMultiPlanet(false);
    }

    private void HandleDifficultyKeys()
    {
        if (paused || isCutscene || uiController.difficultyUIMode == DifficultyUIMode.DontShow) return;
        if (QelInput.leftPress) uiController.DifficultyArrowPressed(false);
        if (QelInput.rightPress) uiController.DifficultyArrowPressed(true);
    }

    private void CountAttempt()
    {
        if (!hasWorld) return;
        oldPercentComplete = Persistence.GetPercentCompletion(currentWorld);
        Persistence.IncrementWorldAttempts(currentWorld);
        Persistence.IncrementWorldAttemptsWithoutNewBest(currentWorld);
    }

    private void CountRequiredFastPresses()
    {
        const double maxChordSeconds = 0.001, maxFastSeconds = 0.125;
        const int manyPresses = 20;
        numFastPresses = 0;
        double previousTime = -100;
        foreach (scrFloor floor in lm.listFloors)
        {
            double seconds = floor.entryTime - previousTime;
            if (seconds > maxChordSeconds && seconds <= conductor.song.Pitch * maxFastSeconds) numFastPresses++;
            previousTime = floor.entryTime;
        }
        recommendsTwoFingers = numFastPresses > manyPresses || numFastPresses > lm.listFloors.Count / 10;
    }

    private void AnimatePlanetsOut()
    {
        popuptime = MathF.Min(50 / (conductor.bpm * conductor.song.Pitch), 0.5f);
        if (currFloor.OrNull() is not { } floor) return;
        if (floor.nextfloor.Exists())
            popuptime = MathF.Min(popuptime, (float)(floor.nextfloor.entryTimePitchAdj - floor.entryTimePitchAdj));
        float orbitRadius = tileSize * floor.radiusScale;
        foreach (scrPlanet planet in planetarySystem.allPlanets)
            if (planet != chosenPlanet) planet.cosmeticRadius = orbitRadius;
        scrPlanet pivot = chosenPlanet;
        Tweens.To(() => pivot.cosmeticRadius, value => pivot.cosmeticRadius = value, orbitRadius, popuptime).WithTarget(pivot);
    }
}
