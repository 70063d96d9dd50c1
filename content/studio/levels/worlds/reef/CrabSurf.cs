namespace Tessaroon.Studio;

/// <summary>The picture of 2-3: a boat breaks loose, and a crab that wants to hold it by its rope learns to surf.</summary>
internal static class CrabSurf
{
    private const double BarBeats = 4, VerseBeats = 16, FirstBreakerBeat = 16, CalmBeat = 32, SecondBreakerBeat = 48, EndBeat = 60;

    public static void Play(Stage stage)
    {
        stage.Add("2/sub3");
        foreach ((int i, Actor row) in stage.All("row").Index()) row.Sway(0, EndBeat, 2, x: i / 2 % 2 == 0 ? 0.5 : -0.5);
        foreach (Actor ray in stage.All("ray")) ray.Sway(0, EndBeat + BarBeats, BarBeats, turn: 6);
        var rope = new HeldBoat(stage);
        PullRope(rope, stage["crab"]);
        RideBreakers(stage, rope, FirstBreakerBeat, CalmBeat, "surf/ski-0", "surf/ski-1");
        RockBoat(rope);
        RideBreakers(stage, rope, SecondBreakerBeat, EndBeat, "surf/ski-wave", "surf/ski-0");
        LandBoat(stage, rope);
    }

    /// <summary>The crab pulls three times, and slides down the sand all the same.</summary>
    private static void PullRope(HeldBoat rope, Actor crab)
    {
        const double slide = 0.3;
        Pose boat = rope.BoatAt(0), holds = rope.CrabAt(0);
        for (int bar = 0; bar < 3; bar++)
        {
            double beat = BarBeats * bar;
            Pose now = holds with { X = holds.X + slide * bar, Y = holds.Y - 0.05 * bar };
            crab.Go(beat, picture: "surf/pulls-1");
            rope.Go(beat, 0.5, boat with { X = boat.X - 0.4, TurnDeg = 1 }, now with { X = now.X - 0.3 }, ease: "OutQuad");
            crab.Go(beat + 1.5, picture: "surf/pulls-0");
            rope.Go(beat + 1.5, 2, boat with { X = boat.X + slide * bar }, now with { X = now.X + slide });
        }
        crab.Go(FirstBreakerBeat - 2, picture: "surf/ski-0");
        rope.Go(FirstBreakerBeat - 2, 2, rope.BoatAt(FirstBreakerBeat), rope.CrabAt(FirstBreakerBeat));
    }

    /// <summary>Each bar brings a breaker, which lifts the crab first and the boat a beat later.</summary>
    private static void RideBreakers(Stage stage, HeldBoat rope, double from, double until, params string[] frames)
    {
        Pose boat = rope.BoatAt(from), crab = rope.CrabAt(from);
        stage.Repeat(from, until, BarBeats, () =>
        {
            rope.Go(from, 1, boat.By(0, -0.5, -9), crab.By(0.4, 0.5, 6));
            rope.Go(from + 1, 1, boat.By(0.3, 0.4, 2), crab.By(0.5, 0, -4));
            rope.Go(from + 2, 1, boat.By(0.1, 0, -7), crab.By(0.2, -0.3, -2));
            rope.Go(from + 3, 1, boat, crab);
        });
        stage.Repeat(from, until, BarBeats, () => RollInBreaker(stage, from));
        stage["crab"].PlayFrames(from, until, 1, frames);
        foreach (Stage.Step step in stage.Steps.Where(step => step.SongBeat >= from && step.SongBeat < until))
        {
            stage["spray"].Go(step.SongBeat, opacity: 85);
            stage["spray"].Go(step.SongBeat + 0.06, 0.18, opacity: 0);
        }
    }

    /// <summary>The breaker comes from the left, arrives on the beat, and has sunk before the next one.</summary>
    private static void RollInBreaker(Stage stage, double beat)
    {
        const double distance = 16, depth = 8;
        foreach (Actor part in stage.All("breaker"))
        {
            ActorState there = part.At(beat);
            part.Go(beat - 1.02, x: there.X - distance, y: there.Y, opacity: there.Opacity);
            part.Go(beat - 1, 1, there.X, ease: "OutSine");
            part.Go(beat + 1.6, 1.35, y: there.Y - depth, ease: "InSine");
        }
    }

    private static void RockBoat(HeldBoat rope)
    {
        Pose boat = rope.BoatAt(CalmBeat);
        for (double beat = CalmBeat; beat < SecondBreakerBeat - BarBeats; beat += BarBeats)
        {
            rope.Bob(beat, 2, boat.By(0, 0.15, -3));
            rope.Bob(beat + 2, 2, boat);
        }
    }

    /// <summary>The last breaker leaves the boat on a rock, where it still is when 2-X begins.</summary>
    private static void LandBoat(Stage stage, HeldBoat rope)
    {
        RollInBreaker(stage, EndBeat);
        // The water falls, and the rock appears.
        foreach (string edge in (string[])["row-8", "row-9"]) stage[edge].Go(EndBeat + 1, 3, y: -8.6, height: 1, isEssential: true);
        foreach (Actor part in stage.All("breaker"))
        {
            part.Go(EndBeat, 2, x: 1, ease: "OutSine", isEssential: true);
            part.Go(EndBeat + 1.6, 1.3, opacity: 0, isEssential: true);
        }
        stage["crab"].Go(EndBeat, picture: "surf/ski-wave", isEssential: true);
        stage["wake"].Go(EndBeat, 2, -9.4, -7.2, opacity: 20, isEssential: true);
        rope.Go(EndBeat, 1, new(11.4, -3, 10), new(-5, -5.8, 8), isEssential: true);
        rope.Go(EndBeat + 1, 2, new(12.4, -5.4, -9), new(-8.2, -6.7, 0), "OutBack", isEssential: true);
    }
}
