/*
 * Builds a level's song and the step phrases that its path follows. Write and WriteExtra pass one
 * of two step lists to the private Write, which lays the phrases end to end and then calls the
 * Play methods, which put the band on the same Song at fixed beats. Nothing but arithmetic ties
 * the two together: the phrases must add up to 32 beats where PlayDay starts, to 122 for
 * PlayDrowsyPart and to 401 at the end, in both lists. Static fields are set from top to bottom,
 * so the phrases and harmonies in fields must stand above the lists that use them.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// T4-X: somebody left the lamp on. Over a ticking clock, the tune asks a question, and claps answer. The tune returns in long
/// notes when everybody gets drowsy, upside down when the sky turns over, and faster in a dance. At the end, question and answer
/// are played together. Beat 0 is the first tile, as in the level's script.
/// </summary>
public static class Noon
{
    /// <summary>
    /// Beats is the sum of the step phrases: the last one starts at 397 and lasts 4. If a phrase
    /// changes its length, this number and the band's later beats must change with it.
    /// </summary>
    private const double CountInBeats = 4, Beats = 401;
    /// <summary>
    /// Three strokes take four beats, and twelve take 16. The 4.0 matters, because 4 / 3 would be
    /// an integer division and give 1.
    /// </summary>
    private const double StrokeBeats = 4.0 / 3;

    // The phrases of the tune. Their notes begin on beats 0, 1.5, 3 and 5, and the cypresses behind the path stretch on them.
    internal static readonly Phrase Ask = "F#5:1.5 A5:1.5 B5:2 A5:3", Wonder = "D5:1.5 F#5:1.5 A5:2 E5:3",
        Insist = "F#5:1.5 A5:1.5 D6:2 B5:3", Nod = "A5:1.5 F#5:1.5 E5:2 D5:3";
    /// <summary>
    /// Each phrase lasts 8 beats, as in 1.5 + 1.5 + 2 + 3, so the tune lasts 32, like the chords of
    /// Day.
    /// </summary>
    internal static readonly Phrase Tune = Ask.Then(Wonder).Then(Insist).Then(Nod);
    /// <summary>
    /// The cast is needed because Then is called on a Phrase; the strings passed to it are
    /// converted without one. This is 32 beats again, to match Afternoon.
    /// </summary>
    internal static readonly Phrase TuneAgain = ((Phrase)"F#5:4 G5:1 A5:3").Then("D5:1.5 F#5:1.5 B5:2 A5:3").Then("G5:1.5 B5:1.5 D6:2 C#6:3").Then("D6:1.5 A5:1.5 F#5:1 E5:1 G5:1 B5:1 A5:1");
    /// <summary>
    /// 48 beats, the length of Doze. The first four notes take 4 + 4 + 6 + 2 = 16, so the flute,
    /// which enters at beat 16 of the tune, starts on a whole note of it and not in the middle of
    /// one.
    /// </summary>
    internal static readonly Phrase SleepyTune = "F#5:4 A5:4 B5:6 A5:2 D5:4 F#5:4 E5:8 G5:4 B5:4 D6:4 C#6:4";
    /// <summary>The tune upside down: it falls where the original rises.</summary>
    internal static readonly Phrase InvertedTune = "B4:1.5 G4:1.5 F#4:2 G4:3 D5:1.5 B4:1.5 G4:2 C#5:3";
    /// <summary>
    /// The strings are joined before they become a phrase, so the space at the end of the first one
    /// is what separates A4:3 from G4:1.5.
    /// </summary>
    internal static readonly Phrase InvertedTuneAgain = "B4:1.5 G4:1.5 E4:2 F#4:3 D5:1.5 C#5:1.5 B4:2 A4:3 "
        + "G4:1.5 B4:1.5 D5:2 E5:3 F#5:1.5 E5:1.5 D5:2 C#5:3";
    internal static readonly Phrase Dance = "F#5:2 A5:2 B5:3 A5:1 D5:2 F#5:2 A5:3 E5:1 F#5:2 A5:2 D6:3 B5:1 A5:2 F#5:2 E5:3 D5:1";

    /// <summary>
    /// A chord without a number lasts 4 beats. The sums are the lengths of the sections: 32 for
    /// Day, Afternoon, Deep and Round, 8 for Dusk, 48 for Doze and 16 for Below. Play reads its
    /// length from them, so a chord added here makes a section run into the next.
    /// </summary>
    private static readonly Harmony Day = Harmony.Of("D G:2 A:2 Bm Em7:2 A:2 D G Em7:2 A:2 D", "E3"),
        Afternoon = Harmony.Of("Bm G G D/F# Em7 A D/F# G:2 A:2", "E3"), Dusk = Harmony.Of("D:2 G:2 Bm:2 A:2", "E3"),
        Doze = Harmony.Of("D:8 G:8 Bm:8 A:8 G:8 A:8", "D3"), Below = Harmony.Of("G Em Bm A", "D3"),
        Deep = Harmony.Of("G Em Bm A G Em Bm A", "D3"), Round = Harmony.Of("D:4 G:4 Bm:4 A:4 D:4 G:4 Em7:4 A:4", "E3");

    /// <summary>
    /// Step patterns in half beats, with midspins mostly on notes of the tune. After a midspin, the next step always comes half a
    /// beat later: after a whole beat, the path would lead back.
    /// </summary>
    private const string AskingPattern = "~x.~x.~x..~x..~x", UrgingPattern = "~x.~x.~xx~x.x~x.", RunningPattern = "~x.~x.~x~x~x~xxx",
        BreathingPattern = "x.~x..~x..~x..~x", BarPattern = "x.x.x.x.", SkipPattern = "x.xxx.x.";

    /// <summary>The phrases that the path follows, a step for each note. Tile 1 is on beat 0.</summary>
    internal static readonly Phrase[] Steps =
    [
        .. WakingSteps, "A5 F#5 G5:.5 F#5:.75 E5:.75",
        Day.StepsAlong(AskingPattern.Times(4), Tune),
        Afternoon.StepsAlong("x.x..x..~x~x..x." + AskingPattern + AskingPattern + RunningPattern, TuneAgain),
        .. HalfTempoSteps,
        Doze.StepsAlong("x~x.~x.~x..~x~x." + "~x.~x.~x..~x.x~x".Times(5), SleepyTune),
        Strokes("D6 C#6 B5"),
        Below.StepsAlong("x.x.~x..x.~x..x." + "x.~x..~x..x.~x..", InvertedTune), Deep.StepsAlong(BreathingPattern.Times(4), InvertedTuneAgain),
        .. StrikingSteps,
        Round.StepsAlong(BarPattern.Times(8), Dance), Round.StepsAlong(SkipPattern.Times(3) + BarPattern.Times(3), Dance), "D5 E5 F#5 A5",
        Round.StepsAlong(BarPattern.Times(7) + SkipPattern, Dance),
        Round.StepsAlong((BarPattern + BarPattern + BarPattern + SkipPattern).Times(2), Dance),
        .. HomewardSteps,
    ];

    /// <summary>The same for the harder variant, which has more steps. The band plays the same notes.</summary>
    internal static readonly Phrase[] ExtraPathSteps =
    [
        .. WakingSteps, "A5 F#5:.5 G5:.5 A5:.5 F#5:.75 E5:.75",
        Day.StepsAlong("x~x~x.xx~x.~x.xx" + UrgingPattern.Times(3), Tune),
        Afternoon.StepsAlong("x.x..x..~x~x~x.x" + UrgingPattern + UrgingPattern + "~x".Times(8), TuneAgain),
        .. HalfTempoSteps,
        Doze.StepsAlong("x~x~x.~x~x.~x~xx" + "~x~x.~x~xx~x~xx.".Times(5), SleepyTune),
        "D6:.667~ F#6:.666 C#6:.667~ E6:.667 B5:.667~ D6:.666",
        Below.StepsAlong(BreathingPattern + BreathingPattern, InvertedTune),
        Deep.StepsAlong(BreathingPattern.Times(3) + "x.~x..~x..~x~x.x", InvertedTuneAgain),
        .. StrikingSteps,
        Round.StepsAlong(SkipPattern.Times(8), Dance), Round.StepsAlong(SkipPattern + BarPattern.Times(5), Dance), "D5 E5 F#5 A5",
        Round.StepsAlong(SkipPattern.Times(8), Dance),
        Round.StepsAlong(BarPattern + SkipPattern + SkipPattern + SkipPattern + BarPattern + SkipPattern + SkipPattern + SkipPattern, Dance),
        .. HomewardSteps,
    ];

    /// <summary>
    /// 48 signs of half a beat cover the 24 beats of Night, and the run adds 4. Each step list
    /// appends its own phrase of 4 beats, so that the day starts on 32 in both.
    /// </summary>
    private static Phrase[] WakingSteps =>
    [
        Night.StepsAlong("x.x..~x..~x..~x." + "x.~x..~x..~x~x.x" + "x.~x..~x..~x~x.x", Tune.Transpose(-12)),
        "D5:1 E5:.5 F#5:.5 A5:.5 B5:.5 D6:.5 C#6:.5",
    ];

    /// <summary>Where the song drops to half its tempo, the steps continue at the same speed.</summary>
    private static Phrase[] HalfTempoSteps =>
    [
        Dusk.StepsAlong("x~x.~x.~x.x~x.x." + AskingPattern, "F#5:2 B5:2 D5:2 E5:2", 0, 0.25),
        Harmony.Of("D G Bm A").StepsAlong(AskingPattern + AskingPattern, "F#5:2 E5:1 D5:1 E5:2 A5:2 B5:2 A5:1 F#5:1 E5:4"),
        Harmony.Of("A:2").StepsAlong("~x.~x.x.", "D5:.75 E5:.75 C#5:.5", 0, 0.25),
    ];

    /// <summary>
    /// Twelve strokes last 16 beats and lead from 222 to 238. The 19 notes after them last a beat
    /// each and end at 257, where the dance starts.
    /// </summary>
    private static Phrase[] StrikingSteps =>
    [
        Strokes("D5 D5 C#5 C#5 B4 B4 A4 A4 G4 G4 A4 A4"),
        "D5 F#5 A5 F#5 G5 B5 D6 B5 A5 F#5 E5 C#5 D5 E5 F#5 G5 A5 B5 C#6",
    ];

    /// <summary>
    /// The tune here is the same text as the question in PlayNightAgain, so the path and the band
    /// play it together from 381. Change both or neither.
    /// </summary>
    private static Phrase[] HomewardSteps =>
    [
        Day.StepsAlong("x.~x..~x~x..~x.x".Times(2), "F#5:2 A5:.5 B5:3.5 A5:2 F#5:2 A5:2 D6:1.5 B5:1 A5:1.5"), "D5:4!",
    ];

    /// <summary>
    /// A property, not a field: the step lists above use it through WakingSteps while the static
    /// fields are still being set, and a field down here would not have its value yet.
    /// </summary>
    private static Harmony Night => Harmony.Of("Bm Bm G A Bm Bm", "E3");

    public static Song Write() => Write(Steps);
    public static Song WriteExtra() => Write(ExtraPathSteps);

    private static Song Write(Phrase[] phrases)
    {
        // The 8 extra beats leave room for the ending, where the last note of the music box is
        // held until 404.
        var song = new Song(NoonScore.Normal.Tempo, Beats + 8, countInBeats: CountInBeats);
        // Start of the next phrase, found by adding up the lengths so far. The band does not read
        // it, so a phrase half a beat too long would put each later step half a beat behind the
        // band.
        double beat = 0;
        foreach (Phrase steps in phrases)
        {
            // The volume is chosen by the beat on which a phrase starts, not note by note. The
            // long phrase from 122 to 170 is softer as a whole, and the strokes at 170 are back at
            // 0.8.
            song.Play(beat, Marimba, steps.WithDynamics(0.7), beat is >= 122 and < 170 ? 0.65 : 0.8);
            // One shaker hit for each step. The accent is read from the phrase as written, not
            // from the copy with dynamics that the marimba plays.
            foreach (Note step in steps.Notes) song.Beat(beat + step.Beat, Drums.Shaker, step.Velocity > 1 ? "X" : "o", 0, 0.7);
            beat += steps.Beats;
        }
        PlayTicking(song);
        PlayDarkRoom(song);
        PlayDay(song);
        PlayDrowsyPart(song);
        PlayUpsideDownPart(song);
        PlayTwelveBells(song);
        PlayDance(song);
        PlayNightAgain(song);
        return song;
    }

    /// <summary>
    /// Plays one section with the common band. NoonLessons calls it too, so a change here is also
    /// heard in those levels. The full band is a little louder and adds a shaker and a flute, which
    /// plays the tune an octave above the horn.
    /// </summary>
    internal static void Play(Song song, double beat, Harmony chords, Phrase tune, bool isFullBand, double until = 999)
    {
        // A section lasts as long as its chords unless the limit comes first. For the dance at 289
        // with a limit of 313, that is the smaller of 32 and 24, and tune and chords are cut to
        // 24. The beat must lie before the limit, or the length is not positive.
        double beats = Math.Min(chords.Beats, until - beat), volume = isFullBand ? 1.05 : 0.95;
        song.Beat(beat, Drums.Crash, "x", 0, 0.8);
        song.Play(beat, Horn, tune.Transpose(-12).Part(0, beats).WithDynamics(), 1.1 * volume);
        if (isFullBand) song.Play(beat, Flute, tune.Part(0, beats).WithDynamics(), 0.6);
        song.Play(beat, Pad, chords.Strum().Part(0, beats), volume);
        song.Play(beat, Keys, chords.Strum(".x.x.xx.").Part(0, beats), volume);
        song.Play(beat, Bass, chords.Bass("1-.15-8.", lowestNote: "A1").Part(0, beats), 1.1 * volume);
        song.Beat(beat, Drums.Kick, isFullBand ? "x...x..o" : "x...x...", beats, volume);
        // The snare stops two beats before the others, so a section must be longer than that.
        song.Beat(beat, Drums.Snare, "..x...x.", beats - 2, 0.9 * volume);
        song.Beat(beat, Drums.Hat, "x.o.", beats, volume);
        if (isFullBand) song.Beat(beat, Drums.Shaker, "o,x,", beats, volume, 0.25);
    }

    /// <summary>A note for each stroke of the clock: three strokes in four beats.</summary>
    private static Phrase Strokes(string keys)
    {
        // Names must be separated by exactly one space, since a second one would yield an empty
        // name. "G5 E5 C#5" gives notes at 0, 1.33 and 2.67 and a phrase of 4 beats.
        string[] names = keys.Split(' ');
        return new Phrase([.. names.Select((name, i) => new Note(i * StrokeBeats, StrokeBeats, Note.KeyOf(name)))], names.Length * StrokeBeats);
    }

    /// <summary>The clock ticks almost throughout the song.</summary>
    private static void PlayTicking(Song song)
    {
        song.Beat(-4, Drums.Rim, "x.o.", 96, 0.8);
        song.Beat(104, Drums.Rim, "x.o.", 118, 0.7);
        song.Beat(238, Drums.Rim, "x.o.", 12, 0.8);
        // Hits are half as dense in this last run, which ends at 396, a beat before the last
        // chord.
        song.Beat(256, Drums.Rim, "x...o...", 140, 0.7);
    }

    private static void PlayDarkRoom(Song song)
    {
        song.Play(-4, Pad, "B2+F#3+B3:4", 0.5);
        song.Play(0, Pad, Night.Strum(), 0.7);
        song.Play(8, Bass, "B1:3 F#1:1 G1:3 A1:1 B1:3 F#1:1 B1:3 A1:1", 0.7);
        song.Play(0, MusicBox, "F#6:4 D6:4 B5:4 C#6:4", 0.5);
        // A clap as the click of the lamp's switch, then drums and electric piano join.
        song.Beat(16, Drums.Clap, "x", 0, 1.1);
        song.Beat(16, Drums.Crash, "x", 0, 0.7);
        // Kick and hat stop at 28, before the snare roll at 30.
        song.Beat(16, Drums.Kick, "x...x...", 12, 0.8);
        song.Beat(16, Drums.Hat, "x.o.", 12, 0.8);
        song.Play(16, Keys, Night.Strum(".x.x"), 0.6);
        song.Play(24, Harp, "D4:.5 F#4:.5 A4:.5 D5:.5 F#5:.5 A5:.5 D6:.5 F#6:.5", 1);
        song.Beat(30, Drums.Snare, "oxxX", 0, 0.8);
        song.AddRiser(32, 4);
    }

    private static void PlayDay(Song song)
    {
        Play(song, 32, Day, Tune, isFullBand: false);
        Play(song, 64, Afternoon, TuneAgain, isFullBand: true);
        // The cast gives the list a type, which foreach needs for a collection expression.
        foreach (double clap in (ReadOnlySpan<double>)[34, 38, 42, 46, 50, 54, 58, 62, 70, 74, 78, 82, 86, 90])
        {
            song.Beat(clap, Drums.Clap, "x", 0, 0.8);
            song.Beat(clap + 0.5, Drums.Clap, "o", 0, 0.6);
        }
        song.Beat(92, Drums.Snare, "x.o.x.oxo", 0, 0.8);
        song.Play(96, Pad, Dusk.Strum(), 0.9);
        song.Play(96, Bass, Dusk.Bass("1-5-"), 0.9);
        song.Play(96, Horn, "F#4:2 G4:2 F#4:2 E4:2", 0.9);
        song.Beat(96, Drums.SoftKick, "x..ox...", 8, 0.9);
        song.Beat(96, Drums.Brush, "..x...x.", 8, 0.9);
        // HalfTempoSteps names the same four chords for the steps from 104 to 120. If they change
        // here, they must change there, or the path leaves the harmony.
        Harmony drift = Harmony.Of("D G Bm A", "E3");
        song.Play(104, Pad, drift.Strum(), 0.9);
        song.Play(104, Harp, drift.Arpeggio("12324232"), 0.8);
        song.Play(104, Bass, drift.Bass("1---5-1-"), 0.9);
        song.Beat(104, Drums.SoftKick, "x...x...", 16, 0.8);
        song.Play(120, Pad, "D3+A3+E4:2", 0.8);
        song.AddRiser(122, 2);
    }

    /// <summary>The tune in long notes, with a soft drum whenever the bent view snaps flat.</summary>
    private static void PlayDrowsyPart(Song song)
    {
        song.Play(122, Reed, SleepyTune.Transpose(-12).WithDynamics(), 1.2);
        song.Play(138, Flute, SleepyTune.Part(16, 48).WithDynamics(), 0.6);
        song.Play(122, Pad, Doze.Strum(), 1);
        song.Play(122, Harp, Doze.Arpeggio("1-3-2-4-"), 0.6);
        song.Play(122, Bass, Doze.Bass("1-----5-1---5---"), 0.85);
        song.Beat(126, Drums.SoftKick, "x...", 44, 0.9);
        // Layers enter 16 beats apart, at 122, 138 and 154. Brush and shaker both end at 168, two
        // beats before the section does.
        song.Beat(138, Drums.Brush, "..x...x.", 30, 0.7);
        song.Beat(154, Drums.Shaker, "x,o,", 14, 0.7, 0.25);
        song.AddRiser(170, 4);
    }

    private static void PlayUpsideDownPart(Song song)
    {
        song.Play(170, Pad, "E3+B3+G4:4", 1);
        song.Play(170, Harp, Strokes("G5 E5 C#5"), 1);
        // The toms fall on the harp's notes at 170, 171.33 and 172.67, and the path has a step on
        // each of them.
        song.Beat(170, Drums.HighTom, "x", 0, 0.9);
        song.Beat(170 + StrokeBeats, Drums.HighTom, "x", 0, 0.9);
        song.Beat(170 + 2 * StrokeBeats, Drums.LowTom, "x", 0, 0.9);
        song.AddRiser(174, 3);
        Play(song, 174, Below, InvertedTune, isFullBand: false);
        Play(song, 190, Deep, InvertedTuneAgain, isFullBand: true);
    }

    /// <summary>The clock strikes twelve while the band only holds its chords.</summary>
    private static void PlayTwelveBells(Song song)
    {
        song.Play(222, Pad, "D3+A3+F#4:4 B2+F#3+D4:4 G2+D3+B3:4 A2+E3+C#4:4", 0.9);
        song.Play(222, Bass, "D2:4 B1:4 G1:4 A1:4", 0.8);
        // Each bell is held for 3 beats but the next comes after 1.33, so they ring into each
        // other. The chords change every 4 beats, which is on every third stroke.
        for (int i = 0; i < 12; i++)
        {
            song.Play(222 + i * StrokeBeats, MusicBox, "D5+D6:3", 1.1);
            song.Beat(222 + i * StrokeBeats, Drums.SoftKick, "x", 0, 0.7 + 0.03 * i);
            song.Beat(222 + i * StrokeBeats, Drums.Rim, "x,o,", StrokeBeats - 0.1, 0.5 + 0.03 * i, StrokeBeats / 4);
        }
        song.AddRiser(238, 5, 1.2);
    }

    private static void PlayDance(Song song)
    {
        Harmony down = Harmony.Of("D G A Bm:2 G:2 A:3", "E3");
        song.Play(238, Pad, down.Strum(), 1);
        song.Play(238, Bass, down.Bass("1-5-"), 1);
        song.Beat(238, Drums.Kick, "x...", 12, 0.9);
        song.Beat(238, Drums.Snare, "..x.", 12, 0.8);
        song.Beat(252, Drums.Snare, "oxoxxX", 0, 0.9);
        for (double bar = 257; bar < 313; bar += 32) Play(song, bar, Round, Dance, isFullBand: true, until: 313);
        // A cuckoo calls every four bars.
        for (double call = 263; call < 313; call += 16) song.Play(call, Flute, "B5 G5:1", 1.1);
        // The last cuckoo call starts at 311 and lasts two beats, so it ends as this chord begins.
        // The chord fills the 4 beats up to 317.
        song.Play(313, Pad, "A2+E3+C#4:4", 1);
        song.AddRiser(317, 4);
    }

    /// <summary>
    /// Night again: first the dance at the same tempo, but played by a few soft instruments, then question and answer together.
    /// </summary>
    private static void PlayNightAgain(Song song)
    {
        // The step of 32 is the length of Round and Dance, so the two rounds join without a gap
        // and end at 381.
        for (double bar = 317; bar < 381; bar += 32)
        {
            song.Play(bar, MusicBox, Dance.WithDynamics(), 1);
            song.Play(bar, Pad, Round.Strum(), 0.9);
            song.Play(bar, Bass, Round.Bass("1---5-1-", lowestNote: "A1"), 1.25);
            song.Beat(bar, Drums.Brush, "....x...", 32, 0.8);
            song.Beat(bar, Drums.SoftKick, "x.......", 32, 0.8);
            if (bar > 317) song.Play(bar, Horn, Dance.Transpose(-12).WithDynamics(), 0.9);
        }
        song.AddRiser(381, 8, 1.3);
        Phrase ask = "F#5:2 A5:.5 B5:3.5 A5:2 F#5:2 A5:2 D6:1.5 B5:1 A5:1.5", answer = "-:1 D5 -:2 E5 -:1 F#5 -:1 F#5 -:1 G5 -:1 E5 -:1 G5 C#5";
        Harmony home = Harmony.Of("D:4 G:4 D:4 G:2 A:2", "E3");
        song.Play(381, Lead, ask.WithDynamics(), 0.8);
        song.Play(381, Horn, ask.Transpose(-12).WithDynamics(), 1.1);
        song.Play(381, Harp, answer, 1.1);
        song.Play(381, Pad, home.Strum(), 1.1);
        song.Play(381, Keys, home.Strum(".x.x"), 0.9);
        song.Play(381, Bass, home.Bass("1-5-1-8-"), 1.1);
        song.Beat(381, Drums.Kick, "x.o.x...", 16, 1);
        song.Beat(381, Drums.Clap, "..x.", 16, 0.9);
        song.Beat(381, Drums.Hat, "x.o.", 16, 0.9);
        song.AddRiser(397, 4);
        PlayLastChord(song, 397, "D", 8);
        song.Play(399, MusicBox, "A5 F#5 D5:3", 0.8);
        // One last tick, a beat after the end of the path at 401.
        song.Beat(402, Drums.Rim, "x", 0, 0.7);
    }
}
