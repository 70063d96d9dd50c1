namespace Tessaroon;

/// <summary>
/// The third planet comes as a firefly: it flies from a golden string of lanterns to where it joins the other planets, and back
/// when it leaves them.
/// </summary>
public sealed class ThirdVoice : StoryPiece
{
    private const int PlanetCount = 3;
    private const float FlightBeats = 4, DiscSize = 0.5f, GlowSize = 2, ArcHeight = 0.8f;
    /// <summary>The firefly is in front of the guide planet, which has the same order, and behind the player's planets.</summary>
    private const int Order = -1;
    private const float PositionZ = -0.01f;
    private static readonly Color goldColor = Color.Hex("FFC857"), tailColor = Color.Hex("FFE9A8");

    [Part] private Transform home = null!, firefly = null!;

    /// <summary>The parts with three planets: their first tile, and the first one after them (or the path's last).</summary>
    private readonly List<(scrFloor First, scrFloor After)> parts = [];
    private (scrPlanet Red, scrPlanet Blue, scrPlanet? Third) planets;
    private States paintedState;

    public override void SetUp()
    {
        WorldParts.Shape(firefly, "Glow", new Material("Shapes/Glow"), Order, "Default").Transform.LocalScale = new Vector3(GlowSize, GlowSize, 1);
        WorldParts.Shape(firefly, "Disc", new Material("Shapes/Disc"), Order, "Default").Transform.LocalScale = new Vector3(DiscSize, DiscSize, 1);
        foreach (SpriteRenderer shape in firefly.Object.GetAllInChildren<SpriteRenderer>()) shape.Color = goldColor;
        scrFloor? first = null;
        foreach (scrFloor tile in lm.listFloors)
        {
            if (tile.numPlanets == PlanetCount) first ??= tile;
            else if (first != null)
            {
                parts.Add((first, tile));
                first = null;
            }
        }
        if (first != null) parts.Add((first, lm.listFloors[^1]));
    }

    public override void Start() => planets = (controller.planetRed, controller.planetBlue, null);

    public override void Update()
    {
        AssignPlanets();
        firefly.Object.SetActive(false);
        foreach ((scrFloor first, scrFloor after) in parts)
        {
            double approachStartBeat = BeatOf(first) - FlightBeats, returnStartBeat = BeatOf(after);
            // The third planet joins with the press, which may be early or late.
            if (songBeat > approachStartBeat && controller.currentSeqID < first.seqID)
                Fly(JoiningPosition(first), Math.Min(1, (float)(songBeat - approachStartBeat) / FlightBeats));
            else if (after.nextfloor.Exists() && songBeat > returnStartBeat && songBeat < returnStartBeat + FlightBeats)
                Fly(after.Transform.Position, 1 - (float)(songBeat - returnStartBeat) / FlightBeats);
        }
    }

    private double BeatOf(scrFloor tile) => ((UngradedLevel)level).BeatOf(tile);

    /// <summary>The guide planet shows where the third planet will join the others.</summary>
    private static Vector3 JoiningPosition(scrFloor first) =>
        first.dummyPlanets is [var guide, ..] && guide.Exists() ? guide.Transform.Position : first.Transform.Position;

    /// <param name="pathPosition">Where the flight begins or ends at the path.</param>
    /// <param name="progress">0 at the string of lanterns, 1 at the path.</param>
    private void Fly(Vector3 pathPosition, float progress)
    {
        firefly.Object.SetActive(true);
        firefly.Position = Vector3.Lerp(home.Position, pathPosition, Motion.SmoothStep(progress, 0, 1))
            + new Vector3(0, ArcHeight * MathF.Sin(MathF.PI * progress), PositionZ);
    }

    /// <summary>
    /// Finds the third planet, since any planet may leave or join the others. Two keep the player's colours, the third is golden.
    /// </summary>
    private void AssignPlanets()
    {
        List<scrPlanet> ring = controller.planetarySystem.planetList;
        (scrPlanet red, scrPlanet blue, scrPlanet? third) = (planets.Red, planets.Blue, planets.Third);
        if (!ring.Contains(red)) red = ring.Find(planet => planet != blue)!;
        if (!ring.Contains(blue)) blue = ring.Find(planet => planet != red)!;
        third = ring.Find(planet => planet != red && planet != blue) ?? third;
        // A start in the middle may give all planets the player's special look, so paint them again when the state changes.
        if (planets == (red, blue, third) && paintedState == controller.currentState) return;
        (planets, paintedState) = ((red, blue, third), controller.currentState);
        Paint();
    }

    private void Paint()
    {
        planets.Red.planetRenderer.LoadPlanetColor(isRed: true);
        planets.Blue.planetRenderer.LoadPlanetColor(isRed: false);
        if (planets.Third is not { } third || third == planets.Red || third == planets.Blue) return;
        third.planetRenderer.EnableCustomColor();
        third.planetRenderer.SetPlanetColor(goldColor);
        third.planetRenderer.SetTailColor(tailColor);
    }
}
