namespace Tessaroon;

/// <summary>The tree's crown sways once a bar; petals, seeds, leaves and snow fall from it on the off-beats.</summary>
public sealed class Crown : StoryPiece
{
    private const int BitsPerSeason = 28;
    private const float SwayDeg = 1.1f, SwayLength = 0.12f, BarBeats = 4;
    /// <summary>
    /// About how far things fall on each off-beat, and the area in which they fall: height, middle, and fading edge.
    /// </summary>
    private const float FallLength = 0.42f, FallHeight = 7.4f, FallMiddle = -0.6f, FadeLength = 0.7f;
    private const float FieldWidth = 26, PassingShare = 0.3f, GrassShare = 1.2f, GrassWidth = 53.22f;

    private static readonly string[] falling = ["petal", "seed", "leaf", "flake"];

    [Part] private List<Transform> crown = null!, grass = null!;
    [Part] private List<SceneObject> column = null!;

    private readonly List<(SpriteRenderer Thing, Vector2 Place)> bits = [];
    private PassingRow edge = null!;

    public override void SetUp()
    {
        edge = new PassingRow(grass, GrassWidth, GrassShare);
        for (int season = 0; season < column.Count; season++)
            for (int i = 0; i < BitsPerSeason; i++) bits.Add((MakeBit(season, i), PlaceOf(season, i)));
    }

    public override void Update()
    {
        float sway = MathF.Sin((float)songBeat * 2 * MathF.PI / BarBeats), passed = controller.camy.Transform.Position.X;
        foreach (Transform one in crown)
        {
            one.LocalEulerDeg = new Vector3(0, 0, SwayDeg * sway);
            one.LocalPosition = new Vector3(-SwayLength * sway, 0, 0);
        }
        edge.Pass(passed);
        float fallen = FallLength * Motion.Steps(songBeat + 0.5);
        for (int i = 0; i < bits.Count; i++)
        {
            (SpriteRenderer thing, Vector2 place) = bits[i];
            float down = place.Y - fallen * (1 + i % 3 * 0.15f), height = Motion.Wrap(down, FallHeight);
            thing.Color = Color.White.WithAlpha(Math.Min(1, (FallHeight / 2 - MathF.Abs(height)) / FadeLength));
            thing.Transform.LocalPosition = new Vector3(
                Motion.Wrap(place.X - PassingShare * passed + 0.25f * MathF.Sin(down * 1.7f + i), FieldWidth), FallMiddle + height, 0);
            thing.Transform.LocalEulerDeg = new Vector3(0, 0, 80 * MathF.Sin(down + i));
        }
    }

    private SpriteRenderer MakeBit(int season, int number)
    {
        SpriteRenderer bit = WorldParts.Picture(level.scenery.Transform, falling[season], Content.FindSprite($"figures/hollow-tree/{falling[season]}"), 10, "Bg");
        bit.Mask = column[season].Get<SpriteRenderer>();
        bit.Transform.LocalScale = new Vector3(1.6f + number % 3 * 0.4f);
        return bit;
    }

    /// <summary>Spreads the falling things evenly, but not in rows.</summary>
    private static Vector2 PlaceOf(int season, int number) =>
        new(FieldWidth * number / BitsPerSeason + season, FallHeight * (number * 0.618f % 1));
}
