namespace Tessaroon;

/// <summary>A code in a line of dialog. It runs once the given number of letters is shown.</summary>
/// <param name="args">The letter of the code, then its arguments.</param>
public sealed record TextEvent(int iTime, TextEventKind iEvent, IReadOnlyList<string> args);
