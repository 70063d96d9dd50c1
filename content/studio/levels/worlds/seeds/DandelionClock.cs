namespace Tessaroon.Studio;

/// <summary>The picture of 11-1: the seeds of a dandelion become a hedgehog's hair one by one, until he takes off.</summary>
internal static class DandelionClock
{
    private const double BarBeats = 4, FlightBeats = 2, Wonder = 32, TakeOff = 48, End = 60;

    /// <summary>
    /// The order in which seeds leave: from the right, above and below in turn. The last six follow the hedgehog.
    /// </summary>
    private static readonly int[] leaving = [16, 15, 17, 14, 18, 13, 19, 12, 20, 11, 0, 10, 1, 9, 2, 8, 3, 7, 4, 6, 5];
    private static readonly int[] shortLeaving = [9, 8, 10, 7, 11, 6, 0, 5, 1, 4, 2, 3];

    private static readonly Pose takenOff = new(10.9, -7.2, 3);

    public static void Play(Stage stage)
    {
        stage.Hang("11/sub1");
        var hedgehog = new Hedgehog(stage);
        Pose sits = hedgehog.PoseAt(0), hovers = takenOff;
        for (int bar = 0; bar * BarBeats < End; bar++)
        {
            double beat = bar * BarBeats, lands = beat + FlightBeats;
            Thing seed = stage[$"seed-{leaving[bar]}"];
            Tremble(stage, seed, beat);
            bool isSitting = lands < TakeOff;
            Fly(seed, beat, isSitting ? hedgehog.PlaceOf(bar, sits, true) : hedgehog.PlaceOf(bar, hovers));
            hedgehog.Wear(lands, bar + 1);
            if (isSitting) Blink(stage["hedgehog"], lands);
            else hovers = Lift(hedgehog, lands, hovers);
            for (int i = bar * 2 / 3; i < (bar + 1) * 2 / 3; i++) Lose(stage, stage[$"short-{shortLeaving[i]}"], beat);
        }
        Rise(stage, hedgehog, hovers);
    }

    /// <summary>Each beat shakes the seed a little, until it leaves.</summary>
    private static void Tremble(Stage stage, Thing seed, double until)
    {
        double home = seed.At(0).TurnDeg;
        stage.Repeat(0, until, 1, () =>
        {
            seed.Go(0, 0.1, turn: home + 1, ease: "OutQuad");
            seed.Go(0.12, 0.5, turn: home);
        });
    }

    /// <summary>The seed flies in a low arc, so that it stays clear of the path.</summary>
    private static void Fly(Thing seed, double beat, Pose there)
    {
        const double top = -4.7, leanDeg = -52;
        seed.Go(beat, FlightBeats, there.X, ease: "Linear");
        seed.Go(beat, 0.6 * FlightBeats, y: top, turn: leanDeg, ease: "OutQuad");
        seed.Go(beat + 0.6 * FlightBeats, 0.4 * FlightBeats, y: there.Y, turn: there.TurnDeg, ease: "InQuad");
        seed.Go(beat + FlightBeats, opacity: 0, stays: true);
    }

    private static void Lose(Stage stage, Thing seed, double beat)
    {
        Tremble(stage, seed, beat);
        seed.Go(beat, 1, opacity: 0, stays: true);
    }

    private static void Blink(Thing hedgehog, double beat)
    {
        hedgehog.Go(beat, picture: beat < Wonder ? "hedgehog/sit-1" : "hedgehog/wonder");
        hedgehog.Go(beat + 0.5, picture: "hedgehog/sit-0");
    }

    /// <summary>Each seed lifts the hedgehog, who sinks back by half.</summary>
    /// <returns>The hedgehog's pose afterwards.</returns>
    private static Pose Lift(Hedgehog hedgehog, double beat, Pose from)
    {
        const double height = 0.8;
        hedgehog.Go(beat, 0.6, from.By(0, height, 3), "OutQuad");
        Pose after = from.By(0, height / 2, 0);
        hedgehog.Go(beat + 0.62, 1.4, after);
        return after;
    }

    /// <summary>At the end the hedgehog flies away. Three seeds on each beat follow him, and the bare flower head nods.</summary>
    private static void Rise(Stage stage, Hedgehog hedgehog, Pose hovers)
    {
        const double riseBeats = 8, beyond = 15;
        hedgehog.Go(TakeOff, 0, takenOff with { Y = -7.74, TurnDeg = 0 });
        stage["hedgehog"].Go(TakeOff, picture: "hedgehog/fly-0", stays: true);
        hedgehog.Go(TakeOff + 0.02, 1, takenOff, "OutBack", stays: true);
        stage["hedgehog"].Run(TakeOff + 1, End + riseBeats, 1, "hedgehog/fly-1", "hedgehog/fly-0");
        // The hedgehog flies towards the flower first, because the planets come to rest above him.
        hedgehog.Go(End, 3, new(7.5, hovers.Y + 1.4, 10), "InOutQuad", stays: true);
        hedgehog.Go(End + 3, riseBeats - 3, new(6.4, beyond, 4), "InQuad", stays: true);
        foreach ((int i, int which) in leaving[Hedgehog.MostSeeds..].Index())
        {
            double beat = End + i / 3.0;
            Thing seed = stage[$"seed-{which}"];
            Tremble(stage, seed, End);
            seed.Go(beat + 0.5, riseBeats, 1.5 * i - 2, beyond, turn: 25 - 9 * i, ease: "InSine", stays: true);
        }
        for (int i = Hedgehog.MostSeeds * 2 / 3; i < shortLeaving.Length; i++) Lose(stage, stage[$"short-{shortLeaving[i]}"], End);
        foreach (string light in new[] { "halo", "glow" }) stage[light].Go(End, 2, opacity: 0, stays: true);
        Nod(stage, End + 2);
    }

    private static void Nod(Stage stage, double beat)
    {
        ThingState stem = stage["stem"].At(beat), heart = stage["heart"].At(beat);
        foreach ((int i, double deg) in new[] { -9.0, -3, -8, -5 }.Index())
        {
            (double x, double y) = new Pose(stem.X, stem.Y, deg).Find((0, heart.Y - stem.Y), 50);
            stage["stem"].Go(beat + i, 1, turn: deg);
            stage["heart"].Go(beat + i, 1, x, y, turn: deg);
        }
    }
}
