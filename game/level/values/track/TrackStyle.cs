namespace Tessaroon;

/// <summary>How a tile's edge, surface and shadow are drawn.</summary>
public enum TrackStyle
{
    Standard,
    Neon,
    NeonLight,
    Basic,
    Gems,
    Minimal,
}
