/*
 * Layers a house filling with players over one chain of copies: threePeople, moreLights,
 * everybody, wholeHouse. Each base adds or swaps instruments, and Song varies the tune's rhythm on
 * top of them, falling back to threePeople for the quiet line. Since a copy inherits what it
 * doesn't name, settings such as Answer and RiserBeats are switched off explicitly where they
 * don't belong. The bases must come before Song in the text, or it would read them before they are
 * set.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// An evening in a house with thin walls, where everybody knows the same tune. Its quick notes turn the path: first half beats,
/// then thirds, then three quarters of a beat.
/// </summary>
public static class WindowsSong
{
    /// <summary>
    /// Third and TwoThirds together make one beat. Two Long notes make 1.5, so they need a
    /// remainder: .5 completes two beats, and 2.5 completes a bar of four.
    /// </summary>
    private const string Third = ":.33333333 ", TwoThirds = ":.66666667 ", Long = ":.75 ";

    /// <summary>The tune with both half beats and thirds.</summary>
    private const string Everything = $"G5:.5 F#5:.5 E5 D5{Third}E5{TwoThirds}D5{Third}B4{TwoThirds}G5{Third}F#5{TwoThirds}E5{Third}F#5{TwoThirds}G5:.5 E5:.5 B4 "
        + $"E5:.5 D5:.5 C5 E5{Third}F#5{TwoThirds}E5{Third}G5{TwoThirds}F#5{Third}E5{TwoThirds}D5{Third}E5{TwoThirds}F#5:.5 E5:.5 D5";

    /// <summary>
    /// D5 is held from beat 13 to 16, and the answer fills its last two beats.
    /// </summary>
    private static readonly Line threePeople = new("G4 B4 D5 E5 D5:.5 C5:.5 B4 A4 G4 A4 C5 E5 G5 F#5:.5 E5:.5 D5:3", "G Em Am D7")
    {
        Leads = [Keys.At(1.3), Harp.At(0.7)], Pad = Pad.At(0.7), Bass = "1---5---", Beat = [(Drums.SoftKick, "x...x..."), (Drums.Brush, "..x...x.")],
        Answer = (MusicBox, 14, "A5:.5 F#5:.5 D5"),
    };
    /// <summary>
    /// Quarter notes run to the end of the line here, so the answer is removed.
    /// </summary>
    private static readonly Line moreLights = threePeople with
    {
        Tune = "G4 B4 D5 E5 D5:.5 C5:.5 B4 A4 G4 E5:.5 D5:.5 C5 A4 E5 D5:.5 E5:.5 F#5 D5 G4",
        Leads = [Marimba, Keys.At(0.9)], SecondVoice = Harp.At(0.6), Bass = "1.1-5.7.", Strums = [(Keys, ".x-..x-.")],
        Beat = [(Drums.SoftKick, "x..ox..."), (Drums.Brush, "..x...x."), (Drums.Hat, "o,x,o,xo")], Answer = null, RiserBeats = 2,
    };
    /// <summary>
    /// The third chord changes from Am to C. RiserBeats = 0 cancels the 2 that moreLights would
    /// pass on.
    /// </summary>
    private static readonly Line everybody = moreLights with
    {
        Tune = "G5:.5 F#5:.5 E5 D5 B4 G5 F#5 E5 B4 E5:.5 D5:.5 C5 E5 G5 F#5 E5 D5 A4", Chords = "G Em C D7",
        Leads = [Lead.At(0.9), Marimba.At(0.8)], SecondVoice = Harp, Pad = Pad.At(1.2), Velocity = (0.95, 1.1), HasCrash = true, RiserBeats = 0,
        Bass = "1.115.7.",
        Beat = [(Drums.Kick, "x..xx..o"), (Drums.Clap, "..x...x."), (Drums.Hat, "X,o,X,ox")],
    };
    /// <summary>
    /// SecondVoice is emptied so that the repeat in Song can bring in the horn as something new.
    /// </summary>
    private static readonly Line wholeHouse = everybody with
    {
        Leads = [Lead, Marimba.At(0.6), Harp.At(0.8), MusicBox], SecondVoice = null, Velocity = (1.1, 1.2), BeatVolume = 1, Shaker = "x,o,",
        Beat = [(Drums.Kick, "x.x.x.xo"), (Drums.Clap, "..x...x."), (Drums.OpenHat, ".x.x.x.x"), (Drums.Hat, "X,o,X,xo")],
    };

    /// <summary>
    /// In the quiet line each bar holds a note from beat 1.5 to 4, and the answer's pairs at beats
    /// 2, 6, 10 and 14 fall within those notes. The next line keeps the same three-quarter figures
    /// but shortens the held note to .5 and adds two single beats: .75 + .75 + .5 + 1 + 1 = 4.
    /// </summary>
    public static readonly ShortSong Song = new(120, "G",
        threePeople,
        moreLights,
        everybody,
        moreLights with
        {
            Tune = $"G4 B4 D5 E5 D5{Third}C5{TwoThirds}B4{Third}A4{TwoThirds}G4 B4 E5{Third}D5{TwoThirds}C5{Third}B4{TwoThirds}A4 E5 D5{Third}E5{TwoThirds}F#5{Third}E5{TwoThirds}D5 G4",
            Leads = [Reed, Keys.At(0.9)],
        },
        everybody with
        {
            Tune = $"G5:.5 F#5:.5 E5 D5 B4 G5{Third}F#5{TwoThirds}E5{Third}D5{TwoThirds}B4 D5 E5:.5 D5:.5 C5 E5 G5 F#5{Third}E5{TwoThirds}D5{Third}E5{TwoThirds}F#5 D5",
            Leads = [Lead, Marimba.At(0.9), MusicBox.At(0.5)],
        },
        // Most people in the house have gone to bed.
        threePeople with
        {
            Tune = $"E5{Long}D5{Long}B4:2.5 C5{Long}B4{Long}G4:2.5 A4{Long}B4{Long}C5:2.5 D5{Long}E5{Long}F#5:2.5", Chords = "Em C Am D",
            Leads = [Glass.At(1.1), Keys.At(0.8)], Velocity = (0.6, 0.8), Bass = "1-------", Beat = [(Drums.Brush, "..o...o.")],
            Answer = (MusicBox, 2, "G5:.5 B5:.5 -:3 E5:.5 G5:.5 -:3 E5:.5 A5:.5 -:3 A5:.5 F#5:.5"),
        },
        moreLights with
        {
            Tune = $"E5{Long}D5{Long}B4:.5 D5 E5 C5{Long}B4{Long}G4:.5 B4 C5 A4{Long}B4{Long}C5:.5 D5 E5 D5{Long}E5{Long}F#5:.5 A5 D5",
            Chords = "Em C Am D",
            Velocity = (0.8, 1.2), RiserBeats = 4,
        },
        wholeHouse with { Tune = Everything },
        wholeHouse with { Tune = Everything, BeatVolume = 1.05, SecondVoice = Horn.At(0.6) },
        wholeHouse with { Tune = "G5:.5 F#5:.5 E5 D5:.5 E5:.5 B4 E5:.5 D5:.5 C5 A4:.5 B4:.5 D5 G5:8", Chords = "G:4 C:2 D:2", BeatVolume = 1.05 });
}
