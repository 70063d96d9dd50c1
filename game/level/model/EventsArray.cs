namespace Tessaroon;

/// <summary>The events on a level's tiles, without decorations.</summary>
public sealed class EventsArray<T> : List<T>;
