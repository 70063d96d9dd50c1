namespace Tessaroon.Engine;

/// <summary>The settings of a source, which are read again and again while its sound plays.</summary>
internal readonly record struct VoiceSettings(
    float Volume, float Pitch, float Pan, int Priority, bool IsLooping, AudioGroup? Group)
{
    public static VoiceSettings Of(AudioSource source) =>
        new(source.Volume, source.Pitch, source.Pan, source.Priority, source.IsLooping, source.Group);

    public Loudness Loudness => Loudness.Of(Volume * (Group?.Gain ?? 1), Pan);
}
