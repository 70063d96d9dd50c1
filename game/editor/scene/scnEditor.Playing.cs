namespace Tessaroon;

/// <summary>Switches from editing to playing and back, with the same level and the same tiles.</summary>
public sealed partial class scnEditor
{
    /// <summary>The view only moves to the tile where play stopped if that is farther away than this.</summary>
    private const float CameraMoveThreshold = 3;
    private const float CameraMoveSeconds = 0.6f;
    /// <summary>
    /// If the last tile is selected, play starts about this long before it: enough to join in, without a long wait.
    /// </summary>
    private const double SecondsBeforeEnd = 10;

    /// <summary>Factor on the song's pitch while playing in the editor.</summary>
    public float playbackSpeed = 1;
    /// <summary>Index of the tile that is usually selected after play.</summary>
    private int selectedFloorCached;
    /// <summary>Index of the tile where play began: an earlier one if the last tile was selected.</summary>
    public int firstPlayedFloor;
    /// <summary>Index of the event that the inspector shows again after play, among the tile's events of its type.</summary>
    public int cacheSelectedEventIndex;
    /// <summary>Whether a run of this playtest has failed although autoplay was on.</summary>
    public bool autoFailed;
    /// <summary>The decorations that were selected when play began. They are selected again afterwards.</summary>
    private List<LevelEvent> lastSelectedDecorations = [];

    public bool paused => controller.paused;
    public bool playMode => !paused;
    /// <summary>Whether play can begin. From a tile other than the first, a long song must be completely loaded.</summary>
    private bool isSongReady => !customLevel.isWaitingForSong
        && !(customLevel.isReadingSong && (SelectionIsSingle() ? selectedFloors[0] : lastSelectedFloor.OrNull()) is { seqID: > 0 });

    /// <summary>
    /// Plays from the selected tile or, if that is the last one, from some way before it. With Control held, plays at the speed
    /// of the speed indicator.
    /// </summary>
    public void Play()
    {
        if (floors.Count == 1 || playMode) return;
        // Save a backup now, because play may take long and no backups are written meanwhile.
        SaveBackup();
        bool usesCustomSpeed = QelInput.holdingControl;
        // The song's file may have changed since the last run.
        if (!customLevel.isWaitingForSong) customLevel.ReloadSong(force: false);
        if (!isSongReady) StartRoutine(PlayWhenSongIsReady(usesCustomSpeed));
        else Play(usesCustomSpeed);
    }

    /// <summary>Waits for the song, because a run without it would stay silent. Escape cancels this, as it ends a run.</summary>
    private IEnumerator<Wait?> PlayWhenSongIsReady(bool usesCustomSpeed)
    {
        int level = openedLevelCount;
        ShowNotification(QelString.Get("status.loading"));
        yield return Wait.Until(() => isSongReady || Input.WentDown(KeyCode.Escape));
        if (paused && openedLevelCount == level && isSongReady && !IsWindowOpen && !IsPauseMenuOpen) Play(usesCustomSpeed);
    }

    private void Play(bool usesCustomSpeed)
    {
        controller.UnlockInput();
        GCS.editorQuickPitchedPlaying = usesCustomSpeed;
        playbackSpeed = usesCustomSpeed ? Persistence.shortcutPlaySpeed / 100f : 1;
        scrFloor start = RememberSelectionAndFindStart();
        ClearInterfaceForPlay();
        conductor.Object.SetActive(true);
        customLevel.RemakePath(applyEventsToFloors: false, remakeLevel: true);
        controller.currentSeqID = 0;
        GCS.checkpointNum = firstPlayedFloor = start.seqID;
        customLevel.ReloadAssets(force: false, reloadDecorations: true);
        customLevel.Play(start.seqID);
        DrawHolds(false);
        DrawFloorNums();
        playSwitches.SetChangeable(false);
        customLevel.decManager.ShowEmptyDecorations(false);
        customLevel.decManager.ToggleClickableBoxColliderForLevelEditor(false);
        Window.ShowsCursor = !Persistence.GetHideCursorWhilePlaying();
    }

    /// <param name="clsToEditor">Whether the editor takes over a level that the game was playing.</param>
    public void SwitchToEditMode(bool clsToEditor = false)
    {
        ResetRunModes();
        inStrictlyEditingMode = true;
        int stopTile = Math.Clamp(controller.currentSeqID, 0, floors.Count - 1);
        StopPlayback();
        ResetScene(clsToEditor);
        ClearFloorGlows();
        RestoreSelectionAfterPlay(QelInput.holdingShift ? stopTile : selectedFloorCached);
        AnimateFloorConnectors();
        MoveCameraIfFarFrom(floors[stopTile]);
        playSwitches.SetChangeable(true);
        customLevel.decManager.ShowEmptyDecorations(true);
        customLevel.decManager.ToggleClickableBoxColliderForLevelEditor(true);
        ResetRunState();
    }

    /// <summary>Stops play and resets the level, without changing the selection or moving the view.</summary>
    private void ResetScene(bool clsToEditor = false)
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
        // Reset the size of the view. Otherwise, a camera pulse would stay frozen while the level is edited, and the size that an
        // effect has set would remain.
        controller.camy.setNewCamSizeNormal(scrCamera.DefaultCameraOrthoSize, smooth: false);
        outdatedPart = OutdatedPart.Nothing;
        DrawOverlays(unfillHolds: true);
        refreshDecSprites = false;
        propertyControlDecorationsList.OrNull()?.ClearDragCache();
        DeselectAnyUIObject();
    }

    public void TogglePause(bool clsToEditor = false) => ResetScene(clsToEditor);

    /// <summary>Stops play before another action. If that is cancelled, the player continues to edit.</summary>
    public void PauseIfUnpaused()
    {
        if (playMode) SwitchToEditMode();
    }

    public void ToggleAuto()
    {
        QelC.auto = !QelC.auto;
        autoFailed = false;
        playSwitches.Mascot.PlayAutoSound();
        playSwitches.UpdateSwitches();
        ShowNotification(QelString.Get("editor.notification.autoplay" + OnOrOff(QelC.auto)));
    }

    public void ToggleNoFail()
    {
        controller.noFail = !controller.noFail;
        playSwitches.OnSwitched(controller.noFail);
        ShowNotification(QelString.Get("editor.notification.noFail" + OnOrOff(controller.noFail)));
    }

    public void ToggleUnlockKeyLimiter() => SetUnlockKeyLimiter(!controller.unlockKeyLimiter);

    private void SetUnlockKeyLimiter(bool enable)
    {
        controller.unlockKeyLimiter = enable;
        playSwitches.OnSwitched(enable);
        ShowNotification(QelString.Get("editor.notification.unlockKeyLimiter" + OnOrOff(enable)));
    }

    /// <summary>
    /// Called for each press, also automatic ones, while a level plays in the editor. Ends of holds don't count.
    /// </summary>
    public void MascotBlink() => playSwitches.Mascot.Blink();

    private static string OnOrOff(bool isOn) => isOn ? "Enabled" : "Disabled";

    private scrFloor RememberSelectionAndFindStart()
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

    /// <summary>Where to start if the last tile is selected, as it usually is while the path is being built.</summary>
    private scrFloor TileBeforeEnd()
    {
        double latest = floors[^1].entryTime - SecondsBeforeEnd;
        return floors.LastOrDefault(floor => floor.entryTime <= latest) ?? floors[0];
    }

    /// <summary>Clears selection and panels without recording a step: a playtest doesn't change the undo history.</summary>
    private void ClearInterfaceForPlay()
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

    private void StopPlayback()
    {
        // Stop a run that is about to begin. Otherwise, its planets would still appear.
        conductor.startMusicSequence?.Stop();
        conductor.KillAllSounds();
        conductor.Object.SetActive(false);
        playbackSpeed = 1;
        conductor.song.Pitch = levelData.songSettings.GetInt("pitch") / 100f;
        uiController.SetToTransparent();
        uiController.difficultyContainer.Object.SetActive(false);
        uiController.modifiersContainer.Object.SetActive(false);
    }

    private void RestoreSelectionAfterPlay(int tile)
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

    private void MoveCameraIfFarFrom(scrFloor floor)
    {
        Vector2 position = floor.Transform.Position.xy();
        if (Vector2.Distance(camera.Transform.Position.xy(), position) <= CameraMoveThreshold) return;
        Tweens.Kill(camera.Transform);
        MoveCamera(position.WithZ(scrCamera.CameraZ), CameraMoveSeconds, Ease.OutExpo);
    }

    private static void ResetRunModes()
    {
        GCS.speedTrialMode = GCS.editorQuickPitchedPlaying = GCS.practiceMode = false;
        GCS.currentSpeedTrial = GCS.nextSpeedRun = 1;
    }

    private static void ResetRunState()
    {
        scrController.checkpointsUsed = 0;
        controller.mistakesManager.Reset();
        controller.endLevelInfo = default;
        controller.EnableHallOfMirrors(false);
    }
}
