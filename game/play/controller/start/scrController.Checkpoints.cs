namespace Tessaroon;

/// <summary>Starts in the middle of a level: after a checkpoint, in practice, and where the editor plays from.</summary>
public partial class scrController
{
    private const int UsualLeadInBeats = 4;

    /// <summary>Restarts from a checkpoint in the current run.</summary>
    public static int checkpointsUsed;

    private int startTile;
    public int customCheckpoint;
    /// <summary>The song's volume, which a start in the middle fades in to.</summary>
    public float startVolume = 1;
    /// <summary>Song position at which the fade began.</summary>
    public double startTime;

    /// <summary>Nobody needs beats before it to find the time.</summary>
    internal bool beginsOnTile => QelC.auto && customLevel.Exists();

    /// <summary>
    /// Who makes a level has sent the run into the middle of it: no player's run gives way to it, also after fails and restarts.
    /// </summary>
    public static bool beganWhereChosen;

    /// <summary>Progress inside the level may be saved: in the last level of a world, played as it is.</summary>
    public bool saveProgressConditions =>
        isOfficialLevel && isBossLevel && !GCS.speedTrialMode && !GCS.practiceMode && !beganWhereChosen;

    /// <summary>
    /// The player's part began on this very tile, for which nobody has pressed: with the run, after a pause, or behind automatic
    /// tiles and a midspin.
    /// </summary>
    internal bool BeganOn(scrFloor floor) => gameworld && floor.seqID == startTile;

    /// <summary>Places planets, song and effects at a tile, some beats before it unless forced to the tile itself.</summary>
    public void Scrub(int floorNum, bool forceDontStartMusicFourTilesBefore)
    {
        List<scrFloor> floors = lm.listFloors;
        if (floorNum < 0 || floorNum >= floors.Count)
        {
            scrDebugHUDMessage.Log("Past the limit");
            return;
        }
        scrFloor target = floors[floorNum];
        floorNum = LandableFrom(floors, floorNum);
        curFreeRoamSection = lm.listFreeroamStartTiles.Count(floor => floor.seqID < floorNum);
        foreach (FreeroamArea passed in lm.listFreeroam.Take(curFreeRoamSection)) CloseField(passed);
        planetarySystem.chosenPlanet = WalkRingTo(floors, floorNum);

        double newTime = SongStartFor(target, forceDontStartMusicFourTilesBefore);
        double windback = (floors[floorNum].entryTime - newTime) / conductor.song.Pitch;
        chosenPlanet.ScrubToFloorNumber(floorNum, windback, move: customLevel.Exists() || QelC.debug);
        if (QelC.debug || isLevelEditor) camy.ViewObjectInstant(chosenPlanet.Transform);
        conductor.ScrubMusicToTime(newTime);
        if (customLevel.Exists()) scrVfxPlus.instance.OrNull()?.ScrubToTime((float)newTime);
    }

    /// <summary>From where the song is heard when a run begins on a tile.</summary>
    public double SongStartFor(scrFloor target, bool forceDontStartMusicFourTilesBefore)
    {
        double leadIn = forceDontStartMusicFourTilesBefore ? 0 : LeadInBeats(target) * conductor.crotchetAtStart / target.speed;
        double earliest = conductor.separateCountdownTime ? conductor.crotchetAtStart * conductor.adjustedCountdownTicks : 0;
        // After a short first turn the next tiles are due while the countdown runs.
        return Math.Max(target.entryTimeAfterExtraBeats - leadIn, Math.Min(earliest, target.entryTimeAfterExtraBeats));
    }

    public void ScrubAdjacent(bool forward) => Scrub(currFloor!.seqID + (forward ? 1 : -1), true);

    /// <summary>The tile at which a countdown's lead-in to another begins.</summary>
    public int FindScrubStart(int floorNum, bool forceDontStartMusicFourTilesBefore)
    {
        if (forceDontStartMusicFourTilesBefore) return floorNum;
        scrFloor floor = lm.listFloors[floorNum];
        double start = floor.entryTime - conductor.crotchetAtStart / floor.speed * conductor.adjustedCountdownTicks;
        int at = floorNum - 1;
        while (at > 1 && lm.listFloors[at].entryTime > start) at--;
        return Math.Max(1, at);
    }

    /// <summary>Loads the current scene again. The editor's stays, with the level that may be saved nowhere else.</summary>
    public void Restart(bool fromBeginning)
    {
        if (isLevelEditor)
        {
            if (!editor.inStrictlyEditingMode) StartRoutine(ResetCustomLevel());
            return;
        }
        if (fromBeginning) RestartProgress();
        if (isCLS) cls.RememberPlace();
        customLevel.OrNull()?.HandSongOn();
        GCS.sceneToLoad = sceneName;
        uiController.WipeToBlack(WipeDirection.StartsFromRight);
    }

    /// <summary>The saved run goes only where it is the one that begins anew.</summary>
    public void RestartProgress()
    {
        GCS.checkpointNum = 0;
        if (isOfficialLevel && isBossLevel && !GCS.speedTrialMode) Persistence.DeleteSavedProgress(currentWorldString);
    }

    /// <summary>
    /// Whoever goes on later starts from a checkpoint, which counts. After a fail, and before the first press, that start is counted
    /// already: what was saved before it holds.
    /// </summary>
    public void SaveProgress(bool save)
    {
        if (!saveProgressConditions) return;
        if (deathStates.Contains(currentState)) scrMistakesManager.SaveCounts();
        else if (!WaitsWhereSaved)
        {
            scrMistakesManager.SaveProgress(save);
            return;
        }
        if (save) Persistence.WriteSaveToDisk();
    }

    /// <summary>
    /// Whoever turns away to practice or to the calibration comes back to the checkpoint, which counts as a start there; after a fail
    /// and before the first press that start is counted already.
    /// </summary>
    internal void CountWayBack()
    {
        if (GCS.checkpointNum > 0 && currentState != States.Start && !deathStates.Contains(currentState)) checkpointsUsed++;
    }

    private bool WaitsWhereSaved => currentState == States.Start && Persistence.GetSavedProgress() is var saved
        && Equals(saved.GetValueOrDefault("level"), levelName)
        && saved.GetValueOrDefault("checkpointNum") is int tile && tile >= GCS.checkpointNum;

    /// <summary>Who closes the window loses no more than who quits by the menu.</summary>
    private void SaveProgressAtEnd() => SaveProgress(save: true);

    /// <summary>The song position of this frame is still that of before the jump.</summary>
    private void Checkpoint_Enter() => startTime = conductor.lastHit;

    private void Checkpoint_Update()
    {
        if (isLevelEditor && editor.inStrictlyEditingMode) return;
        double start = lm.listFloors[GCS.checkpointNum].entryTimeAfterExtraBeats, now = conductor.songposition_minusi;
        float share = start > startTime ? Numbers.Clamp01((float)((now - startTime) / (start - startTime))) : 1;
        conductor.song.Volume = share * startVolume;
        if (now >= start || isNextTileDue) GiveControl();
        AimCameraAtPivot();
    }

    private void Checkpoint_Exit() => conductor.song.Volume = startVolume;

    /// <summary>
    /// A saved checkpoint may lie past the end of a level that was changed since; from the last tile nothing is left to play.
    /// </summary>
    private void MoveToUsableCheckpoint()
    {
        if (!gameworld || GCS.checkpointNum == 0) return;
        List<scrFloor> floors = lm.listFloors;
        if (GCS.checkpointNum >= floors.Count - 1) GCS.checkpointNum = 0;
        int wanted = GCS.checkpointNum;
        GCS.checkpointNum = BeginningFor(wanted);
        // A stretch of practice still ends where it did.
        if (GCS.practiceMode) GCS.practiceLength += wanted - GCS.checkpointNum;
        if (GCS.checkpointNum > 0) return;
        checkpointsUsed = 0;
        mistakesManager.Reset();
    }

    /// <summary>The tile from which a run goes on at a checkpoint: a field is entered from the one before it.</summary>
    internal static int BeginningFor(int checkpoint)
    {
        while (checkpoint > 0 && lm.listFloors[checkpoint].freeroam) checkpoint--;
        return checkpoint;
    }

    /// <summary>Everything that playing up to a tile would have left behind.</summary>
    private void ReplayUpTo(int checkpoint)
    {
        for (int i = 0; i <= checkpoint; i++) ReplayLanding(lm.listFloors[i]);
        Tweens.CompleteAll();
        // The planet that waits is the one that will begin.
        planetarySystem.chosenPlanet = WalkRingTo(lm.listFloors, checkpoint);
        chosenPlanet.cosmeticRadius = 0;
        chosenPlanet.ScrubToFloorNumber(checkpoint, -1);
        camy.ViewObjectInstant(chosenPlanet.Transform);
        speed = currFloor!.speed;
        if (scrVfxPlus.instance.OrNull() is { } effects)
        {
            bool fromLeadIn = lm.listFloors[checkpoint].Get<ffxCheckpoint>() is { scrubFourBack: true };
            scrFloor start = lm.listFloors[fromLeadIn ? FindScrubStart(checkpoint, false) : checkpoint];
            effects.pausedTweens.Clear();
            // Never rounded down: what happens on the tile itself has happened.
            effects.ScrubToTime(MathF.BitIncrement((float)start.entryTimeAfterExtraBeats));
            foreach (Tween tween in effects.pausedTweens) tween.Pause();
        }
        if (!currFloor.stickToFloor) return;
        // The effects may have taken the tile elsewhere.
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
                floor.UpdateIconSprite(false);
            }
            else if (effect.runOnHit) effect.StartEffect();
        }
    }

    /// <summary>Large rings pass midspins at once, but not onto the end; fields are entered from their start.</summary>
    private static int LandableFrom(List<scrFloor> floors, int floorNum)
    {
        while (floors[floorNum] is { midSpin: true, nextfloor.nextfloor: not null, numPlanets: > 2 }) floorNum++;
        while (floorNum >= 2 && floors[floorNum].freeroam) floorNum--;
        return floorNum;
    }

    /// <summary>Steps the ring through the level and gives the planet that is the pivot on the tile.</summary>
    private scrPlanet WalkRingTo(List<scrFloor> floors, int floorNum)
    {
        scrPlanet pivot = planetRed;
        planetarySystem.ResetNumPlanets();
        // A larger ring may have sent them away on the first tile.
        planetRed.Revive();
        planetBlue.Revive();
        for (int i = 1; i <= floorNum; i++)
        {
            FillHold(floors[i - 1], pivot);
            if (floors[i].numPlanets != planetarySystem.planetList.Count)
                planetarySystem.SetNumPlanets(floors[i].numPlanets, pivot);
            pivot = scrPlanet.GoesBack(floors[i]) ? pivot.prev : pivot.next;
        }
        return pivot;
    }

    /// <summary>As the ring leaves it behind that has passed it.</summary>
    private static void FillHold(scrFloor floor, scrPlanet pivot)
    {
        if (floor.holdRenderer.OrNull() is not { } strip) return;
        floor.holdCompletion = floor.holdCompletionEased = 1;
        strip.touchColor = pivot.next.planetRenderer.HoldColor;
    }

    private static int LeadInBeats(scrFloor floor) =>
        floor.countdownTicks >= 2 && floor.extraBeats >= floor.countdownTicks ? floor.countdownTicks : UsualLeadInBeats;
}
