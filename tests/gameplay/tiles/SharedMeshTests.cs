/*
 * Checks the cache of tile meshes: tiles of equal shape share one mesh, and shapes that a tile has
 * left behind are dropped.
 */
namespace Tessaroon.Tests;

public class SharedMeshTests : TilePathTest
{
    [Fact]
    public void Tiles_of_the_same_shape_share_a_mesh()
    {
        float[] headings = Enumerable.Range(0, 20).Select(i => i * 15f).ToArray();
        Build(Enumerable.Range(0, 5000).Select(i => headings[i % headings.Length]).ToArray());
        FloorMesh.UpdateAllRequired();

        // The first and the last tile have no neighbour on one side.
        Assert.InRange(Tiles.Select(static tile => tile.floorRenderer.Mesh).Distinct().Count(), 1, headings.Length + 2);
        // The headings repeat every 20 tiles, so tile 47 must have the mesh of tile 27, which has
        // the same headings on both sides.
        Assert.All(Tiles.Skip(41).SkipLast(1), tile =>
            Assert.Same(
                Tiles[20 + tile.seqID % 20].floorRenderer.Mesh, tile.floorRenderer.Mesh));
    }

    [Fact]
    public void Earlier_shapes_of_a_bending_tile_are_removed_from_memory()
    {
        Build(0, 30, 90);
        FloorMesh bending = Tiles[1].floorRenderer;
        bending._angle0 = 1;
        FloorMesh.UpdateAllRequired();
        var first = FloorMesh.Shape.Of(bending);
        Assert.Contains(first, FloorMesh.cache.Keys);
        for (int i = 0; i < 5000; i++)
        {
            bending._angle0 += 0.01f;
            FloorMesh.UpdateAllRequired();
        }
        Assert.DoesNotContain(first, FloorMesh.cache.Keys);
        // Dropping old shapes must spare those still in use, including the ones of tiles that
        // haven't changed during the 5000 updates.
        Assert.All(Tiles, static tile => Assert.Contains(FloorMesh.Shape.Of(tile.floorRenderer), FloorMesh.cache.Keys));
    }
}
