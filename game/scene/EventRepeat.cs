namespace Tessaroon;

/// <summary>How often the tagged events of a tile are repeated: every so many beats, or once on each following tile.</summary>
/// <param name="Count">Repetitions beyond the event itself.</param>
/// <param name="IntervalBeats">0 and less repeats from tile to tile.</param>
/// <param name="OnCurrentTile">Each copy lives on the tile it is for.</param>
public readonly record struct EventRepeat(int Count, float IntervalBeats, bool OnCurrentTile);
