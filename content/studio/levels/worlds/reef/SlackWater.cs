namespace Tessaroon.Studio;

/// <summary>The picture of 2-1: the tide goes out between the verses, and a crab runs where the path is quick.</summary>
internal static class SlackWater
{
    private const double SecondVerse = 16, LastVerse = 48, LampBeat = 52, End = 60;

    public static void Play(Stage stage)
    {
        stage.Hang("2/sub1");
        Ebb(stage);
        Run(stage["crab"], [.. stage.Steps.Where(static step => step.SongBeat >= SecondVerse)]);
    }

    private static void Ebb(Stage stage)
    {
        // The sun sinks a little with each bar, faster and faster.
        for (int bar = 1; bar <= End / 4; bar++) stage["sun"].Go(4 * bar, 2, y: 4.7 - 0.0155 * bar * bar);
        foreach ((int i, Thing strip) in stage.All("strip").Index()) strip.Sway(0, End + 4, 4, x: i % 2 == 0 ? 0.24 : -0.24);
        foreach ((string sheet, double y) in new[] { ("shallows", -8.0), ("foam", -8.0), ("sand", -9.4) }) stage[sheet].Go(SecondVerse - 3, 3, y: y, stays: true);
        foreach (Thing ripple in stage.All("ripple").Append(stage["water"])) ripple.Go(SecondVerse - 3, 2, opacity: 0, stays: true);

        // The boat runs aground.
        stage["boat"].Go(LastVerse, 2, turn: 11, ease: "OutBack", stays: true);
        stage["lamp"].Go(LastVerse, 2, 8.87, -2.44, ease: "OutBack", stays: true);
        stage["rope"].Go(LastVerse, 2, 14.2, -3.96, width: 1.19, turn: -17, ease: "OutBack", stays: true);
        stage["lamp"].Go(LampBeat, picture: "boat/lamp-lit", stays: true);
        stage["lamplight"].Go(LampBeat, 0.5, opacity: 50, stays: true);
    }

    /// <summary>
    /// With each quick step, the crab runs one tile's width to the right or back. By the last one it has returned to where it
    /// started, because text covers the middle at the end.
    /// </summary>
    private static void Run(Thing crab, Stage.Step[] steps)
    {
        const double home = -8.8, tileWidth = 2.5, ground = -7.8;
        const int farthest = 3;
        crab.Go(SecondVerse - 3, 3, home, ground, stays: true);
        crab.Go(SecondVerse - 3, picture: "crab/rest", stays: true);
        int left = steps.Count(IsQuick), way = 0;
        foreach ((int i, Stage.Step step) in steps.Index())
        {
            if (!IsQuick(step))
            {
                crab.Go(step.SongBeat, picture: "crab/rest");
                continue;
            }
            way++;
            int there = Math.Min(way % (2 * farthest) is var turn && turn > farthest ? 2 * farthest - turn : turn, --left);
            crab.Go(step.SongBeat, step.Note.Beats, home + there * tileWidth, picture: $"crab/run-{i % 4}", ease: "OutQuad");
        }
        crab.Go(End, picture: "crab/wave", stays: true);

        static bool IsQuick(Stage.Step step) => step.Pace > 1;
    }
}
