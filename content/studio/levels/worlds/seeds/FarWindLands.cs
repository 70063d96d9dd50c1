namespace Tessaroon.Studio;

/// <summary>
/// The picture of 11-X: a hedgehog flies over seven lands, eight bars each, and drops a seed in each of them, in the last one
/// three. That is his home, a meadow full of dandelions.
/// </summary>
public static class FarWindLands
{
    private const double BarBeats = 4, LandBeats = 32, Wide = 48, Meadow = 192, Asleep = 208, End = 220;
    private const int FirstSeeds = 11;

    private static readonly string[] lands = ["moss", "roofs", "sea", "kiln", "snow", "neon", "meadow"];

    /// <summary>Where the hedgehog flies from each beat on. He makes way where the path comes up to him.</summary>
    private static readonly (double Beat, double X, double Y)[] course =
        [(0, -10.9, 5.3), (20, -6.5, 6.2), (33, -10.9, 5.3), (62, -9.4, 5.5), (94, -10.9, 5.3), (174, -11.7, 6.3), (182, -10.9, 5.3)];

    public static void FlyOver(Stage stage)
    {
        stage.Hang("11/main");
        for (int i = 0; i < lands.Length; i++) Pass(stage, lands[i], LandBeats * i);
        var hedgehog = new Hedgehog(stage);
        for (int i = 0; i < lands.Length - 1; i++) Sow(stage, hedgehog, lands[i], LandBeats * i, FirstSeeds - 1 - i);
        Rise(stage, hedgehog);
        Accompany(stage);
        Live(stage);
        Snow(stage);
        ComeHome(stage, hedgehog);
    }

    /// <summary>
    /// Most lands slide in during the bar before their first beat, and out in their last bar, without a gap to the next one.
    /// </summary>
    private static void Pass(Stage stage, string land, double from)
    {
        if (land is "sea" or "kiln")
        {
            Appear(stage, land, from);
            return;
        }
        foreach (Thing thing in stage.All(land))
        {
            double home = thing.At(from).X;
            if (from > 0)
            {
                thing.Go(0, x: home + Wide);
                thing.Go(from - BarBeats, opacity: thing.At(from).Opacity);
                thing.Go(from - BarBeats + 0.02, BarBeats - 0.02, home);
            }
            if (from < Meadow) thing.Go(from + LandBeats - BarBeats, BarBeats, home - Wide);
        }
    }

    /// <summary>Sea and kiln fade in and out. They reach from edge to edge, and would show their ends if they moved.</summary>
    private static void Appear(Stage stage, string land, double from)
    {
        const double beats = BarBeats / 2;
        foreach (Thing thing in stage.All(land))
        {
            thing.Go(from - beats, beats, opacity: thing.At(from).Opacity);
            thing.Go(from + LandBeats - BarBeats, beats, opacity: 0);
        }
    }

    /// <summary>A seed leaves the hedgehog's back, falls for a bar and is a flower after two. Then it nods.</summary>
    private static void Sow(Stage stage, Hedgehog hedgehog, string land, double beat, int seedsLeft)
    {
        Thing leaves = stage[$"{land}-leaves"], stem = stage[$"{land}-stem"], flower = stage[$"{land}-flower"];
        ThingState root = stem.At(beat), head = flower.At(beat);
        Fall(stage, hedgehog, beat, seedsLeft, root.X, root.Y);
        foreach (Thing part in new[] { leaves, stem, flower })
        {
            part.Go(0, size: 0.01);
            part.Go(beat + 4, opacity: 100, stays: true);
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
    private static void Fall(Stage stage, Hedgehog hedgehog, double beat, int seedsLeft, double x, double y)
    {
        hedgehog.Wear(beat, seedsLeft);
        Pose from = hedgehog.PlaceOf(seedsLeft, PoseOn(beat));
        Thing seed = stage["fallen"];
        seed.Go(beat, x: from.X, y: from.Y, turn: from.TurnDeg, opacity: 100);
        seed.Go(beat + 0.02, BarBeats - 0.1, x, ease: "InQuad");
        seed.Go(beat + 0.02, BarBeats - 0.1, y: y, turn: 0, ease: "OutQuad");
        seed.Go(beat + BarBeats, opacity: 0);
    }

    private static Pose PoseOn(double beat)
    {
        const double aslantDeg = -8;
        (_, double x, double y) = course.Last(place => place.Beat <= beat);
        return new(x, y, aslantDeg);
    }

    /// <summary>The hedgehog rises and sinks with the tune.</summary>
    private static void Rise(Stage stage, Hedgehog hedgehog)
    {
        const double perSemitone = 0.1, glideBeats = 1.2;
        const int middle = 76;
        Thing globe = stage["globe-0"];
        double key = 0;
        foreach (Stage.Step step in stage.Steps.Where(static step => step.SongBeat < Meadow + 2 * BarBeats))
        {
            if (step.Note.Key == key) continue;
            key = step.Note.Key;
            double height = perSemitone * (key - middle);
            Pose there = PoseOn(step.SongBeat).By(0, height, 0);
            hedgehog.Go(step.SongBeat, glideBeats, there, "OutSine");
            globe.Go(step.SongBeat, glideBeats, there.X + 0.1, there.Y + 1, ease: "OutSine");
        }
        stage["hedgehog"].Run(0, Asleep, 1, "hedgehog/fly-0", "hedgehog/fly-1");
    }

    /// <summary>
    /// The hedgehog's friends have the colours of planets, and kick when these land. Two are there while the ring has their
    /// planet, the others come at the end.
    /// </summary>
    private static void Accompany(Stage stage)
    {
        const double above = 7;
        (string Name, string Planet)[] friends = [("grub", "green"), ("bee", "yellow"), ("mouse", "red"), ("snail", "blue")];
        (Stage.Step Step, string Planet)[] landings = [.. RingOrder.Of(stage.Steps, 2, 2, 3, 3, 3, 3, 4, 4, 2, 2, 4, 4, 5, 5)];
        foreach ((string name, string planet) in friends)
        {
            var rider = new SeedRider(stage, name);
            bool comesLate = name is "mouse" or "snail", wasHere = false;
            for (int i = 0; i < lands.Length; i++)
            {
                double from = LandBeats * i, comes = comesLate ? Asleep - BarBeats : from;
                bool isHere = stage[name].IsSeen(from);
                if (isHere && !wasHere)
                {
                    if (comesLate) rider.Show(from, Asleep);
                    rider.Go(from, 0, 0, above);
                    rider.Go(comes + 0.02, BarBeats, 0, 0, "OutSine");
                }
                wasHere = isHere;
                if (!isHere) continue;
                bool leaves = i + 1 < lands.Length && !stage[name].IsSeen(from + LandBeats);
                double until = Math.Min(End, from + LandBeats - (leaves ? BarBeats : 0));
                foreach ((Stage.Step step, _) in landings.Where(one => one.Planet == planet && one.Step.SongBeat > comes + BarBeats && one.Step.SongBeat < until))
                    rider.Kick(step);
                if (leaves) rider.Go(until, BarBeats, 0, above, "InSine");
            }
        }
        Thing moth = stage["moth"];
        moth.Go(Meadow, x: moth.At(Meadow).X + above);
        moth.Go(Asleep, BarBeats, moth.At(Meadow).X, ease: "OutSine");
        moth.Run(Asleep, End + 2 * BarBeats, 0.25, "hub-moth/fly-0", "hub-moth/fly-1", "hub-moth/fly-2", "hub-moth/fly-3");
    }

    /// <summary>Movements in the lands: a ray swims, the fires flicker, and an arrow sign blinks.</summary>
    private static void Live(Stage stage)
    {
        const double sea = 2 * LandBeats, kiln = 3 * LandBeats, neon = 5 * LandBeats;
        stage["sea-ray-1"].Run(sea, kiln, 1, "reef-life/ray-0", "reef-life/ray-1", "reef-life/ray-2", "reef-life/ray-1");
        stage["kiln-awake-0"].Run(kiln, kiln + LandBeats, 1, "fire/awake-0", "fire/awake-1");
        stage["kiln-awake-1"].Run(kiln, kiln + LandBeats, 1, "fire/awake-1", "fire/awake-0");
        stage.Repeat(neon, neon + LandBeats, 2, () =>
        {
            for (int i = 0; i < 2; i++)
            {
                stage[$"neon-chevron-{i}"].Go(neon + i, opacity: 100);
                stage[$"neon-chevron-{i}"].Go(neon + 1 - i, opacity: 25);
            }
        });
    }

    /// <summary>
    /// The snowy land slides in with the dark colours of the land before it, so that the path stays the brightest. There the
    /// seeds are blue, and it snows.
    /// </summary>
    private static void Snow(Stage stage)
    {
        const double from = 4 * LandBeats, until = from + LandBeats, fallBeats = 16, edge = 11;
        const string dusk = "6a4a4c";
        foreach (Thing thing in stage.All("snow"))
        {
            thing.Go(0, color: dusk);
            thing.Go(from, color: thing.At(from).Color);
        }
        stage.Blizzard(from + 16, 4, 0, 0.35);
        stage.Blizzard(until - 8, 6, 0.35, 0);
        stage["hair"].Go(from, color: "6a8ab0", stays: true);
        stage["hair"].Go(until, color: "ffffff", stays: true);
        foreach (Thing flake in stage.All("snow-flake"))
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
        foreach ((string name, double beat) in opening) Open(stage[$"meadow-{name}"], beat, "dandelion/bud");
        for (int bar = 0; bar < 3; bar++)
        {
            double beat = Meadow + BarBeats * bar;
            ThingState flower = stage[$"meadow-flower-{5 + bar}"].At(beat);
            Fall(stage, hedgehog, beat, 4 - bar, flower.X, flower.Y);
        }
        Land(stage, hedgehog);

        foreach (string light in new[] { "meadow-disc", "meadow-glow" })
        {
            const double perBar = 0.4;
            Thing sun = stage[light];
            double high = sun.At(Meadow).Y;
            for (int bar = 0; Meadow + BarBeats * bar <= End; bar++) sun.Go(Meadow + BarBeats * bar + 0.02, 3, y: high + perBar * (bar - 4));
        }

        string[] friends = ["bee", "mouse", "grub", "snail"];
        foreach ((int i, Thing bloom) in stage.All("bloom").Index())
        {
            Open(bloom, End + i + 1, "dandelion/sprout");
            double x = bloom.At(End).X - 1.4;
            if (i < friends.Length) new SeedRider(stage, friends[i]).Land(End + i, x, -7.2);
            else stage["moth"].Go(End + i, 1, x, -8, ease: "OutSine", stays: true);
        }
    }

    private static void Land(Stage stage, Hedgehog hedgehog)
    {
        const double leaves = 200, x = 7.6, ground = -9.3, paws = 0.66;
        hedgehog.Go(leaves, 3, new(-10, -3.4, -14), "InSine");
        hedgehog.Go(leaves + 3, Asleep - leaves - 3, new(x, ground + paws, 0), "OutSine");
        hedgehog.Go(Asleep, 0, new(x, ground, 0), isSitting: true, stays: true);
        stage["hedgehog"].Go(Asleep, picture: "hedgehog/sit-1", stays: true);
    }

    private static void Open(Thing flower, double beat, string before)
    {
        double size = flower.At(beat).Height;
        flower.Go(0, picture: before);
        flower.Go(beat, size: 0.4 * size, picture: "dandelion/flower");
        flower.Go(beat + 0.02, 0.7, size: size, ease: "OutBack");
    }
}
