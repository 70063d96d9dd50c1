namespace Tessaroon.Engine;

/// <summary>
/// Plays one clip. Times are seconds of <see cref="Audio.Clock"/>; a scheduled start falls on its exact sample. A
/// source that waits for its start, or stands still in a pause, counts as playing.
/// </summary>
public class AudioSource : Component
{
    public AudioClip? Clip { get; set; }
    public float Volume { get; set; } = 1;
    /// <summary>Speed and tone together.</summary>
    public float Pitch { get; set; } = 1;
    /// <summary>-1 left to 1 right.</summary>
    public float Pan { get; set; }
    /// <summary>0 is kept longest when too many sounds play, 255 goes first.</summary>
    public int Priority { get; set; } = 128;
    public bool IsLooping { get; set; }
    public AudioGroup? Group { get; set; }
    /// <summary>Goes on while everything else is paused.</summary>
    public bool IgnoresPause { get; set; }

    /// <summary>Where in the clip it plays; may be set before or after scheduling.</summary>
    public double ClipSeconds { get => Audio.Mixer.GetClipSeconds(this); set => Audio.Mixer.SetClipSeconds(this, value); }
    public bool IsPlaying => Audio.Mixer.IsPlaying(this);

    public void Play() => Audio.Mixer.Play(this, null);
    public void PlayScheduled(double clockSeconds) => Audio.Mixer.Play(this, clockSeconds);
    /// <summary>Moves a start that has not come yet.</summary>
    public void SetScheduledStart(double clockSeconds) => Audio.Mixer.SetStart(this, clockSeconds);
    public void SetScheduledEnd(double clockSeconds) => Audio.Mixer.SetEnd(this, clockSeconds);
    public void Pause() => Audio.Mixer.Pause(this);
    public void Resume() => Audio.Mixer.Resume(this);
    public void Stop() => Audio.Mixer.Stop(this);
    /// <summary>Plays a clip over whatever the source plays.</summary>
    public void PlayOneShot(AudioClip clip, float volume = 1) => Audio.Mixer.PlayOneShot(this, clip, volume);

    public override void OnDestroy() => Stop();
}
