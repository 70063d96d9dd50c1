namespace Tessaroon.Studio;

/// <summary>
/// The picture of 2-X: the tide follows the pace of the tune. In quick verses the path is under water, the reef wakes up, and the
/// boat sails by above.
/// </summary>
internal static class ReefTide
{
    private const double BarBeats = 4, VerseBeats = 16, RestBeats = 3, EndBeat = 124;
    /// <summary>The beats on which the verses under water begin.</summary>
    private const double FirstDiveBeat = 48, SecondDiveBeat = 96, LastVerseBeat = 112;
    private static readonly string[] aboard = ["boat", "hull", "lamp", "lamplight", "rope", "anchor"];

    public static void Play(Stage stage)
    {
        stage.Add("2/main");
        LiftWater(stage);
        SailBoat(stage, FirstDiveBeat, VerseBeats - RestBeats, -19.2);
        SailBoat(stage, SecondDiveBeat, LastVerseBeat - RestBeats - SecondDiveBeat, 5.4);
        SailBoat(stage, LastVerseBeat, EndBeat - LastVerseBeat, 9);
        FlapRays(stage, FirstDiveBeat, FirstDiveBeat + VerseBeats - RestBeats);
        FlapRays(stage, SecondDiveBeat, LastVerseBeat - RestBeats);
        FlapRays(stage, LastVerseBeat, EndBeat);
        foreach (double beat in new[] { FirstDiveBeat, SecondDiveBeat - VerseBeats }) SwimIn(stage, beat, "ray-0", "shoal");
        SwimIn(stage, SecondDiveBeat, "ray-1", "ray-2", "fish-0", "fish-1", "fish-2");
        SwimAcross(stage["ray-0"], SecondDiveBeat);
        foreach (Actor ray in stage.All("ray")) SwimAcross(ray, LastVerseBeat);
        SwimAway(stage, FirstDiveBeat + VerseBeats - 2 * RestBeats);
        LightRooms(stage);
        RunCrab(stage);
        foreach (Stage.Step step in stage.Steps.Where(static step => IsUnderWater(step.SongBeat + BarBeats) && IsUnderWater(step.SongBeat)
            && step.IsOnEvery(1)))
            RaiseBubble(stage, step);
        CircleRays([.. stage.All("ray")]);
    }

    private static bool IsUnderWater(double beat) => beat is >= FirstDiveBeat and < FirstDiveBeat + VerseBeats or >= SecondDiveBeat;

    /// <summary>The first beat of each bar lifts the water a little, with all that floats on it.</summary>
    private static void LiftWater(Stage stage)
    {
        const double lift = 0.7;
        string[] afloat = ["boat", "hull", "lamp", "lamplight"];
        foreach (double verse in stage.VerseStartBeats)
        {
            bool isDry = stage["lamplight"].At(verse).Opacity == 0;
            Actor[] actors = [.. stage.All("water"), .. isDry ? [] : afloat.Select(name => stage[name])];
            stage.Repeat(verse, Math.Min(verse + VerseBeats, EndBeat), BarBeats, () =>
            {
                foreach (Actor actor in actors)
                {
                    double home = actor.At(verse).Y;
                    actor.Go(verse, 0.5, y: home + lift, ease: "OutSine");
                    actor.Go(verse + 0.5, 1.5, y: home);
                }
            });
        }
        foreach ((int i, Actor glint) in stage.All("glint").Index()) glint.Sway(0, EndBeat + BarBeats, BarBeats, x: i % 2 == 0 ? 0.24 : -0.24);
        foreach ((int i, Actor weed) in stage.All("weed").Index()) weed.Sway(i, EndBeat + BarBeats, BarBeats, turn: 4);
    }

    /// <summary>The boat sails on, with everything that hangs on it.</summary>
    private static void SailBoat(Stage stage, double beat, double beats, double deltaX)
    {
        foreach (string name in aboard) stage[name].Go(beat, beats, stage[name].At(beat).X + deltaX, ease: "Linear");
    }

    /// <summary>The rays beat their wings with the marimba, and the shoal turns round on the fourth beat of a bar.</summary>
    private static void FlapRays(Stage stage, double from, double until)
    {
        foreach ((int i, Actor ray) in stage.All("ray").Index())
        {
            if (from == FirstDiveBeat && i > 0) continue;
            ray.PlayFrames(from + i * 0.5, until, 0.5, "reef-life/ray-0", "reef-life/ray-1", "reef-life/ray-2", "reef-life/ray-1");
            ray.Sway(from + BarBeats, until, BarBeats / 2, x: i % 2 == 0 ? 1 : -1, y: 0.4);
        }
        ActorState shoal = stage["shoal"].At(from);
        double turns = from + BarBeats;
        stage.Repeat(turns, until, 2 * BarBeats, () =>
        {
            stage["shoal"].Go(turns, BarBeats - 1, shoal.X + 1.5);
            stage["shoal"].Go(turns + BarBeats - 1, width: -shoal.Width);
            stage["shoal"].Go(turns + BarBeats - 1, BarBeats, shoal.X);
            stage["shoal"].Go(turns + 2 * BarBeats - 1, width: shoal.Width);
        });
        if (from == FirstDiveBeat) return;
        foreach ((int i, Actor fish) in stage.All("fish").Index()) fish.Sway(from + BarBeats, until, BarBeats / 2, x: 1.4 - 0.4 * i, y: 0.3);
    }

    /// <summary>The animals swim into the picture when the verse begins, because the water has to rise first.</summary>
    private static void SwimIn(Stage stage, double beat, params string[] names)
    {
        const double beyond = 24;
        foreach (string name in names)
        {
            ActorState home = stage[name].At(beat);
            stage[name].Go(beat, x: home.X < 0 ? -beyond : beyond);
            stage[name].Go(beat + 0.02, BarBeats - 0.5, home.X, ease: "OutSine");
        }
    }

    /// <summary>In the rest before a verse, the ray swims to its place in that verse.</summary>
    private static void SwimAcross(Actor ray, double verse)
    {
        ActorState there = ray.At(verse);
        ray.Go(verse - RestBeats, RestBeats, there.X, there.Y, size: there.Width, turn: there.TurnDeg);
    }

    private static void SwimAway(Stage stage, double beat)
    {
        const double beyond = 24;
        stage["ray-0"].Go(beat, RestBeats, -beyond, ease: "InSine", isEssential: true);
        stage["shoal"].Go(beat, RestBeats, beyond, ease: "InSine", isEssential: true);
        foreach (Actor actor in stage.All("light").Concat([stage["hull"], stage["rope"], stage["anchor"]]))
            actor.Go(beat + 2, 1, opacity: 0, isEssential: true);
    }

    /// <summary>In the verses under water, the rooms in the shell of the snail from 2-2 light up one by one.</summary>
    private static void LightRooms(Stage stage)
    {
        const int atFirst = 5;
        foreach ((int i, Actor room) in stage.All("room").Index())
            room.Go(i < atFirst ? FirstDiveBeat + 3 * i : SecondDiveBeat + BarBeats * (i - atFirst), 0.5, opacity: 100, isEssential: true);
    }

    /// <summary>The crab runs to and fro, twice as fast in the verses under water. In the two slow ones it rests.</summary>
    private static void RunCrab(Stage stage)
    {
        Actor crab = stage["crab"];
        foreach (double verse in stage.VerseStartBeats.Where(static verse => verse is not (0 or 4 * VerseBeats)))
        {
            double until = Math.Min(verse + VerseBeats - 1, EndBeat);
            crab.PlayFrames(verse, until, IsUnderWater(verse) ? 0.25 : 0.5, "crab/run-0", "crab/run-1", "crab/run-2", "crab/run-3");
            crab.Sway(verse, until, IsUnderWater(verse) ? 1 : 2, x: 1.2);
        }
        crab.Go(EndBeat, picture: "crab/wave", isEssential: true);
    }

    /// <summary>A bubble rises from the planet that lands.</summary>
    private static void RaiseBubble(Stage stage, Stage.Step step)
    {
        const double risingBeats = 6, tiles = 5;
        string tag = $"air{step.Tile}";
        stage.AddBesideTile(step.Tile, tag, "bubble", 0.3, 0.4, 7 + step.Tile % 3 * 2, "b6fff0", 0);
        stage.Fade(step.Tile, tag, 0, 60);
        stage.MoveInTiles(step.Tile, tag, risingBeats * step.Pace, step.Tile % 2 == 0 ? 0.5 : -0.5, tiles, "InSine");
        stage.Fade(step.Tile, tag, 2 * step.Pace, 0, delayBeats: (risingBeats - 2) * step.Pace);
    }

    /// <summary>At the end the rays circle below the boat.</summary>
    private static void CircleRays(Actor[] rays)
    {
        const int steps = 12;
        const double x = 7, y = 4, wide = 4.8, high = 2.4;
        foreach ((int i, Actor ray) in rays.Index())
            for (int step = 0; step <= steps; step++)
            {
                double angle = 2 * Math.PI * (step / (double)steps + i / (double)rays.Length);
                ray.Go(EndBeat + step, 1, x + wide * Math.Cos(angle), y + high * Math.Sin(angle), turn: angle * 180 / Math.PI,
                    ease: step == 0 ? "InOutSine" : "Linear");
            }
    }
}
