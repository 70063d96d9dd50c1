namespace Tessaroon;

/// <summary>A colour pattern of the track. It is never changed, so neighbours share it.</summary>
internal sealed record TilePattern(Color Color1, Color Color2, TrackColorType Type, float AnimDuration, TrackColorPulse Pulse)
{
    private static TilePattern last = new(Color.Clear, Color.Clear, TrackColorType.Single, 0, TrackColorPulse.None);

    public static TilePattern None { get; } = last;

    /// <summary>Levels colour whole stretches of tiles, one behind the other.</summary>
    public TilePattern Shared() => last = this == last ? last : this;
}
