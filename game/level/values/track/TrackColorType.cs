namespace Tessaroon;

/// <summary>How a stretch of track is coloured: Glow and later ones change over time.</summary>
public enum TrackColorType
{
    Single,
    Stripes,
    Glow,
    Blink,
    Switch,
    Rainbow,
    Volume,
}
