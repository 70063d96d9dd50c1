/*
 * Checks that a chain of four floor renderers can be bent to given angles while one end stays put.
 * Take loads a path and hands over tiles 1 to 4, a TileChain method moves them, and Check compares
 * where they end up with the anchor's position from before the move. In the expected numbers,
 * neighbours stay 1.5 units apart.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

public class TileChainTests : PlayTest
{
    [Theory]
    [InlineData(new float[] { 0, 0, -90, -90 }, new float[] { 3, 1.5f, 0, 0 }, new float[] { -1.5f, -1.5f, -1.5f, 0 })]
    [InlineData(new float[] { 0, 0, 0, 0 }, new float[] { -4.5f, -3, -1.5f, 0 }, new float[] { 0, 0, 0, 0 })]
    public void Updating_a_chain_from_the_back_keeps_its_last_tile_in_place(float[] angles, float[] x, float[] y)
    {
        List<FloorRenderer> chain = Take();
        Vector3 end = chain[3].Transform.LocalPosition;
        TileChain.UpdateFloorAnglesFromBack(chain, [.. angles], 0);
        Check(chain, end, x, y);
    }

    [Fact]
    public void Updating_a_chain_from_the_front_keeps_its_first_tile_in_place()
    {
        List<FloorRenderer> chain = Take();
        Vector3 start = chain[0].Transform.LocalPosition;
        TileChain.UpdateFloorAngles(chain, [90, 0, -90, 0], 0);
        Check(chain, start, [0, 0, 0, 1.5f], [0, 1.5f, 3, 3]);
        Assert.Equal((-90, 0), (chain[2]._angle0, chain[2]._angle1));
    }

    private List<FloorRenderer> Take()
    {
        LoadNew("0, 0, 90, 90, 0, 0");
        return [.. Tiles.Skip(1).Take(4).Select(static tile => tile.floorRenderer)];
    }

    /// <summary>
    /// Because from is read before the update, an anchor tile that moves gives an offset other than
    /// its expected (0, 0).
    /// </summary>
    private static void Check(List<FloorRenderer> chain, Vector3 from, float[] x, float[] y)
    {
        for (int i = 0; i < chain.Count; i++)
        {
            Vector3 place = chain[i].Transform.LocalPosition - from;
            Assert.Equal((x[i], y[i]), (MathF.Round(place.X, 3), MathF.Round(place.Y, 3)));
        }
    }
}
