namespace Tessaroon;

/// <summary>Gives a dark road pale edges, so that it stands out from pale grounds and from what walks on them.</summary>
/// <param name="fromBeat">The first beat whose tiles have them; without one all do.</param>
/// <param name="toBeat">The first whose tiles have none.</param>
public sealed class PaleRim(Color color, float fromBeat = float.MinValue, float toBeat = float.MaxValue) : StoryPiece
{
    private static readonly int rim = Shader.PropertyId("_RimColor");

    public override void SetUp()
    {
        foreach (scrFloor floor in lm.listFloors)
            if (floor.entryBeat >= fromBeat && floor.entryBeat < toBeat) floor.floorRenderer.Material.SetColor(rim, color);
    }
}
