/*
 * Builds four songs from lines that grow out of one another: breathing is the base, working adds
 * strums and a busier beat, and everybody adds the crash and shaker. Each song overrides tune,
 * chords and whatever else differs. A line fills four bars of four beats, except the last of a
 * song, which has three bars and then a note of eight beats. Rhythms in thirds are kept in two
 * forms that must agree: length suffixes pasted into the tunes, and a step length for the
 * patterns. Static fields are set from top to bottom, so a line has to stand above those that use
 * it.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// World 3: every beat is divided into thirds. A clarinet leads, an anvil answers, and bellows breathe between them.
/// </summary>
public static class KilnSongs
{
    // A third of a beat, two thirds, and a third of a bar.
    private const string T = ":.33333333 ", D = ":.66666667 ", Q = ":1.33333333 ";
    /// <summary>
    /// Written with 3.0 because 1 / 3 would be a division of integers and give 0. Patterns count
    /// their steps with this number, while the tunes use the rounded text above, so sums of note
    /// lengths can differ from whole beats by about a hundred-millionth.
    /// </summary>
    private const double ThirdOfBeat = 1 / 3.0;

    /// <summary>
    /// With StepBeats at a third, twelve characters make one bar, and a beat begins at every third
    /// character. The bellows therefore sound on the second and fourth beats, between the strokes
    /// of the kick. The last note of the tune starts at beat 13; the harp answers from 14 with
    /// three thirds and a full beat, and ends with the line at 16.
    /// </summary>
    private static readonly Line breathing = new($"D5 F5 A5{D}G5{D}F5{D}E5 G5 Bb5{D}A5{D}G5{D}F5 A5 D6{D}C6{D}A5{D}G5 E5:3", "Dm C/E F A")
    {
        StepBeats = ThirdOfBeat, Leads = [Reed, Marimba.At(0.5), Marimba.At(0.6).Low], Pad = Pad.At(1.2), Bass = "1-----5-----",
        BassPlayer = Bass.At(1.2),
        Beat = [(Drums.SoftKick, "x.....x....."), (Drums.Bellows, "...x.....x..")], Answer = (Harp, 14, $"C#5{T}E5{T}A5{T}C#6"),
    };
    /// <summary>
    /// The anvil takes over the places of the bellows, on the second and fourth beats, and the
    /// strums start there too. The extra kick at the end of the pattern falls on the last third of
    /// the bar and leads into the next. Leads, pad and the harp's answer are still those of
    /// breathing, so a line that ends on another chord needs an answer of its own.
    /// </summary>
    private static readonly Line working = breathing with
    {
        SecondVoice = Harp.At(0.7), Bass = "1--..1--5.1.", Strums = [(Keys, "...x--...x-.")],
        Beat = [(Drums.Kick, "x.....x....o"), (Drums.Anvil, "...x.....x.."), (Drums.Hat, "x.ox.ox.ox.o")],
    };
    /// <summary>
    /// The answer is switched off here, so a line built on this one stays without it unless it sets
    /// its own, as Shift does. The shaker has a separate step length, which must be a third as
    /// well: the three characters x,o then last exactly one beat and stay in time with the hi-hat.
    /// </summary>
    private static readonly Line everybody = working with
    {
        Leads = [Reed, Marimba.At(0.9).Low, Lead.At(0.5).Low], Velocity = (1.1, 1.2), HasCrash = true, BeatVolume = 1, Answer = null,
        Beat = [(Drums.Kick, "x.....x..x.o"), (Drums.Clap, "...x.....x.."), (Drums.Anvil, "...x..o..x.o"), (Drums.Hat, "x.ox.ox.ox.o")],
        Shaker = "x,o", ShakerStepBeats = ThirdOfBeat,
    };

    /// <summary>Two even steps, then three in the same time, like breathing in and out.</summary>
    public static readonly ShortSong Bellows = new(120, "Dm",
        breathing,
        working with
        {
            Tune = $"D5 F5 A5{D}G5{D}F5{D}E5 G5 Bb5{D}A5{D}G5{D}A5{D}G5{D}F5{D}E5{D}F5{D}G5{D}F5 D5:3", Chords = "Dm C/E F:2 A:2 Dm",
            Answer = (MusicBox, 14, $"A5{T}F5{T}D5{T}A4"),
        },
        breathing with
        {
            Tune = $"F5 A5 C6{D}A5{D}F5{D}G5 Bb5 D6{D}Bb5{D}G5{D}A5 F5 D5{D}F5{D}A5{D}G5 A5:3", Chords = "F Gm Dm A",
            Leads = [Harp.At(1.2), Flute.Low], Velocity = (0.7, 0.9), RiserBeats = 3,
        },
        everybody with
        {
            Tune = $"D5 F5 A5{D}G5{D}F5{D}E5 G5 Bb5{D}A5{D}G5{D}A5{D}G5{D}F5{D}E5{D}C#5{D}E5{D}D5:8", Chords = "Dm C/E F:2 A:2",
        });

    /// <summary>
    /// The first two bars, 8 beats, shared by three lines of Anvil. Each beat with a bounce is a D
    /// followed by a T, two thirds and one third. The text appended has to fill the other 8 beats,
    /// or 4 beats and the final long note. This can be a constant only because T and D are constant
    /// strings too; both end in a space, and so must this text.
    /// </summary>
    private const string StrokesOpening = $"A4{D}C5{T}E5{D}D5{T}C5 E5 G4{D}B4{T}D5{D}C5{T}B4 D5 ";

    /// <summary>Long and short notes, like a hammer that bounces once.</summary>
    public static readonly ShortSong Anvil = new(120, "Am",
        working with
        {
            Tune = $"{StrokesOpening}A4{D}C5{T}F5{D}E5{T}D5 C5 B4 E5:3", Chords = "Am7 G F6 E7", Volume = 0.7, Leads = [Marimba, Reed.At(0.5)],
            SecondVoice = null,
            Beat = [(Drums.SoftKick, "x.....x....."), (Drums.Anvil, "..o..x..o..x"), (Drums.Bellows, "...x.....x..")],
            Answer = (Harp, 14, $"G#4{T}B4{T}E5{T}G#5"),
        },
        working with
        {
            Tune = $"{StrokesOpening}F5{D}E5{T}D5{D}C5{T}B4 G#4 A4 A4:3", Chords = "Am7 G F6:2 E7:2 Am",
            Answer = (MusicBox, 14, $"E6{T}C6{T}A5{T}E5"),
            Beat = [(Drums.Kick, "x.....x....o"), (Drums.Anvil, "..o..x..o..x"), (Drums.Bellows, "...x.....x..")],
        },
        everybody with
        {
            Tune = $"E5{T}F5{T}G5{T}E5{D}C5{T}G5 E5 D5{T}E5{T}F5{T}D5{D}B4{T}F5 D5 C5{T}D5{T}E5{T}C5{D}A4{T}E5 C5 B4 E5:3",
            Chords = "C G/B Am7 E7", Leads = [Flute.At(1.2), Marimba.At(0.8).Low], HasCrash = false, RiserBeats = 3,
        },
        everybody with { Tune = $"{StrokesOpening}F5{D}E5{T}D5{D}C5{T}B4 G#4 A4:8", Chords = "Am7 G F6:2 E7:2" });

    /// <summary>A soft horn that replaces the pad, for the glow of embers.</summary>
    private static readonly Instrument glow = Horn.At(0.8);

    /// <summary>Bars with four steps, and bars of the same length with three.</summary>
    public static readonly ShortSong ThreeSparks = new(120, "Gm",
        breathing with
        {
            Tune = $"G4 Bb4 D5 G5 F5{Q}D5{Q}Bb4{Q}C5 Eb5 G5 Eb5 D5 A4:3", Chords = "Gm Bb Eb6 D7", Volume = 0.75, Leads = [Marimba, Harp.At(0.6).Low],
            Beat = [(Drums.SoftKick, "X..o..x..o.."), (Drums.Anvil, "x...,...o...")], Answer = (Harp, 14, $"F#4{T}A4{T}D5{T}F#5"), Pad = glow,
        },
        working with
        {
            Tune = $"G4 Bb4 D5 G5 F5{Q}D5{Q}Bb4{Q}Eb5{Q}D5{Q}C5{Q}Bb4 G4:3", Chords = "Gm Bb Cm:2 D:2 Gm",
            Answer = (MusicBox, 14, $"D6{T}Bb5{T}G5{T}D5"),
            Beat = [(Drums.Kick, "x..o..x..o.."), (Drums.Anvil, "x...x...x..."), (Drums.Clap, "...x.....x..")], Pad = glow,
        },
        breathing with
        {
            Tune = $"Bb5{Q}A5{Q}F5{Q}G5{Q}F5{Q}D5{Q}Eb5 G5 C6 Bb5 A5 F#5:3", Chords = "Bb Gm7 Cm7 D7", Leads = [Reed, Flute.At(0.6).Low],
            Velocity = (0.8, 1), RiserBeats = 4, Arpeggios = [(Harp.At(0.5), "1-23-24-23-2")],
        },
        everybody with
        {
            Tune = $"G4 Bb4 D5 G5 F5{Q}D5{Q}Bb4{Q}Eb5{D}D5{D}C5{D}Bb4{D}A4{D}F#4{D}G4:8", Chords = "Gm Bb Cm7:2 D7:2",
            Leads = [Reed, Marimba.At(0.9).Low],
            Beat = [(Drums.Kick, "x..o..x..o.."), (Drums.Anvil, "x...x...x..."), (Drums.Clap, "...x.....x.."), (Drums.Hat, "X.oX.oX.oX.o")],
            Pad = glow, HasCrash = false,
        })
        { EndsSoftly = true, LastChordVolume = 0.8 };

    /// <summary>
    /// Two bars that open Shift, shiftHome and the last line of NightShift, so a change here alters
    /// all three. The first bar adds up to 2/3 + 1/3 + 1 + 1 + 1 = 4 beats, and the second
    /// likewise.
    /// </summary>
    private const string Call = $"D5{D}E5{T}F5 A5 F5 G5{D}F5{T}E5 C5 E5 ";
    /// <summary>The tune of 3-X, which <see cref="LightsOut"/> plays as well.</summary>
    internal static readonly Line Shift = everybody with
    {
        Tune = $"{Call}F5{D}G5{T}A5 D6 A5 G5{D}F5{T}E5:3", Chords = "Dm C F A", Answer = (MusicBox, 14, $"E6{T}C#6{T}A5{T}E5"),
    };
    /// <summary>
    /// Where Shift ends on E over an A chord and leaves the tune open, this one closes on D over D
    /// minor. Two chords of two beats share the third bar to get there in time. NightShift uses it
    /// twice: early on, only its tune and chords are copied into working, so that the smaller band
    /// plays them, and later the line itself is played. Changes to the tune thus reach both places,
    /// but changes to instruments reach only the second.
    /// </summary>
    private static readonly Line shiftHome = everybody with { Tune = $"{Call}D5{D}F5{T}A5{D}G5{T}F5 E5 D5 D5:3", Chords = "Dm C Bb:2 A:2 Dm" };

    /// <summary>3-X: one hammer at first, four in the end. In the middle, some bars have three even steps.</summary>
    public static readonly ShortSong NightShift = new(120, "Dm",
        breathing with { Tune = Shift.Tune, Chords = Shift.Chords, Leads = [Reed, Harp.At(0.5).Low], Velocity = (0.8, 1) },
        working with { Tune = shiftHome.Tune, Chords = shiftHome.Chords, Answer = (MusicBox, 14, $"A5{T}F5{T}D5{T}A4") },
        working with
        {
            Tune = $"A5{D}G5{D}F5{D}A5 F5 G5{D}F5{D}E5{D}G5 E5 F5{D}E5{D}D5{D}F5 D5 E5 A5:3", Chords = "F C Dm A",
            Leads = [Marimba, Reed.At(0.5).Low],
        },
        Shift,
        shiftHome with { RiserBeats = 2 },
        // The fire is low. Only anvil and bellows keep time, and the anvil strikes three times in four beats.
        breathing with
        {
            Tune = $"D5{Q}F5{Q}A5{Q}C5{Q}E5{Q}G5{Q}Bb4{Q}D5{Q}F5{Q}A4 A4:3", Chords = "Dm C Bb A", Leads = [Flute, Harp.Low], Velocity = (0.6, 0.8),
            Bass = "1-----------", Beat = [(Drums.Anvil, "o...o...o..."), (Drums.Bellows, "x.....x.....")],
        },
        working with
        {
            Tune = $"D5{Q}F5{Q}A5{Q}C5 E5 G5 E5 Bb4{Q}D5{Q}F5{Q}A5{T}G5{T}F5{T}E5:3", Chords = "Dm C Bb A", RiserBeats = 3,
            Beat = [(Drums.Kick, "x..o..x..o.."), (Drums.Anvil, "x...x...x..."), (Drums.Hat, "x.ox.ox.ox.o")],
        },
        Shift with { Leads = [Reed, Marimba.Low, Lead.At(0.7).Low] },
        working with
        {
            Tune = $"F5{T}G5{T}A5{T}D5 F5 A5 E5{T}F5{T}G5{T}C5 E5 G5 D5{T}E5{T}F5{T}Bb4 D5 F5 E5 A5:3", Chords = "Dm C Bb A", RiserBeats = 3,
        },
        everybody with
        {
            Tune = $"{Call}D5{D}F5{T}A5{D}G5{T}F5 E5 D5:8", Chords = "Dm C Bb:2 A:2", Leads = [Reed, Marimba.Low, Lead.At(0.8).Low],
            BeatVolume = 1.05,
        });
}
