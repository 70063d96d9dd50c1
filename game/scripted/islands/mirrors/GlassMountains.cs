namespace Tessaroon;

/// <summary>Mountains of glass, which look the same on both sides of the star. They sink as the path climbs.</summary>
public sealed class GlassMountains(StarPath path) : StoryPiece
{
    private const float FadeOutBeats = 3;
    private static readonly Vector2 size = new(40, 12);
    private static readonly int viewId = Shader.PropertyId("_View");

    [Part] private SceneObject night = null!;

    private Material material = null!;

    public override void SetUp()
    {
        material = WorldParts.Fill(night, size, "Scenery/GlassNight").Material;
        material.SetVector("_Size", new Vector4(size, 0, 0));
    }

    public override void Update()
    {
        Vector2 cameraOffset = level.camy.Transform.Position.xy() - new Vector2(path.Top.X, path.StartPosition.Y);
        float visibility = 1 - Motion.SmoothStep(songBeat, StarPath.EndBeat, StarPath.EndBeat + FadeOutBeats);
        material.SetVector(viewId, new Vector4(cameraOffset, IsMotionReduced ? 0 : (float)songBeat, visibility));
    }
}
