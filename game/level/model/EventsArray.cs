namespace Tessaroon;

/// <summary>The events on a level's tiles, in the order of the file.</summary>
public sealed class EventsArray<T> : List<T>;
