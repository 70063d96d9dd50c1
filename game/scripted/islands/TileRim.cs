namespace Tessaroon;

/// <summary>Gives tiles an edge of another colour, so that the path stands out from the background and from figures.</summary>
/// <param name="fromBeat">The beat of the first tiles with the edge; by default all tiles have it.</param>
/// <param name="toBeat">Tiles on this beat or later don't get it.</param>
public sealed class TileRim(Color color, float fromBeat = float.MinValue, float toBeat = float.MaxValue) : StoryPiece
{
    private static readonly int rimColorId = Shader.PropertyId("_RimColor");

    public override void SetUp()
    {
        foreach (scrFloor floor in lm.listFloors)
            if (floor.entryBeat >= fromBeat && floor.entryBeat < toBeat) floor.floorRenderer.Material.SetColor(rimColorId, color);
    }
}
