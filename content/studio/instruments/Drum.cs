namespace Tessaroon.Studio;

/// <summary>A piece of the drum kit. <see cref="Instrument"/> explains the values.</summary>
public sealed record Drum(Track Sound, double Volume, double Pan = 0, double Reverb = 0.05, double Accent = 0.4, double HumanizeMs = 0);
