/*
 * Writes a song in thirds of a beat, with the step length set in asleep and handed down by
 * copying: asleep to creeping, creeping to seen, seen to watched. L followed by S or Back makes
 * one whole beat, which keeps the tunes in step with the chords. The length constants end in a
 * space, so the next note follows them directly. Song must stay below the bases it copies.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// On tiptoe past a wallpaper: many beats are divided into a long and a short step, and most of the short ones turn the planets
/// back. The music box plays for the eyes that watch them.
/// </summary>
public static class WallpaperSong
{
    // Lengths of notes: a third of a beat, two thirds, and a third with a midspin.
    private const string S = ":.33333333 ", L = ":.66666667 ", Back = ":.33333333~ ";
    /// <summary>
    /// The 3.0 matters: 1 / 3 would be integer division and give zero. Twelve such steps make a bar
    /// of four beats.
    /// </summary>
    private const double ThirdOfBeat = 1 / 3.0;

    /// <summary>
    /// Two full bars, eight beats; the user adds the other two.
    /// </summary>
    private const string Tiptoe = $"D5{L}E5{Back}F5 A5 G5{L}F5{Back}E5 G5 E5{L}D5{S}C#5 ";
    /// <summary>
    /// Only six beats, so it stops in the middle of the second bar. Both tunes that use it go on
    /// with E5 C5 to complete the bar.
    /// </summary>
    private const string Chase = $"A5 C6{L}A5{Back}F5 A5{L}F5{S}G5 Bb5{L}G5{Back}";

    /// <summary>
    /// The answer takes S and not Back for its short note, so it has no midspin mark.
    /// </summary>
    private static readonly Line asleep = new($"D5 F5 A5 F5 E5 G5 E5{L}D5{Back}C#5 D5 F5 A5 Bb5{L}A5{Back}G5 E5:3", "Dm A7/C# Dm:2 Gm:2 A7")
    {
        StepBeats = ThirdOfBeat, Leads = [Harp.At(1.2), Reed.At(0.5)], Pad = Pad.At(0.7), Bass = "1-....5-....", BassPlayer = Bass.At(1.2),
        Beat = [(Drums.SoftKick, "x.....x....."), (Drums.Rim, "...x.....x.o")], Answer = (MusicBox, 14, $"A5{L}C#6{S}E6"),
    };
    /// <summary>
    /// Chords change twice in the third bar, Bb:2 Gm:2, to follow the tune from Bb5 to G5.
    /// </summary>
    private static readonly Line creeping = asleep with
    {
        Tune = $"{Tiptoe}D5{L}E5{Back}F5 Bb5 A5{L}G5{Back}F5{L}E5{Back}D5:3", Chords = "Dm A7/C# Bb:2 Gm:2 Dm",
        Leads = [Reed, Harp.At(0.9)], Bass = "1-.1-.5-.7-.", Strums = [(Keys, "...x-....x-.")],
        Beat = [(Drums.SoftKick, "x.....x....."), (Drums.Rim, "...x.....x.o"), (Drums.Hat, "o.,x.,o.,x.,")], Answer = (MusicBox, 14, $"D6{L}A5{S}F5"),
    };
    /// <summary>
    /// Answer is cleared because this tune moves on to the end and holds no long note.
    /// </summary>
    private static readonly Line seen = creeping with
    {
        Tune = $"{Chase}E5 C5 F5 A5{L}F5{Back}D5 F5{L}D5{S}E5 G5{L}F5{Back}E5 A4", Chords = "F C/E Dm A7",
        Leads = [Reed, Marimba.At(0.9), Lead.At(0.4)], SecondVoice = Harp.At(0.7), Velocity = (1, 1.15), HasCrash = true, Answer = null,
        Beat = [(Drums.Kick, "x.....x..o.."), (Drums.Clap, "...x.....x.."), (Drums.Hat, "x.ox.ox.ox.o")],
    };
    /// <summary>
    /// The shaker has a step length of its own, so it is set to thirds as well; the three
    /// characters then last one beat.
    /// </summary>
    private static readonly Line watched = seen with
    {
        Leads = [Reed.At(0.5), Harp.At(0.8), Marimba.At(0.5), MusicBox.At(1.2)], Velocity = (1.1, 1.2), BeatVolume = 1, SecondVoice = Harp.At(0.6),
        Shaker = "x,o",
        ShakerStepBeats = ThirdOfBeat,
        Beat = [(Drums.Kick, "x.....x..x.o"), (Drums.Clap, "...x.....x.."), (Drums.OpenHat, "..x..x..x..x"), (Drums.Hat, "x.ox.ox.ox.o")],
    };

    /// <summary>
    /// When the light goes off, each bar holds its third note for three beats, and the answer,
    /// which starts at beat 2 and rests three beats between pairs, sounds at 2, 6, 10 and 14,
    /// inside those notes. The first major line opens with Tiptoe's two bars, written out because
    /// F5 becomes F#5.
    /// </summary>
    public static readonly ShortSong Song = new(126, "D",
        asleep,
        creeping,
        seen,
        creeping with
        {
            Tune = $"{Tiptoe}D5{L}E5{Back}F5 A5 Bb5{L}A5{Back}G5 E5:3", Chords = "Dm A7/C# Dm:2 Gm:2 A7", Leads = [Reed, MusicBox.At(0.5)],
            Answer = (MusicBox, 14, $"G5{L}C#6{S}E6"), RiserBeats = 3,
        },
        watched with
        {
            Tune = $"{Chase}E5 C5 F5 A5{L}F5{Back}D5 F5{L}D5{S}E5{L}C#5{Back}D5:3", Chords = "F C/E Dm A7:1 Dm:3", BeatVolume = 0.95,
        },
        // The light goes off.
        asleep with
        {
            Tune = $"D5{L}E5{Back}F5:3 C5{L}D5{Back}E5:3 Bb4{L}C5{Back}D5:3 C#5{L}D5{Back}E5:3", Chords = "Dm C Bb A7",
            Leads = [Glass.At(1.1), Harp.At(0.6)],
            Velocity = (0.6, 0.8), Bass = "1-----------", Beat = [(Drums.Rim, "......o..,..")],
            Answer = (MusicBox, 2, $"A5{L}A5{S}-:3 G5{L}G5{S}-:3 F5{L}F5{S}-:3 E5{L}G5{S}"),
        },
        creeping with
        {
            Tune = $"D5{L}E5{Back}F5 D5{L}E5{S}F5 E5{L}F5{Back}G5 E5{L}F5{S}G5 F5{L}G5{Back}A5 F5{L}G5{Back}A5 G5{L}A5{Back}Bb5{L}G5{Back}E5{L}C#5{Back}A4",
            Chords = "Dm C Bb A7", Velocity = (0.8, 1.2), RiserBeats = 4, Answer = null,
            Beat = [(Drums.SoftKick, "x..x..x..x.."), (Drums.Rim, "..o..o..o..x"), (Drums.Hat, "o.,o.,o.,x.o")],
        },
        watched with { Shaker = "" },
        // An older wallpaper appears under the first one, and the song changes to major.
        watched with
        {
            Tune = $"D5{L}E5{Back}F#5 A5 G5{L}F#5{Back}E5 G5 E5{L}D5{S}C#5 D5{L}E5{Back}F#5 A5 G5{L}F#5{Back}E5 G5 E5{L}C#5{Back}A4",
            Chords = "D A7/C# D A7/C#",
            Leads = [Lead.At(1.1), Marimba, MusicBox.At(0.7)],
        },
        watched with
        {
            Tune = $"D5{L}E5{Back}F#5 A5 G5{L}F#5{Back}E5{L}F#5{Back}G5{L}E5{Back}C#5{L}E5{Back}D5:8", Chords = "D A7/C#", BeatVolume = 1.05,
            Leads = [Lead.At(1.1), Marimba, MusicBox.At(0.8)],
        });
}
