namespace Tessaroon;

/// <summary>Which way a colour animation runs along the track.</summary>
public enum TrackColorPulse
{
    None,
    Forward,
    Backward,
}
