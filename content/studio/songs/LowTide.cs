using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// T2-X: someone cannot sleep. One tune on a thumb piano, which every scene plays differently: alone over the waves, on bed
/// springs, turned over, with closed eyes, on a music box, by everybody, against a clock, and ever more tired. Beats are those of
/// the level's staging.
/// </summary>
public static partial class LowTide
{
    private const double CountIn = 4, Beats = 229;

    internal static readonly Phrase Tune = "D5:1.5 B4:.5 A4 G4 B4:2 A4:2 E5:1.5 D5:.5 B4 A4 G4:4";
    internal static readonly Phrase TuneHigher = "D5:1.5 B4:.5 A4 G4 B4:2 D5:2 G5:1.5 E5:.5 D5 B4 A4:4";
    /// <summary>The tune turned over, as one does who is too cold.</summary>
    internal static readonly Phrase Turned = "G4:1.5 B4:.5 D5 E5 B4:2 D5:2 A4:1.5 B4:.5 D5 E5 F#5:4";
    internal static readonly Phrase Dreamt = "D5:1.5 B4:.5 A4:1 G4:2 B4:1.5 D5:.5 E5:1 G5:2 E5:1.5 D5:.5 B4:1 A4:2 "
        + "D5:1.5 E5:.5 G5:1 B5:2 A5:1.5 G5:.5 E5:1 D5:2 B4:1.5 A4:.5 G4:1 G4:2";
    internal static readonly Phrase Tired = "D5:1.5 B4:1.5 A4 G4:1.5 B4:1.5 A4 E5:1.5 D5:1.5 B4 A4:1.5 G4:1.5 A4 "
        + "D5:1.5 B4:1.5 A4 G4:1.5 B4:1.5 A4 B4:1.5 A4:1.5 G4 D4:1.5 E4:1.5 F#4";

    private static readonly Harmony sea = Harmony.Of("G Em C D G Em C/E D", "D3"), room = Harmony.Of("Em:3 C:3 G:3 D:3", "E3"),
        cold = Harmony.Of("Am:3 Em:3 C:3 B7:3", "E3"), eyes = Harmony.Of("C:2 Em:2 Am:2 D:2", "E3"),
        night = Harmony.Of("Em:8 C:8 G:8 D:8", "D3"), dream = Harmony.Of("G:5 C:5 Em:5 D:5 C:5 D:5", "D3"),
        clock = Harmony.Of("Em:4 C:4 Am:4 B7:3", "E3"), tired = Harmony.Of("G Em C D G Em C D", "D3");

    /// <summary>The beat of every tile: tile 1 lies on beat 0, and each note of these phrases, one after the other, is a tile.</summary>
    internal static readonly Phrase[] Steps =
    [
        sea.Walk(Swerve, Tune, 0, 0.25), sea.Walk(Rolling.Times(3), Tune.Part(8, 16).Then(TuneHigher), 8),
        Rooms.Walk(Rolling.Times(6) + "x.~x~x..", RoomTune),
        Eyes.Walk("x..x..x.x...x...~.x.....x...x...", Tune, 0, 0.25),
        Eyes.Walk("x.x.x.~x..~x..x.".Times(2) + "x.x.~x..~x..x.xx", Tune.Part(8, 16).Then(Tune)),
        night.Walk(Swerve, TuneHigher, 0, 0.25),
        night.Walk(Rolling.Times(2) + "x.~x..~x..~x..~x", TuneHigher.Part(8, 16).Then(Tune), 8),
        dream.Walk("x~x~x~x.~x~x~x~x".Times(3) + "x~x~x.~x~x.x", Dreamt),
        .. Waking,
    ];

    internal static readonly Phrase[] StepsOfExtra =
    [
        sea.Walk("x~x.~x~x..~x~xxx".Times(4), Tune.Then(TuneHigher)),
        Strips(),
        Eyes.Walk("x.x.~x..~x..x.xx".Times(3) + "x.x.~x..~x..~x.x", Tune.Then(Tune)),
        night.Walk(Rolling.Times(3) + "x.~x..~x~x.x~x.x", TuneHigher.Then(Tune)),
        dream.Walk("x~~x~~x~x~".Times(6), Dreamt),
        .. Waking,
    ];

    private const string Rolling = "x.~x..~x..~x~x.x";
    /// <summary>In quarters: two steps off the beat, and the road, which went up and down, goes across.</summary>
    private const string Swerve = "x..x..x.~.x.....~.x.....~.x.x.x.";

    private static Harmony Rooms => Harmony.Of("Em:3 C:3 G:3 D:3 Am:3 Em:3 C:3 B7:3 ".Times(2) + "Em:4", "E3");
    private static Harmony Eyes => Harmony.Of("C:2 Em:2 Am:2 D:2 ".Times(4), "E3");
    private static Phrase RoomTune => Tune.Then(Turned).Then(Tune).Then("G4:4");

    private static Phrase[] Waking =>
    [
        clock.Walk("x~x.~x~x..~x~x.x" + "x~x.~x~x.~x~xx", Tune), tired.Walk("x..x..x.x..x..x.".Times(4), Tired), "G4:4!",
    ];

    public static Song Write() => Write(Steps, isExtra: false);
    public static Song WriteExtra() => Write(StepsOfExtra, isExtra: true);

    private static Song Write(Phrase[] road, bool isExtra)
    {
        var song = new Song(LowTideScore.Normal.Tempo, Beats + 10, countIn: CountIn);
        double beat = 0;
        foreach (Phrase steps in road)
        {
            song.Play(beat, Marimba, steps.Sung(0.7), beat is 116 or 193 ? 0.6 : 0.8);
            foreach (Note step in steps.Notes) song.Beat(beat + step.Beat, Drums.Shaker, step.Force > 1 ? "X" : "o", 0, 0.6);
            beat += steps.Beats;
        }
        Sea(song);
        Room(song, isExtra);
        HalfAsleep(song);
        Night(song);
        Dream(song);
        Clock(song);
        NodOff(song);
        return song;
    }

    /// <summary>From the drum's entry to the last hole: plain steps between the midspins that the strips tell of.</summary>
    private static Phrase Strips()
    {
        double[] plain =
        [
            32, 33, 34, 35, 35.5, 36, 37, 38, 39, 39.5, 40, 41.5, 42, 43, 43.5, 44.5, 45.5, 46.5, 47, 48, 49, 49.5, 50, 51, 51.5, 52,
            52.5, 53.75, 54.75, 55.25, 55.75, 56.75, 57.5, 58, 59, 59.5, 60.5, 61, 62, 62.5, 63.5, 64, 64.5, 66, 66.5, 67, 67.5, 69,
            69.5, 70, 71, 72, 72.5, 73, 74, 75, 75.5, 76, 76.5, 78, 81,
        ];
        string[] low = ["E4", "G4", "B4", "D4"], high = ["B4", "D5", "E5", "G5", "F#5"];
        (double Beat, bool IsHole)[] steps =
            [.. plain.Select(static beat => (beat, false)).Concat(LowTideScore.Holes.Select(static hole => (hole.Beat, true))).Order()];
        var notes = new List<Note>();
        for (int i = 0; i < steps.Length; i++)
        {
            (double beat, bool isHole) = steps[i];
            string key = isHole ? high[i % high.Length] : low[(int)(beat / 3) % low.Length];
            notes.Add(new Note(beat - 32, (i + 1 < steps.Length ? steps[i + 1].Beat : 84) - beat, Note.KeyOf(key), isHole ? 1.2 : 0.8)
            {
                Press = isHole ? Press.Midspin : Press.Tap,
            });
        }
        return new Phrase(notes, 52);
    }
}
