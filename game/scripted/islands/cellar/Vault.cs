namespace Tessaroon;

/// <summary>The wall of the cellar, which hardly moves, and before it pillars and barrels that slowly pass by.</summary>
public sealed class Vault : StoryPiece
{
    private const float WallShare = 0.1f, ThingShare = 0.3f;
    /// <summary>Things that have left the view on one side come back on the other.</summary>
    private const float RoundTrip = 30;
    private static readonly Vector2 size = new(30, 17);
    private static readonly int place = Shader.PropertyId("_Place");

    [Part] private SceneObject wall = null!;
    [Part] private List<Transform> thing = null!;

    private Material stones = null!;
    private float[] homes = [];

    public override void SetUp()
    {
        stones = WorldParts.Fill(wall, size, "Scenery/Stones").Material;
        homes = [.. thing.Select(static one => one.LocalPosition.X)];
        Update();
    }

    public override void Update()
    {
        Vector2 camera = controller.camy.Transform.Position.xy();
        stones.SetVector(place, new Vector4(WallShare * camera, size.X, size.Y));
        for (int i = 0; i < thing.Count; i++)
            thing[i].LocalPosition = thing[i].LocalPosition with { X = Wrap(homes[i] - ThingShare * camera.X) };
    }

    private static float Wrap(float x) => x - RoundTrip * MathF.Round(x / RoundTrip);
}
