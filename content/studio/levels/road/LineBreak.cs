namespace Tessaroon.Studio;

/// <summary>
/// Continues a straight path as the next line of a page. The last tile of a line carries the waiting planets there, like the
/// carriage of a typewriter.
/// </summary>
/// <param name="DownTiles">Distance to the previous line, in tiles.</param>
/// <param name="DelayBeats">How long the tile stays before it moves.</param>
/// <param name="MoveBeats">How long the tile moves.</param>
public sealed record LineBreak(double DownTiles, double DelayBeats, double MoveBeats);
