using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// T3-X: a fair with twenty stalls. They all play the same tune, but each with its own band and rhythm. The tempo sometimes
/// changes shortly before the next stall. Beat 0 is the first tile, as in the level's script.
/// </summary>
public static class Fair
{
    private const double CountIn = 4, End = 1050, LastMedal = 1058, Beats = 1070;

    private static readonly Phrase call = "G4 C5 D5 E5:2 D5 C5 A4", question = "G4 C5 D5 E5:2 G5 E5 D5", turn = "A4 D5 E5 F5:2 E5 D5 C5",
        answer = "G4 C5 D5 E5 D5 B4 C5:2";
    private static readonly Phrase tune = call.Then(question).Then(turn).Then(answer);
    private static readonly Harmony day = Harmony.Of("C Am C Em Dm F C:2 G:4 C:2", "E3"),
        night = Harmony.Of("Cm Ab Cm Eb Fm Ab Cm:2 Gm:4 Cm:2", "E3");

    private static readonly Stall[] stalls =
    [
        new(0, 0, Reed, Reed, Plain) { Chords = Reed, Strum = ".x.x", Bass = "1-.-5-.-", Kick = "........", Snare = "..o...o.", Hat = "...." },
        new(41, 0, Flute, Box, Plain) { Chords = Pad, Strum = "", Bass = "1-------", Kick = "........", Snare = "........", Hat = "....", Pace = 1 },
        new(65, 5, Harp, Box, Dotted) { Octave = -12, Bass = "1---5---", Kick = "x...o...", Snare = "...o...o", Taps = Drums.Brush },
        new(90, 2, Horn, Flute, Pushed) { Strum = "x.xx.xx.", Bass = "1-.51-.5", Kick = "x..xx..x", Snare = "..o..o.o", Hat = "xoxo", Taps = Drums.Shaker },
        new(121, 3, Marimba, Keys, Cornered) { IsNight = true, Strum = "x...x...", Bass = "1-5-8-5-", Kick = "x...o...", Snare = "........", Taps = Drums.Brush, Hat = "x.o." },
        new(146, 3, Lead, Horn, Pushed) { Octave = -12, Strum = "..x..x.x", Bass = "1.1.8.51", Kick = "x..x..x.", Snare = "..X...X.", Hat = "xoxo" },
        new(167, 5, Box, Box, Missing) { Chords = Harp, Strum = "x...o...", Bass = "1-------", Kick = "........", Snare = "........", Hat = "...." },
        new(205, 0, Reed, Flute, Plain) { IsNight = true, Strum = ".x.x", Bass = "1-.-5-.-", Kick = "x...x...", Snare = "...o...o" },
        new(220, 0, Reed, Flute, Plain) { IsNight = true, Strum = ".x.x", Bass = "1-.-5-.-" },
        new(236, 0, Flute, Reed, static phrase => phrase.Backwards()) { IsNight = true, Strum = "x.x.", Bass = "5-.-1-.-" },
        new(256, 5, Keys, Keys, Plain) { Octave = -12, Chords = Pad, Strum = "", Bass = "1---.-5-", Kick = "x.....o.", Snare = "....x...", Hat = "x.o.", Taps = Drums.Brush, Pace = 0.5 },
        new(299, 0, Box, Marimba, Counting) { Chords = Harp, Strum = "x.x.", Bass = "1.5.1.5.", Kick = "x.......", Snare = "....o...", Taps = Drums.Rim },
        new(349, 1, Lead, Horn, Counting) { IsNight = true, Strum = ".x.x.x.x", Bass = ".1.1.1.1", Kick = "X.X.X.X.", Snare = "..x...x.", Hat = ".x.x", Level = 1.1 },
        new(397, 3, Harp, Lead, Pushed) { IsNight = true, Strum = "x..x..x.", Bass = "1-.15-.1", Kick = "x...x.x.", Snare = "..x..xx.", Hat = "xoxo" },
        new(445, 5, Reed, Horn, Dotted) { Strum = ".x.x.x.x", Bass = "1.5.1.5.", Kick = "x...x...", Snare = "..x...x.", Hat = ".o.o" },
        new(493, -2, Horn, Horn, Plain) { Strum = "x...x...", Bass = "1-1-5-5-", Kick = "x...x...", Snare = "xoxoxoxo", Hat = "....", Level = 0.85 },
        new(573, 0, Horn, Flute, Plain) { IsNight = true, Chords = Pad, Strum = "", Bass = "1---..5-", Kick = "x.......", Snare = "......o.", Hat = "o...", Taps = Drums.Rim, Level = 0.85, Pace = 0.5 },
        new(621, 2, Harp, Lead, Galloping) { IsNight = true, Chords = Pad, Strum = "..xx..xx", Bass = ".11..11.", Kick = "x.x.x.x.", Snare = "..x...x.", Hat = ".x.x" },
        new(669, 2, Marimba, Box, Counting) { Strum = ".x.x", Bass = "1.5.8.5.", Kick = "x...x...", Snare = "..o...o.", Taps = Drums.Rim, Hat = "x.xo" },
        new(733, -2, Reed, Harp, Plain) { IsNight = true, Chords = Harp, Strum = "x...x...", Bass = "1...5...", Kick = "........", Snare = "..o...o.", Taps = Drums.Rim, Octave = -12 },
        new(790, 2, Box, Flute, Dotted) { IsNight = true, Strum = "..x..x.x", Bass = "1-.5-.8.", Kick = "x..o..x.", Snare = "...x...x", Hat = "xoxo", Taps = Drums.Shaker },
        new(838, 5, Horn, Lead, Plain) { Strum = "x.xx.xx.", Bass = "1-.15-8.", Kick = "x...x..o", Hat = "xoxo", Level = 1.05 },
        new(898, 0, Marimba, Flute, Plain) { Strum = ".x.x", Bass = "1-5-1-8-", Hat = "x.o." },
        new(930, 2, Flute, Horn, Pushed) { Strum = ".x.x.xx.", Bass = "1-.15-8.", Hat = "xoxo" },
        new(962, -2, Horn, Keys, Plain) { IsNight = true, Strum = "x...x...", Bass = "1-1-5-5-", Snare = "xoxoxoxo", Hat = "...." },
        new(994, 7, Horn, Lead, Pushed) { Octave = -12, Strum = "x.xx.xx.", Bass = "1-.15-8.", Kick = "x.x.x.xo", Hat = "xoxo", Level = 1.15 },
    ];

    public static Song Write() => Write(FairScore.Normal, FairSteps.Normal, [(750, 754), (759, 765), (770, 775), (780, 785)]);
    public static Song WriteExtra() => Write(FairScore.Extra, FairSteps.Extra, [(750, 756), (761, 765), (770, 772), (777, 787)]);

    /// <summary>
    /// The phrases that the path follows, with a note for each step. The marimba plays them as well. A new phrase begins wherever
    /// the planets' speed changes.
    /// </summary>
    internal static Phrase[] Road(FairSteps[] steps)
    {
        var phrases = new List<Phrase>();
        var notes = new List<Note>();
        double start = 0;
        for (int i = 0; i < steps.Length; i++)
        {
            double beats = (i + 1 < steps.Length ? steps[i + 1].Beat : steps[i].Beat + 4) - steps[i].Beat;
            if (beats <= 0) throw new InvalidOperationException($"Two steps fall on beat {steps[i].Beat}");
            if (notes.Count == 0) start = steps[i].Beat;
            notes.Add(new Note(steps[i].Beat - start, beats, KeyAt(steps[i].Beat, out bool isTune), isTune ? 1.1 : 0.8)
            {
                Press = steps[i].Press,
            });
            // The path turns back at beat 236. At beat 260 it turns again, but there the speed changes as well.
            if (i + 1 < steps.Length && steps[i + 1].Pace == steps[i].Pace && steps[i + 1].Beat != 236) continue;
            phrases.Add(new Phrase([.. notes], steps[i].Beat + beats - start));
            notes = [];
        }
        return [.. phrases];
    }

    private static Song Write(LevelScore score, FairSteps[] steps, (double From, double To)[] watched)
    {
        var song = new Song(score.Tempo, Beats, countIn: CountIn);
        song.Play(-4, Reed, "G4 G4 G4:.5 A4:.5 B4", 0.8);
        song.Beat(-4, Drums.Rim, "x.x.x.xo");
        double at = 0;
        foreach (Phrase phrase in Road(steps))
        {
            song.Play(at, Marimba, phrase.Sung(), at is > 495 and < 572 or > 969 and < 979 ? 1.2 : 0.7);
            at += phrase.Beats;
        }
        // The corners and the first castle's rocks come too quickly to be clear on the marimba alone, so each of these steps also
        // gets a rim click.
        foreach (FairSteps step in steps)
            if (step.Beat is >= 129 and < 146 or > 505 and < 569) song.Beat(step.Beat, Drums.Rim, "x", 0, 1.2);
        for (int i = 0; i < stalls.Length; i++)
            Play(song, stalls[i], i + 1 < stalls.Length ? stalls[i + 1].From : End, watched);
        // While the goats watch, the band stops and only a clock ticks.
        foreach ((double from, double to) in watched) song.Beat(from, Drums.Rim, "x.o.", to - from, 0.9);
        // At the end the clarinet slows down, nearly alone. Its last note comes with the last medal.
        song.Play(End, Horn, "D4+G4+B4:2", 1);
        song.Play(End, Reed, "G4 C5:1.5 D5:2.5 E5:3 C5:2", 1);
        Close(song, LastMedal, "C", Beats - LastMedal);
        return song;
    }

    private static void Play(Song song, Stall stall, double to, (double From, double To)[] watched)
    {
        song.BarsFrom(stall.From);
        double verse = tune.Beats / stall.Pace;
        int number = 0;
        for (double bar = stall.From; bar < to - 0.5; bar += verse, number++)
        {
            bool isSecond = number % 2 == 1;
            double level = stall.Level * (number == 0 ? 0.95 : 1.05);
            Phrase Cut(Phrase part, double late = 0) => Without(part.Part(0, Math.Min(part.Beats, to - bar - late)), bar, watched);
            song.Play(bar, isSecond ? stall.Second : stall.Sings, Cut(stall.Tune.Sung()), 1.15 * level);
            if (number > 0) song.Play(bar, isSecond ? stall.Sings : stall.Second, Cut(stall.Part(stall.Harmony.Under(Of(stall))).Sung()), 0.5 * level);
            song.Play(bar, stall.Chords, Cut(stall.Part(stall.Harmony.Strum(stall.Strum))), (stall.Chords == Reed ? 0.4 : 0.85) * level);
            song.Play(bar, Bass, Cut(stall.Part(stall.Harmony.Bass(stall.Bass))), 1.05 * level);
            Drum(song, Drums.Kick, stall.Kick, bar, Math.Min(bar + verse, to), watched, level);
            Drum(song, Drums.Snare, stall.Snare, bar, Math.Min(bar + verse, to - 2), watched, 0.8 * level);
            Drum(song, stall.Taps, stall.Hat, bar, Math.Min(bar + verse, to), watched, 0.9 * level);
        }
        if (to < End) song.Beat(to - 2, Drums.Snare, "x.xo", 0, 0.8);
        song.Beat(to, Drums.Crash, "x", 0, 0.6);
        song.RiseTo(to, 3, 0.8);
    }

    private static Phrase Of(Stall stall) => stall.IsNight ? ToMinor(tune) : tune;

    private static void Drum(Song song, Drum drum, string steps, double from, double to, (double From, double To)[] watched, double level)
    {
        if (steps.All(static sign => sign == '.')) return;
        double start = from;
        foreach ((double silence, double end) in watched)
        {
            if (silence > start && silence < to) Stretch(start, silence);
            if (end > start && silence < to) start = Math.Max(start, end);
        }
        if (start < to) Stretch(start, to);

        void Stretch(double first, double last)
        {
            int skipped = (int)Math.Round((first - from) * 2) % steps.Length;
            song.Beat(first, drum, steps[skipped..] + steps[..skipped], last - first, level);
        }
    }

    private static Phrase Without(Phrase part, double start, (double From, double To)[] watched) => new(
        [.. part.Notes.Where(note => !watched.Any(one => start + note.Beat >= one.From && start + note.Beat < one.To))], part.Beats);

    /// <summary>
    /// The key of the tune if one of its notes begins on this beat, otherwise that of a chord tone below the current note.
    /// </summary>
    private static double KeyAt(double beat, out bool isTune)
    {
        Stall stall = stalls.Last(one => one.From <= beat);
        double place = (beat - stall.From) * stall.Pace % tune.Beats;
        Phrase sung = Of(stall);
        Note note = sung.Notes.Last(one => one.Beat <= place + 1e-6);
        isTune = Math.Abs(note.Beat - place) < 1e-6;
        double key = isTune ? note.Key : stall.Harmony.Under(new Phrase([note with { Beat = 0 }], 1), place).Notes[0].Key;
        return key + stall.Up;
    }

    private static Phrase Plain(Phrase phrase) => phrase;

    /// <summary>A dotted rhythm: the notes on every second beat come half a beat late.</summary>
    private static Phrase Dotted(Phrase phrase) => Each(phrase, static note => note.Beat % 2 == 1 ? note with { Beat = note.Beat + 0.5, Beats = 0.5 }
        : note);

    /// <summary>
    /// Three notes in two beats, as uneven as the steps around the path's corners: they last 3, 2 and 3 quarters of a beat.
    /// </summary>
    private static Phrase Cornered(Phrase phrase) => new([.. phrase.Notes.SelectMany(static note => note.Beat % 2 == 0
        ? new[] { note with { Beats = 0.75 } }
        : [note with { Beat = note.Beat - 0.25, Beats = 0.5 }, note with { Beat = note.Beat + 0.25, Beats = 0.75, Force = 0.9 }])], phrase.Beats);

    /// <summary>Syncopated: the second half of each bar comes half a beat early.</summary>
    private static Phrase Pushed(Phrase phrase) => Each(phrase, static note => note.Beat % 4 is 2 or 3 ? note with { Beat = note.Beat - 0.5 } : note);

    /// <summary>Plays each note twice.</summary>
    private static Phrase Counting(Phrase phrase) => new([.. phrase.Notes.SelectMany(static note => new[]
    {
        note with { Beats = 0.5 }, note with { Beat = note.Beat + 0.5, Beats = 0.5, Force = 0.7, Key = note.Key + (note.Beat % 2 == 0 ? 0 : 12) },
    })], phrase.Beats);

    private static Phrase Galloping(Phrase phrase) => new([.. phrase.Notes.SelectMany(static note => new[]
    {
        note with { Beats = 0.5 }, note with { Beat = note.Beat + 0.5, Beats = 0.25, Force = 0.8 },
        note with { Beat = note.Beat + 0.75, Beats = 0.25, Force = 0.8, Key = note.Key - 12 },
    })], phrase.Beats);

    /// <summary>Leaves out the long notes of the first three phrases.</summary>
    private static Phrase Missing(Phrase phrase) =>
        new([.. phrase.Notes.Where(static note => note.Beat is not (3 or 11 or 19))], phrase.Beats);

    private static Phrase ToMinor(Phrase phrase) =>
        Each(phrase, static note => (note.Key % 12) is 4 or 9 or 11 ? note with { Key = note.Key - 1 } : note);

    private static Phrase Stretch(Phrase phrase, double factor) => factor == 1 ? phrase
        : new([.. phrase.Notes.Select(note => note with { Beat = note.Beat * factor, Beats = note.Beats * factor })], phrase.Beats * factor);

    private static Phrase Each(Phrase phrase, Func<Note, Note> change) => new([.. phrase.Notes.Select(change)], phrase.Beats);

    /// <param name="From">The beat on which the stall begins. It lasts until the next one.</param>
    /// <param name="Up">Transposition in semitones, from C.</param>
    /// <param name="Sings">Plays the tune. After each verse it changes places with <paramref name="Second"/>.</param>
    /// <param name="Wear">Changes the tune, usually its rhythm.</param>
    private sealed record Stall(double From, double Up, Instrument Sings, Instrument Second, Func<Phrase, Phrase> Wear)
    {
        public bool IsNight { get; init; }
        public double Octave { get; init; }
        public Instrument Chords { get; init; } = Keys;
        public string Strum { get; init; } = ".x.x";
        public string Bass { get; init; } = "1-.15-8.";
        public string Kick { get; init; } = "x...x...";
        public string Snare { get; init; } = "..x...x.";
        public string Hat { get; init; } = "x.o.";
        public Drum Taps { get; init; } = Drums.Hat;
        public double Level { get; init; } = 1;
        /// <summary>Beats of the tune for each beat of the song.</summary>
        public double Pace { get; init; } = 1;

        public Harmony Harmony => IsNight ? night : day;
        public Phrase Tune => Stretch(Wear(IsNight ? ToMinor(tune) : tune).Up(Up + Octave), 1 / Pace);
        public Phrase Part(Phrase part) => Stretch(part.Up(Up), 1 / Pace);
    }
}
