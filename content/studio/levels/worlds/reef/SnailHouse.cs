namespace Tessaroon.Studio;

/// <summary>The picture of 2-2: every bar lights one more room of a snail's shell, from the door to the innermost.</summary>
internal static class SnailHouse
{
    private const double BarBeats = 4, HeadInBeat = 40, End = 44;
    private static readonly double[] rests = [13, 29];

    public static void Play(Stage stage)
    {
        stage.Hang("2/sub2");
        LightUp([.. stage.All("room")], stage["shine"]);
        LookAround(stage["head"], stage.Steps.Where(static step => step.SongBeat < HeadInBeat));
        foreach ((int i, Thing weed) in stage.All("weed").Index()) weed.Sway(i, End + 8, BarBeats, turn: 3);
        // From the second bar on, the crab looks up now and then.
        stage["crab"].Run(BarBeats, End + 8, 2, "crab/peep", "crab/rest");
        foreach (Thing fish in stage.All("fish"))
        {
            const double beyond = 42;
            fish.Go(0, End + 8, fish.At(0).X + beyond, ease: "Linear");
            fish.Run(0, End + 8, 0.5, "reef-life/fish-1", "reef-life/fish-0");
        }
        foreach ((int i, double rest) in rests.Index()) Sigh(stage[$"bubble-{i}"], rest + 1);
    }

    private static void LightUp(Thing[] rooms, Thing shine)
    {
        const double faint = 5, bright = 20, lit = 0.5;
        foreach ((int i, Thing room) in rooms.Index())
        {
            room.Go(BarBeats * i, lit, opacity: 100, stays: true);
            shine.Go(BarBeats * i, lit, opacity: double.Lerp(faint, bright, (double)i / (rooms.Length - 1)), stays: true);
        }
        // At the end the snail goes to bed, and only the innermost room stays lit.
        foreach ((int i, Thing room) in rooms[..^1].Index()) room.Go(End + 1 + 0.5 * i, lit, opacity: 0, stays: true);
        shine.Go(End + 1, 0.5 * rooms.Length, opacity: faint, stays: true);
    }

    /// <summary>The snail looks to the other side with each step, and stretches while the tune rests.</summary>
    private static void LookAround(Thing head, IEnumerable<Stage.Step> steps)
    {
        double size = head.At(0).Height;
        foreach ((int i, Stage.Step step) in steps.Index()) head.Go(step.SongBeat, picture: i % 2 == 0 ? "snail/head-out" : "snail/head-look");
        foreach (double rest in rests)
        {
            head.Go(rest + 0.5, 1, height: 1.1 * size, ease: "OutSine");
            head.Go(rest + 1.5, 1, height: size);
        }
        head.Go(HeadInBeat, picture: "snail/head-in", stays: true);
    }

    private static void Sigh(Thing bubble, double beat)
    {
        const double rising = 8;
        bubble.Go(beat, 0.5, opacity: 60);
        bubble.Go(beat, rising, y: 9, size: 0.45, ease: "InSine");
        bubble.Go(beat + rising, opacity: 0);
    }
}
