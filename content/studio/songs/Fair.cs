/*
 * Arranges one 32-beat tune as the music of a whole level, in a normal and an extra version that
 * share the bands but differ in score, steps and silences. The private Write first gives every
 * step a marimba note through PathPhrases and KeyAt, then lets the stalls play one after another,
 * and finally adds the clock ticks and the ending. The path's notes and the bands both come from
 * the stalls table, so a change there is heard in both. Tune and chords are kept in C;
 * transposition comes after the changes to mode and rhythm.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// T3-X: a fair with twenty stalls. They all play the same tune, but each with its own band and rhythm. The tempo sometimes
/// changes shortly before the next stall. Beat 0 is the first tile, as in the level's script.
/// </summary>
public static class Fair
{
    /// <summary>
    /// Write spells the count-in as beat -4 and fills the 8 beats from EndBeat to LastMedalBeat
    /// with a written-out melody, so those have to change along with these numbers.
    /// </summary>
    private const double CountInBeats = 4, EndBeat = 1050, LastMedalBeat = 1058, Beats = 1070;

    /// <summary>
    /// Each phrase is 8 beats long, and its notes begin on whole beats. The variations test for
    /// such beats, and WithoutLongNotes for 3, 11 and 19, where the first three phrases have their
    /// two-beat note.
    /// </summary>
    private static readonly Phrase tuneCall = "G4 C5 D5 E5:2 D5 C5 A4", tuneQuestion = "G4 C5 D5 E5:2 G5 E5 D5", tuneTurn = "A4 D5 E5 F5:2 E5 D5 C5",
        tuneAnswer = "G4 C5 D5 E5 D5 B4 C5:2";
    /// <summary>
    /// Static fields are initialised in the order in which they are written, so this has to stay
    /// below the four phrases.
    /// </summary>
    private static readonly Phrase tune = tuneCall.Then(tuneQuestion).Then(tuneTurn).Then(tuneAnswer);
    private static readonly Harmony day = Harmony.Of("C Am C Em Dm F C:2 G:4 C:2", "E3"),
        night = Harmony.Of("Cm Ab Cm Eb Fm Ab Cm:2 Gm:4 Cm:2", "E3");

    /// <summary>
    /// Must be sorted by From and begin at 0: Write ends each stall where the next entry begins,
    /// and KeyAt takes the last entry that has begun.
    /// </summary>
    private static readonly Stall[] stalls =
    [
        new(0, 0, Reed, Reed, Unchanged) { Chords = Reed, Strum = ".x.x", Bass = "1-.-5-.-", Kick = "........", Snare = "..o...o.", Hat = "...." },
        new(41, 0, Flute, MusicBox, Unchanged) { Chords = Pad, Strum = "", Bass = "1-------", Kick = "........", Snare = "........", Hat = "....",
            Pace = 1 },
        new(65, 5, Harp, MusicBox, Dotted) { TuneShiftSemitones = -12, Bass = "1---5---", Kick = "x...o...", Snare = "...o...o",
            HatDrum = Drums.Brush },
        new(90, 2, Horn, Flute, Syncopated) { Strum = "x.xx.xx.", Bass = "1-.51-.5", Kick = "x..xx..x", Snare = "..o..o.o", Hat = "xoxo",
            HatDrum = Drums.Shaker },
        new(121, 3, Marimba, Keys, InThrees) { IsNight = true, Strum = "x...x...", Bass = "1-5-8-5-", Kick = "x...o...", Snare = "........",
            HatDrum = Drums.Brush, Hat = "x.o." },
        new(146, 3, Lead, Horn, Syncopated) { TuneShiftSemitones = -12, Strum = "..x..x.x", Bass = "1.1.8.51", Kick = "x..x..x.", Snare = "..X...X.",
            Hat = "xoxo" },
        new(167, 5, MusicBox, MusicBox, WithoutLongNotes) { Chords = Harp, Strum = "x...o...", Bass = "1-------", Kick = "........",
            Snare = "........", Hat = "...." },
        new(205, 0, Reed, Flute, Unchanged) { IsNight = true, Strum = ".x.x", Bass = "1-.-5-.-", Kick = "x...x...", Snare = "...o...o" },
        new(220, 0, Reed, Flute, Unchanged) { IsNight = true, Strum = ".x.x", Bass = "1-.-5-.-" },
        new(236, 0, Flute, Reed, static phrase => phrase.Backwards()) { IsNight = true, Strum = "x.x.", Bass = "5-.-1-.-" },
        new(256, 5, Keys, Keys, Unchanged) { TuneShiftSemitones = -12, Chords = Pad, Strum = "", Bass = "1---.-5-", Kick = "x.....o.",
            Snare = "....x...", Hat = "x.o.", HatDrum = Drums.Brush, Pace = 0.5 },
        new(299, 0, MusicBox, Marimba, WithRepeatedNotes) { Chords = Harp, Strum = "x.x.", Bass = "1.5.1.5.", Kick = "x.......", Snare = "....o...",
            HatDrum = Drums.Rim },
        new(349, 1, Lead, Horn, WithRepeatedNotes) { IsNight = true, Strum = ".x.x.x.x", Bass = ".1.1.1.1", Kick = "X.X.X.X.", Snare = "..x...x.",
            Hat = ".x.x", Volume = 1.1 },
        new(397, 3, Harp, Lead, Syncopated) { IsNight = true, Strum = "x..x..x.", Bass = "1-.15-.1", Kick = "x...x.x.", Snare = "..x..xx.",
            Hat = "xoxo" },
        new(445, 5, Reed, Horn, Dotted) { Strum = ".x.x.x.x", Bass = "1.5.1.5.", Kick = "x...x...", Snare = "..x...x.", Hat = ".o.o" },
        new(493, -2, Horn, Horn, Unchanged) { Strum = "x...x...", Bass = "1-1-5-5-", Kick = "x...x...", Snare = "xoxoxoxo", Hat = "....",
            Volume = 0.85 },
        new(573, 0, Horn, Flute, Unchanged) { IsNight = true, Chords = Pad, Strum = "", Bass = "1---..5-", Kick = "x.......", Snare = "......o.",
            Hat = "o...", HatDrum = Drums.Rim, Volume = 0.85, Pace = 0.5 },
        new(621, 2, Harp, Lead, WithGallop) { IsNight = true, Chords = Pad, Strum = "..xx..xx", Bass = ".11..11.", Kick = "x.x.x.x.",
            Snare = "..x...x.", Hat = ".x.x" },
        new(669, 2, Marimba, MusicBox, WithRepeatedNotes) { Strum = ".x.x", Bass = "1.5.8.5.", Kick = "x...x...", Snare = "..o...o.",
            HatDrum = Drums.Rim, Hat = "x.xo" },
        new(733, -2, Reed, Harp, Unchanged) { IsNight = true, Chords = Harp, Strum = "x...x...", Bass = "1...5...", Kick = "........",
            Snare = "..o...o.", HatDrum = Drums.Rim, TuneShiftSemitones = -12 },
        new(790, 2, MusicBox, Flute, Dotted) { IsNight = true, Strum = "..x..x.x", Bass = "1-.5-.8.", Kick = "x..o..x.", Snare = "...x...x",
            Hat = "xoxo", HatDrum = Drums.Shaker },
        new(838, 5, Horn, Lead, Unchanged) { Strum = "x.xx.xx.", Bass = "1-.15-8.", Kick = "x...x..o", Hat = "xoxo", Volume = 1.05 },
        new(898, 0, Marimba, Flute, Unchanged) { Strum = ".x.x", Bass = "1-5-1-8-", Hat = "x.o." },
        new(930, 2, Flute, Horn, Syncopated) { Strum = ".x.x.xx.", Bass = "1-.15-8.", Hat = "xoxo" },
        new(962, -2, Horn, Keys, Unchanged) { IsNight = true, Strum = "x...x...", Bass = "1-1-5-5-", Snare = "xoxoxoxo", Hat = "...." },
        new(994, 7, Horn, Lead, Syncopated) { TuneShiftSemitones = -12, Strum = "x.xx.xx.", Bass = "1-.15-8.", Kick = "x.x.x.xo", Hat = "xoxo",
            Volume = 1.15 },
    ];

    /// <summary>
    /// The silences are in beats of the song and must ascend without overlapping, because Drum goes
    /// through them once from first to last.
    /// </summary>
    public static Song Write() => Write(FairScore.Normal, FairStep.Normal, [(750, 754), (759, 765), (770, 775), (780, 785)]);
    public static Song WriteExtra() => Write(FairScore.Extra, FairStep.Extra, [(750, 756), (761, 765), (770, 772), (777, 787)]);

    /// <summary>
    /// The phrases that the path follows, with a note for each step. The marimba plays them as well. A new phrase begins wherever
    /// the planets' speed changes.
    /// </summary>
    internal static Phrase[] PathPhrases(FairStep[] steps)
    {
        var phrases = new List<Phrase>();
        var notes = new List<Note>();
        double start = 0;
        for (int i = 0; i < steps.Length; i++)
        {
            // A note lasts until the next step, so there are no gaps; the last one gets 4 beats.
            double beats = (i + 1 < steps.Length ? steps[i + 1].Beat : steps[i].Beat + 4) - steps[i].Beat;
            // Steps in descending order are stopped here as well, as their difference is negative.
            if (beats <= 0) throw new InvalidOperationException($"Two steps fall on beat {steps[i].Beat}");
            if (notes.Count == 0) start = steps[i].Beat;
            notes.Add(new Note(steps[i].Beat - start, beats, KeyAt(steps[i].Beat, out bool isTuneNote), isTuneNote ? 1.1 : 0.8)
            {
                Press = steps[i].Press,
            });
            // The path turns back at beat 236. At beat 260 it turns again, but there the speed changes as well.
            if (i + 1 < steps.Length && steps[i + 1].Pace == steps[i].Pace && steps[i + 1].Beat != 236) continue;
            // The length reaches to the next step, so that Write can find where each phrase begins
            // by adding up the lengths before it.
            phrases.Add(new Phrase([.. notes], steps[i].Beat + beats - start));
            notes = [];
        }
        return [.. phrases];
    }

    private static Song Write(LevelScore score, FairStep[] steps, (double From, double To)[] silences)
    {
        var song = new Song(score.Tempo, Beats, countInBeats: CountInBeats);
        // An upbeat of 1 + 1 + 0.5 + 0.5 + 1 = 4 beats, which ends exactly on beat 0.
        song.Play(-4, Reed, "G4 G4 G4:.5 A4:.5 B4", 0.8);
        song.Beat(-4, Drums.Rim, "x.x.x.xo");
        double at = 0;
        // The phrases are laid end to end from beat 0, which matches the steps only if the first
        // step is on beat 0.
        foreach (Phrase phrase in PathPhrases(steps))
        {
            // The volume depends on the beat where the phrase begins, not on that of each note.
            song.Play(at, Marimba, phrase.WithDynamics(), at is > 495 and < 572 or > 969 and < 979 ? 1.2 : 0.7);
            at += phrase.Beats;
        }
        // The corners and the first castle's rocks come too quickly to be clear on the marimba alone, so each of these steps also
        // gets a rim click.
        foreach (FairStep step in steps)
            if (step.Beat is >= 129 and < 146 or > 505 and < 569) song.Beat(step.Beat, Drums.Rim, "x", 0, 1.2);
        for (int i = 0; i < stalls.Length; i++)
            Play(song, stalls[i], i + 1 < stalls.Length ? stalls[i + 1].From : EndBeat, silences);
        // While the goats watch, the band stops and only a clock ticks.
        foreach ((double from, double to) in silences) song.Beat(from, Drums.Rim, "x.o.", to - from, 0.9);
        // At the end the clarinet slows down, nearly alone. Its last note comes with the last medal.
        song.Play(EndBeat, Horn, "D4+G4+B4:2", 1);
        // 1 + 1.5 + 2.5 + 3 = 8 beats, so the final C5 falls on 1058, together with the last
        // chord.
        song.Play(EndBeat, Reed, "G4 C5:1.5 D5:2.5 E5:3 C5:2", 1);
        PlayLastChord(song, LastMedalBeat, "C", Beats - LastMedalBeat);
        return song;
    }

    /// <summary>
    /// Repeats the verse until the stall ends, and breaks off the last one there. From 0 to 41 that
    /// makes a full verse and 9 beats of a second.
    /// </summary>
    private static void Play(Song song, Stall stall, double to, (double From, double To)[] silences)
    {
        // Accents are computed while a part is added, so the bars have to be restarted first.
        // Counted from 0, beat 41 would be the second of its bar, not the first.
        song.RestartBars(stall.From);
        // In beats of the song: 32 at pace 1, 64 at pace 0.5.
        double verse = tune.Beats / stall.Pace;
        int number = 0;
        for (double bar = stall.From; bar < to - 0.5; bar += verse, number++)
        {
            bool isSecond = number % 2 == 1;
            double volume = stall.Volume * (number == 0 ? 0.95 : 1.05);
            // Cuts by where notes begin: one that begins before the limit keeps its length and may
            // sound into the next stall. Parts arrive already stretched, so the limit is in beats
            // of the song.
            Phrase Trim(Phrase part, double late = 0) => RemoveNotesInSilences(part.Part(0, Math.Min(part.Beats, to - bar - late)), bar, silences);
            // The dynamics are shaped before the cut, so a verse that is broken off keeps the
            // volumes of the whole one.
            song.Play(bar, isSecond ? stall.SecondInstrument : stall.FirstInstrument, Trim(stall.Tune.WithDynamics()), 1.15 * volume);
            // From the second verse on, the other instrument adds a lower voice. It is derived
            // from the plain tune, so it follows neither Variation nor TuneShiftSemitones. Tune
            // and chords have to be in the same key for this, hence Part transposes only
            // afterwards.
            if (number > 0)
                song.Play(bar, isSecond ? stall.FirstInstrument : stall.SecondInstrument,
                    Trim(stall.Part(stall.Harmony.VoiceBelow(TuneFor(stall))).WithDynamics()), 0.5 * volume);
            song.Play(bar, stall.Chords, Trim(stall.Part(stall.Harmony.Strum(stall.Strum))), (stall.Chords == Reed ? 0.4 : 0.85) * volume);
            song.Play(bar, Bass, Trim(stall.Part(stall.Harmony.Bass(stall.Bass))), 1.05 * volume);
            // Pace does not stretch the drums: their steps stay half a beat of the song even where
            // the tune runs at half speed.
            Drum(song, Drums.Kick, stall.Kick, bar, Math.Min(bar + verse, to), silences, volume);
            // Stops 2 beats before the end of the stall, which leaves room for the fill of four
            // half-beat steps below.
            Drum(song, Drums.Snare, stall.Snare, bar, Math.Min(bar + verse, to - 2), silences, 0.8 * volume);
            Drum(song, stall.HatDrum, stall.Hat, bar, Math.Min(bar + verse, to), silences, 0.9 * volume);
        }
        if (to < EndBeat) song.Beat(to - 2, Drums.Snare, "x.xo", 0, 0.8);
        song.Beat(to, Drums.Crash, "x", 0, 0.6);
        song.AddRiser(to, 3, 0.8);
    }

    private static Phrase TuneFor(Stall stall) => stall.IsNight ? ToMinor(tune) : tune;

    /// <summary>
    /// Plays the pattern only outside the silences. A verse from 733 to 765 with silences from 750
    /// to 754 and from 759 to 765 is heard from 733 to 750 and from 754 to 759.
    /// </summary>
    private static void Drum(Song song, Drum drum, string steps, double from, double to, (double From, double To)[] silences, double volume)
    {
        // An empty pattern ends here too; further down its length would be a divisor of 0.
        if (steps.All(static character => character == '.')) return;
        double start = from;
        foreach ((double silence, double end) in silences)
        {
            if (silence > start && silence < to) Stretch(start, silence);
            if (end > start && silence < to) start = Math.Max(start, end);
        }
        // Nothing is left if a silence lasts until the end. Song.Beat must not be called then,
        // since with 0 beats it plays the whole pattern once.
        if (start < to) Stretch(start, to);

        void Stretch(double first, double last)
        {
            // Song.Beat starts with the pattern's first character, so after a silence the pattern
            // is rotated to stay in step. From 733 to 754 there are 42 steps; 42 % 8 = 2, and
            // "..o...o." becomes "o...o...".
            int skipped = (int)Math.Round((first - from) * 2) % steps.Length;
            song.Beat(first, drum, steps[skipped..] + steps[..skipped], last - first, volume);
        }
    }

    /// <summary>
    /// Note beats count from the part's start, silences from the song's beat 0. A note on a
    /// silence's first beat is dropped, one on its end stays, and one that began earlier rings on.
    /// </summary>
    private static Phrase RemoveNotesInSilences(Phrase part, double start, (double From, double To)[] silences) => new(
        [.. part.Notes.Where(note => !silences.Any(one => start + note.Beat >= one.From && start + note.Beat < one.To))], part.Beats);

    /// <summary>
    /// The key of the tune if one of its notes begins on this beat, otherwise that of a chord tone below the current note.
    /// </summary>
    private static double KeyAt(double beat, out bool isTuneNote)
    {
        Stall stall = stalls.Last(one => one.From <= beat);
        // Beat 290 is 34 beats into the stall that begins on 256; at pace 0.5 that is beat 17 of
        // the tune.
        double tuneBeat = (beat - stall.From) * stall.Pace % tune.Beats;
        Phrase stallTune = TuneFor(stall);
        // Without the tolerance, a beat that rounding made slightly too small would find the
        // previous note.
        Note note = stallTune.Notes.Last(one => one.Beat <= tuneBeat + 1e-6);
        isTuneNote = Math.Abs(note.Beat - tuneBeat) < 1e-6;
        double key = isTuneNote ? note.Key : stall.Harmony.VoiceBelow(new Phrase([note with { Beat = 0 }], 1), tuneBeat).Notes[0].Key;
        // TuneShiftSemitones is not added, so where a stall plays its tune an octave lower, the
        // path stays in the written octave.
        return key + stall.Transposition;
    }

    private static Phrase Unchanged(Phrase phrase) => phrase;

    /// <summary>A dotted rhythm: the notes on every second beat come half a beat late.</summary>
    private static Phrase Dotted(Phrase phrase) => Each(phrase, static note => note.Beat % 2 == 1 ? note with { Beat = note.Beat + 0.5, Beats = 0.5 }
        : note);

    /// <summary>
    /// Three notes in two beats, as uneven as the steps around the path's corners: they last 3, 2 and 3 quarters of a beat.
    /// </summary>
    private static Phrase InThrees(Phrase phrase) => new([.. phrase.Notes.SelectMany(static note => note.Beat % 2 == 0
        ? new[] { note with { Beats = 0.75 } }
        : [note with { Beat = note.Beat - 0.25, Beats = 0.5 }, note with { Beat = note.Beat + 0.25, Beats = 0.75, Velocity = 0.9 }])], phrase.Beats);

    /// <summary>The second half of each bar comes half a beat early.</summary>
    private static Phrase Syncopated(Phrase phrase) =>
        Each(phrase, static note => note.Beat % 4 is 2 or 3 ? note with { Beat = note.Beat - 0.5 } : note);

    /// <summary>
    /// The repetition is an octave higher for notes on odd beats: E5 on beat 3 is followed by E6 on
    /// 3.5. A two-beat note leaves its second beat empty.
    /// </summary>
    private static Phrase WithRepeatedNotes(Phrase phrase) => new([.. phrase.Notes.SelectMany(static note => new[]
    {
        note with { Beats = 0.5 }, note with { Beat = note.Beat + 0.5, Beats = 0.5, Velocity = 0.7, Key = note.Key + (note.Beat % 2 == 0 ? 0 : 12) },
    })], phrase.Beats);

    /// <summary>
    /// Each note becomes 0.5 + 0.25 + 0.25 beats, the last an octave lower.
    /// </summary>
    private static Phrase WithGallop(Phrase phrase) => new([.. phrase.Notes.SelectMany(static note => new[]
    {
        note with { Beats = 0.5 }, note with { Beat = note.Beat + 0.5, Beats = 0.25, Velocity = 0.8 },
        note with { Beat = note.Beat + 0.75, Beats = 0.25, Velocity = 0.8, Key = note.Key - 12 },
    })], phrase.Beats);

    /// <summary>Leaves out the long notes of the first three phrases.</summary>
    private static Phrase WithoutLongNotes(Phrase phrase) =>
        new([.. phrase.Notes.Where(static note => note.Beat is not (3 or 11 or 19))], phrase.Beats);

    /// <summary>
    /// Lowers E, A and B by a semitone, which turns C major into C minor. It has to come before any
    /// transposition, as it looks for these keys by name.
    /// </summary>
    private static Phrase ToMinor(Phrase phrase) =>
        Each(phrase, static note => (note.Key % 12) is 4 or 9 or 11 ? note with { Key = note.Key - 1 } : note);

    private static Phrase Stretch(Phrase phrase, double factor) => factor == 1 ? phrase
        : new([.. phrase.Notes.Select(note => note with { Beat = note.Beat * factor, Beats = note.Beats * factor })], phrase.Beats * factor);

    private static Phrase Each(Phrase phrase, Func<Note, Note> change) => new([.. phrase.Notes.Select(change)], phrase.Beats);

    /// <param name="From">The beat on which the stall begins. It lasts until the next one.</param>
    /// <param name="Transposition">Transposition in semitones, from C.</param>
    /// <param name="FirstInstrument">Plays the tune. After each verse it changes places with <paramref name="SecondInstrument"/>.</param>
    /// <param name="Variation">Changes the tune, usually its rhythm.</param>
    private sealed record Stall(double From, double Transposition, Instrument FirstInstrument, Instrument SecondInstrument,
        Func<Phrase, Phrase> Variation)
    {
        public bool IsNight { get; init; }
        public double TuneShiftSemitones { get; init; }
        public Instrument Chords { get; init; } = Keys;
        public string Strum { get; init; } = ".x.x";
        public string Bass { get; init; } = "1-.15-8.";
        public string Kick { get; init; } = "x...x...";
        public string Snare { get; init; } = "..x...x.";
        public string Hat { get; init; } = "x.o.";
        public Drum HatDrum { get; init; } = Drums.Hat;
        public double Volume { get; init; } = 1;
        /// <summary>Beats of the tune for each beat of the song.</summary>
        public double Pace { get; init; } = 1;

        public Harmony Harmony => IsNight ? night : day;
        /// <summary>
        /// The order matters: ToMinor expects C, and the variations expect the tune's own beats, so
        /// transposing and stretching come last.
        /// </summary>
        public Phrase Tune => Stretch(Variation(IsNight ? ToMinor(tune) : tune).Transpose(Transposition + TuneShiftSemitones), 1 / Pace);
        /// <summary>
        /// For chords, bass and second voice, which are written in C and in the tune's beats.
        /// </summary>
        public Phrase Part(Phrase part) => Stretch(part.Transpose(Transposition), 1 / Pace);
    }
}
