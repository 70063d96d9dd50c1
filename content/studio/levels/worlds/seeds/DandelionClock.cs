namespace Tessaroon.Studio;

/// <summary>The picture of 11-1: the seeds of a dandelion become a hedgehog's hair one by one, until he takes off.</summary>
internal static class DandelionClock
{
    private const double BarBeats = 4, FlightBeats = 2, WonderingBeat = 32, TakeOffBeat = 48, EndBeat = 60;

    /// <summary>
    /// The order in which seeds leave: from the right, above and below in turn. The last six follow the hedgehog.
    /// </summary>
    private static readonly int[] seedOrder = [16, 15, 17, 14, 18, 13, 19, 12, 20, 11, 0, 10, 1, 9, 2, 8, 3, 7, 4, 6, 5];
    private static readonly int[] shortSeedOrder = [9, 8, 10, 7, 11, 6, 0, 5, 1, 4, 2, 3];

    private static readonly Pose hoveringPose = new(10.9, -7.2, 3);

    public static void Play(Stage stage)
    {
        stage.Add("11/sub1");
        var hedgehog = new Hedgehog(stage);
        Pose sits = hedgehog.PoseAt(0), hovers = hoveringPose;
        for (int bar = 0; bar * BarBeats < EndBeat; bar++)
        {
            double beat = bar * BarBeats, lands = beat + FlightBeats;
            Actor seed = stage[$"seed-{seedOrder[bar]}"];
            ShakeSeed(stage, seed, beat);
            bool isSitting = lands < TakeOffBeat;
            FlySeed(seed, beat, isSitting ? hedgehog.SeedPose(bar, sits, true) : hedgehog.SeedPose(bar, hovers));
            hedgehog.SetSeeds(lands, bar + 1);
            if (isSitting) Blink(stage["hedgehog"], lands);
            else hovers = LiftHedgehog(hedgehog, lands, hovers);
            for (int i = bar * 2 / 3; i < (bar + 1) * 2 / 3; i++) LoseSeed(stage, stage[$"short-{shortSeedOrder[i]}"], beat);
        }
        FlyAway(stage, hedgehog, hovers);
    }

    /// <summary>Each beat shakes the seed a little, until it leaves.</summary>
    private static void ShakeSeed(Stage stage, Actor seed, double until)
    {
        double home = seed.At(0).TurnDeg;
        stage.Repeat(0, until, 1, () =>
        {
            seed.Go(0, 0.1, turn: home + 1, ease: "OutQuad");
            seed.Go(0.12, 0.5, turn: home);
        });
    }

    /// <summary>The seed flies in a low arc, so that it stays clear of the path.</summary>
    private static void FlySeed(Actor seed, double beat, Pose target)
    {
        const double top = -4.7, leanDeg = -52;
        seed.Go(beat, FlightBeats, target.X, ease: "Linear");
        seed.Go(beat, 0.6 * FlightBeats, y: top, turn: leanDeg, ease: "OutQuad");
        seed.Go(beat + 0.6 * FlightBeats, 0.4 * FlightBeats, y: target.Y, turn: target.TurnDeg, ease: "InQuad");
        seed.Go(beat + FlightBeats, opacity: 0, isEssential: true);
    }

    private static void LoseSeed(Stage stage, Actor seed, double beat)
    {
        ShakeSeed(stage, seed, beat);
        seed.Go(beat, 1, opacity: 0, isEssential: true);
    }

    private static void Blink(Actor hedgehog, double beat)
    {
        hedgehog.Go(beat, picture: beat < WonderingBeat ? "hedgehog/sit-1" : "hedgehog/wonder");
        hedgehog.Go(beat + 0.5, picture: "hedgehog/sit-0");
    }

    /// <summary>Each seed lifts the hedgehog, who sinks back by half.</summary>
    /// <returns>The hedgehog's pose afterwards.</returns>
    private static Pose LiftHedgehog(Hedgehog hedgehog, double beat, Pose from)
    {
        const double height = 0.8;
        hedgehog.Go(beat, 0.6, from.By(0, height, 3), "OutQuad");
        Pose after = from.By(0, height / 2, 0);
        hedgehog.Go(beat + 0.62, 1.4, after);
        return after;
    }

    /// <summary>At the end the hedgehog flies away. Three seeds on each beat follow him, and the bare flower head nods.</summary>
    private static void FlyAway(Stage stage, Hedgehog hedgehog, Pose hovers)
    {
        const double riseBeats = 8, beyond = 15;
        hedgehog.Go(TakeOffBeat, 0, hoveringPose with { Y = -7.74, TurnDeg = 0 });
        stage["hedgehog"].Go(TakeOffBeat, picture: "hedgehog/fly-0", isEssential: true);
        hedgehog.Go(TakeOffBeat + 0.02, 1, hoveringPose, "OutBack", isEssential: true);
        stage["hedgehog"].PlayFrames(TakeOffBeat + 1, EndBeat + riseBeats, 1, "hedgehog/fly-1", "hedgehog/fly-0");
        // The hedgehog flies towards the flower first, because the planets come to rest above him.
        hedgehog.Go(EndBeat, 3, new(7.5, hovers.Y + 1.4, 10), "InOutQuad", isEssential: true);
        hedgehog.Go(EndBeat + 3, riseBeats - 3, new(6.4, beyond, 4), "InQuad", isEssential: true);
        foreach ((int i, int which) in seedOrder[Hedgehog.MaxSeeds..].Index())
        {
            double beat = EndBeat + i / 3.0;
            Actor seed = stage[$"seed-{which}"];
            ShakeSeed(stage, seed, EndBeat);
            seed.Go(beat + 0.5, riseBeats, 1.5 * i - 2, beyond, turn: 25 - 9 * i, ease: "InSine", isEssential: true);
        }
        for (int i = Hedgehog.MaxSeeds * 2 / 3; i < shortSeedOrder.Length; i++) LoseSeed(stage, stage[$"short-{shortSeedOrder[i]}"], EndBeat);
        foreach (string light in new[] { "halo", "glow" }) stage[light].Go(EndBeat, 2, opacity: 0, isEssential: true);
        NodFlower(stage, EndBeat + 2);
    }

    private static void NodFlower(Stage stage, double beat)
    {
        ActorState stem = stage["stem"].At(beat), heart = stage["heart"].At(beat);
        foreach ((int i, double deg) in new[] { -9.0, -3, -8, -5 }.Index())
        {
            (double x, double y) = new Pose(stem.X, stem.Y, deg).Find((0, heart.Y - stem.Y), 50);
            stage["stem"].Go(beat + i, 1, turn: deg);
            stage["heart"].Go(beat + i, 1, x, y, turn: deg);
        }
    }
}
