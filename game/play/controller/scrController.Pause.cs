namespace Tessaroon;

/// <summary>Pause, volume and the changes of the sound output.</summary>
public partial class scrController
{
    /// <summary>Master volume, 0 to 10.</summary>
    public static int volume = 10;

    private const int FramesWithoutPause = 4;

    public int lastTogglePauseFrame;

    /// <summary>In the editor also set while the level is edited.</summary>
    public bool paused
    {
        get;
        set
        {
            lastTogglePauseFrame = Time.Frame;
            field = value;
            ShowErrorMeter(!value && gameworld && !isCutscene);
            QelInput.SetMapping(value ? "Pause" : isLevelSelect ? "LevelSelect" : isCLS ? "CLS" : "Gameplay");
        }
    }

    public bool audioPaused { get => Audio.IsPaused; set => Audio.IsPaused = value; }
    public bool toggledPausedThisFrame => lastTogglePauseFrame == Time.Frame;

    /// <summary>Pauses or goes on, and tells which. Refused just after a start and while the screen is wiped.</summary>
    public bool TogglePauseGame()
    {
        if (isScnGame && (customLevel.isLoading || Time.Frame - frameStart < FramesWithoutPause)) return paused;
        if (!isLevelEditor && uiController.OrNull() is { transitionPanel.Object.IsActive: true }) return paused;
        if (GCS.d_boothDisablePossibleMessUpButtons || GCS.webVersion) QuitToMainMenu();
        paused = !paused;
        audioPaused = paused;
        Enabled = !paused;
        Time.Scale = paused ? 0 : 1;
        // Who paused in the middle of a hold had to let go: as after a start in the middle, it ends by itself.
        if (!paused && IsHolding && ValidInputWasReleased()) startTile = currentSeqID;
        if (!isLevelEditor) ShowPauseMenu(paused);
        PauseVideo(paused);
        return paused;
    }

    public static void UpdateListenerVolume()
    {
        float share = volume / 10f;
        Audio.Volume = 0.5f * share * share;
    }

    public static void UpdateVolumeFromPersistence()
    {
        QelUtils.SetMixerVolume("MusicVolume", Persistence.musicVolume / 10f);
        QelUtils.SetMixerVolume("HitsoundsVolume", Persistence.hitSoundVolume / 10f);
        QelUtils.SetMixerVolume("SfxVolume", Persistence.sfxVolume / 10f);
        QelUtils.SetMixerVolume("InterfaceVolume", Persistence.interfaceVolume / 10f);
    }

    /// <summary>Each output has its own delay: another one brings its own offset, and a hint to calibrate it.</summary>
    public static void CheckForAudioOutputChange()
    {
        if (!scrConductor.HasAudioOutputChanged()) return;
        scrConductor.UpdateCurrentAudioOutput();
        if (controller.OrNull()?.pauseMenu.OrNull()?.settingsMenu is { offsetButton: { } row } menu)
            menu.UpdateSetting(row, SettingsMenu.Interaction.Refresh);
        Notification.instance.OrNull()?.ShowCalibration();
    }

    public override void OnDestroy()
    {
        Application.SuspendedChanged -= ChangeSuspended;
        Application.Quitting -= SaveProgressAtEnd;
    }

    /// <summary>
    /// The system puts the program to sleep in the middle of a run, and perhaps wakes it with other headphones.
    /// </summary>
    private void ChangeSuspended(bool isSuspended)
    {
        if (!gameworld || isLevelEditor) return;
        if (!isSuspended) CheckForAudioOutputChange();
        else if (!paused) TogglePauseGame();
    }

    private void ShowPauseMenu(bool show)
    {
        // Whoever opens it on the map only to quit changes nothing that is saved: a second copy of the game may go on with it.
        if (!show || gameworld) Persistence.knowsMenuKey = true;
        if (show)
        {
            takeScreenshot.OrNull()?.ShowPauseMenu();
            return;
        }
        CheckForAudioOutputChange();
        pauseMenu.OrNull()?.Hide();
    }

    private static void PauseVideo(bool pause)
    {
        if (scrVfxPlus.instance.OrNull()?.videoBG.OrNull() is not { Object.IsActive: true } video) return;
        if (pause && video.IsPlaying) video.Pause();
        else if (!pause && video.IsPaused) video.Play();
    }
}
