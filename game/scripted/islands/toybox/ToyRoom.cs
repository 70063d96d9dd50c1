/*
 * Draws the backdrop from the camera's position and the song's beat. SetUp stores the stars'
 * layout and builds the rows and the wall's renderer, which Update needs. Update works out star
 * places, wall colour and hop afresh instead of adding to the last frame, so nothing drifts when
 * the song jumps. Reduced motion stops the colour changes and the hop, but not the scrolling.
 */
namespace Tessaroon;

/// <summary>The room behind the path: its wall, toys and blocks scroll past, near ones faster than distant ones.</summary>
public sealed class ToyRoom : StoryPiece
{
    private const float WallWidth = 24, WallHeight = 12, ShelfWidth = 27, FloorWidth = 30;
    private const float WallParallax = 0.1f, ShelfParallax = 0.3f, FloorParallax = 1.2f;
    private const float HopHeight = 0.3f, HopBeats = 0.5f;
    private static readonly Vector2 wallSize = new(26, 17), floorSize = new(36, 6);
    /// <summary>
    /// Keep these in ascending order of Line: WallColor mixes them in turn, and a finished fade
    /// covers all entries before it.
    /// </summary>
    private static readonly (float Line, Color Wall)[] wallColors =
    [
        (0, Color.Hex("2a62c8")), (4, Color.Hex("1b3682")), (5, Color.Hex("2355b4")), (6, Color.Hex("2a5abe")), (7, Color.Hex("2a62c8")),
    ];
    private static readonly Color floorColor = Color.Hex("123a8c");

    [Part] private SceneObject wall = null!, ground = null!;
    [Part] private List<Transform> star = null!, toy = null!, cube = null!;

    private readonly double[] arrivalBeats = [.. ToyBoxScore.Arrivals.Select(static arrival => arrival.Beat)];
    private ParallaxRow shelf = null!, floor = null!;
    private Vector3[] starPositions = [];
    private SpriteRenderer wallRenderer = null!;

    public override void SetUp()
    {
        wallRenderer = WorldParts.Fill(wall, wallSize);
        WorldParts.Fill(ground, floorSize).Color = floorColor;
        starPositions = [.. star.Select(static one => one.LocalPosition)];
        shelf = new ParallaxRow(toy, ShelfWidth, ShelfParallax);
        floor = new ParallaxRow(cube, FloorWidth, FloorParallax);
    }

    public override void Update()
    {
        Vector3 cameraPosition = level.camy.Transform.Position;
        // The shift starts from the stored layout: with the camera at X 10, a star laid out at X 3
        // goes to 2, before wrapping.
        for (int i = 0; i < star.Count; i++)
            star[i].LocalPosition = new Vector3(Motion.Wrap(starPositions[i].X - WallParallax * cameraPosition.X, WallWidth),
                Motion.Wrap(starPositions[i].Y - WallParallax * cameraPosition.Y, WallHeight), 0);
        shelf.Scroll(cameraPosition.X);
        floor.Scroll(cameraPosition.X, HopOffset());
        wallRenderer.Color = WallColor();
    }

    private Color WallColor()
    {
        Color color = wallColors[0].Wall;
        if (IsMotionReduced) return color;
        foreach ((float line, Color next) in wallColors)
            color = Color.Mix(color, next, Motion.SmoothStep(songBeat, line * ToyBoxScore.LineBeats, line * ToyBoxScore.LineBeats + 1));
        return color;
    }

    /// <summary>
    /// The blocks on the floor hop whenever a toy or hammer arrives, except with reduced effects or low quality.
    /// </summary>
    private float HopOffset()
    {
        if (IsMotionReduced) return 0;
        foreach (double arrival in arrivalBeats)
        {
            float progress = (float)(songBeat - arrival) / HopBeats;
            // A parabola, 0 at both ends: a quarter beat after the arrival progress is 0.5, which
            // gives the full 0.3. The first arrival in progress decides the height.
            if (progress is > 0 and < 1) return HopHeight * 4 * progress * (1 - progress);
        }
        return 0;
    }
}
