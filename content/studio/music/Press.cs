namespace Tessaroon.Studio;

/// <summary>What a note of a tune asks of the player where a road is laid along it.</summary>
public enum Press
{
    Tap,
    /// <summary>The key stays down until the next note.</summary>
    Hold,
    /// <summary>One press for two tiles: the planets turn back at once.</summary>
    Midspin,
}
