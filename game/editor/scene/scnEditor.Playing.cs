namespace Tessaroon;

/// <summary>From editing to playing and back: one level, one set of tiles, looked at in two ways.</summary>
public sealed partial class scnEditor
{
    /// <summary>Further away than this, the view moves to where play stopped.</summary>
    private const float FollowDistance = 3;
    private const float FollowSeconds = 0.6f;
    /// <summary>Played before the last tile: long enough to come in, short enough not to hear a long level's beginning each time.</summary>
    private const double SecondsBeforeEnd = 10;

    /// <summary>Factor on the song's pitch while playing in the editor.</summary>
    public float playbackSpeed = 1;
    /// <summary>The tile that was selected when play began.</summary>
    public int selectedFloorCached;
    /// <summary>Another one where that was the last.</summary>
    public int firstPlayedFloor;
    /// <summary>Which of the tile's events the inspector opens again after play.</summary>
    public int cacheSelectedEventIndex;
    /// <summary>Autoplay missed a tile.</summary>
    public bool autoFailed;
    /// <summary>Selected when play began, and again when it ends.</summary>
    private List<LevelEvent> lastSelectedDecorations = [];

    public bool paused => controller.paused;
    public bool playMode => !paused;
    /// <summary>All of a long one, unless play will begin at the first tile.</summary>
    private bool isSongThere => !customLevel.isLoadingSong
        && !(customLevel.isReadingSong && (SelectionIsSingle() ? selectedFloors[0] : lastSelectedFloor.OrNull()) is { seqID: > 0 });

    /// <summary>From the selected tile, or some way before the last one; with Control held at the speed kept for trying slowly.</summary>
    public void Play()
    {
        if (floors.Count == 1 || playMode) return;
        // Play writes none, and may last.
        SaveBackup();
        bool isSlow = QelInput.holdingControl;
        // Its file may have changed since the last run.
        if (!customLevel.isLoadingSong) customLevel.ReloadSong(force: false);
        if (!isSongThere) StartRoutine(PlayWithSong(isSlow));
        else Play(isSlow);
    }

    /// <summary>A run begun earlier would stay silent. Escape calls it off, as it ends a run.</summary>
    private IEnumerator<Wait?> PlayWithSong(bool isSlow)
    {
        int level = levelNumber;
        ShowNotification(QelString.Get("status.loading"));
        yield return Wait.Until(() => isSongThere || Input.WentDown(KeyCode.Escape));
        if (paused && levelNumber == level && isSongThere && !IsWindowOpen && !IsPauseMenuOpen) Play(isSlow);
    }

    private void Play(bool isSlow)
    {
        controller.UnlockInput();
        GCS.editorQuickPitchedPlaying = isSlow;
        playbackSpeed = isSlow ? Persistence.shortcutPlaySpeed / 100f : 1;
        scrFloor start = RememberSelection();
        ClearForPlay();
        conductor.Object.SetActive(true);
        customLevel.RemakePath(applyEventsToFloors: false, remakeLevel: true);
        controller.currentSeqID = 0;
        GCS.checkpointNum = firstPlayedFloor = start.seqID;
        customLevel.ReloadAssets(force: false, reloadDecorations: true);
        customLevel.Play(start.seqID);
        DrawHolds(false);
        DrawMultiPlanet();
        DrawFloorNums();
        playSwitches.SetChangeable(false);
        customLevel.decManager.ShowEmptyDecorations(false);
        customLevel.decManager.ToggleClickableBoxColliderForLevelEditor(false);
        Window.ShowsCursor = !Persistence.GetHideCursorWhilePlaying();
    }

    /// <param name="clsToEditor">The editor takes over a level that the game was playing.</param>
    public void SwitchToEditMode(bool clsToEditor = false)
    {
        ForgetRunModes();
        inStrictlyEditingMode = true;
        int stopTile = Math.Clamp(controller.currentSeqID, 0, floors.Count - 1);
        StopShow();
        ResetScene(clsToEditor);
        ClearFloorGlows();
        SelectAgain(QelInput.holdingShift ? stopTile : selectedFloorCached);
        ScrollConnectors();
        FollowTo(floors[stopTile]);
        playSwitches.SetChangeable(true);
        customLevel.decManager.ShowEmptyDecorations(true);
        customLevel.decManager.ToggleClickableBoxColliderForLevelEditor(true);
        ForgetRun();
    }

    /// <summary>Stops play and puts the level back, without touching selection or view.</summary>
    public void ResetScene(bool clsToEditor = false)
    {
        autoFailed = false;
        Window.ShowsCursor = true;
        if (clsToEditor)
        {
            levelEventsPanel.HideAllInspectorTabs();
            levelEventsPanel.ShowInspector(false, false);
            UpdateSongAndLevelSettings();
        }
        customLevel.ResetScene();
        // A pulse would stand still while the level is edited.
        controller.camy.setCamSizeInstant(controller.camy.camsizenormal);
        stale = Stale.Nothing;
        DrawOverlays(unfillHolds: true);
        refreshDecSprites = false;
        propertyControlDecorationsList.OrNull()?.ClearDragCache();
        DeselectAnyUIObject();
    }

    public void TogglePause(bool clsToEditor = false) => ResetScene(clsToEditor);

    /// <summary>Whatever follows may still be called off: then one edits on.</summary>
    public void PauseIfUnpaused()
    {
        if (playMode) SwitchToEditMode();
    }

    public void ToggleAuto()
    {
        QelC.auto = !QelC.auto;
        autoFailed = false;
        playSwitches.Mascot.ShowAuto();
        playSwitches.Show();
        ShowNotification(QelString.Get("editor.notification.autoplay" + OnOrOff(QelC.auto)));
    }

    public void ToggleNoFail()
    {
        controller.noFail = !controller.noFail;
        playSwitches.Turned(controller.noFail);
        ShowNotification(QelString.Get("editor.notification.noFail" + OnOrOff(controller.noFail)));
    }

    public void ToggleUnlockKeyLimiter() => SetUnlockKeyLimiter(!controller.unlockKeyLimiter);

    public void SetUnlockKeyLimiter(bool enable)
    {
        controller.unlockKeyLimiter = enable;
        playSwitches.Turned(enable);
        ShowNotification(QelString.Get("editor.notification.unlockKeyLimiter" + OnOrOff(enable)));
    }

    /// <summary>The controller tells of each hit while a level plays in the editor.</summary>
    public void MascotBlink() => playSwitches.Mascot.Blink();

    private static string OnOrOff(bool isOn) => isOn ? "Enabled" : "Disabled";

    private scrFloor RememberSelection()
    {
        lastSelectedDecorations = [];
        scrFloor start = floors[0];
        if (SelectionIsSingle())
        {
            start = selectedFloors[0];
            cacheSelectedEventIndex = levelEventsPanel.cacheEventIndex;
        }
        else if (!SelectionDecorationIsEmpty() && lastSelectedFloor.Exists())
        {
            start = lastSelectedFloor;
            lastSelectedDecorations = [.. selectedDecorations];
        }
        selectedFloorCached = start.seqID;
        return start.seqID < floors.Count - 1 ? start : TileBeforeEnd();
    }

    /// <summary>Behind the last tile nothing is left to play, and whoever lays tiles has it selected.</summary>
    private scrFloor TileBeforeEnd()
    {
        double latest = floors[^1].entryTime - SecondsBeforeEnd;
        return floors.LastOrDefault(floor => floor.entryTime <= latest) ?? floors[0];
    }

    /// <summary>Trying a level is no edit: the way back and forth stays as it was.</summary>
    private void ClearForPlay()
    {
        using var scope = new SaveStateScope(this, skipSaving: true);
        DeselectAnyUIObject();
        DeselectFloors(skipSaving: true);
        DeselectAllDecorations();
        ClearPopupBlocker();
        ShowFileActionsPanel(false);
        ShowShortcutsPanel(false);
        ClearFloorGlows();
        ClearAllFloorOffsets();
    }

    private void StopShow()
    {
        scrFlash.FlashKill();
        // A run that was just about to begin would still show its planets.
        conductor.startMusicSequence?.Stop();
        conductor.KillAllSounds();
        conductor.Object.SetActive(false);
        playbackSpeed = 1;
        conductor.song.Pitch = levelData.songSettings.GetInt("pitch") / 100f;
        uiController.SetToTransparent();
        uiController.difficultyContainer.Object.SetActive(false);
        uiController.modifiersContainer.Object.SetActive(false);
    }

    private void SelectAgain(int tile)
    {
        using var scope = new SaveStateScope(this, skipSaving: true);
        if (lastSelectedDecorations.Count == 0)
        {
            SelectFloor(floors[Math.Min(tile, floors.Count - 1)], cameraJump: false);
            cacheSelectedEventIndex = 0;
            return;
        }
        foreach (LevelEvent decoration in lastSelectedDecorations)
            SelectDecoration(decoration, jumpToDecoration: decoration == lastSelectedDecorations[^1], ignoreDeselection: true);
    }

    private void FollowTo(scrFloor floor)
    {
        Vector2 place = floor.Transform.Position.xy();
        if (Vector2.Distance(camera.Transform.Position.xy(), place) <= FollowDistance) return;
        Tweens.Kill(camera.Transform);
        MoveCamera(place.WithZ(scrCamera.CameraZ), FollowSeconds, Ease.OutExpo);
    }

    private static void ForgetRunModes()
    {
        GCS.speedTrialMode = GCS.editorQuickPitchedPlaying = GCS.practiceMode = false;
        GCS.currentSpeedTrial = GCS.nextSpeedRun = 1;
    }

    private static void ForgetRun()
    {
        scrController.checkpointsUsed = 0;
        controller.mistakesManager.Reset();
        controller.endLevelInfo = default;
        controller.EnableHallOfMirrors(false);
        controller.camy.SetupRTCam(false);
    }
}
