using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// Quick and dry, for piano and brushes. When the sheet is turned, the players read it from the other side: most tunes return
/// backwards and upside down, over other chords.
/// </summary>
public static class InkSong
{
    /// <summary>The axis around which tunes are turned upside down. With this one, white keys stay white.</summary>
    private const string InversionAxis = "G#5";

    private const double QuickBeats = 0.25;
    private const string Chords = "Dm7 G7 Dm7 C6", InvertedChords = "Am7 G7 Dm7 G7";

    private const string Whale = "D5:2 F5:.5 G5:.5 A5 B5:.5 A5:.5 G5 D5 G5 D5:2 F5:.5 G5:.5 A5 C6 B5 G5:2";
    private const string Tram = "D6:1.5 C6:.5 A5 F5:.5 A5:.5 B5 A5:.5 G5:.5 A5:1.5 G5:.5 D6:1.5 C6:.5 A5 F5:.5 A5:.5 C6 B5 G5:2";
    private const string Duck = "A5 A5:.5 A5:.5 C6 A5 G5 G5:.5 G5:.5 E5:2 A5 A5:.5 A5:.5 C6 A5 G5 B5 A5:2";
    /// <summary>The only turned sheet with a tune of its own: the hare leaps where the duck has walked.</summary>
    private const string Hare = "F5:.5 A5:1.5 F5:.5 C6:1.5 E5:.5 G5:1.5 E5:.5 C6:1.5 F5:.5 A5:1.5 F5:.5 C6:1.5 B5:.5 D6:.5 B5:.5 G5:.5 B5:2";
    private const string Tree = "D5:1.5 E5:.5 F5:.5 G5:.5 A5 B5 C6:.25! D6:.25! B5:.5 A5:.5 G5:.25! A5:.25! B5 D5:1.5 E5:.5 F5:.5 G5:.5 A5 C6 D6:.5 B5:.5 G5:2";
    private const string Face = "D6:1.5 D6:.5 E6:.5 D6:1.5 B5 A5:.25! G5:.25! A5:.5 B5:.5 C6:.25! D6:.25! B5 D6:1.5 D6:.5 E6:.5 D6:1.5 C6:.5 B5:.5 G5 E5:2";
    private const string All = "D5 E5:.25! F5:.25! G5:.5 A5:.5 G5:.25! F5:.25! A5 B5:.5 A5:.5 G5:.5 B5:.5 D6 B5:.5 G5:.5 D5 E5:.25! F5:.25! G5:.5 A5:.5 G5:.25! F5:.25! A5 C6:.5 D6:.5 B5 G5:2";

    /// <summary>A dry piano for the tune, and two more for the chords, on the left and on the right.</summary>
    private static readonly Instrument piano = Band.Piano with { Reverb = 0.14, Accent = 0.55 }, left = piano with { Pan = -0.7, Reverb = 0.25 },
        right = piano with { Pan = 0.7, Reverb = 0.25 };

    private static readonly Line alone = new(Whale, Chords)
    {
        Volume = 0.8, Leads = [piano], Pad = Pad.At(0.5), BassPlayer = piano.At(0.6), Bass = "1.......",
        Strums = [(left.At(0.55), "..x...x."), (right.At(0.45), "...x...o")], Beat = [(Drums.Brush, "..x...xo")],
    };
    private static readonly Line elephant = Turn(alone) with
    {
        Volume = 0.9, Leads = [piano.Low.At(1.1), Horn.Low.At(0.7), piano.At(0.5)], BassPlayer = UprightBass.At(1.2), Bass = "1...5...",
        Beat = [(Drums.LowTom, "x......."), (Drums.Brush, "..x...xo")],
    };
    private static readonly Line trio = alone with
    {
        Volume = 0.9, BassPlayer = UprightBass.At(1.05), Bass = "1..15.7.", Strums = [(left.At(0.6), "..x..x.."), (right.At(0.5), "...x..x.")],
        Beat = [(Drums.SoftKick, "x...x..."), (Drums.Brush, ",.xo,.xo"), (Drums.Hat, "xoxoxoxo")], Shaker = "o.,.",
    };
    private static readonly Line quartet = trio with
    {
        Leads = [piano, Reed.Low.At(0.6)], SecondVoice = right.At(0.6), Bass = "1.5.1.7.", Arpeggios = [(Harp.At(0.8), "1.3.2.3.")],
        Beat = [(Drums.Kick, "x...x..."), (Drums.Rim, "..x...xo"), (Drums.Hat, ".x.x.x.x")],
    };
    private static readonly Line quick = quartet with
    {
        Volume = 1, Leads = [piano.At(1.1), Marimba.Low.At(0.5), MusicBox.At(0.35)], Velocity = (1, 1.15),
        Strums = [(left.At(0.7), ".x.x.x.x"), (right.At(0.6), "..x...x.")], Arpeggios = [(Harp, "13231323")],
        Beat = [(Drums.Kick, "x...x..."), (Drums.Snare, "..o...o."), (Drums.Brush, "o...o...")], Shaker = "",
    };
    private static readonly Line quiet = alone with
    {
        Volume = 0.75, Leads = [piano.At(0.9), Reed.Low.At(0.4)], Pad = Pad.At(0.8), Bass = "........",
        Beat = [(Drums.Brush, "..x...x.")],
    };
    private static readonly Line hops = quiet with
    {
        Volume = 0.9, Leads = [piano, Vibes.Low.At(0.5)], BassPlayer = UprightBass, Bass = "1.......", Strums = [(left.At(0.6), "...x...x")],
        Arpeggios = [(Harp, "....3.4.")],
        Beat = [(Drums.SoftKick, "x......."), (Drums.Brush, "..x...xo"), (Drums.Rim, "...x..x.")],
    };
    private static readonly Line all = quick with { Tune = All, Velocity = (1.1, 1.2), BeatVolume = 1 };

    public static readonly ShortSong Song = new(140, "Dm", [.. new[]
    {
        alone, elephant, trio with { Tune = Tram }, Turn(quartet with { Tune = Tram }),
        quiet with { Tune = Duck, Chords = "F C F Am" }, hops with { Tune = Hare, Chords = "F C F G", RiserBeats = 2 },
        quick with { Tune = Tree, HasCrash = true },
        Turn(quick with { Tune = Tree, Leads = [piano, MusicBox.At(1.2), Vibes.Low.At(0.5)], Bass = "1---5---" }),
        trio with { Tune = Face }, Turn(quartet with { Tune = Face, RiserBeats = 2 }),
        all with { HasCrash = true }, End(Turn(all)),
    }.Select(AddInkSounds)]);

    private static Line Turn(Line line) => line with { Tune = line.Tune.RetrogradeInversion(InversionAxis), Chords = InvertedChords };

    private static Line End(Line line) => line with
    {
        Tune = line.Tune.Then("D5:8"), Chords = $"{line.Chords} Dm:8", ExtraParts = [(Vibes.At(0.9), "-:16 D5+F5+A5+D6:16")],
    };

    /// <summary>Adds sounds for the drops of ink, the strokes of the pen, and the sheet when it is moved.</summary>
    private static Line AddInkSounds(Line line, int lineIndex)
    {
        string strokes = MakePattern(line, line.StepBeats, beat => InkScore.StrokeBeatsIn(lineIndex).Contains(beat));
        string turn = MakePattern(line, line.StepBeats, static beat => beat == InkScore.LineBeats - InkScore.SheetTurnBeats);
        // The quickest notes are too short to be clear on the piano, so a shaker plays them too.
        string quick = MakePattern(line, QuickBeats, beat => line.Tune.Notes.Any(note => note.Beat == beat && note.Beats == QuickBeats));
        return line with
        {
            Beat = [.. line.Beat, (Drums.Pen, strokes), (Drums.Bellows, turn)], Shaker = quick.Contains('x') ? quick : line.Shaker,
            ExtraParts = InkScore.IsOnTurnedSheet(lineIndex) ? line.ExtraParts : [(WaterDrop.At(1.2), "D5 - F5 - A5")],
        };
    }

    private static string MakePattern(Line line, double stepBeats, Func<double, bool> isHeard) =>
        string.Concat(Enumerable.Range(0, (int)(line.Tune.Beats / stepBeats)).Select(step => isHeard(step * stepBeats) ? 'x' : '.'));
}
