/*
 * Builds nine lines from four arrangements that copy one another, starting with verse. The chords
 * come from PaintBoxScore.Chords, except in the last line, and wherever an index is given it is
 * the position of the line in Song, counted from zero. Lines that name no chords keep entry 0,
 * inherited from verse. Adding, removing or moving a line therefore means checking these indexes
 * too.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// A lazy dance with brushes. Held notes are strokes of paint: one in the first chorus, two in the second, and one in each bar of
/// the third.
/// </summary>
public static class PaintBoxSong
{
    /// <summary>
    /// The only arrangement played with its own tune. G5 is held from beat 13 to 16, and the music
    /// box fills the last two beats: 14 + 4 x .5 = 16.
    /// </summary>
    private static readonly Line verse = new("A5:1.5 G5:.5 F5 C5 D5:1.5 F5:.5 A5 F5 Bb5:1.5 A5:.5 G5 D5 E5 G5:3", PaintBoxScore.Chords[0])
    {
        Volume = 0.7, Leads = [Flute.At(1.1), Keys.At(0.8)], Pad = Pad.At(0.6), Bass = "1--5--1-", Strums = [(Harp.At(0.7), "..x..x..")],
        Beat = [(Drums.SoftKick, "x..x...."), (Drums.Brush, "..x...xo"), (Drums.Rim, "...x..x.")],
        Answer = (MusicBox, 14, "E5:.5 G5:.5 Bb5:.5 C6:.5"),
    };
    /// <summary>
    /// The answer is inherited from verse. It still fits because both chorus tunes also end with E5
    /// G5:3.
    /// </summary>
    private static readonly Line chorus = verse with
    {
        Volume = 0.85, Leads = [Marimba.At(0.9), Flute.At(0.8).Low], SecondVoice = Harp.At(0.8), Bass = "1--51-.7",
        Strums = [(Keys.At(1.2), ".x-x..x-")],
        Beat = [(Drums.Kick, "x..xx..."), (Drums.Snare, "..x...x."), (Drums.Hat, "xoXoxoXo")], Shaker = "x,o,",
    };
    /// <summary>
    /// The answer is the verse's, three semitones higher: E5 G5 Bb5 C6 becomes G5 Bb5 Db6 Eb6. The
    /// first away tune is the verse's too, nine semitones lower, so both land in the same key and
    /// have to be moved together.
    /// </summary>
    private static readonly Line away = chorus with
    {
        Volume = 0.75, Leads = [Reed.At(0.8), Harp.At(0.9).Low], SecondVoice = Harp.At(0.6), Bass = "1--5--1-", Strums = [(Keys.At(0.9), "..x-..x-")],
        Shaker = "",
        Beat = [(Drums.SoftKick, "x..x...."), (Drums.Rim, "..x..x.."), (Drums.Hat, "x.x.x.xo")],
        Answer = (MusicBox, 14, "G5:.5 Bb5:.5 Db6:.5 Eb6:.5"),
    };
    /// <summary>
    /// Copied from chorus and not from away, which brings back the chords of entry 0. The answer is
    /// dropped, as the first two tunes played with it move on until the last beat.
    /// </summary>
    private static readonly Line everybody = chorus with
    {
        Volume = 0.9, Leads = [Lead.At(0.8), Harp.At(1).Low, MusicBox.At(0.6)], SecondVoice = Reed.At(0.5), Pad = Pad.At(0.7), Velocity = (1.1, 1.2),
        BeatVolume = 0.85, Shaker = "", Answer = null, Beat = [(Drums.Kick, "x..xx.o."), (Drums.Snare, "..o...o."), (Drums.OpenHat, ".o.o.o.o")],
    };

    /// <summary>
    /// An underscore marks the held notes that count as strokes of paint: one, then two, then four
    /// in the choruses. In the last line the chords cover eight beats and the tune 16, as F5 is
    /// held for eight.
    /// </summary>
    public static readonly ShortSong Song = new(116, "F",
        verse,
        chorus with { Tune = "A5:3_ C6:.5 A5:.5 F5 A5:.5 G5:.5 F5 D5 G5 Bb5:.5 A5:.5 G5 D5 E5 G5:3" },
        verse with
        {
            Tune = "A5:1.5 G5:.5 F5 C5 D5:1.5 F5:.5 A5 F5 Bb5:1.5 A5:.5 G5:.5 A5:.5 Bb5 C6 G5:3", Leads = [Marimba.At(0.9), Flute.At(0.7).Low],
            Bass = "1--51-.7",
            Beat = [(Drums.Kick, "x..x...."), (Drums.Brush, "..x...xo"), (Drums.Hat, "xoxoxoxo")],
        },
        chorus with { Tune = "A5:3_ C6:.5 A5:.5 F5 A5:.5 G5:.5 F5 D5 Bb5:3_ A5:.5 G5:.5 E5 G5:3", HasCrash = true },
        away with { Tune = "C5:1.5 Bb4:.5 Ab4 Eb4 F4:1.5 Ab4:.5 C5 Ab4 Db5:1.5 C5:.5 Bb4 F4 G4 Bb4:3", Chords = PaintBoxScore.Chords[4] },
        away with
        {
            Tune = "C5 Ab4:.5 Bb4:.5 C5 Eb5 C5 Ab4:.5 Bb4:.5 C5 Ab4 F5 Db5:.5 C5:.5 Db5 F5 G5 Bb5:.5 Ab5:.5 G5:2", Chords = PaintBoxScore.Chords[5],
            RiserBeats = 4,
            Leads = [Reed.At(0.8), Marimba.At(0.7).Low], SecondVoice = Harp.At(0.8), Answer = null,
            Beat = [(Drums.Kick, "x..x...."), (Drums.Clap, "..x...x."), (Drums.Hat, "xoxoxoxo")],
        },
        everybody with { Tune = "A5:3_ C6:.5 A5:.5 F5:3_ A5:.5 F5:.5 Bb5:3_ D6:.5 Bb5:.5 C6:3_ Bb5:.5 G5:.5", HasCrash = true },
        everybody with
        {
            Tune = "A5 C6:.5 A5:.5 F5 A5 Bb5 G5:.5 F5:.5 E5 G5 A5 C6:.5 A5:.5 F5 D5 G5:.5 A5:.5 Bb5 C6:.5 Bb5:.5 G5", Chords = PaintBoxScore.Chords[7],
        },
        everybody with
        {
            Tune = "A5:1.5 G5:.5 F5 C5 D5:.5 F5:.5 A5:.5 F5:.5 G5 E5 F5:8", Chords = "F Gm7:2 C7:2", HasCrash = true,
            Leads = [Lead.At(0.9), Marimba.At(0.7), Harp, MusicBox.At(0.8)],
        });
}
