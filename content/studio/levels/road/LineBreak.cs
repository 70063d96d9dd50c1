namespace Tessaroon.Studio;

/// <summary>
/// A straight road goes on as the next line of a page: its last tile takes the planets there while they wait, as a typewriter's carriage.
/// </summary>
/// <param name="DownTiles">So far under the line before.</param>
/// <param name="AfterBeats">So long the tile still stays.</param>
/// <param name="RideBeats">So long it is on its way.</param>
public sealed record LineBreak(double DownTiles, double AfterBeats, double RideBeats);
