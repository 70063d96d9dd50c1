namespace Tessaroon.Studio;

/// <summary>The picture of 6-2: ducks cross the street while the planets wait at a red light. One duckling is slower.</summary>
internal static class DuckCrossing
{
    private const double End = 60, Size = 0.95, LeftKerb = -7.2, Middle = 1.6;

    private static readonly (string Lamp, string Color)[] lamps = [("red", "ff5c56"), ("amber", "ffc857"), ("green", "5fe0b0")];

    public static void Play(Stage stage)
    {
        const double longEnough = 3;
        stage.Hang("6/sub2");
        (double From, double Until)[] waits = [.. stage.Steps.Zip(stage.Steps.Skip(1)).Where(static pair => pair.First.Note.Beats >= longEnough)
            .Select(static pair => (pair.First.SongBeat, pair.Second.SongBeat))];
        foreach ((double from, double until) in waits)
        {
            Switch(stage, from - 1, "amber");
            Switch(stage, from, "red");
            Switch(stage, until, "green");
        }
        foreach ((string lamp, _) in lamps) Shine(stage, End, lamp, isLit: true);
        OpenShops(stage, beat => waits.Any(wait => beat > wait.From - 1.01 && beat < wait.Until - 0.01));
        Cross(stage);
        ComeLater(stage);
        // At the end, the traffic light shows all its colours at once, and all ducks look at it.
        foreach (Thing duck in Family(stage)) duck.Go(End, width: -Size, stays: true);
    }

    private static IEnumerable<Thing> Family(Stage stage) => [stage["mother"], .. stage.All("duckling"), stage["slow"]];

    private static void Switch(Stage stage, double beat, string to)
    {
        foreach ((string lamp, string color) in lamps)
        {
            Shine(stage, beat, lamp, lamp == to);
            if (lamp != to) continue;
            stage["gleam"].Go(beat + 0.5, color: color, stays: true);
            stage["puddle"].Go(beat + 0.5, color: color, stays: true);
        }
        stage["ducks-light"].Go(beat, picture: to == "red" ? "red-light/duck-go" : "red-light/duck-stop", stays: true);
    }

    private static void Shine(Stage stage, double beat, string lamp, bool isLit)
    {
        stage[lamp].Go(beat, 0.2, opacity: isLit ? 100 : 0, stays: true);
        stage[lamp + "-glow"].Go(beat, 0.2, opacity: isLit ? 30 : 0, stays: true);
    }

    /// <summary>The shops light up from right to left, with the presses while the light is green.</summary>
    private static void OpenShops(Stage stage, Predicate<double> hasToWait)
    {
        double[] brightness = [24, 35, 50];
        Thing[] windows = [.. stage.All("lit")];
        double[] presses = [.. stage.Steps.Select(static step => step.SongBeat).Where(beat => beat < End && !hasToWait(beat))];
        foreach ((int i, double beat) in presses.Take(windows.Length * brightness.Length).Index())
            windows[i / brightness.Length].Go(beat, 0.3, opacity: brightness[i % brightness.Length]);
    }

    /// <summary>The duck and three ducklings cross one behind the other. The fourth looks at the light, and stays.</summary>
    private static void Cross(Stage stage)
    {
        const double go = 2, there = 8, seated = 10;
        foreach (Thing duck in Family(stage).SkipLast(1))
        {
            ThingState from = duck.At(0), to = duck.At(16);
            Walk(duck, go, there - go, from.X + 15.6, stepBeats: 0.5);
            Walk(duck, there, seated - there, to.X, to.Y, stepBeats: 0.5);
            Sit(duck, seated);
        }
        Thing slow = stage["slow"];
        Walk(slow, go, 1.5, LeftKerb, stepBeats: 0.5);
        slow.Go(go + 2.5, width: -Size);
        // The duck calls, and the slow duckling dares one step.
        Hop(stage["mother"], seated + 1);
        slow.Go(seated + 2, width: Size);
        Walk(slow, seated + 2.5, 0.5, LeftKerb + 0.9, stepBeats: 0.25);
    }

    /// <summary>The slow duckling tries to cross twice, but three beats aren't enough. Then the duck fetches it.</summary>
    private static void ComeLater(Stage stage)
    {
        const double fetched = 34, together = 40, across = 44, seated = 46, behind = -9.6;
        Thing slow = stage["slow"], mother = stage["mother"];
        foreach (double go in new[] { 21.0, 29.0 })
        {
            Walk(slow, go, 1.2, Middle, stepBeats: 0.2);
            Walk(slow, go + 1.5, 1.3, LeftKerb, stepBeats: 0.2);
            slow.Go(go + 1.5, width: -Size);
            slow.Go(go + 3, width: Size);
        }
        mother.Go(fetched, width: -Size);
        Walk(mother, fetched, together - fetched - 2, behind, -8.2, stepBeats: 0.25);
        mother.Go(together - 1, width: Size);
        foreach (Thing duck in new[] { mother, slow })
        {
            ThingState home = duck.At(End);
            Walk(duck, together, across - together, duck == mother ? 7 : 9.4, stepBeats: 0.25);
            Walk(duck, across, seated - across, home.X, home.Y, stepBeats: 0.5);
            Sit(duck, seated);
        }
    }

    private static void Walk(Thing duck, double beat, double beats, double x, double? y = null, double stepBeats = 0.5)
    {
        string kind = duck.Name == "mother" ? "red-light/duck" : "red-light/duckling";
        duck.Go(beat, beats, x, y, ease: "Linear");
        duck.Run(beat, beat + beats, stepBeats, kind + "-1", kind + "-0");
    }

    private static void Sit(Thing duck, double beat) =>
        duck.Go(beat, picture: duck.Name == "mother" ? "red-light/duck-sits" : "red-light/duckling-sits");

    private static void Hop(Thing duck, double beat)
    {
        double ground = duck.At(beat + End / 2).Y;
        duck.Go(beat, 0.2, y: ground + 0.5, ease: "OutQuad");
        duck.Go(beat + 0.2, 0.2, y: ground, ease: "InQuad");
    }
}
