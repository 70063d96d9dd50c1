using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// A palindrome: five lines lead up to the star and return backwards, note by note. In most lines every second bar is the mirror
/// image of the one before, while a second flute plays the image first. So the returning lines sound like an ordinary chorus.
/// </summary>
public static class MirrorSong
{
    private const double BarBeats = 4;

    private static readonly Instrument first = Flute.At(1.1) with { Pan = 0.3 }, second = Flute.At(1.2).Low with { Pan = -0.35 };

    private static readonly Line night = new(MakePalindrome("A4 E5 D5:1.5 C5:.5").Then(MakePalindrome("E5 G5 E5:1.5 D5:.5")), "Am7 Fmaj7/A C/G Gsus4")
    {
        Volume = 0.8, Leads = [Harp.At(1.2), Dulcimer.At(0.6), Glass.At(0.6)], Pad = SoloStrings.At(0.45).Low, Bass = "1-------",
        BassPlayer = Bass.At(1.2),
        Arpeggios = [(Harp.At(0.4), "12343234")], Beat = [(Drums.SoftKick, "x..,x..."), (Drums.Rim, "..o...,o")],
    };
    private static readonly Line water = night with
    {
        Tune = MakePalindrome("A4:.5 C5:.5 E5 D5:.5 E5:.5 C5").Then(MakePalindrome("E5:.5 G5:.5 A5 G5:.5 E5:.5 D5")), Volume = 0.9,
        Leads = [first.At(0.9), Harp.Low],
        Bass = "1--5--1-", Beat = [(Drums.SoftKick, "x..,x..."), (Drums.Brush, "..x.,.x."), (Drums.Rim, "...o..,o")], RiserBeats = 2,
    };
    private static readonly Line dance = night with
    {
        Tune = MakePalindrome("A5:.5 C6:.5 A5:.5 G5:.5 E5 G5").Then(MakePalindrome("C6:1.5 A5:.5 G5:.5 E5:.5 G5")), Chords = "Fmaj7 C/E Am7 Em7/G",
        Volume = 1,
        Leads = [first, Dulcimer.At(1.2).Low, Harp.At(0.8).Low], Bass = "1-.11-5.", BassPlayer = Bass.At(1.4),
        Arpeggios = [], Strums = [(Keys.At(0.9), "..x-.ox-")],
        Beat = [(Drums.Kick, "X...x..,"), (Drums.Clap, "..X...X."), (Drums.Hat, ",,X,,,X,")], BeatVolume = 1.05,
    };
    private static readonly Line whirl = dance with
    {
        Tune = MakePalindrome("A5:.5 C6:.5 D6:.5 C6:.5 A5:.5 G5:.5 E5:.5 G5:.5").Then(MakePalindrome("C6:1.5 A5:.5 G5:.5 E5:.5 G5")),
        Shaker = ",,o,,,o,",
    };
    /// <summary>The bass climbs to the star. The line ends on a long note, which sounds the same from both sides.</summary>
    private static readonly Line climb = night with
    {
        Tune = "D5 F5 A5:2 E5 G5 B5:2 F5 A5 C6:2 G5 C6 E6:2", Chords = "Dm Em F C/G", Volume = 0.75, Velocity = (0.7, 1),
        Leads = [Harp.At(1.3).Low, MusicBox.At(0.8), Glass.At(0.5)], Beat = [(Drums.SoftKick, "x......."), (Drums.Brush, "..,...o.")],
    };

    private static readonly Line all = dance with
    {
        Leads = [first, Dulcimer.At(1.2).Low, Harp.Low, MusicBox.At(0.3)], Velocity = (1.1, 1.25), Strums = [(Keys.At(1.1), "..x-.ox-")],
        Beat = [(Drums.Kick, "X...x.,."), (Drums.Clap, "..X...X."), (Drums.OpenHat, "..x...x."), (Drums.Hat, "X,,,x,,,")], Shaker = ",,o,,,o,",
    };

    /// <summary>After the last step the whole path is in view for two bars, then the star is lit.</summary>
    private static readonly Line star = night with
    {
        Tune = "A4:8", Chords = "F G", Volume = 1, Leads = [Harp, MusicBox], Velocity = (1, 1), Bass = "1---1---",
        Arpeggios = [(Harp.At(0.8), "12345678")],
        ExtraParts = [(first, "A4 C5 F5 A5 B4 D5 G5 B5"), (second, "A5 F5 C5 A4 B5 G5 D5 B4")],
        Beat = [(Drums.SoftKick, "x..,x...")], HasCrash = true, RiserBeats = 4,
    };

    public static readonly ShortSong Song = new(120, "A",
        night,
        AddBackwardsFlute(water),
        AddBackwardsFlute(dance),
        AddBackwardsFlute(whirl),
        climb,
        Back(climb, climb with { Volume = 0.85, Velocity = (0.9, 1.1), Beat = [(Drums.SoftKick, "x..,x..."), (Drums.Brush, "..o.,.ox")],
            RiserBeats = 4 }),
        AddBackwardsFlute(Back(whirl, all with { HasCrash = true })),
        AddBackwardsFlute(Back(dance, all)),
        AddBackwardsFlute(Back(water, all)),
        AddBackwardsFlute(Back(night, all with { Volume = 1.05 })),
        star,
        star with { Tune = "A5:4", Chords = "A", ExtraParts = [], RiserBeats = 0 },
        star with { Tune = "A5:8", Chords = "A:2", ExtraParts = [], Arpeggios = [], RiserBeats = 0 });

    /// <summary>A bar, followed by the same bar backwards.</summary>
    private static Phrase MakePalindrome(Phrase bar) => bar.Then(bar.Backwards());

    /// <summary>Adds a second flute, which plays each bar backwards.</summary>
    private static Line AddBackwardsFlute(Line line) => line with
    {
        ExtraParts = [(second, Enumerable.Range(0, (int)(line.Tune.Beats / BarBeats))
            .Select(bar => line.Tune.Part(bar * BarBeats, (bar + 1) * BarBeats).Backwards()).Aggregate(static (before, next) => before.Then(next)))],
    };

    /// <summary>A line played backwards, with the instruments of another one.</summary>
    private static Line Back(Line line, Line arrangement) =>
        arrangement with { Tune = line.Tune.Backwards(), Chords = string.Join(' ', line.Chords.Split(' ').Reverse()) };
}
