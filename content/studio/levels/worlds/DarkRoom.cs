namespace Tessaroon.Studio;

/// <summary>
/// The picture of B-X: a dark room, lit only around the planets. A duckling wants to reach the cord of a lamp, and four worlds
/// each send somebody or something to stand on. In the light of the lamp, all five worlds turn out to be in one room.
/// </summary>
internal static class DarkRoom
{
    private const double EndBeat = 156;
    /// <summary>Half of the time, in beats, in which the shelf slides on to the next world. That world starts halfway.</summary>
    private const double HalfSlideBeats = 2;

    /// <summary>
    /// The beat on which each figure or thing moves into the tower, its world, and how far above its place in the tower it
    /// starts.
    /// </summary>
    private static readonly (double Beat, string World, string Figure, double Above)[] towerArrivals =
        [(32, "reef", "crab", 4.9), (64, "kiln", "anvil", 4.9), (88, "frost", "bear", 3), (128, "moss", "mole", -1.7)];

    public static void Play(Stage stage)
    {
        stage.Add("B/main");
        PulseLight(stage);
        foreach ((double beat, string world, string figure, double startOffsetY) in towerArrivals)
            MoveIntoTower(stage, beat, world, figure, startOffsetY);
        JumpForRing(stage);
        Blink(stage);
        SwitchOnLight(stage);
        SwingCord(stage);
    }

    private static void PulseLight(Stage stage)
    {
        const double widening = 1.07;
        foreach (Stage.Step bar in stage.BarStarts.Where(static bar => bar.SongBeat < EndBeat))
            foreach (string light in new[] { "light", "far", "near" })
            {
                double width = stage[light].At(bar.SongBeat).Width;
                stage[light].Go(bar.SongBeat, size: widening * width);
                stage[light].Go(bar.SongBeat + 0.02, 2.9, size: width);
            }
    }

    /// <summary>
    /// A figure or thing leaves the shelf, hops into the tower from the edge of the light, and lifts those above.
    /// </summary>
    private static void MoveIntoTower(Stage stage, double beat, string world, string figure, double startOffsetY)
    {
        const double aside = 4.6;
        foreach (string lit in new[] { "", "-lit" }) stage[$"{world}-goes{lit}"].Go(beat, opacity: 0);
        foreach (Actor actor in stage.All("tower"))
        {
            ActorState state = actor.At(beat + HalfSlideBeats);
            if (!actor.IsVisible(beat + HalfSlideBeats)) continue;
            if (actor.IsVisible(beat))
            {
                actor.Go(beat + 0.8, 1.1, y: state.Y, ease: "OutBack");
                continue;
            }
            actor.Go(beat, x: state.X + aside, y: state.Y + startOffsetY, opacity: state.Opacity);
            actor.Go(beat + 0.02, 1.5, state.X, ease: "Linear");
            actor.Go(beat + 0.02, 0.6, y: Math.Max(state.Y, state.Y + startOffsetY) + 1, ease: "OutQuad");
            actor.Go(beat + 0.64, 0.88, y: state.Y, ease: "InQuad");
        }
    }

    /// <summary>In each bar in which the tower doesn't grow, the duckling jumps for the ring on the cord, in vain.</summary>
    private static void JumpForRing(Stage stage)
    {
        const double height = 0.8, upBeats = 0.3;
        foreach (double bar in stage.BarStarts.Select(static bar => bar.SongBeat).Where(static bar => bar < EndBeat - 1))
        {
            if (towerArrivals.Any(arrival => arrival.Beat == Math.Round(bar))) continue;
            stage["tower-duckling"].Go(bar, picture: "lights-out/jump-1");
            stage["tower-duckling"].Go(bar + 2 * upBeats, picture: "lights-out/jump-0");
            foreach (string part in new[] { "tower-duckling", "tower-duckling-eye" })
            {
                double ground = stage[part].At(bar).Y;
                stage[part].Go(bar, upBeats, y: ground + height, ease: "OutQuad");
                stage[part].Go(bar + upBeats + 0.02, upBeats, y: ground, ease: "InQuad");
            }
        }
    }

    /// <summary>The eyes in the tower blink every eight beats, one figure after the other.</summary>
    private static void Blink(Stage stage)
    {
        const double intervalBeats = 8, apartBeats = 1.7, shutBeats = 0.25, shutFraction = 0.15;
        foreach ((int i, Actor eye) in stage.All("tower").Where(static actor => actor.Name.EndsWith("-eye", StringComparison.Ordinal)).Index())
            for (double beat = 3 + i * apartBeats; beat < EndBeat - 1; beat += intervalBeats)
            {
                if (!eye.IsVisible(beat)) continue;
                double open = eye.At(beat).Height;
                eye.Go(beat, height: shutFraction * open);
                eye.Go(beat + shutBeats, height: open);
            }
    }

    /// <summary>At the end, the lit circle grows over the whole room, and everything that it reaches gets its colours.</summary>
    private static void SwitchOnLight(Stage stage)
    {
        const double wholeRoomSize = 62, unitsPerBeat = 26;
        foreach (string light in new[] { "light", "far" }) stage[light].Go(EndBeat + 0.02, 1, size: wholeRoomSize, isEssential: true);
        stage["far"].Go(EndBeat + 0.02, 1, color: "54401f", isEssential: true);
        stage["near"].Go(EndBeat + 0.02, 0.6, opacity: 0, isEssential: true);
        stage["shine-0"].Go(EndBeat, 1, opacity: 75, isEssential: true);
        stage["shine-1"].Go(EndBeat, 1, opacity: 50, isEssential: true);
        stage["floor"].Go(EndBeat + 0.4, 0.3, opacity: 100, isEssential: true);
        foreach (Actor actor in stage.All("room"))
            actor.Go(EndBeat + 0.2 + Math.Abs(actor.At(0).X) / unitsPerBeat, 0.4, opacity: 100, isEssential: true);
        foreach (Actor actor in stage.All("tower")) actor.Go(EndBeat + 0.3, 0.3, color: "fff0dc", isEssential: true);
        foreach (string sign in new[] { "neon-tea-lit", "neon-tea-on-lit" }) stage[sign].Go(EndBeat, 0.2, opacity: 0, isEssential: true);
        ComeDown(stage);
    }

    /// <summary>The duck and three ducklings jump off the shelf, and turn to the fourth, which hangs on the cord.</summary>
    private static void ComeDown(Stage stage)
    {
        const double floor = -9.2, hopBeats = 0.9;
        foreach ((string name, double x, double size) in new[] { ("duck", 6.6, 1.15), ("duckling-0", 9.2, 1), ("duckling-1", 10.9, 1), ("duckling-2", 12.5, 1.0) })
        {
            Actor duck = stage[$"neon-{name}-lit"];
            duck.Go(EndBeat, size: -size, color: "f4e4cc", isEssential: true);
            duck.Go(EndBeat + 0.02, hopBeats, x, ease: "Linear", isEssential: true);
            duck.Go(EndBeat + 0.02, 0.4 * hopBeats, y: -3.4, ease: "OutQuad");
            duck.Go(EndBeat + 0.04 + 0.4 * hopBeats, 0.6 * hopBeats, y: floor, ease: "InQuad", isEssential: true);
        }
    }

    /// <summary>The cord swings, with the ring and the duckling that hangs on it.</summary>
    private static void SwingCord(Stage stage)
    {
        double[] turnsDeg = [7, -5.5, 4, -2.5, 1, 0];
        const double swingBeats = 1.5;
        Actor cord = stage["cord"], ring = stage["ring"], duckling = stage["tower-duckling"];
        double top = cord.At(EndBeat).Y;
        foreach ((int i, double turnDeg) in turnsDeg.Index())
        {
            double beat = EndBeat + 0.1 + i * swingBeats, aside = Math.Sin(turnDeg * Math.PI / 180);
            cord.Go(beat, swingBeats, turn: turnDeg);
            foreach (Actor hanging in new[] { ring, duckling })
                hanging.Go(beat, swingBeats, hanging.At(EndBeat).X + aside * (top - hanging.At(EndBeat).Y), turn: turnDeg);
        }
    }
}
