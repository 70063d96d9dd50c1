using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// T4-X: somebody left the lamp on. A clock ticks all the way through; its tune asks on a marimba and is answered in claps. Half
/// asleep it is sung in long notes, with the sky it turns over, twelve bells stop it, and in the dance it is twice as fast. At
/// the end question and answer sound together for the first time. Beats are those of the level's staging.
/// </summary>
public static partial class Noon
{
    private const double CountIn = 4, Beats = 401;
    private const double Stroke = 4.0 / 3;

    // The question: 0, 1.5, 3 and 5 are its beats, and what stands behind the road jumps on them.
    internal static readonly Phrase Ask = "F#5:1.5 A5:1.5 B5:2 A5:3", Wonder = "D5:1.5 F#5:1.5 A5:2 E5:3",
        Insist = "F#5:1.5 A5:1.5 D6:2 B5:3", Nod = "A5:1.5 F#5:1.5 E5:2 D5:3";
    internal static readonly Phrase Tune = Ask.Then(Wonder).Then(Insist).Then(Nod);
    internal static readonly Phrase TuneAgain = ((Phrase)"F#5:4 G5:1 A5:3").Then("D5:1.5 F#5:1.5 B5:2 A5:3").Then("G5:1.5 B5:1.5 D6:2 C#6:3").Then("D6:1.5 A5:1.5 F#5:1 E5:1 G5:1 B5:1 A5:1");
    internal static readonly Phrase Sleepy = "F#5:4 A5:4 B5:6 A5:2 D5:4 F#5:4 E5:8 G5:4 B5:4 D6:4 C#6:4";
    /// <summary>The question upside down: what climbed now falls.</summary>
    internal static readonly Phrase Over = "B4:1.5 G4:1.5 F#4:2 G4:3 D5:1.5 B4:1.5 G4:2 C#5:3";
    internal static readonly Phrase OverAgain = "B4:1.5 G4:1.5 E4:2 F#4:3 D5:1.5 C#5:1.5 B4:2 A4:3 "
        + "G4:1.5 B4:1.5 D5:2 E5:3 F#5:1.5 E5:1.5 D5:2 C#5:3";
    internal static readonly Phrase Dance = "F#5:2 A5:2 B5:3 A5:1 D5:2 F#5:2 A5:3 E5:1 F#5:2 A5:2 D6:3 B5:1 A5:2 F#5:2 E5:3 D5:1";

    private static readonly Harmony Day = Harmony.Of("D G:2 A:2 Bm Em7:2 A:2 D G Em7:2 A:2 D", "E3"),
        Afternoon = Harmony.Of("Bm G G D/F# Em7 A D/F# G:2 A:2", "E3"), Dusk = Harmony.Of("D:2 G:2 Bm:2 A:2", "E3"),
        Doze = Harmony.Of("D:8 G:8 Bm:8 A:8 G:8 A:8", "D3"), Below = Harmony.Of("G Em Bm A", "D3"),
        Deep = Harmony.Of("G Em Bm A G Em Bm A", "D3"), Round = Harmony.Of("D:4 G:4 Bm:4 A:4 D:4 G:4 Em7:4 A:4", "E3");

    /// <summary>
    /// Steps on half beats; on the tune's beats one press takes two tiles. What follows those is never a beat later: the road
    /// would lead back.
    /// </summary>
    private const string Asking = "~x.~x.~x..~x..~x", Urging = "~x.~x.~xx~x.x~x.", Running = "~x.~x.~x~x~x~xxx",
        Breathing = "x.~x..~x..~x..~x", Bar = "x.x.x.x.", Skip = "x.xxx.x.";

    /// <summary>The beat of every tile: tile 1 lies on beat 0, and each note of these phrases, one after the other, is a tile.</summary>
    internal static readonly Phrase[] Steps =
    [
        .. Waking, "A5 F#5 G5:.5 F#5:.75 E5:.75",
        Day.Walk(Asking.Times(4), Tune), Afternoon.Walk("x.x..x..~x~x..x." + Asking + Asking + Running, TuneAgain),
        .. HalfPace,
        Doze.Walk("x~x.~x.~x..~x~x." + "~x.~x.~x..~x.x~x".Times(5), Sleepy),
        Strokes("D6 C#6 B5"),
        Below.Walk("x.x.~x..x.~x..x." + "x.~x..~x..x.~x..", Over), Deep.Walk(Breathing.Times(4), OverAgain),
        .. Striking,
        Round.Walk(Bar.Times(8), Dance), Round.Walk(Skip.Times(3) + Bar.Times(3), Dance), "D5 E5 F#5 A5",
        Round.Walk(Bar.Times(7) + Skip, Dance), Round.Walk((Bar + Bar + Bar + Skip).Times(2), Dance),
        .. Homewards,
    ];

    /// <summary>The same for the harder variant: the song is the same, but fewer of its notes are left to the band.</summary>
    internal static readonly Phrase[] StepsOfExtra =
    [
        .. Waking, "A5 F#5:.5 G5:.5 A5:.5 F#5:.75 E5:.75",
        Day.Walk("x~x~x.xx~x.~x.xx" + Urging.Times(3), Tune), Afternoon.Walk("x.x..x..~x~x~x.x" + Urging + Urging + "~x".Times(8), TuneAgain),
        .. HalfPace,
        Doze.Walk("x~x~x.~x~x.~x~xx" + "~x~x.~x~xx~x~xx.".Times(5), Sleepy),
        "D6:.667~ F#6:.666 C#6:.667~ E6:.667 B5:.667~ D6:.666",
        Below.Walk(Breathing + Breathing, Over), Deep.Walk(Breathing.Times(3) + "x.~x..~x..~x~x.x", OverAgain),
        .. Striking,
        Round.Walk(Skip.Times(8), Dance), Round.Walk(Skip + Bar.Times(5), Dance), "D5 E5 F#5 A5",
        Round.Walk(Skip.Times(8), Dance), Round.Walk(Bar + Skip + Skip + Skip + Bar + Skip + Skip + Skip, Dance),
        .. Homewards,
    ];

    private static Phrase[] Waking =>
    [
        Night.Walk("x.x..~x..~x..~x." + "x.~x..~x..~x~x.x" + "x.~x..~x..~x~x.x", Tune.Up(-12)),
        "D5:1 E5:.5 F#5:.5 A5:.5 B5:.5 D6:.5 C#6:.5",
    ];

    /// <summary>The song takes half its tempo, but the steps go on as they were.</summary>
    private static Phrase[] HalfPace =>
    [
        Dusk.Walk("x~x.~x.~x.x~x.x." + Asking, "F#5:2 B5:2 D5:2 E5:2", 0, 0.25),
        Harmony.Of("D G Bm A").Walk(Asking + Asking, "F#5:2 E5:1 D5:1 E5:2 A5:2 B5:2 A5:1 F#5:1 E5:4"),
        Harmony.Of("A:2").Walk("~x.~x.x.", "D5:.75 E5:.75 C#5:.5", 0, 0.25),
    ];

    private static Phrase[] Striking =>
    [
        Strokes("D5 D5 C#5 C#5 B4 B4 A4 A4 G4 G4 A4 A4"),
        "D5 F#5 A5 F#5 G5 B5 D6 B5 A5 F#5 E5 C#5 D5 E5 F#5 G5 A5 B5 C#6",
    ];

    private static Phrase[] Homewards =>
    [
        Day.Walk("x.~x..~x~x..~x.x".Times(2), "F#5:2 A5:.5 B5:3.5 A5:2 F#5:2 A5:2 D6:1.5 B5:1 A5:1.5"), "D5:4!",
    ];

    private static Harmony Night => Harmony.Of("Bm Bm G A Bm Bm", "E3");

    public static Song Write() => Write(Steps);
    public static Song WriteExtra() => Write(StepsOfExtra);

    private static Song Write(Phrase[] road)
    {
        var song = new Song(NoonScore.Normal.Tempo, Beats + 8, countIn: CountIn);
        double beat = 0;
        foreach (Phrase steps in road)
        {
            song.Play(beat, Marimba, steps.Sung(0.7), beat is >= 122 and < 170 ? 0.65 : 0.8);
            foreach (Note step in steps.Notes) song.Beat(beat + step.Beat, Drums.Shaker, step.Force > 1 ? "X" : "o", 0, 0.7);
            beat += steps.Beats;
        }
        Tick(song);
        Dark(song);
        Lit(song);
        Drowsy(song);
        Turned(song);
        Bells(song);
        Swing(song);
        Lamp(song);
        return song;
    }

    internal static void Play(Song song, double beat, Harmony chords, Phrase tune, bool full, double until = 999)
    {
        double beats = Math.Min(chords.Beats, until - beat), level = full ? 1.05 : 0.95;
        song.Beat(beat, Drums.Crash, "x", 0, 0.8);
        song.Play(beat, Horn, tune.Up(-12).Part(0, beats).Sung(), 1.1 * level);
        if (full) song.Play(beat, Flute, tune.Part(0, beats).Sung(), 0.6);
        song.Play(beat, Pad, chords.Strum().Part(0, beats), level);
        song.Play(beat, Keys, chords.Strum(".x.x.xx.").Part(0, beats), level);
        song.Play(beat, Bass, chords.Bass("1-.15-8.", lowest: "A1").Part(0, beats), 1.1 * level);
        song.Beat(beat, Drums.Kick, full ? "x...x..o" : "x...x...", beats, level);
        song.Beat(beat, Drums.Snare, "..x...x.", beats - 2, 0.9 * level);
        song.Beat(beat, Drums.Hat, "x.o.", beats, level);
        if (full) song.Beat(beat, Drums.Shaker, "o,x,", beats, level, 0.25);
    }

    /// <summary>As the clock strikes: three to four beats.</summary>
    private static Phrase Strokes(string keys)
    {
        string[] names = keys.Split(' ');
        return new Phrase([.. names.Select((name, i) => new Note(i * Stroke, Stroke, Note.KeyOf(name)))], names.Length * Stroke);
    }
}
