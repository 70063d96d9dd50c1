namespace Tessaroon.Engine;

/// <summary>The sound output as game code sees it: its clock, its pause and its volume.</summary>
public static class Audio
{
    internal static AudioMixer Mixer { get; } = new();

    /// <summary>Seconds that the output has played, counted in samples; advances by whole buffers and stands still in a pause.</summary>
    public static double Clock => Mixer.Clock;
    public static int SampleRate => Mixer.SampleRate;
    public static bool IsPaused { get => Mixer.IsPaused; set => Mixer.IsPaused = value; }
    /// <summary>0 to 1, over everything.</summary>
    public static float Volume { get => Mixer.Volume; set => Mixer.Volume = value; }
}
