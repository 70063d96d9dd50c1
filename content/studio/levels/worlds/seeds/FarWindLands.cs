namespace Tessaroon.Studio;

/// <summary>
/// The picture of 11-X: a hedgehog flies over seven lands, eight bars each, and drops a seed in each of them, in the last one
/// three. That is his home, a meadow full of dandelions.
/// </summary>
public static class FarWindLands
{
    private const double BarBeats = 4, LandBeats = 32, OutsideDistance = 48, MeadowBeat = 192, AsleepBeat = 208, EndBeat = 220;
    private const int FirstSeedCount = 11;

    private static readonly string[] lands = ["moss", "roofs", "sea", "kiln", "snow", "neon", "meadow"];

    /// <summary>Where the hedgehog flies from each beat on. He makes way where the path comes up to him.</summary>
    private static readonly (double Beat, double X, double Y)[] course =
        [(0, -10.9, 5.3), (20, -6.5, 6.2), (33, -10.9, 5.3), (62, -9.4, 5.5), (94, -10.9, 5.3), (174, -11.7, 6.3), (182, -10.9, 5.3)];

    public static void Play(Stage stage)
    {
        stage.Add("11/main");
        for (int i = 0; i < lands.Length; i++) PassLand(stage, lands[i], LandBeats * i);
        var hedgehog = new Hedgehog(stage);
        for (int i = 0; i < lands.Length - 1; i++) SowSeed(stage, hedgehog, lands[i], LandBeats * i, FirstSeedCount - 1 - i);
        FollowTune(stage, hedgehog);
        MoveFriends(stage);
        AnimateLands(stage);
        ShowSnowyLand(stage);
        ComeHome(stage, hedgehog);
    }

    /// <summary>
    /// Most lands slide in during the bar before their first beat, and out in their last bar, without a gap to the next one.
    /// </summary>
    private static void PassLand(Stage stage, string land, double from)
    {
        if (land is "sea" or "kiln")
        {
            FadeLand(stage, land, from);
            return;
        }
        foreach (Actor actor in stage.All(land))
        {
            double home = actor.At(from).X;
            if (from > 0)
            {
                actor.Go(0, x: home + OutsideDistance);
                actor.Go(from - BarBeats, opacity: actor.At(from).Opacity);
                actor.Go(from - BarBeats + 0.02, BarBeats - 0.02, home);
            }
            if (from < MeadowBeat) actor.Go(from + LandBeats - BarBeats, BarBeats, home - OutsideDistance);
        }
    }

    /// <summary>Sea and kiln fade in and out. They reach from edge to edge, and would show their ends if they moved.</summary>
    private static void FadeLand(Stage stage, string land, double from)
    {
        const double beats = BarBeats / 2;
        foreach (Actor actor in stage.All(land))
        {
            actor.Go(from - beats, beats, opacity: actor.At(from).Opacity);
            actor.Go(from + LandBeats - BarBeats, beats, opacity: 0);
        }
    }

    /// <summary>A seed leaves the hedgehog's back, falls for a bar and is a flower after two. Then it nods.</summary>
    private static void SowSeed(Stage stage, Hedgehog hedgehog, string land, double beat, int seedsLeft)
    {
        Actor leaves = stage[$"{land}-leaves"], stem = stage[$"{land}-stem"], flower = stage[$"{land}-flower"];
        ActorState root = stem.At(beat), head = flower.At(beat);
        DropSeed(stage, hedgehog, beat, seedsLeft, root.X, root.Y);
        foreach (Actor part in new[] { leaves, stem, flower })
        {
            part.Go(0, size: 0.01);
            part.Go(beat + 4, opacity: 100, isEssential: true);
        }
        flower.Go(beat, y: root.Y);
        flower.Go(beat + 4, 0.5, size: head.Height, picture: "dandelion/sprout", ease: "OutBack");
        flower.Go(beat + 6, 0.5, y: (root.Y + head.Y) / 2, picture: "dandelion/bud");
        stem.Go(beat + 6, 0.5, width: root.Width, height: root.Height / 2);
        leaves.Go(beat + 6, 0.5, size: leaves.At(beat).Height, ease: "OutBack");
        stem.Go(beat + 8, 0.5, width: root.Width, height: root.Height, ease: "OutBack");
        flower.Go(beat + 8, size: 0.3 * head.Height, picture: "dandelion/flower");
        flower.Go(beat + 8.02, 0.7, y: head.Y, size: head.Height, ease: "OutBack");

        const double nodDeg = 5;
        double lean = (head.Y - root.Y) * Math.Sin(nodDeg * Math.PI / 180);
        stem.Sway(beat + 8, beat + LandBeats - BarBeats, BarBeats, turn: nodDeg);
        flower.Sway(beat + 8, beat + LandBeats - BarBeats, BarBeats, x: -lean, turn: nodDeg);
    }

    /// <summary>The seed falls down on the left, where the planets have already been, and then drifts below the path.</summary>
    private static void DropSeed(Stage stage, Hedgehog hedgehog, double beat, int seedsLeft, double x, double y)
    {
        hedgehog.SetSeeds(beat, seedsLeft);
        Pose from = hedgehog.SeedPose(seedsLeft, HedgehogPoseAt(beat));
        Actor seed = stage["fallen"];
        seed.Go(beat, x: from.X, y: from.Y, turn: from.TurnDeg, opacity: 100);
        seed.Go(beat + 0.02, BarBeats - 0.1, x, ease: "InQuad");
        seed.Go(beat + 0.02, BarBeats - 0.1, y: y, turn: 0, ease: "OutQuad");
        seed.Go(beat + BarBeats, opacity: 0);
    }

    private static Pose HedgehogPoseAt(double beat)
    {
        const double hedgehogTiltDeg = -8;
        (_, double x, double y) = course.Last(point => point.Beat <= beat);
        return new(x, y, hedgehogTiltDeg);
    }

    /// <summary>The hedgehog rises and sinks with the tune.</summary>
    private static void FollowTune(Stage stage, Hedgehog hedgehog)
    {
        const double unitsPerSemitone = 0.1, glideBeats = 1.2;
        const int middle = 76;
        Actor globe = stage["globe-0"];
        double key = 0;
        foreach (Stage.Step step in stage.Steps.Where(static step => step.SongBeat < MeadowBeat + 2 * BarBeats))
        {
            if (step.Note.Key == key) continue;
            key = step.Note.Key;
            double height = unitsPerSemitone * (key - middle);
            Pose target = HedgehogPoseAt(step.SongBeat).By(0, height, 0);
            hedgehog.Go(step.SongBeat, glideBeats, target, "OutSine");
            globe.Go(step.SongBeat, glideBeats, target.X + 0.1, target.Y + 1, ease: "OutSine");
        }
        stage["hedgehog"].PlayFrames(0, AsleepBeat, 1, "hedgehog/fly-0", "hedgehog/fly-1");
    }

    /// <summary>
    /// The hedgehog's friends have the colours of planets, and kick when these land. Two are there while the ring has their
    /// planet, the others come at the end.
    /// </summary>
    private static void MoveFriends(Stage stage)
    {
        const double above = 7;
        (string Name, string Planet)[] friends = [("grub", "green"), ("bee", "yellow"), ("mouse", "red"), ("snail", "blue")];
        (Stage.Step Step, string Planet)[] landings = [.. RingOrder.FindLandings(stage.Steps, 2, 2, 3, 3, 3, 3, 4, 4, 2, 2, 4, 4, 5, 5)];
        foreach ((string name, string planet) in friends)
        {
            var rider = new SeedRider(stage, name);
            bool comesLate = name is "mouse" or "snail", wasHere = false;
            for (int i = 0; i < lands.Length; i++)
            {
                double from = LandBeats * i, comes = comesLate ? AsleepBeat - BarBeats : from;
                bool isHere = stage[name].IsVisible(from);
                if (isHere && !wasHere)
                {
                    if (comesLate) rider.Show(from, AsleepBeat);
                    rider.Go(from, 0, 0, above);
                    rider.Go(comes + 0.02, BarBeats, 0, 0, "OutSine");
                }
                wasHere = isHere;
                if (!isHere) continue;
                bool leaves = i + 1 < lands.Length && !stage[name].IsVisible(from + LandBeats);
                double until = Math.Min(EndBeat, from + LandBeats - (leaves ? BarBeats : 0));
                foreach ((Stage.Step step, _) in landings.Where(one => one.Planet == planet && one.Step.SongBeat > comes + BarBeats && one.Step.SongBeat < until))
                    rider.Kick(step);
                if (leaves) rider.Go(until, BarBeats, 0, above, "InSine");
            }
        }
        Actor moth = stage["moth"];
        moth.Go(MeadowBeat, x: moth.At(MeadowBeat).X + above);
        moth.Go(AsleepBeat, BarBeats, moth.At(MeadowBeat).X, ease: "OutSine");
        moth.PlayFrames(AsleepBeat, EndBeat + 2 * BarBeats, 0.25, "hub-moth/fly-0", "hub-moth/fly-1", "hub-moth/fly-2", "hub-moth/fly-3");
    }

    /// <summary>Movements in the lands: a ray swims, the fires flicker, and an arrow sign blinks.</summary>
    private static void AnimateLands(Stage stage)
    {
        const double seaBeat = 2 * LandBeats, kilnBeat = 3 * LandBeats, neonBeat = 5 * LandBeats;
        stage["sea-ray-1"].PlayFrames(seaBeat, kilnBeat, 1, "reef-life/ray-0", "reef-life/ray-1", "reef-life/ray-2", "reef-life/ray-1");
        stage["kiln-awake-0"].PlayFrames(kilnBeat, kilnBeat + LandBeats, 1, "fire/awake-0", "fire/awake-1");
        stage["kiln-awake-1"].PlayFrames(kilnBeat, kilnBeat + LandBeats, 1, "fire/awake-1", "fire/awake-0");
        stage.Repeat(neonBeat, neonBeat + LandBeats, 2, () =>
        {
            for (int i = 0; i < 2; i++)
            {
                stage[$"neon-chevron-{i}"].Go(neonBeat + i, opacity: 100);
                stage[$"neon-chevron-{i}"].Go(neonBeat + 1 - i, opacity: 25);
            }
        });
    }

    /// <summary>
    /// The snowy land slides in with the dark colours of the land before it, so that the path stays the brightest. There the
    /// seeds are blue, and it snows.
    /// </summary>
    private static void ShowSnowyLand(Stage stage)
    {
        const double from = 4 * LandBeats, until = from + LandBeats, fallBeats = 16, edge = 11;
        const string duskColor = "6a4a4c";
        foreach (Actor actor in stage.All("snow"))
        {
            actor.Go(0, color: duskColor);
            actor.Go(from, color: actor.At(from).Color);
        }
        stage.FadeBlizzard(from + 16, 4, 0, 0.35);
        stage.FadeBlizzard(until - 8, 6, 0.35, 0);
        stage["hair"].Go(from, color: "6a8ab0", isEssential: true);
        stage["hair"].Go(until, color: "ffffff", isEssential: true);
        foreach (Actor flake in stage.All("snow-flake"))
        {
            double home = flake.At(from).Y, below = (home + edge) / (2 * edge) * fallBeats;
            flake.Go(from + 0.02, below, y: -edge, ease: "Linear");
            flake.Go(from + below + 0.04, y: edge);
            flake.Go(from + below + 0.06, fallBeats, y: -edge, ease: "Linear");
        }
    }

    /// <summary>The hedgehog goes to sleep. A flower opens with each bar, and one where each of his friends lands.</summary>
    private static void ComeHome(Stage stage, Hedgehog hedgehog)
    {
        (string Flower, double Beat)[] opening =
            [("flower-5", 196), ("flower-6", 200), ("flower-7", 204), ("small-2", 208), ("small-5", 212), ("small-8", 216)];
        foreach ((string name, double beat) in opening) OpenFlower(stage[$"meadow-{name}"], beat, "dandelion/bud");
        for (int bar = 0; bar < 3; bar++)
        {
            double beat = MeadowBeat + BarBeats * bar;
            ActorState flower = stage[$"meadow-flower-{5 + bar}"].At(beat);
            DropSeed(stage, hedgehog, beat, 4 - bar, flower.X, flower.Y);
        }
        LandHedgehog(stage, hedgehog);

        foreach (string light in new[] { "meadow-disc", "meadow-glow" })
        {
            const double unitsPerBar = 0.4;
            Actor sun = stage[light];
            double high = sun.At(MeadowBeat).Y;
            for (int bar = 0; MeadowBeat + BarBeats * bar <= EndBeat; bar++)
                sun.Go(MeadowBeat + BarBeats * bar + 0.02, 3, y: high + unitsPerBar * (bar - 4));
        }

        string[] friends = ["bee", "mouse", "grub", "snail"];
        foreach ((int i, Actor bloom) in stage.All("bloom").Index())
        {
            OpenFlower(bloom, EndBeat + i + 1, "dandelion/sprout");
            double x = bloom.At(EndBeat).X - 1.4;
            if (i < friends.Length) new SeedRider(stage, friends[i]).Land(EndBeat + i, x, -7.2);
            else stage["moth"].Go(EndBeat + i, 1, x, -8, ease: "OutSine", isEssential: true);
        }
    }

    private static void LandHedgehog(Stage stage, Hedgehog hedgehog)
    {
        const double leaveBeat = 200, x = 7.6, ground = -9.3, paws = 0.66;
        hedgehog.Go(leaveBeat, 3, new(-10, -3.4, -14), "InSine");
        hedgehog.Go(leaveBeat + 3, AsleepBeat - leaveBeat - 3, new(x, ground + paws, 0), "OutSine");
        hedgehog.Go(AsleepBeat, 0, new(x, ground, 0), isSitting: true, isEssential: true);
        stage["hedgehog"].Go(AsleepBeat, picture: "hedgehog/sit-1", isEssential: true);
    }

    private static void OpenFlower(Actor flower, double beat, string before)
    {
        double size = flower.At(beat).Height;
        flower.Go(0, picture: before);
        flower.Go(beat, size: 0.4 * size, picture: "dandelion/flower");
        flower.Go(beat + 0.02, 0.7, size: size, ease: "OutBack");
    }
}
