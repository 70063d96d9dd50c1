namespace Tessaroon;

/// <summary>Plays a section of the selected level's song in a loop, while the browser's own music is faded out.</summary>
public sealed class PreviewSongPlayer : QuorBase
{
    private const double FrameSeconds = 1 / 60.0;

    public float fadeTime = 0.8f;
    /// <summary>Length of the shortest and the longest section that is played, in seconds.</summary>
    public float minDuration = 3, maxDuration = 30;
    public AudioSource? audioSource;
    public AudioClip? audioClip;
    /// <summary>Start, length and end of the section, in seconds of the clip.</summary>
    public float startTime, duration, endTime;
    public bool looping;

    public bool playing => audioSource is { IsPlaying: true, Volume: not 0 };

    /// <summary>How long a section of the requested length is really played, if the song is long enough.</summary>
    public float ClampDuration(float requested) => Math.Clamp(requested, minDuration, maxDuration);

    public override void OnEnable() => audioSource ??= Get<AudioSource>();

    /// <param name="volume">Volume at which the fade begins; -1 keeps the current one.</param>
    public void Play(AudioClip newAudioClip, float newStartTime, float newDuration, float volume)
    {
        AudioSource source = audioSource!;
        source.Stop();
        looping = false;
        audioClip = newAudioClip;
        float length = (float)newAudioClip.Seconds;
        startTime = newStartTime < 0 || newStartTime > length ? 0 : newStartTime;
        duration = MathF.Min(ClampDuration(newDuration), length - startTime);
        if (duration < minDuration) return;
        source.Clip = newAudioClip;
        source.PositionSeconds = startTime;
        if (volume != -1) source.Volume = volume;
        endTime = startTime + duration;
        looping = true;
        FadePreview(fadeOut: false, previewOnly: false);
        source.Play();
    }

    public void Stop()
    {
        looping = false;
        FadePreview(fadeOut: true, previewOnly: false);
    }

    public void FadePreview(bool fadeOut, bool previewOnly)
    {
        Tweens.Kill(audioSource!);
        audioSource!.FadeTo(fadeOut ? 0 : 1, fadeTime);
        if (previewOnly) return;
        Tweens.Kill(conductor.song);
        conductor.song.FadeTo(fadeOut ? 1 : 0, fadeTime);
    }

    public override void Update()
    {
        if (!looping)
        {
            if (audioSource is { IsPlaying: true, Volume: 0 }) audioSource.Stop();
            return;
        }
        double now = audioSource!.PositionSeconds;
        // If the section ends with the song, playback may stop before the end of the section is noticed.
        if (!audioSource.IsPlaying || now >= endTime - FrameSeconds) Play(audioClip!, startTime, duration, volume: -1);
        else if (now >= endTime - fadeTime && !Tweens.IsTweening(audioSource)) FadePreview(fadeOut: true, previewOnly: true);
    }
}
