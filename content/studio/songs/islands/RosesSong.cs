using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// A round in three parts, which all fit the same four bars of harmony. Each of the three voices is one part behind the one
/// before. They stop in the order in which they began.
/// </summary>
public static class RosesSong
{
    private const string GroundBassChords = "D6:3 Bm7:3 G6:3 A7:3";
    /// <summary>Arpeggios that the path follows once the first two voices have stopped.</summary>
    private const string HarpNotes = "D4 F#4 A4 B3 D4 F#4 G4 B4 D5 A4 C#5 E5";

    /// <summary>The second and the third voice, an octave lower than the first.</summary>
    private static readonly Instrument second = Reed.At(1.1).Quantized.Low, third = Horn.At(1.1).Quantized.Low;

    private static readonly Line one = new("", GroundBassChords)
    {
        BarBeats = 3, Volume = 0.75, Leads = [Marimba.At(0.8), MusicBox.At(0.9)], Pad = Pad.At(0.6).Low, Bass = "1---5-",
        BassPlayer = Bass.At(1.4), Strums = [(Keys.At(0.8), "..x-x-")],
        Beat = [(Drums.SoftKick, "x....."), (Drums.Brush, "..o.x.")],
    };
    private static readonly Line two = one with
    {
        Volume = 0.85, Strums = [(Keys, "..x-x-")], Beat = [(Drums.Kick, "x....."), (Drums.Clap, "....x."), (Drums.Hat, "x.xoxo")],
    };
    private static readonly Line quiet = one with
    {
        Volume = 0.7, Velocity = (0.8, 1), Strums = [(Harp.At(0.7), "..x-x-")], Beat = [(Drums.SoftKick, "x....."), (Drums.Brush, "o.o.x.")],
    };
    private static readonly Line three = two with
    {
        Volume = 1, Velocity = (1.1, 1.2), BeatVolume = 0.9, Pad = Pad.At(0.7).Low,
        Beat = [(Drums.Kick, "x...o."), (Drums.Clap, "..o.x."), (Drums.OpenHat, "..x.x."), (Drums.Hat, "xoxoxo")],
    };

    private static readonly Line[] arrangements =
    [
        one with { BarBeats = 6 }, one, one, two, two, two, quiet, quiet, two with { RiserBeats = 3 }, three with { HasCrash = true }, three, three,
        two with { Leads = [Reed.At(0.8), second] }, one with { Tune = HarpNotes, Leads = [Harp.At(1.2), MusicBox.At(0.6)], Strums = [] },
    ];

    public static readonly ShortSong Song = new(160, "D",
        [.. arrangements.Select(AddVoices), one with { Tune = "D5:8", Chords = "D:3", Bass = "1-----", Strums = [], Beat = [] }]);

    /// <summary>
    /// Adds the voices of the round. The path follows the first one, and the second when the first has stopped.
    /// </summary>
    private static Line AddVoices(Line arrangement, int lineIndex)
    {
        var others = new List<(Instrument, Phrase)>();
        string? tune = RoseRound.PartOf(0, lineIndex);
        if (RoseRound.PartOf(1, lineIndex) is { } part)
            if (tune == null) tune = part;
            else others.Add((second, part));
        if (RoseRound.PartOf(2, lineIndex) is { } last) others.Add((third, last));
        return arrangement with { Tune = tune ?? arrangement.Tune, ExtraParts = [.. others] };
    }
}
