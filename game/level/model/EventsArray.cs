namespace Tessaroon;

/// <summary>The events of a level that sit on tiles, in the order of the file.</summary>
public sealed class EventsArray<T> : List<T>;
