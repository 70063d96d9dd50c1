namespace Tessaroon.Studio;

/// <summary>The picture of 6-X: neon signs spell GOOD NIGHT letter by letter, and then the houses move apart.</summary>
internal static class NightStreet
{
    private const double QuietVerseBeat = 80, OpeningBeat = 160, EndBeat = 172;

    public static void Play(Stage stage)
    {
        stage.Add("6/main");
        double[] verses = [.. stage.VerseStartBeats, EndBeat];
        foreach ((double begin, double end) in verses.Zip(verses.Skip(1)))
        {
            if (end < EndBeat) FlickerOn(stage, end);
            // Signs shouldn't pulse in the quiet verse.
            if (Math.Abs(begin - QuietVerseBeat) < 0.01) continue;
            foreach (Actor sign in Signs(stage).Where(sign => sign.IsVisible(begin))) PulseSign(stage, sign, begin, end);
            if (stage["steam"].IsVisible(begin)) stage["steam"].PlayFrames(begin, end, 1, "good-night/steam-0", "good-night/steam-1");
        }
        int turns = 0;
        foreach (Stage.Step back in stage.Steps.Where(static step => step.Note.Press == Press.Midspin))
            stage["turn-arrow"].Go(back.SongBeat, 0.6, turn: 180 * ++turns, ease: "OutBack");
        stage["orrery"].Go(OpeningBeat, 16, turn: -360, ease: "Linear");
        SwitchOffSigns(stage);
    }

    private static IEnumerable<Actor> Signs(Stage stage) =>
        [.. stage.All("letter"), .. stage.All("good"), .. stage.All("night")];

    /// <summary>A letter that is new in the next verse flickers on with the last note before it.</summary>
    private static void FlickerOn(Stage stage, double verse)
    {
        double lastNote = stage.Steps.Last(step => step.SongBeat < verse).SongBeat;
        foreach (Actor letter in stage.All("letter").Where(letter => letter.IsVisible(verse) && !letter.IsVisible(verse - 1)))
        {
            letter.Go(lastNote, opacity: 100);
            letter.Go(lastNote + 0.2, opacity: 0);
            letter.Go(lastNote + 0.4, opacity: 100);
        }
    }

    /// <summary>A sign is brightest on every second beat, and its reflection on the wet street half a beat later.</summary>
    private static void PulseSign(Stage stage, Actor sign, double begin, double end)
    {
        const double intervalBeats = 2, dimmingBeats = 1.8, dimmedFraction = 0.72, gapBeats = 0.02;
        double full = sign.At(begin).Opacity, first = sign.Name.EndsWith("gleam", StringComparison.Ordinal) ? begin + 0.5 : begin;
        stage.Repeat(first, end, intervalBeats, () =>
        {
            sign.Go(first, opacity: full);
            sign.Go(first + gapBeats, dimmingBeats, opacity: dimmedFraction * full);
        });
    }

    /// <summary>At the end the signs go out from left to right, one on each beat. Only BED stays lit.</summary>
    private static void SwitchOffSigns(Stage stage)
    {
        Actor[] letters = [.. stage.All("letter")];
        Actor[][] signs =
        [
            [stage["tea-lit"], stage["steam"]], [.. letters[..4], .. stage.All("good")], [.. letters[4..], .. stage.All("night")],
            [stage["turn-lit"], stage["turn-arrow"]],
        ];
        foreach ((int i, Actor[] sign) in signs.Index())
            foreach (Actor light in sign) light.Go(EndBeat + 1 + i, 0.1, opacity: 0);
    }
}
