/*
 * Defines the instruments that songs share, each a voice with its own settings, and a closing
 * chord played by four of them and two drums. Songs such as Pond import the class with "using
 * static" and pass the fields to Song.Play. The fields are created once, while the studio program
 * renders songs in parallel, so an instrument must not hold anything that belongs to one song. A
 * new setting here changes each song that uses the instrument.
 */
namespace Tessaroon.Studio;

/// <summary>
/// The instruments of our songs. Their volumes are balanced, so that tunes, chords and bass lines fit together at volume 1.
/// </summary>
public static class Band
{
    // Instruments mostly for tunes.
    public static readonly Instrument Marimba = new(Voices.Marimba, 0.7, 0, 0.2, 0.55, 0.1);
    public static readonly Instrument Vibes = new(Voices.Vibes, 0.42, 0.1, 0.4, 0.35, 0.1);
    public static readonly Instrument Piano = new(Voices.Piano, 0.2, 0, 0.35, 0.35, 0.1);
    public static readonly Instrument Dulcimer = new(Voices.Dulcimer, 0.24, 0.2, 0.3, 0.5, 0.15);
    public static readonly Instrument Lead = new(Voices.Lead, 0.24, 0, 0.3, 0.2, 0.15);
    public static readonly Instrument Glass = new(Voices.Glass, 0.2, 0.1, 0.5, 0.15, 0.15);
    public static readonly Instrument SoloStrings = new(Voices.SoloStrings, 0.24, -0.05, 0.45, 0.15, 0.15);
    public static readonly Instrument Flute = new(Voices.Flute, 0.22, 0.15, 0.45, 0.15, 0.2);
    public static readonly Instrument Whistle = new(Voices.Whistle, 0.2, 0.05, 0.4, 0.15, 0.1);
    public static readonly Instrument Reed = new(Voices.Reed, 0.22, -0.2, 0.3, 0.25, 0.2);
    public static readonly Instrument Trumpet = new(Voices.Trumpet, 0.2, 0.1, 0.35, 0.3, 0.1);
    public static readonly Instrument MutedTrumpet = new(Voices.MutedTrumpet, 0.24, 0.15, 0.3, 0.3, 0.1);
    public static readonly Instrument Accordion = new(Voices.Accordion, 0.2, -0.1, 0.3, 0.2, 0.15);

    // Instruments mostly for second voices, arpeggios and answers.
    public static readonly Instrument MusicBox = new(Voices.MusicBox, 0.2, 0.45, 0.45, 0.4, 0.2, 2);
    public static readonly Instrument Harp = new(Voices.Harp, 0.32, -0.45, 0.3, 0.6, 0.3, 2);
    public static readonly Instrument Bell = new(Voices.Bell, 0.3, 0.2, 0.5, 0.3, 0.15);
    public static readonly Instrument WaterDrop = new(Voices.WaterDrop, 0.3, 0.3, 0.5, 0.4, 0.1, 2);
    public static readonly Instrument Bottle = new(Voices.Bottle, 0.2, -0.3, 0.35, 0.4, 0.2, 2);
    public static readonly Instrument Chip = new(Voices.Chip, 0.2, 0.3, 0.3, 0.3, 0.2);
    public static readonly Instrument Horn = new(Voices.Horn, 0.2, -0.25, 0.45, 0.2, 0.35);

    // Instruments that only a few songs use.
    public static readonly Instrument Whale = new(Voices.Whale, 0.26, -0.15, 0.9, 0, 0.1);
    public static readonly Instrument Meow = new(Voices.Meow, 0.26, 0.35, 0.35, 0, 0);
    public static readonly Instrument Purr = new(Voices.Purr, 1.2, 0.25, 0.05, 0, 0);
    public static readonly Instrument SlideWhistle = new(Voices.SlideWhistle, 0.16, -0.4, 0.4, 0, 0);
    public static readonly Instrument PeaWhistle = new(Voices.PeaWhistle, 0.12, 0.4, 0.5, 0, 0);

    // Instruments mostly for chords and bass.
    public static readonly Instrument Keys = new(Voices.Keys, 0.2, 0.35, 0.25, 0.65, 0.45, 2);
    public static readonly Instrument Pad = new(Voices.Pad, 0.25, 0, 0.35, 0, 0.5);
    public static readonly Instrument Bass = new(Voices.Bass, 0.68, 0, 0, 0.3, 0.5);
    public static readonly Instrument UprightBass = new(Voices.UprightBass, 0.5, 0, 0.08, 0.3, 0.25);

    /// <summary>Plays the last chord of a song, and lets it ring.</summary>
    public static void PlayLastChord(Song song, double beat, string chord, double beats = 8, double volume = 1, bool isSoft = false)
    {
        // Builds the notation from both parameters: "C" with 8 beats becomes "C:8". The length is
        // attached to the end of the text, so chord should be a single chord without a length of
        // its own.
        Harmony ringing = Harmony.Of($"{chord}:{beats}");
        // The pad stops after 2 beats whatever beats says, while keys, harp and bass get the full
        // length and ring on alone.
        song.Play(beat, Pad, Harmony.Of($"{chord}:2").Strum(), 0.9 * volume);
        // The fixed factors set the balance within the chord, and volume scales them together: at
        // 0.5 the keys play at 0.7 and the pad at 0.45.
        song.Play(beat, Keys, ringing.Strum(), 1.4 * volume);
        song.Play(beat, Harp, ringing.Roll(7), 1.2 * volume);
        song.Play(beat, Bass, ringing.Bass(), volume);
        // A soft ending has the same four instruments at the same volumes, and leaves out only the
        // kick and the crash.
        if (isSoft) return;
        song.Beat(beat, Drums.Kick, "x", 0, 1.1 * volume);
        song.Beat(beat, Drums.Crash, "x", 0, 1.2 * volume);
    }
}
