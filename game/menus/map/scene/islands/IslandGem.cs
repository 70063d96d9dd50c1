using System.Numerics;

namespace Tessaroon;

/// <summary>A tile that carries planets off to another part of the map and comes back alone.</summary>
internal static class IslandGem
{
    /// <param name="tiles">The map's.</param>
    /// <param name="x">The column of the tile.</param>
    /// <param name="y">Its row.</param>
    /// <param name="icon">Tells where it leads.</param>
    /// <param name="jumpKey">One of the fixed keys of <see cref="scnLevelSelect"/>.</param>
    /// <param name="isUp">Where it flies.</param>
    public static scrFloor Add(MapTiles tiles, int x, int y, Sprite icon, int jumpKey, bool isUp)
    {
        scrFloor tile = tiles.Add(x, y, Color.Hex("D9C8FF"));
        tile.Object.Tag = scrMenuMovingFloor.FloorTag;
        tile.Object.Add(new MapGate { icon = icon });
        MapTiles.Light(tile, IslandIcons.Violet);
        tile.Object.Add<scrMenuMovingFloor>();
        var gem = new scrGem { rotate = false, moveToStart = isUp };
        tile.Object.Add(gem);
        tile.Object.Add(new ffxCallFunction { ue = () => gem.JumpTo(jumpKey) });
        return tile;
    }

    /// <summary>Above the road of the worlds, from a stage of the whole game on.</summary>
    public static scrFloor AddEntrance(MapTiles tiles, int jumpKey, int exitKey, Sprite icon, string name, int stage)
    {
        Vector2 road = scnLevelSelect.FixedPlace(jumpKey);
        scrFloor tile = Add(tiles, (int)road.X, (int)road.Y + 1, icon, exitKey, isUp: true);
        WorldRow.HideUntil(tile.Object, stage);
        // To the right, since a speed trial's best result stands on the left.
        MapWriting.Label(tile.Transform, new Vector2(0.62f, 0.75f), name, width: 112);
        return tile;
    }
}
