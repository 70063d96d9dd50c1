namespace Tessaroon;

/// <summary>Pause, volume and the changes of the sound output.</summary>
public partial class scrController
{
    /// <summary>Master volume, 0 to 10.</summary>
    public static int volume;

    public int lastTogglePauseFrame;

    /// <summary>In the editor also set while the level is edited.</summary>
    public bool paused { get; set; } // declared only
    public bool audioPaused { get => Audio.IsPaused; set => Audio.IsPaused = value; }
    public bool toggledPausedThisFrame => lastTogglePauseFrame == Time.Frame;

    /// <summary>Pauses or goes on, and tells which.</summary>
    public bool TogglePauseGame() => false; // declared only

    public void UpdateListenerVolume() { } // declared only
    public void UpdateVolumeFromPersistence() { } // declared only
    public static void CheckForAudioOutputChange() { } // declared only
}
