using System.Globalization;

namespace Tessaroon;

/// <summary>
/// The round in the level XR-X: a tune in three parts over the same harmony, and when each voice sings which part. The song plays
/// it, and hares leap to its notes.
/// </summary>
public static class RoseRound
{
    public const int PartBeats = 12;
    private const int Silent = -1;

    /// <summary>Notes with their lengths in beats; the default is 1.</summary>
    public static readonly string[] Parts =
    [
        "D5 A4 D5 F#5 D5 F#5 G5 B5 G5 E5 F#5 G5",
        "A5:2 F#5 B5:2 F#5 D6:2 B5 C#6:2 A5",
        "F#5:.5 G5:.5 A5:.5 F#5:.5 D5 D5:.5 E5:.5 F#5:.5 D5:.5 B4 B4:3 A4:2 C#5",
    ];

    /// <summary>Sections of twelve beats in which the path circles the hares. In the others it passes below them.</summary>
    public static readonly int[] CirclingSections = [0, 3, 6, 9, 13];

    /// <summary>Where each voice begins and ends, in sections of twelve beats.</summary>
    private static readonly (int From, int To)[] voices = [(0, 12), (4, 13), (8, 14)];

    public static int VoiceCount => voices.Length;
    /// <summary>The beat on which the first voice ends. The others follow one after another.</summary>
    public static int LastBeat => voices[0].To * PartBeats;

    /// <summary>What a voice sings in a section of twelve beats; null where it is silent.</summary>
    public static string? PartOf(int voice, int section) => PartIndex(voice, section) is var part and not Silent ? Parts[part] : null;

    /// <summary>The beats on which a voice's notes begin, and finally the beat on which the last note ends.</summary>
    public static double[] NoteBeatsOf(int voice)
    {
        var beats = new List<double>();
        double beat = 0;
        for (int section = voices[voice].From; section < voices[voice].To; section++)
        {
            beat = section * PartBeats;
            foreach (string note in PartOf(voice, section)!.Split(' '))
            {
                beats.Add(beat);
                beat += note.Split(':') is [_, var length] ? double.Parse(length, CultureInfo.InvariantCulture) : 1;
            }
        }
        return [.. beats, beat];
    }

    private static int PartIndex(int voice, int section) =>
        section >= voices[voice].From && section < voices[voice].To ? (section - voices[voice].From) % Parts.Length : Silent;
}
