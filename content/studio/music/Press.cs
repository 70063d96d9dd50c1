namespace Tessaroon.Studio;

/// <summary>How the player presses the tile of a note.</summary>
public enum Press
{
    Tap,
    /// <summary>The key stays down until the next note.</summary>
    Hold,
    /// <summary>One press for two tiles: the planets turn back at once.</summary>
    Midspin,
}
