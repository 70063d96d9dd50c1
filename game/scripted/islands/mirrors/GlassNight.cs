namespace Tessaroon;

/// <summary>Mountains of glass, which look the same on both sides of the star. They sink as the path climbs.</summary>
public sealed class GlassNight(WayToStar road) : StoryPiece
{
    private const float LeaveBeats = 3;
    private static readonly Vector2 size = new(40, 12);
    private static readonly int view = Shader.PropertyId("_View");

    [Part] private SceneObject night = null!;

    private Material glass = null!;

    public override void SetUp()
    {
        glass = WorldParts.Fill(night, size, "Scenery/GlassNight").Material;
        glass.SetVector("_Size", new Vector4(size, 0, 0));
    }

    public override void Update()
    {
        Vector2 far = level.camy.Transform.Position.xy() - new Vector2(road.Top.X, road.Ground.Y);
        float left = 1 - Motion.Share(songBeat, WayToStar.EndBeat, WayToStar.EndBeat + LeaveBeats);
        glass.SetVector(view, new Vector4(far, IsCalm ? 0 : (float)songBeat, left));
    }
}
