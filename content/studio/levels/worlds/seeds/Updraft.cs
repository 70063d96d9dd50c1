namespace Tessaroon.Studio;

/// <summary>The picture of 11-2: figures who hang on dandelion seeds rise, and the land below grows small.</summary>
internal static class Updraft
{
    private const double ComingBeats = 6, LastBarBeat = 72, EndBeat = 76;

    /// <summary>The hedgehog's friends. Each has the colour of a planet, and is there while the ring has that planet.</summary>
    private static readonly (string Rider, string Planet, double AwayY)[] friends = [("mouse", "red", 8), ("snail", "blue", -12), ("grub", "green", -12), ("bee", "yellow", -12)];

    public static void Play(Stage stage)
    {
        stage.Add("11/sub2");
        (Stage.Step Step, string Planet)[] landings = [.. RingOrder.FindLandings(stage.Steps, 2, 3, 4, 2, 4)];
        foreach ((string name, string planet, double awayY) in friends)
        {
            var rider = new SeedRider(stage, name);
            bool isHere = name == "mouse";
            if (!isHere) rider.WaitAt(0, awayY);
            foreach (IGrouping<int, (Stage.Step Step, string Planet)> verse in landings.GroupBy(static landing => landing.Step.Line))
            {
                double beat = verse.First().Step.SongBeat;
                bool comes = verse.Any(landing => landing.Planet == planet);
                // At the start the figures wait for two beats: the first steps lead through the places of the lower ones.
                if (comes != isHere) rider.Go(Math.Max(2, beat), ComingBeats, 0, comes ? 0 : awayY, comes ? "OutSine" : "InSine", isEssential: true);
                foreach ((Stage.Step step, _) in verse.Where(landing => landing.Planet == planet && (isHere || landing.Step.SongBeat >= Math.Max(2, beat) + ComingBeats)))
                    rider.Kick(step);
                isHere = comes;
            }
        }
        stage["hedgehog"].PlayFrames(0, EndBeat + 4, 1, "hedgehog/fly-0", "hedgehog/fly-1");
        stage["sails"].Go(0, 24, turn: -360, ease: "Linear");
        LowerThreads(stage);
    }

    /// <summary>Two empty threads come into view. In the mobile of 1-1, the two planets of the path once hung on them.</summary>
    private static void LowerThreads(Stage stage)
    {
        const double distance = 6;
        foreach (string part in new[] { "thread", "hook", "knot" })
            foreach (Actor actor in stage.All(part))
                actor.Go(LastBarBeat, 3, y: actor.At(LastBarBeat).Y - distance, ease: "OutBack", isEssential: true);
    }
}
