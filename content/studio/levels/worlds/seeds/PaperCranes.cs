namespace Tessaroon.Studio;

/// <summary>The picture of 11-3: a paper crane for each planet, which beats its wings when that planet lands.</summary>
internal static class PaperCranes
{
    private const double BarBeats = 4, SecondVerseBeat = 16, ComingBeats = 6, EndBeat = 76, OutsideDistance = 52;

    /// <summary>The lands of the first three verses. The next one is the coast.</summary>
    private static readonly string[] lands = ["marsh", "peaks", "ridge"];

    /// <summary>The cranes that lie folded in the reeds until the ring grows.</summary>
    private static readonly string[] late = ["green", "yellow", "purple"];

    public static void Play(Stage stage)
    {
        stage.Add("11/sub3");
        double[] verses = [.. stage.VerseStartBeats];
        for (int i = 0; i < lands.Length; i++) PassLand(stage, lands[i], verses[i], verses[i + 1]);
        ReachCoast(stage, verses[3], verses[4]);
        foreach ((int i, string crane) in late.Index()) UnfoldCrane(stage[crane], SecondVerseBeat + i);
        foreach ((Stage.Step step, string planet) in RingOrder.FindLandings(stage.Steps, 2, 5, 5, 5, 5))
            if (step.SongBeat >= SecondVerseBeat + ComingBeats + 2 || !late.Contains(planet)) FlapAndRise(stage[planet], step);
        FlyAway(stage);
        foreach ((int i, Actor cloud) in stage.All("cloud").Index()) cloud.Go(0, EndBeat, cloud.At(0).X - 2 - i, ease: "Linear");
        GreetCranes(stage, verses);
    }

    /// <summary>A heron looks up in each bar, a mill turns with the bars, and a paper boat rocks on the sea.</summary>
    private static void GreetCranes(Stage stage, double[] verses)
    {
        const int degPerBar = 90;
        stage["marsh-heron"].PlayFrames(0, verses[1], 2, "passage/heron-1", "passage/heron-0");
        for (double beat = verses[2]; beat < verses[3]; beat += BarBeats)
            stage["ridge-sails"].Go(beat, BarBeats, turn: -degPerBar * (1 + (beat - verses[2]) / BarBeats), ease: "Linear");
        stage["boat"].Sway(verses[4], EndBeat + 2 * BarBeats, 2, turn: 7);
    }

    /// <summary>A land comes from the right with its verse, and goes by below, near things faster than far ones.</summary>
    private static void PassLand(Stage stage, string land, double from, double until)
    {
        foreach (Actor actor in stage.All(land))
        {
            double home = actor.At(from).X, drift = actor.Name.EndsWith("-far", StringComparison.Ordinal) ? 0.5 : 1.2;
            if (from > 0)
            {
                actor.Go(0, x: home + OutsideDistance);
                actor.Go(from - BarBeats, opacity: 100);
                actor.Go(from - BarBeats, BarBeats, home + drift, ease: "OutSine");
            }
            actor.Go(from + 0.02, until - from - BarBeats, home - drift, ease: "Linear");
            actor.Go(until - BarBeats, BarBeats, home - OutsideDistance, ease: "InSine");
        }
    }

    /// <summary>The last land has a lighthouse, and after it there is only the sea.</summary>
    private static void ReachCoast(Stage stage, double coastBeat, double seaBeat)
    {
        foreach (string part in new[] { "coast", "coast-end", "lamp", "ray", "shine" })
        {
            Actor actor = stage[part];
            double home = actor.At(coastBeat).X;
            actor.Go(0, x: home + OutsideDistance);
            // The coast's straight end comes in first, so it fades in slowly.
            actor.Go(coastBeat - BarBeats, part == "coast-end" ? BarBeats : 0, opacity: actor.At(coastBeat).Opacity);
            actor.Go(coastBeat - BarBeats, BarBeats, home + 1, ease: "OutSine");
            actor.Go(coastBeat + 0.02, EndBeat - coastBeat, home - 1, ease: "Linear");
        }
        RaiseSea(stage, coastBeat - BarBeats);
        foreach (Actor actor in stage.All("strip").Append(stage["boat"]))
            actor.Go(seaBeat - BarBeats, BarBeats, opacity: actor.At(seaBeat).Opacity);
        foreach ((int i, Actor wave) in stage.All("wave").Index()) wave.Sway(coastBeat, EndBeat + BarBeats, 2, x: i % 2 == 0 ? 0.3 : -0.3);
        foreach ((int i, Actor strip) in stage.All("strip").Index()) strip.Sway(seaBeat, EndBeat + BarBeats, 2, x: i % 2 == 0 ? 0.25 : -0.25);
    }

    /// <summary>The sea rises from below the picture while the ground sinks.</summary>
    private static void RaiseSea(Stage stage, double beat)
    {
        const double depth = 6;
        foreach (Actor part in stage.All("wave").Prepend(stage["sea"]))
        {
            ActorState home = part.At(beat + BarBeats);
            part.Go(beat, y: home.Y - depth, opacity: home.Opacity);
            part.Go(beat + 0.02, BarBeats - 0.02, y: home.Y, ease: "OutSine");
        }
        stage["ground"].Go(beat, BarBeats, y: stage["ground"].At(beat).Y - 1, ease: "InSine");
    }

    /// <summary>
    /// The folded crane opens as the second verse begins, and catches up with the others below the path, where nobody looks for
    /// tiles.
    /// </summary>
    private static void UnfoldCrane(Actor crane, double leaveBeat)
    {
        ActorState reeds = crane.At(0), there = crane.At(leaveBeat);
        crane.Go(leaveBeat - 2, picture: "paper-cranes/fold-1");
        crane.Go(SecondVerseBeat, x: reeds.X, y: reeds.Y, size: reeds.Height, turn: 0, picture: "paper-cranes/fold-1");
        crane.Go(leaveBeat, picture: "paper-cranes/beat-0", isEssential: true);
        crane.Go(leaveBeat, ComingBeats, there.X, size: there.Height, turn: there.TurnDeg, ease: "OutSine", isEssential: true);
        crane.Go(leaveBeat, ComingBeats, y: there.Y, ease: "InCubic", isEssential: true);
        for (int beat = 0; beat < ComingBeats; beat++) FlapWings(crane, leaveBeat + beat);
    }

    private static void FlapWings(Actor crane, double beat)
    {
        int[] stroke = [2, 3, 0, 1];
        foreach ((int i, int frame) in stroke.Index()) crane.Go(beat + i / 4.0, picture: $"paper-cranes/beat-{frame}");
    }

    /// <summary>
    /// The wings go down at once, and up again within the beat. The stroke lifts the crane a little, and all cranes climb from
    /// verse to verse.
    /// </summary>
    private static void FlapAndRise(Actor crane, Stage.Step step)
    {
        const double height = 0.3, climb = 0.15;
        double beat = step.SongBeat, home = crane.At(beat).Y + climb * step.Line;
        FlapWings(crane, beat);
        crane.Go(beat, 0.3, y: home + height, ease: "OutQuad");
        crane.Go(beat + 0.32, 1.2, y: home);
    }

    /// <summary>The cranes fly on, out of the picture, and the beam of the lighthouse goes round once.</summary>
    private static void FlyAway(Stage stage)
    {
        const double away = 22;
        foreach ((int i, string planet) in RingOrder.Planets[..5].Index())
        {
            Actor crane = stage[planet];
            crane.Go(EndBeat + 0.5 * i + 0.02, 7, crane.At(EndBeat).X + away, crane.At(EndBeat).Y + 3, ease: "InSine");
            for (int beat = 0; beat < 8; beat++) FlapWings(crane, EndBeat + 0.5 * i + beat + 1);
        }
        stage["ray"].Go(EndBeat, 2, width: -1);
        stage["ray"].Go(EndBeat + 2, 2, width: 1);
    }
}
