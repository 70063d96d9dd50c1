namespace Tessaroon.Studio;

/// <summary>The picture of 11-3: a paper crane for each planet, which beats its wings when that planet lands.</summary>
internal static class PaperCranes
{
    private const double BarBeats = 4, SecondVerse = 16, ComingBeats = 6, End = 76, Beyond = 52;

    /// <summary>The lands of the first three verses. The next one is the coast.</summary>
    private static readonly string[] lands = ["marsh", "peaks", "ridge"];

    /// <summary>The cranes that lie folded in the reeds until the ring grows.</summary>
    private static readonly string[] late = ["green", "yellow", "purple"];

    public static void Play(Stage stage)
    {
        stage.Hang("11/sub3");
        double[] verses = [.. stage.VerseBeats];
        for (int i = 0; i < lands.Length; i++) Pass(stage, lands[i], verses[i], verses[i + 1]);
        Reach(stage, verses[3], verses[4]);
        foreach ((int i, string crane) in late.Index()) Unfold(stage[crane], SecondVerse + i);
        foreach ((Stage.Step step, string planet) in RingOrder.Of(stage.Steps, 2, 5, 5, 5, 5))
            if (step.SongBeat >= SecondVerse + ComingBeats + 2 || !late.Contains(planet)) Beat(stage[planet], step);
        Leave(stage);
        foreach ((int i, Thing cloud) in stage.All("cloud").Index()) cloud.Go(0, End, cloud.At(0).X - 2 - i, ease: "Linear");
        Greet(stage, verses);
    }

    /// <summary>A heron looks up in each bar, a mill turns with the bars, and a paper boat rocks on the sea.</summary>
    private static void Greet(Stage stage, double[] verses)
    {
        const int barDeg = 90;
        stage["marsh-heron"].Run(0, verses[1], 2, "passage/heron-1", "passage/heron-0");
        for (double beat = verses[2]; beat < verses[3]; beat += BarBeats)
            stage["ridge-sails"].Go(beat, BarBeats, turn: -barDeg * (1 + (beat - verses[2]) / BarBeats), ease: "Linear");
        stage["boat"].Sway(verses[4], End + 2 * BarBeats, 2, turn: 7);
    }

    /// <summary>A land comes from the right with its verse, and goes by below, near things faster than far ones.</summary>
    private static void Pass(Stage stage, string land, double from, double until)
    {
        foreach (Thing thing in stage.All(land))
        {
            double home = thing.At(from).X, drift = thing.Name.EndsWith("-far", StringComparison.Ordinal) ? 0.5 : 1.2;
            if (from > 0)
            {
                thing.Go(0, x: home + Beyond);
                thing.Go(from - BarBeats, opacity: 100);
                thing.Go(from - BarBeats, BarBeats, home + drift, ease: "OutSine");
            }
            thing.Go(from + 0.02, until - from - BarBeats, home - drift, ease: "Linear");
            thing.Go(until - BarBeats, BarBeats, home - Beyond, ease: "InSine");
        }
    }

    /// <summary>The last land has a lighthouse, and after it there is only the sea.</summary>
    private static void Reach(Stage stage, double coastBeat, double seaBeat)
    {
        foreach (string part in new[] { "coast", "coast-end", "lamp", "ray", "shine" })
        {
            Thing thing = stage[part];
            double home = thing.At(coastBeat).X;
            thing.Go(0, x: home + Beyond);
            // The coast's straight end comes in first, so it fades in slowly.
            thing.Go(coastBeat - BarBeats, part == "coast-end" ? BarBeats : 0, opacity: thing.At(coastBeat).Opacity);
            thing.Go(coastBeat - BarBeats, BarBeats, home + 1, ease: "OutSine");
            thing.Go(coastBeat + 0.02, End - coastBeat, home - 1, ease: "Linear");
        }
        Flood(stage, coastBeat - BarBeats);
        foreach (Thing thing in stage.All("strip").Append(stage["boat"]))
            thing.Go(seaBeat - BarBeats, BarBeats, opacity: thing.At(seaBeat).Opacity);
        foreach ((int i, Thing wave) in stage.All("wave").Index()) wave.Sway(coastBeat, End + BarBeats, 2, x: i % 2 == 0 ? 0.3 : -0.3);
        foreach ((int i, Thing strip) in stage.All("strip").Index()) strip.Sway(seaBeat, End + BarBeats, 2, x: i % 2 == 0 ? 0.25 : -0.25);
    }

    /// <summary>The sea rises from below the picture while the ground sinks.</summary>
    private static void Flood(Stage stage, double beat)
    {
        const double depth = 6;
        foreach (Thing part in stage.All("wave").Prepend(stage["sea"]))
        {
            ThingState home = part.At(beat + BarBeats);
            part.Go(beat, y: home.Y - depth, opacity: home.Opacity);
            part.Go(beat + 0.02, BarBeats - 0.02, y: home.Y, ease: "OutSine");
        }
        stage["ground"].Go(beat, BarBeats, y: stage["ground"].At(beat).Y - 1, ease: "InSine");
    }

    /// <summary>
    /// The folded crane opens as the second verse begins, and catches up with the others below the path, where nobody looks for
    /// tiles.
    /// </summary>
    private static void Unfold(Thing crane, double leaves)
    {
        ThingState reeds = crane.At(0), there = crane.At(leaves);
        crane.Go(leaves - 2, picture: "paper-cranes/fold-1");
        crane.Go(SecondVerse, x: reeds.X, y: reeds.Y, size: reeds.Height, turn: 0, picture: "paper-cranes/fold-1");
        crane.Go(leaves, picture: "paper-cranes/beat-0", stays: true);
        crane.Go(leaves, ComingBeats, there.X, size: there.Height, turn: there.TurnDeg, ease: "OutSine", stays: true);
        crane.Go(leaves, ComingBeats, y: there.Y, ease: "InCubic", stays: true);
        for (int beat = 0; beat < ComingBeats; beat++) Flap(crane, leaves + beat);
    }

    private static void Flap(Thing crane, double beat)
    {
        int[] stroke = [2, 3, 0, 1];
        foreach ((int i, int frame) in stroke.Index()) crane.Go(beat + i / 4.0, picture: $"paper-cranes/beat-{frame}");
    }

    /// <summary>
    /// The wings go down at once, and up again within the beat. The stroke lifts the crane a little, and all cranes climb from
    /// verse to verse.
    /// </summary>
    private static void Beat(Thing crane, Stage.Step step)
    {
        const double height = 0.3, climb = 0.15;
        double beat = step.SongBeat, home = crane.At(beat).Y + climb * step.Line;
        Flap(crane, beat);
        crane.Go(beat, 0.3, y: home + height, ease: "OutQuad");
        crane.Go(beat + 0.32, 1.2, y: home);
    }

    /// <summary>The cranes fly on, out of the picture, and the beam of the lighthouse goes round once.</summary>
    private static void Leave(Stage stage)
    {
        const double away = 22;
        foreach ((int i, string planet) in RingOrder.Planets[..5].Index())
        {
            Thing crane = stage[planet];
            crane.Go(End + 0.5 * i + 0.02, 7, crane.At(End).X + away, crane.At(End).Y + 3, ease: "InSine");
            for (int beat = 0; beat < 8; beat++) Flap(crane, End + 0.5 * i + beat + 1);
        }
        stage["ray"].Go(End, 2, width: -1);
        stage["ray"].Go(End + 2, 2, width: 1);
    }
}
