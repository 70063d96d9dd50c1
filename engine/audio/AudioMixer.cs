/*
 * Keeps the clock, pause flag, volume and a rate of 48000 samples a second as plain properties.
 * The methods that take a source leave this state unchanged: IsPlaying returns false,
 * GetClipSeconds returns 0, and the others have empty bodies.
 */
namespace Tessaroon.Engine;

/// <summary>Mixes all playing sources in float, on the output's callback.</summary>
internal sealed class AudioMixer
{
    public double Clock { get; private set; }
    public int SampleRate { get; private set; } = 48000;
    public bool IsPaused { get; set; }
    public float Volume { get; set; } = 1;

    public double GetClipSeconds(AudioSource source) => 0;
    public void SetClipSeconds(AudioSource source, double seconds) { }
    public bool IsPlaying(AudioSource source) => false;
    public void Play(AudioSource source, double? atClockSeconds) { }
    public void SetStart(AudioSource source, double clockSeconds) { }
    public void SetEnd(AudioSource source, double clockSeconds) { }
    public void Pause(AudioSource source) { }
    public void Resume(AudioSource source) { }
    public void Stop(AudioSource source) { }
    public void PlayOneShot(AudioSource source, AudioClip clip, float volume) { }
}
