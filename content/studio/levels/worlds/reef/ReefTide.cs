namespace Tessaroon.Studio;

/// <summary>
/// The picture of 2-X: the tide follows the pace of the tune. In quick verses the path is under water, the reef wakes up, and the
/// boat sails by above.
/// </summary>
internal static class ReefTide
{
    private const double BarBeats = 4, VerseBeats = 16, RestBeats = 3, End = 124;
    /// <summary>The beats on which the verses under water begin.</summary>
    private const double FirstDive = 48, SecondDive = 96, LastVerse = 112;
    private static readonly string[] aboard = ["boat", "hull", "lamp", "lamplight", "rope", "anchor"];

    public static void Play(Stage stage)
    {
        stage.Hang("2/main");
        Breathe(stage);
        Sail(stage, FirstDive, VerseBeats - RestBeats, -19.2);
        Sail(stage, SecondDive, LastVerse - RestBeats - SecondDive, 5.4);
        Sail(stage, LastVerse, End - LastVerse, 9);
        Swim(stage, FirstDive, FirstDive + VerseBeats - RestBeats);
        Swim(stage, SecondDive, LastVerse - RestBeats);
        Swim(stage, LastVerse, End);
        foreach (double beat in new[] { FirstDive, SecondDive - VerseBeats }) Arrive(stage, beat, "ray-0", "shoal");
        Arrive(stage, SecondDive, "ray-1", "ray-2", "fish-0", "fish-1", "fish-2");
        Cross(stage["ray-0"], SecondDive);
        foreach (Thing ray in stage.All("ray")) Cross(ray, LastVerse);
        Leave(stage, FirstDive + VerseBeats - 2 * RestBeats);
        LightRooms(stage);
        Dance(stage);
        foreach (Stage.Step step in stage.Steps.Where(static step => IsUnder(step.SongBeat + BarBeats) && IsUnder(step.SongBeat) && step.IsOn(1))) Bubble(stage, step);
        Circle([.. stage.All("ray")]);
    }

    private static bool IsUnder(double beat) => beat is >= FirstDive and < FirstDive + VerseBeats or >= SecondDive;

    /// <summary>The first beat of each bar lifts the water a little, with all that floats on it.</summary>
    private static void Breathe(Stage stage)
    {
        const double lift = 0.7;
        string[] afloat = ["boat", "hull", "lamp", "lamplight"];
        foreach (double verse in stage.VerseBeats)
        {
            bool isDry = stage["lamplight"].At(verse).Opacity == 0;
            Thing[] things = [.. stage.All("water"), .. isDry ? [] : afloat.Select(name => stage[name])];
            stage.Repeat(verse, Math.Min(verse + VerseBeats, End), BarBeats, () =>
            {
                foreach (Thing thing in things)
                {
                    double home = thing.At(verse).Y;
                    thing.Go(verse, 0.5, y: home + lift, ease: "OutSine");
                    thing.Go(verse + 0.5, 1.5, y: home);
                }
            });
        }
        foreach ((int i, Thing glint) in stage.All("glint").Index()) glint.Sway(0, End + BarBeats, BarBeats, x: i % 2 == 0 ? 0.24 : -0.24);
        foreach ((int i, Thing weed) in stage.All("weed").Index()) weed.Sway(i, End + BarBeats, BarBeats, turn: 4);
    }

    /// <summary>The boat sails on, with everything that hangs on it.</summary>
    private static void Sail(Stage stage, double beat, double beats, double way)
    {
        foreach (string name in aboard) stage[name].Go(beat, beats, stage[name].At(beat).X + way, ease: "Linear");
    }

    /// <summary>The rays beat their wings with the marimba, and the shoal turns round on the fourth beat of a bar.</summary>
    private static void Swim(Stage stage, double from, double until)
    {
        foreach ((int i, Thing ray) in stage.All("ray").Index())
        {
            if (from == FirstDive && i > 0) continue;
            ray.Run(from + i * 0.5, until, 0.5, "reef-life/ray-0", "reef-life/ray-1", "reef-life/ray-2", "reef-life/ray-1");
            ray.Sway(from + BarBeats, until, BarBeats / 2, x: i % 2 == 0 ? 1 : -1, y: 0.4);
        }
        ThingState shoal = stage["shoal"].At(from);
        double turns = from + BarBeats;
        stage.Repeat(turns, until, 2 * BarBeats, () =>
        {
            stage["shoal"].Go(turns, BarBeats - 1, shoal.X + 1.5);
            stage["shoal"].Go(turns + BarBeats - 1, width: -shoal.Width);
            stage["shoal"].Go(turns + BarBeats - 1, BarBeats, shoal.X);
            stage["shoal"].Go(turns + 2 * BarBeats - 1, width: shoal.Width);
        });
        if (from == FirstDive) return;
        foreach ((int i, Thing fish) in stage.All("fish").Index()) fish.Sway(from + BarBeats, until, BarBeats / 2, x: 1.4 - 0.4 * i, y: 0.3);
    }

    /// <summary>The animals swim into the picture when the verse begins, because the water has to rise first.</summary>
    private static void Arrive(Stage stage, double beat, params string[] names)
    {
        const double beyond = 24;
        foreach (string name in names)
        {
            ThingState home = stage[name].At(beat);
            stage[name].Go(beat, x: home.X < 0 ? -beyond : beyond);
            stage[name].Go(beat + 0.02, BarBeats - 0.5, home.X, ease: "OutSine");
        }
    }

    /// <summary>In the rest before a verse, the ray swims to its place in that verse.</summary>
    private static void Cross(Thing ray, double verse)
    {
        ThingState there = ray.At(verse);
        ray.Go(verse - RestBeats, RestBeats, there.X, there.Y, size: there.Width, turn: there.TurnDeg);
    }

    private static void Leave(Stage stage, double beat)
    {
        const double beyond = 24;
        stage["ray-0"].Go(beat, RestBeats, -beyond, ease: "InSine");
        stage["shoal"].Go(beat, RestBeats, beyond, ease: "InSine");
        foreach (Thing thing in stage.All("light").Concat([stage["hull"], stage["rope"], stage["anchor"]])) thing.Go(beat + 2, 1, opacity: 0);
    }

    /// <summary>In the verses under water, the rooms in the shell of the snail from 2-2 light up one by one.</summary>
    private static void LightRooms(Stage stage)
    {
        const int atFirst = 5;
        foreach ((int i, Thing room) in stage.All("room").Index())
            room.Go(i < atFirst ? FirstDive + 3 * i : SecondDive + BarBeats * (i - atFirst), 0.5, opacity: 100, stays: true);
    }

    /// <summary>The crab runs to and fro, twice as fast in the verses under water. In the two slow ones it rests.</summary>
    private static void Dance(Stage stage)
    {
        Thing crab = stage["crab"];
        foreach (double verse in stage.VerseBeats.Where(static verse => verse is not (0 or 4 * VerseBeats)))
        {
            double until = Math.Min(verse + VerseBeats - 1, End);
            crab.Run(verse, until, IsUnder(verse) ? 0.25 : 0.5, "crab/run-0", "crab/run-1", "crab/run-2", "crab/run-3");
            crab.Sway(verse, until, IsUnder(verse) ? 1 : 2, x: 1.2);
        }
        crab.Go(End, picture: "crab/wave", stays: true);
    }

    /// <summary>A bubble rises from the planet that lands.</summary>
    private static void Bubble(Stage stage, Stage.Step step)
    {
        const double rising = 6, tiles = 5;
        string tag = $"air{step.Tile}";
        stage.Stand(step.Tile, tag, "bubble", 0.3, 0.4, 7 + step.Tile % 3 * 2, "b6fff0", 0);
        stage.Fade(step.Tile, tag, 0, 60);
        stage.Float(step.Tile, tag, rising * step.Pace, step.Tile % 2 == 0 ? 0.5 : -0.5, tiles, "InSine");
        stage.Fade(step.Tile, tag, 2 * step.Pace, 0, afterBeats: (rising - 2) * step.Pace);
    }

    /// <summary>At the end the rays circle below the boat.</summary>
    private static void Circle(Thing[] rays)
    {
        const int steps = 12;
        const double x = 7, y = 4, wide = 4.8, high = 2.4;
        foreach ((int i, Thing ray) in rays.Index())
            for (int step = 0; step <= steps; step++)
            {
                double angle = 2 * Math.PI * (step / (double)steps + i / (double)rays.Length);
                ray.Go(End + step, 1, x + wide * Math.Cos(angle), y + high * Math.Sin(angle), turn: angle * 180 / Math.PI, ease: step == 0 ? "InOutSine" : "Linear");
            }
    }
}
