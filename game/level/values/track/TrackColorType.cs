namespace Tessaroon;

/// <summary>How a stretch of track is coloured. From Glow on, the colours change over time.</summary>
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
