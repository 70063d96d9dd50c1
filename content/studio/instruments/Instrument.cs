namespace Tessaroon.Studio;

/// <summary>
/// Generates a note from its key (60 is middle C), its length in seconds, and how firmly it is struck (normally 1).
/// </summary>
public delegate Track Voice(double key, double seconds, double velocity);

/// <summary>A voice with its place in the mix, so that songs only need to name the instrument and its notes.</summary>
/// <param name="Voice">Generates the notes.</param>
/// <param name="Volume">Usual volume in the mix.</param>
/// <param name="Pan">From left (-1) to right (1). Tune and bass stay near the middle.</param>
/// <param name="Reverb">Amount of reverberation.</param>
/// <param name="Accent">How much louder strong beats are than weak ones. Little or 0 for sustained sounds.</param>
/// <param name="Ducking">How much quieter the instrument gets on each stroke of the kick drum, from 0 to 1.</param>
/// <param name="HumanizeMs">
/// How far notes may be off the beat, at random, in milliseconds. 0 for tunes, because the path's steps are on their notes.
/// </param>
public sealed record Instrument(
    Voice Voice, double Volume, double Pan = 0, double Reverb = 0.2, double Accent = 0.5, double Ducking = 0.35, double HumanizeMs = 0)
{
    /// <summary>How many octaves above the written notes the instrument sounds.</summary>
    public int OctaveShift { get; init; }

    /// <summary>The same instrument an octave lower, usually to double a tune without covering it.</summary>
    public Instrument Low => this with { OctaveShift = OctaveShift - 1 };

    /// <summary>The same instrument, exactly on the beat; mostly for tunes.</summary>
    public Instrument Quantized => this with { HumanizeMs = 0 };

    /// <summary>The same instrument, softer or louder than usual.</summary>
    public Instrument At(double volume) => this with { Volume = Volume * volume };
}
