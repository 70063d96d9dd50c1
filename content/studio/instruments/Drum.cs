namespace Tessaroon.Studio;

/// <summary>A piece of the drum kit. <see cref="Instrument"/> explains the values.</summary>
public sealed record Drum(Track Sound, double Level, double Pan = 0, double Room = 0.05, double Lean = 0.4, double LooseMs = 0);
