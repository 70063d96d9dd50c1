namespace Tessaroon;

/// <summary>Gives a dark road pale edges, so that it stands out from pale grounds and from what walks on them.</summary>
public sealed class PaleRim(Color color) : StoryPiece
{
    private static readonly int rim = Shader.PropertyId("_RimColor");

    public override void SetUp()
    {
        foreach (scrFloor floor in lm.listFloors) floor.floorRenderer.Material.SetColor(rim, color);
    }
}
