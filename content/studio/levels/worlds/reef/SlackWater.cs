namespace Tessaroon.Studio;

/// <summary>The picture of 2-1: the tide goes out between the verses, and a crab runs where the path is quick.</summary>
internal static class SlackWater
{
    private const double SecondVerseBeat = 16, LastVerseBeat = 48, LampBeat = 52, EndBeat = 60;

    public static void Play(Stage stage)
    {
        stage.Add("2/sub1");
        LowerWater(stage);
        RunCrab(stage["crab"], [.. stage.Steps.Where(static step => step.SongBeat >= SecondVerseBeat)]);
    }

    private static void LowerWater(Stage stage)
    {
        // The sun sinks a little with each bar, faster and faster.
        for (int bar = 1; bar <= EndBeat / 4; bar++) stage["sun"].Go(4 * bar, 2, y: 4.7 - 0.0155 * bar * bar);
        foreach ((int i, Actor strip) in stage.All("strip").Index()) strip.Sway(0, EndBeat + 4, 4, x: i % 2 == 0 ? 0.24 : -0.24);
        foreach ((string sheet, double y) in new[] { ("shallows", -8.0), ("foam", -8.0), ("sand", -9.4) })
            stage[sheet].Go(SecondVerseBeat - 3, 3, y: y, isEssential: true);
        foreach (Actor ripple in stage.All("ripple").Append(stage["water"])) ripple.Go(SecondVerseBeat - 3, 2, opacity: 0, isEssential: true);

        // The boat runs aground.
        stage["boat"].Go(LastVerseBeat, 2, turn: 11, ease: "OutBack", isEssential: true);
        stage["lamp"].Go(LastVerseBeat, 2, 8.87, -2.44, ease: "OutBack", isEssential: true);
        stage["rope"].Go(LastVerseBeat, 2, 14.2, -3.96, width: 1.19, turn: -17, ease: "OutBack", isEssential: true);
        stage["lamp"].Go(LampBeat, picture: "boat/lamp-lit", isEssential: true);
        stage["lamplight"].Go(LampBeat, 0.5, opacity: 50, isEssential: true);
    }

    /// <summary>
    /// With each quick step, the crab runs one tile's width to the right or back. By the last one it has returned to where it
    /// started, because text covers the middle at the end.
    /// </summary>
    private static void RunCrab(Actor crab, Stage.Step[] steps)
    {
        const double home = -8.8, tileWidth = 2.5, ground = -7.8;
        const int maxTilesFromHome = 3;
        crab.Go(SecondVerseBeat - 3, 3, home, ground, isEssential: true);
        crab.Go(SecondVerseBeat - 3, picture: "crab/rest", isEssential: true);
        int remaining = steps.Count(IsQuick), quickSteps = 0;
        foreach ((int i, Stage.Step step) in steps.Index())
        {
            if (!IsQuick(step))
            {
                crab.Go(step.SongBeat, picture: "crab/rest");
                continue;
            }
            quickSteps++;
            int tilesFromHome = Math.Min(quickSteps % (2 * maxTilesFromHome) is var turn && turn > maxTilesFromHome
                ? 2 * maxTilesFromHome - turn : turn, --remaining);
            crab.Go(step.SongBeat, step.Note.Beats, home + tilesFromHome * tileWidth, picture: $"crab/run-{i % 4}", ease: "OutQuad");
        }
        crab.Go(EndBeat, picture: "crab/wave", isEssential: true);

        static bool IsQuick(Stage.Step step) => step.Pace > 1;
    }
}
