namespace Tessaroon.Tests;

public class SharedMeshTests : TilePathTest
{
    [Fact]
    public void Tiles_of_the_same_shape_share_a_mesh()
    {
        float[] headings = Enumerable.Range(0, 20).Select(i => i * 15f).ToArray();
        int before = FloorMesh.cache.Count;
        Build(Enumerable.Range(0, 5000).Select(i => headings[i % headings.Length]).ToArray());
        FloorMesh.UpdateAllRequired();

        // The first and the last tile have no neighbour on one side.
        Assert.InRange(FloorMesh.cache.Count - before, 1, headings.Length + 2);
        Assert.All(Tiles.Skip(41).SkipLast(1), tile =>
            Assert.Same(
                Tiles[20 + tile.seqID % 20].floorRenderer.Mesh, tile.floorRenderer.Mesh));
    }
}
