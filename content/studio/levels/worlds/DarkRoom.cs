namespace Tessaroon.Studio;

/// <summary>
/// The picture of B-X: a dark room, lit only around the planets. A duckling wants to reach the cord of a lamp, and four worlds
/// each send somebody or something to stand on. In the light of the lamp, all five worlds turn out to be in one room.
/// </summary>
internal static class DarkRoom
{
    private const double End = 156;
    /// <summary>Half of the time, in beats, in which the shelf slides on to the next world. That world starts halfway.</summary>
    private const double HalfSlide = 2;

    /// <summary>
    /// The beat on which each figure or thing moves into the tower, its world, and how far above its place in the tower it
    /// starts.
    /// </summary>
    private static readonly (double Beat, string World, string Who, double Above)[] goingOver =
        [(32, "reef", "crab", 4.9), (64, "kiln", "anvil", 4.9), (88, "frost", "bear", 3), (128, "moss", "mole", -1.7)];

    public static void Play(Stage stage)
    {
        stage.Hang("B/main");
        Breathe(stage);
        foreach ((double beat, string world, string who, double above) in goingOver) GoOver(stage, beat, world, who, above);
        Jump(stage);
        Blink(stage);
        SwitchOn(stage);
        Swing(stage);
    }

    private static void Breathe(Stage stage)
    {
        const double wider = 1.07;
        foreach (Stage.Step bar in stage.Bars.Where(static bar => bar.SongBeat < End))
            foreach (string light in new[] { "light", "far", "near" })
            {
                double width = stage[light].At(bar.SongBeat).Width;
                stage[light].Go(bar.SongBeat, size: wider * width);
                stage[light].Go(bar.SongBeat + 0.02, 2.9, size: width);
            }
    }

    /// <summary>
    /// A figure or thing leaves the shelf, hops into the tower from the edge of the light, and lifts those above.
    /// </summary>
    private static void GoOver(Stage stage, double beat, string world, string who, double above)
    {
        const double aside = 4.6;
        foreach (string lit in new[] { "", "-lit" }) stage[$"{world}-goes{lit}"].Go(beat, opacity: 0);
        foreach (Thing thing in stage.All("tower"))
        {
            ThingState place = thing.At(beat + HalfSlide);
            if (!thing.IsSeen(beat + HalfSlide)) continue;
            if (thing.IsSeen(beat))
            {
                thing.Go(beat + 0.8, 1.1, y: place.Y, ease: "OutBack");
                continue;
            }
            thing.Go(beat, x: place.X + aside, y: place.Y + above, opacity: place.Opacity);
            thing.Go(beat + 0.02, 1.5, place.X, ease: "Linear");
            thing.Go(beat + 0.02, 0.6, y: Math.Max(place.Y, place.Y + above) + 1, ease: "OutQuad");
            thing.Go(beat + 0.64, 0.88, y: place.Y, ease: "InQuad");
        }
    }

    /// <summary>In each bar in which the tower doesn't grow, the duckling jumps for the ring on the cord, in vain.</summary>
    private static void Jump(Stage stage)
    {
        const double height = 0.8, upBeats = 0.3;
        foreach (double bar in stage.Bars.Select(static bar => bar.SongBeat).Where(static bar => bar < End - 1))
        {
            if (goingOver.Any(going => going.Beat == Math.Round(bar))) continue;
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
        const double everyBeats = 8, apartBeats = 1.7, shutBeats = 0.25, shut = 0.15;
        foreach ((int i, Thing eye) in stage.All("tower").Where(static thing => thing.Name.EndsWith("-eye", StringComparison.Ordinal)).Index())
            for (double beat = 3 + i * apartBeats; beat < End - 1; beat += everyBeats)
            {
                if (!eye.IsSeen(beat)) continue;
                double open = eye.At(beat).Height;
                eye.Go(beat, height: shut * open);
                eye.Go(beat + shutBeats, height: open);
            }
    }

    /// <summary>At the end, the lit circle grows over the whole room, and everything that it reaches gets its colours.</summary>
    private static void SwitchOn(Stage stage)
    {
        const double wholeRoom = 62, unitsABeat = 26;
        foreach (string light in new[] { "light", "far" }) stage[light].Go(End + 0.02, 1, size: wholeRoom, stays: true);
        stage["far"].Go(End + 0.02, 1, color: "54401f", stays: true);
        stage["near"].Go(End + 0.02, 0.6, opacity: 0, stays: true);
        stage["shine-0"].Go(End, 1, opacity: 75, stays: true);
        stage["shine-1"].Go(End, 1, opacity: 50, stays: true);
        stage["floor"].Go(End + 0.4, 0.3, opacity: 100, stays: true);
        foreach (Thing thing in stage.All("room")) thing.Go(End + 0.2 + Math.Abs(thing.At(0).X) / unitsABeat, 0.4, opacity: 100, stays: true);
        foreach (Thing thing in stage.All("tower")) thing.Go(End + 0.3, 0.3, color: "fff0dc", stays: true);
        foreach (string sign in new[] { "neon-tea-lit", "neon-tea-on-lit" }) stage[sign].Go(End, 0.2, opacity: 0, stays: true);
        ComeDown(stage);
    }

    /// <summary>The duck and three ducklings jump off the shelf, and turn to the fourth, which hangs on the cord.</summary>
    private static void ComeDown(Stage stage)
    {
        const double floor = -9.2, hopBeats = 0.9;
        foreach ((string name, double x, double size) in new[] { ("duck", 6.6, 1.15), ("duckling-0", 9.2, 1), ("duckling-1", 10.9, 1), ("duckling-2", 12.5, 1.0) })
        {
            Thing duck = stage[$"neon-{name}-lit"];
            duck.Go(End, size: -size, color: "f4e4cc", stays: true);
            duck.Go(End + 0.02, hopBeats, x, ease: "Linear", stays: true);
            duck.Go(End + 0.02, 0.4 * hopBeats, y: -3.4, ease: "OutQuad");
            duck.Go(End + 0.04 + 0.4 * hopBeats, 0.6 * hopBeats, y: floor, ease: "InQuad", stays: true);
        }
    }

    /// <summary>The cord swings, with the ring and the duckling that hangs on it.</summary>
    private static void Swing(Stage stage)
    {
        double[] turnsDeg = [7, -5.5, 4, -2.5, 1, 0];
        const double swingBeats = 1.5;
        Thing cord = stage["cord"], ring = stage["ring"], duckling = stage["tower-duckling"];
        double top = cord.At(End).Y;
        foreach ((int i, double turnDeg) in turnsDeg.Index())
        {
            double beat = End + 0.1 + i * swingBeats, aside = Math.Sin(turnDeg * Math.PI / 180);
            cord.Go(beat, swingBeats, turn: turnDeg);
            foreach (Thing hanging in new[] { ring, duckling })
                hanging.Go(beat, swingBeats, hanging.At(End).X + aside * (top - hanging.At(End).Y), turn: turnDeg);
        }
    }
}
