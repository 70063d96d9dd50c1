namespace Tessaroon;

/// <summary>Pausing, volume and changes of the audio output.</summary>
public partial class scrController
{
    /// <summary>Master volume, 0 to 10.</summary>
    public static int volume = 10;

    private const int MinFramesBeforePause = 4;

    private int lastTogglePauseFrame;

    /// <summary>Whether the game is paused. In the editor, also true while the level is edited.</summary>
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

    private bool audioPaused { get => Audio.IsPaused; set => Audio.IsPaused = value; }
    public bool toggledPausedThisFrame => lastTogglePauseFrame == Time.Frame;

    /// <summary>
    /// Pauses or resumes, and returns whether the game is paused. Ignored while loading, right after a start and during wipes.
    /// </summary>
    public bool TogglePauseGame()
    {
        if (isScnGame && (customLevel.isLoading || Time.Frame - frameStart < MinFramesBeforePause)) return paused;
        if (!isLevelEditor && uiController.OrNull() is { transitionPanel.Object.IsActive: true }) return paused;
        if (GCS.d_boothDisablePossibleMessUpButtons || GCS.webVersion) QuitToMainMenu();
        paused = !paused;
        audioPaused = paused;
        Enabled = !paused;
        Time.Scale = paused ? 0 : 1;
        // If the player released a hold in order to pause, it ends by itself, like a hold on which a run starts.
        if (!paused && IsOnManualHold && ValidInputWasReleased()) run.TakeOverTile = currentSeqID;
        if (!isLevelEditor) ShowPauseMenu(paused);
        PauseVideo(paused);
        return paused;
    }

    public static void UpdateListenerVolume()
    {
        float fraction = volume / 10f;
        Audio.Volume = 0.5f * fraction * fraction;
    }

    private static void UpdateVolumeFromPersistence()
    {
        QelUtils.SetMixerVolume("MusicVolume", Persistence.musicVolume / 10f);
        QelUtils.SetMixerVolume("HitsoundsVolume", Persistence.hitSoundVolume / 10f);
        QelUtils.SetMixerVolume("SfxVolume", Persistence.sfxVolume / 10f);
        QelUtils.SetMixerVolume("InterfaceVolume", Persistence.interfaceVolume / 10f);
    }

    /// <summary>
    /// Applies the offset for a new audio output, because each has its own delay. Suggests calibrating it if the offset is only a
    /// guess.
    /// </summary>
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
        Application.SuspendedChanged -= HandleSuspendedChanged;
        Application.Quitting -= SaveProgressOnQuit;
    }

    /// <summary>
    /// Pauses a run when the system suspends the program. When the program wakes up, other headphones may be connected.
    /// </summary>
    private void HandleSuspendedChanged(bool isSuspended)
    {
        if (!gameworld || isLevelEditor) return;
        if (!isSuspended) CheckForAudioOutputChange();
        else if (!paused) TogglePauseGame();
    }

    private void ShowPauseMenu(bool show)
    {
        // On the map, only record that the player knows the key when the menu closes. Opening it just to quit then doesn't change
        // the save, which a second running copy of the game may continue to use.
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
