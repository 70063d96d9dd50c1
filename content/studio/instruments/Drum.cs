namespace Tessaroon.Studio;

/// <summary>One piece of the drum kit at its place: <see cref="Instrument"/> tells what the values mean.</summary>
public sealed record Drum(Track Sound, double Level, double Pan = 0, double Room = 0.05, double Lean = 0.4, double LooseMs = 0);
