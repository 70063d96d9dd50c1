namespace Tessaroon;

/// <summary>Starts a run of a level that has been built.</summary>
public sealed partial class scnGame
{
    /// <summary>
    /// Prepares a run: in the editor from the given tile, otherwise from the checkpoint. False if the level is too short to play.
    /// </summary>
    public bool Play(int seqID = 0)
    {
        controller.level = LevelScripts.Make(levelData.miscSettings["customClass"] as string);
        if (floors.Count <= 1) return false;
        scrFloor start = floors[seqID];
        stage.OrNull()?.Destroy(atOnce: true);
        stage = story?.MakeStage();
        ApplyTestStart();
        SetTextsAndGameworld();
        RewindPlanets();
        RewindScene();
        scrVfxPlus.instance.vidOffset = levelData.miscSettings.GetInt("vidOffset") * 0.001f;
        controller.planetarySystem.chosenPlanet = start.seqID % 2 == 1 ? controller.planetBlue : controller.planetRed;
        if (isLevelEditor)
        {
            conductor.Start();
            FinishCustomLevelLoading(seqID);
            controller.Start_Rewind(seqID);
            // Runs from later tiles start with a black screen. The components of decorations then start later, once the camera is
            // there.
            if (seqID == 0) StartRoutine(StartComponentsNextFrame());
            editor.inStrictlyEditingMode = false;
            // The path is built while the game is paused, which hides the planets that show where others join.
            editor.DrawMultiPlanet();
        }
        SetInitialRunState(start);
        HideResults();
        if (!isLevelEditor) StartRoutine(controller.WaitForStartCo(seqID));
        return true;
    }

    /// <summary>Waits for the next frame, in which the camera is in place.</summary>
    private IEnumerator<Wait?> StartComponentsNextFrame()
    {
        yield return null;
        decManager.StartComponents();
    }

    /// <summary>The last preparations when a run is about to start.</summary>
    public void FinishCustomLevelLoading(int seqID)
    {
        if (isLevelEditor)
        {
            ApplyEventsToFloors(floors);
            controller.chosenPlanet.FirstFloorAngleSetup();
            decManager.ResetDecorations();
        }
        for (int i = 0; i <= seqID; i++) floors[i].ShowAsPassed();
        UpdateVideo();
        if (isLevelEditor) PrepVfx(seqID);
        if (isCLSLevel && !GCS.useNoFail && !GCS.useUnlockKeyLimiter) Persistence.IncrementCustomWorldAttempts(resultsKey);
        controller.currentSeqID = GCS.checkpointNum;
    }

    private void SetTextsAndGameworld()
    {
        controller.customTxtCongrats = levelData.miscSettings["congratsText"] as string;
        controller.customTxtPurePerfect = levelData.miscSettings["perfectText"] as string;
        controller.originalLevelName = controller.txtLevelName?.Content;
        ffxSetDefaultText.UpdateHudTexts();
        checkpointsUsed = scrController.checkpointsUsed;
        controller.gameworld = true;
        if (!isInternalLevel) controller.caption = levelData.fullCaptionTagged;
    }

    private void RewindPlanets()
    {
        PlanetarySystem planets = controller.planetarySystem;
        planets.chosenPlanet = planets.planetRed;
        foreach (scrPlanet planet in planets.allPlanets)
        {
            planet.Rewind();
            planet.Transform.LocalPosition = planet == planets.planetBlue ? Vector3.UnitX : Vector3.Zero;
        }
        // A ScaleRadius event on the first tile moves it away from the origin, and the pivot must start on it.
        scrFloor first = floors[0];
        Vector3 position = scrMisc.getVectorFromAngle(first.entryangle, (1 - first.radiusScale) * controller.tileSize);
        planets.planetRed.Transform.LocalPosition = planets.planetRed.storedPosition = position;
    }

    private void RewindScene()
    {
        // Decorations and the stage stay in the list, but destroyed scripts must not be notified of beats.
        conductor.onBeats.RemoveAll(static one => !one.Exists());
        controller.planetRed.planetRenderer.scrCostume.OrNull()?.Setup();
        controller.planetBlue.planetRenderer.scrCostume.OrNull()?.Setup();
        audioManager.StopAllSounds();
        Audio.EnlargeBufferAfterDropouts();
        controller.camy.Rewind();
        conductor.Rewind();
        controller.paused = false;
        // The controller is disabled while a level is being edited.
        controller.Enabled = true;
        controller.Awake_Rewind();
        uiController.canvas.Enabled = true;
        RewindCameraEvents();
    }

    private static void RewindCameraEvents()
    {
        scrCamera camera = controller.camy;
        // Reset the zoom that was chosen in the editor, unless Shift is held.
        if (!QelInput.holdingShift)
        {
            camera.userSizeMultiplier = 1;
            if (isLevelEditor) editor.camUserSizeMultiplier = 1;
        }
        camera.holdOffset = Vector3.Zero;
        camera.lastEventRelativePosition = Vector2.Zero;
        camera.lastUsedMovementType = CamMovementType.Player;
    }

    private static void SetInitialRunState(scrFloor start)
    {
        controller.isCW = !start.isCCW;
        controller.speed = start.speed;
        controller.rotationEase = start.planetEase;
        controller.keyTimes.Clear();
        controller.startedFromCheckpoint = start.seqID > 0;
        conductor.fastTakeoff = controller.forceNoCountdown = QelC.auto && start.seqID == 0;
    }

    private static void HideResults()
    {
        controller.txtCongrats.OrNull()?.Object.SetActive(false);
        controller.txtAllStrictClear.OrNull()?.Object.SetActive(false);
        controller.txtResults.OrNull()?.Object.SetActive(false);
        controller.txtPercent.OrNull()?.Object.SetActive(false);
        controller.txtAprilCongrats.OrNull()?.Object.SetActive(false);
    }
}
