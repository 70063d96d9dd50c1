namespace Tessaroon.Studio;

/// <summary>The picture of 2-2: every bar lights one more room of a snail's shell, from the door to the innermost.</summary>
internal static class SnailHouse
{
    private const double BarBeats = 4, HeadInBeat = 40, EndBeat = 44;
    private static readonly double[] rests = [13, 29];

    public static void Play(Stage stage)
    {
        stage.Add("2/sub2");
        LightUp([.. stage.All("room")], stage["shine"]);
        LookAround(stage["head"], stage.Steps.Where(static step => step.SongBeat < HeadInBeat));
        foreach ((int i, Actor weed) in stage.All("weed").Index()) weed.Sway(i, EndBeat + 8, BarBeats, turn: 3);
        // From the second bar on, the crab looks up now and then.
        stage["crab"].PlayFrames(BarBeats, EndBeat + 8, 2, "crab/peep", "crab/rest");
        foreach (Actor fish in stage.All("fish"))
        {
            const double beyond = 42;
            fish.Go(0, EndBeat + 8, fish.At(0).X + beyond, ease: "Linear");
            fish.PlayFrames(0, EndBeat + 8, 0.5, "reef-life/fish-1", "reef-life/fish-0");
        }
        foreach ((int i, double rest) in rests.Index()) BlowBubble(stage[$"bubble-{i}"], rest + 1);
    }

    private static void LightUp(Actor[] rooms, Actor shine)
    {
        const double faint = 5, bright = 20, fadeBeats = 0.5;
        foreach ((int i, Actor room) in rooms.Index())
        {
            room.Go(BarBeats * i, fadeBeats, opacity: 100, isEssential: true);
            shine.Go(BarBeats * i, fadeBeats, opacity: double.Lerp(faint, bright, (double)i / (rooms.Length - 1)), isEssential: true);
        }
        // At the end the snail goes to bed, and only the innermost room stays lit.
        foreach ((int i, Actor room) in rooms[..^1].Index()) room.Go(EndBeat + 1 + 0.5 * i, fadeBeats, opacity: 0, isEssential: true);
        shine.Go(EndBeat + 1, 0.5 * rooms.Length, opacity: faint, isEssential: true);
    }

    /// <summary>The snail looks to the other side with each step, and stretches while the tune rests.</summary>
    private static void LookAround(Actor head, IEnumerable<Stage.Step> steps)
    {
        double size = head.At(0).Height;
        foreach ((int i, Stage.Step step) in steps.Index()) head.Go(step.SongBeat, picture: i % 2 == 0 ? "snail/head-out" : "snail/head-look");
        foreach (double rest in rests)
        {
            head.Go(rest + 0.5, 1, height: 1.1 * size, ease: "OutSine");
            head.Go(rest + 1.5, 1, height: size);
        }
        head.Go(HeadInBeat, picture: "snail/head-in", isEssential: true);
    }

    private static void BlowBubble(Actor bubble, double beat)
    {
        const double risingBeats = 8;
        bubble.Go(beat, 0.5, opacity: 60);
        bubble.Go(beat, risingBeats, y: 9, size: 0.45, ease: "InSine");
        bubble.Go(beat + risingBeats, opacity: 0);
    }
}
