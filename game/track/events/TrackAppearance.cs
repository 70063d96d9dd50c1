namespace Tessaroon;

/// <summary>The colours and the style of a stretch of track.</summary>
internal struct TrackAppearance(LevelData level)
{
    public Color Color1 = level.trackColor;
    public Color Color2 = level.secondaryTrackColor;
    public TrackColorType ColorType = level.trackColorType;
    public float AnimSeconds = level.trackColorAnimDuration;
    public TrackColorPulse Pulse = level.trackColorPulse;
    public int PulseLength = level.trackPulseLength;
    /// <summary>The tile at which the colours began: stripes count from it.</summary>
    public int FirstTile = 0;
    public Texture? Texture = level.trackTexture;
    public float TextureScale = level.trackTextureScale;
    public bool HasOutlines = level.floorIconOutlines;
    public TrackStyle Style = level.trackStyle;
    public float Glow = level.trackGlowIntensity / 100;

    /// <summary>
    /// This appearance with <see cref="FirstTile"/> relative to a tile, so that appearances can be compared after tiles have
    /// moved. Only stripes need the number, and only whether it is even.
    /// </summary>
    public readonly TrackAppearance RelativeTo(int tile) =>
        this with { FirstTile = ColorType == TrackColorType.Stripes ? (FirstTile - tile) % 2 : 0 };

    public readonly Color? ColorOf(int seqID) => ColorType switch
    {
        TrackColorType.Single or TrackColorType.Glow or TrackColorType.Blink or TrackColorType.Switch or TrackColorType.Volume =>
            Color1,
        TrackColorType.Stripes => (seqID - FirstTile) % 2 == 0 ? Color1 : Color2,
        TrackColorType.Rainbow => Color.White,
        _ => null,
    };
}
