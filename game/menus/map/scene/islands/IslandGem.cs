using System.Numerics;

namespace Tessaroon;

/// <summary>A tile that carries planets off to another part of the map and comes back alone.</summary>
internal static class IslandGem
{
    /// <param name="icon">Shows where the tile leads.</param>
    /// <param name="jumpKey">Where the tile leads: one of the constants in <see cref="scnLevelSelect"/>.</param>
    public static scrFloor Add(MapTiles tiles, int x, int y, Sprite icon, int jumpKey, bool fliesUp)
    {
        scrFloor tile = tiles.Add(x, y, Color.Hex("D9C8FF"));
        tile.Object.Tag = scrMenuMovingFloor.FloorTag;
        tile.Object.Add(new CustomTileIcon { icon = icon });
        MapTiles.AddPulsingLight(tile, IslandIcons.Violet);
        tile.Object.Add<scrMenuMovingFloor>();
        var gem = new scrGem { rotate = false, moveToStart = fliesUp };
        tile.Object.Add(gem);
        tile.Object.Add(new ffxCallFunction { ue = () => gem.JumpTo(jumpKey) });
        return tile;
    }

    /// <summary>Adds the entrance to an island above the path of the worlds. It appears at a stage of overall progress.</summary>
    public static scrFloor AddEntrance(MapTiles tiles, int entranceKey, int exitKey, Sprite icon, string name, int stage)
    {
        Vector2 pathPosition = scnLevelSelect.JumpPositionFor(entranceKey);
        scrFloor tile = Add(tiles, (int)pathPosition.X, (int)pathPosition.Y + 1, icon, exitKey, fliesUp: true);
        WorldRow.HideUntilStage(tile.Object, stage);
        // Place the name on the right, because the best result of a speed trial is on the left.
        WorldTexts.Label(tile.Transform, new Vector2(0.62f, 0.75f), name, width: 112);
        return tile;
    }
}
