namespace Tessaroon;

/// <summary>Whether the tile of an object decoration has an angle or the round shape of a midspin.</summary>
public enum ObjectTrackType
{
    Normal,
    Midspin,
}
