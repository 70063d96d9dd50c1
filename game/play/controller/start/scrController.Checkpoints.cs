namespace Tessaroon;

/// <summary>Starts in the middle of a level: from a checkpoint, in practice, or from a tile chosen in the editor.</summary>
public partial class scrController
{
    private const int DefaultLeadInBeats = 4;

    /// <summary>Number of starts from a checkpoint in the current run; in practice mode, number of attempts.</summary>
    public static int checkpointsUsed;

    public int customCheckpoint;
    /// <summary>Volume of the song, to which it fades in after a start in the middle.</summary>
    public float startVolume = 1;
    /// <summary>Song position at which the fade began.</summary>
    private double startTime;

    /// <summary>Whether runs begin exactly on their first tile. Auto-play needs no beats before it to find the rhythm.</summary>
    internal bool startsWithoutLeadIn => QelC.auto && customLevel.Exists();

    /// <summary>
    /// Whether the run was started in the middle for testing, see <see cref="scnGame.getTestStartTile"/>. It then doesn't replace the
    /// player's saved run, also after fails and restarts.
    /// </summary>
    public static bool isTestRun;

    /// <summary>Whether progress is saved: in the last level of a world, not in speed trials, practice or test runs.</summary>
    private bool saveProgressConditions =>
        isOfficialLevel && isBossLevel && !GCS.speedTrialMode && !GCS.practiceMode && !isTestRun;

    /// <summary>
    /// Whether the player took over on this tile without pressing a key for it, for example at the start of the run, after a
    /// pause or auto-play, or after automatic tiles and a midspin.
    /// </summary>
    internal bool PlayerTookOverOn(scrFloor floor) => gameworld && floor.seqID == run.TakeOverTile;

    /// <summary>
    /// Moves planets, song and effects to a tile. The song starts some beats before the tile, unless told not to.
    /// </summary>
    private void Scrub(int floorNum, bool forceDontStartMusicFourTilesBefore)
    {
        List<scrFloor> floors = lm.listFloors;
        if (floorNum < 0 || floorNum >= floors.Count)
        {
            scrDebugHUDMessage.Log("Past the limit");
            return;
        }
        scrFloor target = floors[floorNum];
        floorNum = FindLandableTile(floors, floorNum);
        curFreeRoamSection = lm.listFreeroamStartTiles.Count(floor => floor.seqID < floorNum);
        foreach (FreeroamArea passed in lm.listFreeroam.Take(curFreeRoamSection)) CloseField(passed);
        planetarySystem.chosenPlanet = SimulatePlanetsUpTo(floors, floorNum);

        double newTime = SongStartFor(target, forceDontStartMusicFourTilesBefore);
        double windbackSeconds = (floors[floorNum].entryTime - newTime) / conductor.song.Pitch;
        chosenPlanet.ScrubToFloorNumber(floorNum, windbackSeconds, move: customLevel.Exists() || QelC.debug);
        if (QelC.debug || isLevelEditor) camy.ViewObjectInstant(chosenPlanet.Transform);
        conductor.ScrubMusicToTime(newTime);
        if (customLevel.Exists()) scrVfxPlus.instance.OrNull()?.ScrubToTime((float)newTime);
    }

    /// <summary>Song position at which a run from this tile starts.</summary>
    public double SongStartFor(scrFloor target, bool forceDontStartMusicFourTilesBefore)
    {
        double leadIn = forceDontStartMusicFourTilesBefore ? 0 : LeadInBeats(target) * conductor.crotchetAtStart / target.speed;
        double earliest = conductor.separateCountdownTime ? conductor.crotchetAtStart * conductor.adjustedCountdownTicks : 0;
        // After a short first turn, the next tiles are due before the countdown ends.
        return Math.Max(target.entryTimeAfterExtraBeats - leadIn, Math.Min(earliest, target.entryTimeAfterExtraBeats));
    }

    private void ScrubAdjacent(bool forward) => Scrub(currFloor!.seqID + (forward ? 1 : -1), true);

    /// <summary>The tile on which the planets are when the countdown to another tile begins.</summary>
    private int FindScrubStart(int floorNum, bool forceDontStartMusicFourTilesBefore)
    {
        if (forceDontStartMusicFourTilesBefore) return floorNum;
        scrFloor floor = lm.listFloors[floorNum];
        double start = floor.entryTime - conductor.crotchetAtStart / floor.speed * conductor.adjustedCountdownTicks;
        int index = floorNum - 1;
        while (index > 1 && lm.listFloors[index].entryTime > start) index--;
        return Math.Max(1, index);
    }

    /// <summary>Reloads the current scene. The editor only restarts the level, which may not be saved anywhere else.</summary>
    public void Restart(bool fromBeginning)
    {
        if (isLevelEditor)
        {
            if (!editor.inStrictlyEditingMode) StartRoutine(ResetCustomLevel());
            return;
        }
        if (fromBeginning) RestartProgress();
        if (isCLS) cls.RememberSelection();
        customLevel.OrNull()?.KeepSongForNextScene();
        GCS.sceneToLoad = sceneName;
        uiController.WipeToBlack(WipeDirection.StartsFromRight);
    }

    /// <summary>
    /// Forgets the checkpoint and, in a world's last level, deletes the saved run of this world. Speed trials leave it alone,
    /// because they aren't saved.
    /// </summary>
    public void RestartProgress()
    {
        GCS.checkpointNum = 0;
        if (isOfficialLevel && isBossLevel && !GCS.speedTrialMode) Persistence.DeleteSavedProgress(currentWorldString);
    }

    /// <summary>
    /// Saves the run so that it can be continued later, which counts as a start from a checkpoint. After a fail, or before the
    /// first press if the run is already saved at this checkpoint, the saved progress is kept, because that start has already
    /// been counted.
    /// </summary>
    public void SaveProgress(bool save)
    {
        if (!saveProgressConditions) return;
        if (deathStates.Contains(currentState)) scrMistakesManager.SaveStoryCounters();
        else if (!IsWaitingAtSavedCheckpoint)
        {
            scrMistakesManager.SaveProgress(save);
            return;
        }
        if (save) Persistence.SaveInBackground();
    }

    /// <summary>
    /// Counts a start from the checkpoint when the player leaves for practice or calibration, because the run continues there
    /// afterwards. After a fail and before the first press, that start has already been counted.
    /// </summary>
    internal void CountReturnToCheckpoint()
    {
        if (GCS.checkpointNum > 0 && currentState != States.Start && !deathStates.Contains(currentState)) checkpointsUsed++;
    }

    private bool IsWaitingAtSavedCheckpoint => currentState == States.Start && Persistence.GetSavedProgress() is var saved
        && Equals(saved.GetValueOrDefault("level"), levelName)
        && saved.GetValueOrDefault("checkpointNum") is int tile && tile >= GCS.checkpointNum;

    /// <summary>Closing the window saves as much as quitting from the menu.</summary>
    private void SaveProgressOnQuit() => SaveProgress(save: true);

    /// <summary>
    /// Uses the time of the last hit, because the song position of this frame is still the one before the jump to the checkpoint.
    /// </summary>
    private void Checkpoint_Enter() => startTime = conductor.lastHit;

    private void Checkpoint_Update()
    {
        if (isLevelEditor && editor.inStrictlyEditingMode) return;
        double start = lm.listFloors[GCS.checkpointNum].entryTimeAfterExtraBeats, now = conductor.songposition_minusi;
        float progress = start > startTime ? Numbers.Clamp01((float)((now - startTime) / (start - startTime))) : 1;
        conductor.song.Volume = progress * startVolume;
        if (now >= start || isNextTileDue) StartPlayerControl();
        AimCameraAtPivot();
    }

    private void Checkpoint_Exit() => conductor.song.Volume = startVolume;

    /// <summary>
    /// Corrects checkpoints from which no run can start: on the last tile, on a free-roam field, or past the end of a level that
    /// has changed since.
    /// </summary>
    private void MoveToUsableCheckpoint()
    {
        if (!gameworld || GCS.checkpointNum == 0) return;
        List<scrFloor> floors = lm.listFloors;
        if (GCS.checkpointNum >= floors.Count - 1) GCS.checkpointNum = 0;
        int requestedTile = GCS.checkpointNum;
        GCS.checkpointNum = StartTileFor(requestedTile);
        // Practice still ends on the same tile.
        if (GCS.practiceMode) GCS.practiceLength += requestedTile - GCS.checkpointNum;
        if (GCS.checkpointNum > 0) return;
        checkpointsUsed = 0;
        mistakesManager.Reset();
    }

    /// <summary>The tile on which a run from a checkpoint starts: for free-roam fields, the tile before the field.</summary>
    internal static int StartTileFor(int checkpoint)
    {
        while (checkpoint > 0 && lm.listFloors[checkpoint].freeroam) checkpoint--;
        return checkpoint;
    }

    /// <summary>Brings the level into the state that playing up to a tile would have left.</summary>
    private void ReplayUpTo(int checkpoint)
    {
        Tweens.RunAndComplete(() =>
        {
            for (int i = 0; i <= checkpoint; i++) ReplayLanding(lm.listFloors[i]);
        });
        // The planet shown while waiting must be the one that starts.
        planetarySystem.chosenPlanet = SimulatePlanetsUpTo(lm.listFloors, checkpoint);
        chosenPlanet.cosmeticRadius = 0;
        chosenPlanet.ScrubToFloorNumber(checkpoint, -1);
        camy.ViewObjectInstant(chosenPlanet.Transform);
        speed = currFloor!.speed;
        if (scrVfxPlus.instance.OrNull() is { } effects)
        {
            bool startsFromLeadIn = lm.listFloors[checkpoint].Get<ffxCheckpoint>() is { scrubFourBack: true };
            scrFloor start = lm.listFloors[startsFromLeadIn ? FindScrubStart(checkpoint, false) : checkpoint];
            effects.pausedTweens.Clear();
            // Round the time up, so that effects on the tile itself have already happened.
            effects.ScrubToTime(MathF.BitIncrement((float)start.entryTimeAfterExtraBeats));
            foreach (Tween tween in effects.pausedTweens) tween.Pause();
        }
        if (!currFloor.stickToFloor) return;
        // Follow the tile, because the effects may have moved it.
        chosenPlanet.Transform.Position = lm.listFloors[checkpoint].Transform.Position;
        if (camy.followMode) camy.ViewObjectInstant(chosenPlanet.Transform);
    }

    private void ReplayLanding(scrFloor floor)
    {
        floor.ShowAsPassed();
        camy.torot += floor.rotatecamera;
        camy.fromrot = camy.torot;
        foreach (ffxPlusBase effect in floor.Object.GetAllInChildren<ffxPlusBase>())
        {
            if (effect is ffxCheckpoint)
            {
                floor.floorIcon = FloorIcon.Checkpoint;
                floor.UpdateIconSprite(true);
            }
            else if (effect is { runOnHit: true, triggered: false }) effect.StartEffect();
        }
    }

    /// <summary>
    /// The tile to start on. With three or more planets, midspins are skipped, unless the next tile is the last one. For
    /// free-roam fields, it is the tile before the field.
    /// </summary>
    private static int FindLandableTile(List<scrFloor> floors, int floorNum)
    {
        while (floors[floorNum] is { midSpin: true, nextfloor.nextfloor: not null, numPlanets: > 2 }) floorNum++;
        while (floorNum >= 2 && floors[floorNum].freeroam) floorNum--;
        return floorNum;
    }

    /// <summary>Simulates the way to a tile, and returns the planet that is the pivot there.</summary>
    private scrPlanet SimulatePlanetsUpTo(List<scrFloor> floors, int floorNum)
    {
        scrPlanet pivot = planetRed;
        planetarySystem.ResetNumPlanets();
        // Show both planets again. Resizing a larger ring on the first tile may have hidden them.
        planetRed.Revive();
        planetBlue.Revive();
        for (int i = 1; i <= floorNum; i++)
        {
            FillHold(floors[i - 1], pivot);
            if (floors[i].numPlanets != planetarySystem.planetList.Count)
                planetarySystem.SetNumPlanets(floors[i].numPlanets, pivot);
            pivot = scrPlanet.PivotsOnPreviousPlanet(floors[i]) ? pivot.prev : pivot.next;
        }
        return pivot;
    }

    /// <summary>Shows a hold as completed, in the colour that the ring would have given it.</summary>
    private static void FillHold(scrFloor floor, scrPlanet pivot)
    {
        if (floor.holdRenderer.OrNull() is not { } holdRenderer) return;
        floor.holdCompletion = floor.holdCompletionEased = 1;
        holdRenderer.touchColor = pivot.next.planetRenderer.HoldColor;
    }

    private static int LeadInBeats(scrFloor floor) =>
        floor.countdownTicks >= 2 && floor.extraBeats >= floor.countdownTicks ? floor.countdownTicks : DefaultLeadInBeats;
}
