namespace Tessaroon;

/// <summary>What became of loading a sound file; the clip is there only on success.</summary>
public readonly record struct QelAudioLoadResult(QelAudioLoadType type, AudioClip? clip)
{
    public override string ToString() => $"type: {type} clip: {clip?.Name ?? "(null)"}";
}
