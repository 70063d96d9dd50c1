namespace Tessaroon.Engine;

/// <summary>
/// Plays one clip. Times are seconds of <see cref="Audio.Clock"/>; a scheduled start is exact to the sample. A source that waits
/// for its start or is paused counts as playing.
/// </summary>
public class AudioSource : Component
{
    [NotCopied] private Voice? voice;
    [NotCopied] private int voiceGeneration;
    [NotCopied] private double nextPositionSeconds;
    [NotCopied] private bool isPaused;

    public AudioClip? Clip { get; set; }
    public float Volume { get; set; } = 1;
    /// <summary>Playback speed, which changes the pitch too; 1 is normal.</summary>
    public float Pitch { get; set; } = 1;
    /// <summary>-1 left to 1 right.</summary>
    public float Pan { get; set; }
    /// <summary>When too many sounds play, those with 255 are muted first and those with 0 last.</summary>
    public int Priority { get; set; } = 128;
    public bool IsLooping { get; set; }
    public AudioGroup? Group { get; set; }
    /// <summary>Whether the source keeps playing while everything else is paused.</summary>
    public bool IgnoresPause { get; set; }
    /// <summary>For music: a scheduled start that comes late skips what was missed. Other sounds play whole.</summary>
    public bool CatchesUpWhenLate { get; set; }

    public bool IsPlaying => Playing != null;

    /// <summary>Playback position in the clip; can be set before or after scheduling.</summary>
    public double PositionSeconds
    {
        get => Playing is { } playing ? playing.Frame / playing.Clip.SampleRate : nextPositionSeconds;
        set
        {
            if (Playing is not { } playing) nextPositionSeconds = value;
            else if (playing.HasBegun) Begin(playing.Clip, value, null, isPaused);
            else playing.Frame = value * playing.Clip.SampleRate;
        }
    }

    public void Play() => Begin(Clip, nextPositionSeconds, null);
    public void PlayScheduled(double clockSeconds) => Begin(Clip, nextPositionSeconds, clockSeconds);
    public void SetScheduledEnd(double clockSeconds) => Send(VoiceAction.SetEnd, clockSeconds);

    public void Pause()
    {
        isPaused = true;
        Send(VoiceAction.Pause);
    }

    public void Resume()
    {
        isPaused = false;
        Send(VoiceAction.Resume);
    }

    public void Stop()
    {
        nextPositionSeconds = 0;
        isPaused = false;
        StopVoice();
    }

    /// <summary>Plays a clip once, in addition to the source's own, with the source's current settings.</summary>
    public void PlayOneShot(AudioClip clip, float volume = 1)
    {
        if (clip.FrameCount == 0) return;
        Voice shot = Audio.Mixer.GetFreeVoice();
        shot.Prepare(clip, this, 0);
        shot.DetachAsOneShot(volume);
        Audio.Mixer.Send(VoiceAction.Begin, shot);
    }

    /// <summary>
    /// Fills the array with the current strength of each frequency band, from the lowest to the highest, in the first channel.
    /// Costs nothing unless it is called.
    /// </summary>
    public void ReadSpectrum(float[] bands)
    {
        if (Playing is { HasBegun: true } playing) Spectrum.Read(playing.Clip, (long)playing.Frame, Volume, bands);
        else Array.Clear(bands);
    }

    public override void OnDestroy()
    {
        Stop();
        // Static fields may still refer to objects of the last scene, and would keep the samples of its song in memory.
        Clip = null;
    }

    private Voice? Playing => voice is { IsOver: false } current && current.Generation == voiceGeneration ? current : null;

    private void Begin(AudioClip? clip, double clipSeconds, double? clockSeconds, bool startsPaused = false)
    {
        StopVoice();
        nextPositionSeconds = 0;
        isPaused = startsPaused;
        if (clip == null || clip.FrameCount == 0) return;
        voice = Audio.Mixer.GetFreeVoice();
        voice.Prepare(clip, this, clipSeconds * clip.SampleRate);
        voiceGeneration = voice.Generation;
        voice.IsPaused = isPaused;
        Audio.Mixer.Send(VoiceAction.Begin, voice, clockSeconds);
    }

    private void StopVoice()
    {
        if (Playing is { } playing)
        {
            playing.DetachFromSource();
            Audio.Mixer.Send(VoiceAction.Stop, playing);
        }
        voice = null;
    }

    private void Send(VoiceAction action, double? atSeconds = null)
    {
        if (Playing is { } playing) Audio.Mixer.Send(action, playing, atSeconds);
    }
}
