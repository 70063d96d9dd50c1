/*
 * Alternates four long lines of 24 beats with short rowing lines, all built from shore, directly
 * or through pads. The copies inherit its bar of six beats, so patterns for bass, strums,
 * arpeggios and drums have twelve steps of half a beat. Chords are written with their lengths,
 * which have to add up to the tune. Shared bars of tune are constants, so a change to one of them
 * is heard in several lines.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// A barcarole in bars of six beats, with a dotted rhythm. While the boatman rows, every other beat is a stroke of the oars, and
/// most strokes are notes of the tune.
/// </summary>
public static class FerrySong
{
    /// <summary>
    /// One bar of six beats each, such as 1.5 + .5 + 1 + 1.5 + .5 + 1. The space at the end
    /// separates the notes when more are appended.
    /// </summary>
    private const string Theme = "F#5:1.5 G5:.5 A5 D6:1.5 C#6:.5 B5 ", Away = "G5:1.5 A5:.5 B5 E5:1.5 F#5:.5 G5 ", Rowed = "D5:2 B4:2 D5:2 ";

    /// <summary>
    /// The water drops start on beat 10 and last two beats, just filling the F#5 held from 9 to 12.
    /// </summary>
    private static readonly Line shore = new(
        "F#5:1.5 G5:.5 A5 D5 F#5 A5 A5:1.5 B5:.5 A5 F#5:3 " + Away + "F#5:1.5 E5:.5 C#5 E5 C#5 A4", "D:6 D/A:3 D/F#:3 G:3 Em7:3 A7:6")
    {
        BarBeats = 6, Volume = 0.75, BeatVolume = 1.2, Leads = [Flute.At(1.3).Low, Harp.At(1.2)], Pad = Pad.At(0.7), Bass = "1-----5-----",
        Arpeggios = [(Harp.At(0.42), "..3.4.5.4.3.")], Answer = (WaterDrop, 10, "A5:.5 F#5:.5 D6"),
        Beat = [(Drums.SoftKick, "X.....o..,.."), (Drums.Brush, "..,.o...,.x.")],
    };
    /// <summary>A line with the sounds of oars and water drops.</summary>
    private static readonly Line rowing = shore with
    {
        Tune = Rowed + "G5:2 E5:3 A4", Chords = "G:6 A7:6", Leads = [Flute.At(1.3), Harp.At(1.1)], Pad = Pad.At(0.3), Bass = "1---1---5---",
        Arpeggios = [(Harp.At(0.45), "..345.4...35"), (WaterDrop.At(0.6), "....5.....6.")], Answer = null,
        Beat = [(Drums.Oar, "x...x...x..."), (Drums.SoftKick, "x...o...o...")],
    };
    /// <summary>
    /// The last A4 is held from beat 21, and the drops follow at 21.5 for 2.5 beats, ending with
    /// the line at 24.
    /// </summary>
    private static readonly Line pads = shore with
    {
        Tune = Theme + "A5:1.5 B5:.5 A5 F#5 G5:.5 F#5:.5 D5 " + Away + "F#5:1.5 E5:.5 C#5 A4:3", Chords = "D:3 Bm7:3 D/A:3 D/F#:3 G:3 Em7:3 A7:6",
        Volume = 0.85, Leads = [Accordion, Harp.At(1.1)], SecondVoice = Flute.At(0.8), Bass = "1---5-1---5-",
        Strums = [(Keys.At(0.8), "..x-x...x-x.")],
        Arpeggios = [(Harp.At(0.42), "1.3454.34543")], Answer = (WaterDrop, 21.5, "E5:.5 A5:.5 C#6:.5 E6"),
        Beat = [(Drums.SoftKick, "X.....o..,.."), (Drums.Brush, ",.o.X.,.o.x."), (Drums.Rim, "....,.....X.")],
    };
    /// <summary>
    /// Copied from shore and not from pads, so the quiet arpeggio and drums return. The second half
    /// repeats shore's tune, with F#m in place of the first three beats of A7.
    /// </summary>
    private static readonly Line deep = shore with
    {
        Tune = "B4:1.5 C#5:.5 D5 F#5:1.5 E5:.5 D5 E5:1.5 F#5:.5 E5 B4:3 " + Away + "F#5:1.5 E5:.5 C#5 E5 C#5 A4",
        Chords = "Bm7:6 Em7:3 G:3 G:3 Em7:3 F#m:3 A7:3", Volume = 0.7, Leads = [Flute.At(1.4), Harp.At(1.2).Low], Pad = Pad,
        Bass = "1-----1---5-", BassPlayer = Bass.At(1.3), Answer = (WaterDrop, 10, "B5:.5 F#5:.5 D6"),
    };
    /// <summary>
    /// Chords, arpeggios and drums come from pads, so this busier tune must still fit them. Its
    /// last bar has no held note, and the answer is dropped.
    /// </summary>
    private static readonly Line lanterns = pads with
    {
        Tune = Theme + "A5:1.5 B5:.5 A5 F#5:.5 G5:.5 F#5:.5 E5:.5 D5 "
            + "G5:1.5 A5:.5 B5 E5:.5 F#5:.5 G5:.5 A5:.5 B5 A5:.5 G5:.5 F#5:.5 E5:.5 C#5 E5 C#5 A4",
        Volume = 1, Velocity = (1, 1.15), Leads = [Accordion.At(1.1), Harp.At(1.2), MusicBox.At(0.5)], Pad = Pad.At(0.9).Low,
        BassPlayer = Bass.At(1.3),
        Strums = [(Keys, "..x-x...x-x.")], Answer = null, Shaker = "o.,.",
    };

    /// <summary>
    /// Oars strike every two beats. In rowing the notes start on 0, 2, 4, 6, 8 and 11, so only the
    /// stroke on 10 falls within a held note.
    /// </summary>
    public static readonly ShortSong Song = new(96, "D",
        shore,
        rowing,
        pads,
        rowing with { Tune = Rowed + "G5:2 F#5:3 C#5", Chords = "G:6 F#7:6" },
        deep,
        rowing with { Tune = Rowed + "G5:2 A5:1.5 G5:.5 E5 A4", Leads = [Accordion.At(0.9), Harp.At(1.2)], Pad = Pad, RiserBeats = 4 },
        lanterns,
        rowing with { Tune = Rowed + "F#5:8", Chords = "G:6", Leads = [Flute.At(1.3), Harp.At(1.2), MusicBox.At(0.6)], Pad = Pad.At(0.7) })
    {
        // An initializer runs after the constructor, so the constructor cannot read this value.
        EndsSoftly = true,
    };
}
