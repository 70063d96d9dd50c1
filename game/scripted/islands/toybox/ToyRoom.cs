namespace Tessaroon;

/// <summary>The room behind the path: its wall, toys and blocks scroll past, near ones faster than distant ones.</summary>
public sealed class ToyRoom : StoryPiece
{
    private const float WallWidth = 24, WallHeight = 12, ShelfWidth = 27, FloorWidth = 30;
    /// <summary>How far each layer moves, as a share of the camera's movement.</summary>
    private const float WallShare = 0.1f, ShelfShare = 0.3f, FloorShare = 1.2f;
    private const float HopHeight = 0.3f, HopBeats = 0.5f;
    private static readonly Vector2 wallSize = new(26, 17), floorSize = new(36, 6);
    private static readonly (float Line, Color Wall)[] lights =
    [
        (0, Color.Hex("2a62c8")), (4, Color.Hex("1b3682")), (5, Color.Hex("2355b4")), (6, Color.Hex("2a5abe")), (7, Color.Hex("2a62c8")),
    ];
    private static readonly Color floorShade = Color.Hex("123a8c");

    [Part] private SceneObject wall = null!, ground = null!;
    [Part] private List<Transform> star = null!, toy = null!, cube = null!;

    private readonly double[] arrivals = [.. ToyBoxScore.Arrivals.Select(static arrival => arrival.Beat)];
    private PassingRow shelf = null!, floor = null!;
    private Vector3[] stars = [];
    private SpriteRenderer paper = null!;

    public override void SetUp()
    {
        paper = WorldParts.Fill(wall, wallSize);
        WorldParts.Fill(ground, floorSize).Color = floorShade;
        stars = [.. star.Select(static one => one.LocalPosition)];
        shelf = new PassingRow(toy, ShelfWidth, ShelfShare);
        floor = new PassingRow(cube, FloorWidth, FloorShare);
    }

    public override void Update()
    {
        Vector3 passed = level.camy.Transform.Position;
        for (int i = 0; i < star.Count; i++)
            star[i].LocalPosition = new Vector3(Motion.Wrap(stars[i].X - WallShare * passed.X, WallWidth),
                Motion.Wrap(stars[i].Y - WallShare * passed.Y, WallHeight), 0);
        shelf.Pass(passed.X);
        floor.Pass(passed.X, Hop());
        paper.Color = Light();
    }

    private Color Light()
    {
        Color light = lights[0].Wall;
        if (IsCalm) return light;
        foreach ((float line, Color next) in lights)
            light = Color.Mix(light, next, Motion.Share(songBeat, line * ToyBoxScore.LineBeats, line * ToyBoxScore.LineBeats + 1));
        return light;
    }

    /// <summary>
    /// The blocks on the floor hop whenever a toy or hammer arrives, except with reduced effects or low quality.
    /// </summary>
    private float Hop()
    {
        if (IsCalm) return 0;
        foreach (double arrival in arrivals)
        {
            float share = (float)(songBeat - arrival) / HopBeats;
            if (share is > 0 and < 1) return HopHeight * 4 * share * (1 - share);
        }
        return 0;
    }
}
