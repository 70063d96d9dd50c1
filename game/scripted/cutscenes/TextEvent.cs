namespace Tessaroon;

/// <summary>Something that a line of dialog does once so many of its letters are shown.</summary>
/// <param name="args">The code's letter, then what follows it.</param>
public sealed record TextEvent(int iTime, TextEventKind iEvent, IReadOnlyList<string> args);
