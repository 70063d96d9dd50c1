namespace Tessaroon;

/// <summary>The result of loading a sound file. The clip is null if it failed.</summary>
public readonly record struct QelAudioLoadResult(QelAudioLoadType type, AudioClip? clip)
{
    public override string ToString() => $"type: {type} clip: {clip?.Name ?? "(null)"}";
}
