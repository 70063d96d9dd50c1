namespace Tessaroon.Studio;

/// <summary>Plays one note: its key (60 is middle C), how long it is held, and how firmly it is struck (1 is usual).</summary>
public delegate Track Voice(double key, double seconds, double force);

/// <summary>
/// A voice with its seat in the band, so that songs only say who plays what: at level 1 each stands where it usually does
/// in the mix.
/// </summary>
/// <param name="Voice">How it sounds.</param>
/// <param name="Level">Loudness at its usual place in the mix.</param>
/// <param name="Pan">From left (-1) to right (1). Tune and bass stay in the middle.</param>
/// <param name="Room">How much of it the room answers.</param>
/// <param name="Lean">How much more weight strong beats get than weak ones; 0 for what is held and not struck.</param>
/// <param name="Duck">How far it makes way for each kick.</param>
/// <param name="LooseMs">How far its strokes may stray from the beat. Steps of the path lie on the tune, which never
/// strays.</param>
public sealed record Instrument(
    Voice Voice, double Level, double Pan = 0, double Room = 0.2, double Lean = 0.5, double Duck = 0.35, double LooseMs = 0)
{
    /// <summary>How much higher than written it sounds.</summary>
    public int Octaves { get; init; }

    /// <summary>Doubles a tune from below, which fills the middle and leaves the tune its own octave.</summary>
    public Instrument Low => this with { Octaves = Octaves - 1 };

    /// <summary>For those who share the tune.</summary>
    public Instrument Exact => this with { LooseMs = 0 };

    /// <summary>Softer or louder than usual.</summary>
    public Instrument At(double level) => this with { Level = Level * level };
}
