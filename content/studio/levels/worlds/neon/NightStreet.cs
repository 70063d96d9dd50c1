namespace Tessaroon.Studio;

/// <summary>The picture of 6-X: neon signs spell GOOD NIGHT letter by letter, and then the houses move apart.</summary>
internal static class NightStreet
{
    private const double Quiet = 80, Opening = 160, End = 172;

    public static void Play(Stage stage)
    {
        stage.Hang("6/main");
        double[] verses = [.. stage.VerseBeats, End];
        foreach ((double begin, double end) in verses.Zip(verses.Skip(1)))
        {
            if (end < End) Flicker(stage, end);
            // Signs shouldn't pulse in the quiet verse.
            if (Math.Abs(begin - Quiet) < 0.01) continue;
            foreach (Thing sign in Signs(stage).Where(sign => sign.IsSeen(begin))) Beat(stage, sign, begin, end);
            if (stage["steam"].IsSeen(begin)) stage["steam"].Run(begin, end, 1, "good-night/steam-0", "good-night/steam-1");
        }
        int turns = 0;
        foreach (Stage.Step back in stage.Steps.Where(static step => step.Note.Press == Press.Midspin))
            stage["turn-arrow"].Go(back.SongBeat, 0.6, turn: 180 * ++turns, ease: "OutBack");
        stage["orrery"].Go(Opening, 16, turn: -360, ease: "Linear");
        GoOut(stage);
    }

    private static IEnumerable<Thing> Signs(Stage stage) =>
        [.. stage.All("letter"), .. stage.All("good"), .. stage.All("night")];

    /// <summary>A letter that is new in the next verse flickers on with the last note before it.</summary>
    private static void Flicker(Stage stage, double verse)
    {
        double lastNote = stage.Steps.Last(step => step.SongBeat < verse).SongBeat;
        foreach (Thing letter in stage.All("letter").Where(letter => letter.IsSeen(verse) && !letter.IsSeen(verse - 1)))
        {
            letter.Go(lastNote, opacity: 100);
            letter.Go(lastNote + 0.2, opacity: 0);
            letter.Go(lastNote + 0.4, opacity: 100);
        }
    }

    /// <summary>A sign is brightest on every second beat, and its reflection on the wet street half a beat later.</summary>
    private static void Beat(Stage stage, Thing sign, double begin, double end)
    {
        const double round = 2, sinking = 1.8, sunk = 0.72, then = 0.02;
        double full = sign.At(begin).Opacity, first = sign.Name.EndsWith("gleam", StringComparison.Ordinal) ? begin + 0.5 : begin;
        stage.Repeat(first, end, round, () =>
        {
            sign.Go(first, opacity: full);
            sign.Go(first + then, sinking, opacity: sunk * full);
        });
    }

    /// <summary>At the end the signs go out from left to right, one on each beat. Only BED stays lit.</summary>
    private static void GoOut(Stage stage)
    {
        Thing[] letters = [.. stage.All("letter")];
        Thing[][] signs =
        [
            [stage["tea-lit"], stage["steam"]], [.. letters[..4], .. stage.All("good")], [.. letters[4..], .. stage.All("night")],
            [stage["turn-lit"], stage["turn-arrow"]],
        ];
        foreach ((int i, Thing[] sign) in signs.Index())
            foreach (Thing light in sign) light.Go(End + 1 + i, 0.1, opacity: 0);
    }
}
