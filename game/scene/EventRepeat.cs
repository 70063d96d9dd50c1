namespace Tessaroon;

/// <summary>How the tagged events of a tile are repeated: at an interval in beats, or once for each of the next tiles.</summary>
/// <param name="Count">Number of repetitions, not counting the event itself.</param>
/// <param name="IntervalBeats">
/// Beats between repetitions; if 0 or less, the events are repeated once for each of the next tiles.
/// </param>
/// <param name="IsAttachedToEachTile">
/// For repetitions on the next tiles: whether each one belongs to its own tile. Otherwise, all belong to the event's tile and
/// start with a delay.
/// </param>
public readonly record struct EventRepeat(int Count, float IntervalBeats, bool IsAttachedToEachTile);
