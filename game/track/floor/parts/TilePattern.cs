namespace Tessaroon;

/// <summary>A colour pattern of the track. Immutable, so that neighbouring tiles can share it.</summary>
internal sealed record TilePattern(Color Color1, Color Color2, TrackColorType Type, float AnimDuration, TrackColorPulse Pulse)
{
    private static TilePattern lastShared = new(Color.Clear, Color.Clear, TrackColorType.Single, 0, TrackColorPulse.None);

    public static TilePattern None { get; } = lastShared;

    /// <summary>Returns the previous pattern if it is equal, because levels colour many tiles in a row alike.</summary>
    public TilePattern Deduplicate() => lastShared = this == lastShared ? lastShared : this;
}
