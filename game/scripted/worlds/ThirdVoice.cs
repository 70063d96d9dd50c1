namespace Tessaroon;

/// <summary>
/// The third planet comes as a firefly: it flies from a golden string of lanterns to where it joins the other planets, and back
/// when it leaves them.
/// </summary>
public sealed class ThirdVoice : StoryPiece
{
    private const int Voices = 3;
    private const float FlightBeats = 4, DiscSize = 0.5f, GlowSize = 2, ArcHeight = 0.8f;
    private static readonly Color gold = Color.Hex("FFC857"), tail = Color.Hex("FFE9A8");

    [Part] private Transform home = null!, firefly = null!;

    /// <summary>The parts with three planets: their first tile, and the first one after them (or the path's last).</summary>
    private readonly List<(scrFloor First, scrFloor After)> parts = [];
    private (scrPlanet Red, scrPlanet Blue, scrPlanet? Third) voices;
    private States paintedIn;

    public override void SetUp()
    {
        WorldParts.Shape(firefly, "Glow", new Material("Shapes/Glow"), 0, "FloorCover").Transform.LocalScale = new Vector3(GlowSize, GlowSize, 1);
        WorldParts.Shape(firefly, "Disc", new Material("Shapes/Disc"), 1, "FloorCover").Transform.LocalScale = new Vector3(DiscSize, DiscSize, 1);
        foreach (SpriteRenderer shape in firefly.Object.GetAllInChildren<SpriteRenderer>()) shape.Color = gold;
        scrFloor? first = null;
        foreach (scrFloor tile in lm.listFloors)
        {
            if (tile.numPlanets == Voices) first ??= tile;
            else if (first != null)
            {
                parts.Add((first, tile));
                first = null;
            }
        }
        if (first != null) parts.Add((first, lm.listFloors[^1]));
    }

    public override void Start() => voices = (controller.planetRed, controller.planetBlue, null);

    public override void Update()
    {
        ShareVoices();
        firefly.Object.SetActive(false);
        foreach ((scrFloor first, scrFloor after) in parts)
        {
            double comes = BeatOf(first) - FlightBeats, leaves = BeatOf(after);
            if (songBeat > comes && songBeat < comes + FlightBeats) Fly(MeetingPlace(first), (float)(songBeat - comes) / FlightBeats);
            else if (after.nextfloor.Exists() && songBeat > leaves && songBeat < leaves + FlightBeats)
                Fly(after.Transform.Position, 1 - (float)(songBeat - leaves) / FlightBeats);
        }
    }

    private double BeatOf(scrFloor tile) => ((UngradedLevel)level).BeatOf(tile);

    /// <summary>The guide planet shows where the third planet will join the others.</summary>
    private static Vector3 MeetingPlace(scrFloor first) =>
        first.dummyPlanets is [var guide, ..] && guide.Exists() ? guide.Transform.Position : first.Transform.Position;

    /// <param name="place">Where the flight begins or ends at the path.</param>
    /// <param name="share">Share of the way from the string of lanterns to the path.</param>
    private void Fly(Vector3 place, float share)
    {
        firefly.Object.SetActive(true);
        firefly.Position = Vector3.Lerp(home.Position, place, Motion.Share(share, 0, 1)) + new Vector3(0, ArcHeight * MathF.Sin(MathF.PI * share), 0);
    }

    /// <summary>
    /// Finds the third planet, since any planet may leave or join the others. Two keep the player's colours, the third is golden.
    /// </summary>
    private void ShareVoices()
    {
        List<scrPlanet> ring = controller.planetarySystem.planetList;
        (scrPlanet red, scrPlanet blue, scrPlanet? third) = (voices.Red, voices.Blue, voices.Third);
        if (!ring.Contains(red)) red = ring.Find(planet => planet != blue)!;
        if (!ring.Contains(blue)) blue = ring.Find(planet => planet != red)!;
        third = ring.Find(planet => planet != red && planet != blue) ?? third;
        // The first press resets all colours, so paint the planets again when the state changes.
        if (voices == (red, blue, third) && paintedIn == controller.currentState) return;
        (voices, paintedIn) = ((red, blue, third), controller.currentState);
        Paint();
    }

    private void Paint()
    {
        voices.Red.planetRenderer.LoadPlanetColor(isRed: true);
        voices.Blue.planetRenderer.LoadPlanetColor(isRed: false);
        if (voices.Third is not { } third || third == voices.Red || third == voices.Blue) return;
        third.planetRenderer.EnableCustomColor();
        third.planetRenderer.SetPlanetColor(gold);
        third.planetRenderer.SetTailColor(tail);
    }
}
