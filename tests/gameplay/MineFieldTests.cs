/*
 * Lays out 1000 seeded boards per size, clears the bombs away from a first tile, reveals it and
 * checks which tiles open. Flood and Around work out from hasBomb alone what Reveal stores in
 * tileValue. There 0 means hidden, and an open tile holds the number of bombs around it plus one.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Compares many boards with a simple flood fill.</summary>
public class MineFieldTests
{
    [Theory]
    [InlineData(7, 7, 7)]
    [InlineData(15, 9, 25)]
    public void The_first_tile_is_safe_and_opens_the_area_up_to_the_numbers(int width, int height, int bombs)
    {
        for (int seed = 0; seed < 1000; seed++)
        {
            Chance.Seed(seed);
            var field = new MineField(width, height, bombs);
            // Runs through all tiles as the seed grows, corners and edges included.
            int first = seed % (width * height);
            field.MoveBombsAt(first);
            Assert.Equal(bombs, field.hasBomb.Count(static isBomb => isBomb));
            field.Reveal(first, static _ => { });
            HashSet<int> expected = Flood(field, first, width, height);
            Assert.Equal(expected,
                (HashSet<int>)[.. Enumerable.Range(0, width * height).Where(tile => field.tileValue[tile] > 0)]);
            // Flood spreads only from tiles without bombs around them, so this also proves that
            // the first tile has none.
            Assert.True(expected.IsSupersetOf(Around(first, width, height)));
            Assert.All(expected, tile => Assert.Equal(
                Around(tile, width, height).Count(each => field.hasBomb[each]), field.tileValue[tile] - 1));
        }
    }

    private static HashSet<int> Flood(MineField field, int first, int width, int height)
    {
        HashSet<int> open = [first];
        // Ends after a pass that adds nothing.
        for (int before = 0; before != open.Count;)
        {
            before = open.Count;
            foreach (int tile in open.ToArray())
                if (!Around(tile, width, height).Any(each => field.hasBomb[each])) open.UnionWith(Around(tile, width, height));
        }
        return open;
    }

    /// <summary>
    /// Includes the tile itself. The ranges may leave the board, so on a width of 7, tile 0 yields
    /// 0, 1, 7 and 8.
    /// </summary>
    private static IEnumerable<int> Around(int tile, int width, int height) =>
        from y in Enumerable.Range(tile / width - 1, 3)
        from x in Enumerable.Range(tile % width - 1, 3)
        where x >= 0 && y >= 0 && x < width && y < height
        select x + y * width;
}
