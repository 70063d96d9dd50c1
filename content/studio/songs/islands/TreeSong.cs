/*
 * Defines one base line for each season and one for the finale, from which Song makes its lines by
 * copying and changing. Summer, autumn and winter copy spring, and everybody copies summer, so a
 * change to spring can reach them all. Apart from the opening line, each line in Song brings its
 * own tune and chords, and the base supplies mainly the instruments and rhythm. The bases must
 * stay above Song, since static fields are set from top to bottom.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>One tune all year round: flutes in spring, a dance in summer, minor in autumn, a music box under the snow.</summary>
public static class TreeSong
{
    /// <summary>
    /// Sixteen beats that end on a held G5 over the chord of C, so the tune stays open and asks for
    /// another line.
    /// </summary>
    private const string Tune = "C5 F5 A5 G5:.5 F5:.5 D5 G5 Bb5 A5:.5 G5:.5 C6 A5 F5 G5:.5 A5:.5 E5 G5:3";
    /// <summary>
    /// The same as Tune for its first nine beats, then it falls to F, the key of the song. It needs
    /// chords that end on F, such as F Gm C F.
    /// </summary>
    private const string TuneHome = "C5 F5 A5 G5:.5 F5:.5 D5 G5 Bb5 A5:.5 G5:.5 C6 Bb5 G5 E5 G5:.5 E5:.5 F5:3";

    /// <summary>
    /// The answer spells the C chord of the last bar. Lines that end on another chord have to
    /// replace it, as the second one does with A5 F5 C5 A4.
    /// </summary>
    private static readonly Line spring = new("C5 F5 A5 F5 D5 G5 Bb5 G5 C6 A5 F5 A5 E5 G5:3", "F Gm Dm7 C")
    {
        Leads = [Flute.At(1.2), Harp.At(1.1)], Pad = Pad.At(0.6), Bass = "1---5---", Arpeggios = [(Harp.At(0.5), "12343234")],
        Beat = [(Drums.SoftKick, "x...o..."), (Drums.Brush, "..x...x.")], Answer = (MusicBox, 14, "C5:.5 E5:.5 G5:.5 C6:.5"),
    };
    /// <summary>
    /// The empty Arpeggios removes spring's harp figure, which would otherwise carry over.
    /// </summary>
    private static readonly Line summer = spring with
    {
        Leads = [Marimba.At(0.9), Reed.At(0.7).Low], SecondVoice = Harp.At(0.8), Bass = "1-.1-5.7", Strums = [(Keys, "..x-..x-")], Arpeggios = [],
        Beat = [(Drums.Kick, "x..ox..."), (Drums.Clap, "..x...x."), (Drums.Hat, "xoXoxoXo")], Shaker = "x,o,",
    };
    /// <summary>
    /// Soft kick and bass both strike on steps 0, 3 and 6 of the eight, which divides the bar into
    /// 3 + 3 + 2. The answer is an A major chord for the line that ends on A; the line that ends on
    /// Dm brings its own.
    /// </summary>
    private static readonly Line autumn = spring with
    {
        Leads = [Reed, Harp.At(0.9)], SecondVoice = Horn.At(0.7), Bass = "1--5--1-", Strums = [(Keys.At(0.8), "...x..x-")], Arpeggios = [],
        Beat = [(Drums.SoftKick, "x..x..x."), (Drums.Rim, "..x...xo"), (Drums.Brush, ".x.x.x.x")],
        Answer = (MusicBox, 14, "A4:.5 C#5:.5 E5:.5 A5:.5"),
    };
    /// <summary>
    /// With one bass note a bar and no kick, this is the barest base. The second winter line
    /// restores both to lead into the finale.
    /// </summary>
    private static readonly Line winter = spring with
    {
        Leads = [MusicBox.At(1.6), Flute.At(0.6)], Velocity = (0.6, 0.8), Bass = "1-------", Arpeggios = [(MusicBox.At(0.4), "4.6.5.6.")],
        Beat = [(Drums.Shaker, "..o...o.")],
        Answer = null, Pad = Pad.At(0.5),
    };
    /// <summary>
    /// Answer must be null here: most lines made from this base last only two bars, or 8 beats, and
    /// summer's answer would start at beat 14, after their end.
    /// </summary>
    private static readonly Line everybody = summer with
    {
        Leads = [Lead.At(0.8), Harp.At(1).Low, MusicBox.At(0.6)], SecondVoice = Reed.At(0.5), Strums = [(Keys.At(1.2), "..x-..x-")],
        Pad = Pad.At(0.6),
        Velocity = (1.1, 1.2), BeatVolume = 0.85, Answer = null,
        Beat = [(Drums.Kick, "x..ox.o."), (Drums.Snare, "..x...x."), (Drums.OpenHat, ".x.x.x.x")],
    };

    /// <summary>Two lines for each season, then two bars for each, and the ending.</summary>
    public static readonly ShortSong Song = new(128, "F",
        spring,
        spring with { Tune = TuneHome, Chords = "F Gm C F", SecondVoice = Flute.At(0.5), Answer = (MusicBox, 14, "A5:.5 F5:.5 C5:.5 A4:.5"),
            RiserBeats = 2 },
        summer with { Tune = Tune, Chords = "F Gm Dm7 C" },
        summer with
        {
            Tune = "C5:.5 F5:.5 A5 G5:.5 F5:.5 A5 D5:.5 G5:.5 Bb5 A5:.5 G5:.5 Bb5 C6 Bb5:.5 G5:.5 E5 G5 F5 F5:3", Chords = "F Gm C F", HasCrash = true,
            Answer = (MusicBox, 14, "A5:.5 F5:.5 C5:.5 A4:.5"),
        },
        autumn with { Tune = "A4 D5 F5 E5:.5 D5:.5 Bb4 E5 G5 F5:.5 E5:.5 A5 F5 D5 E5:.5 F5:.5 C#5 E5:3", Chords = "Dm C7 Bb A" },
        autumn with
        {
            Tune = "A4 D5:.5 E5:.5 F5 D5 G5 F5:.5 E5:.5 D5 Bb4 A5 G5:.5 F5:.5 E5 C#5 E5 D5:3", Chords = "Dm Gm A Dm", RiserBeats = 0,
            Answer = (MusicBox, 14, "F5:.5 D5:.5 A4:.5 F4:.5"),
        },
        winter with { Tune = "C5:2 F5 A5 G5:2 Bb5 G5 A5:2 F5 A5 G5:4", Chords = "F Gm Dm7 C" },
        winter with
        {
            Tune = "C5 F5 A5 F5 D5 G5 Bb5 G5 C6 A5 F5 A5 Bb5:.5 A5:.5 G5:.5 E5:.5 C5:2", Chords = "F Gm Dm7 C", Velocity = (0.7, 1), RiserBeats = 4,
            Beat = [(Drums.SoftKick, "x...o..."), (Drums.Rim, "..x...x.")], Bass = "1---5---",
        },
        everybody with { Tune = "C5 F5 A5 G5:.5 F5:.5 D5 G5 Bb5 A5:.5 G5:.5", Chords = "F Gm", HasCrash = true },
        everybody with { Tune = "C5:.5 F5:.5 A5 G5:.5 F5:.5 A5 D5:.5 G5:.5 Bb5 A5:.5 G5:.5 Bb5", Chords = "F Gm" },
        everybody with { Tune = "A4 D5 F5 E5:.5 D5:.5 Bb4 E5 G5 F5:.5 E5:.5", Chords = "Dm C7" },
        everybody with { Tune = "C5 F5 A5 F5 D5 G5 Bb5:.5 A5:.5 G5:.5 E5:.5", Chords = "F C7", RiserBeats = 2 },
        everybody with
        {
            Tune = "C6 Bb5 G5 E5 G5:.5 E5:.5 F5 G5:.5 E5:.5 C5 F5:8", Chords = "Gm:2 C:2 F:2 C:2", HasCrash = true,
            Leads = [Lead.At(0.9), Marimba.At(0.7), Harp, MusicBox.At(0.8)],
        });
}
