using System.Numerics;

namespace Tessaroon;

/// <summary>
/// What all islands share: one portal for all their worlds and, for each world, a tile that selects it, a window, and another
/// tile for its speed trial.
/// </summary>
internal sealed class IslandGround
{
    private static readonly Color closed = Color.Hex("B7B3C4");

    private readonly MapTiles tiles;
    private readonly (int X, int Y) portal;

    /// <param name="portalY">The path to the portal ends one row below.</param>
    public IslandGround(MapTiles tiles, GCNS.WorldData.IslandType type, int portalX, int portalY)
    {
        this.tiles = tiles;
        portal = (portalX, portalY);
        scrFloor floor = tiles.Add(portalX, portalY, Color.Mix(Color.White, Palette.Mint, 0.35f));
        scrPortalParticles light = TileTemplates.Portal(floor);
        light.color = Palette.Mint;
        light.disabled = true;
        light.disabledCap = WorldParts.Picture(floor.Transform, "Asleep", IslandIcons.Asleep, 1);
        Island = new LevelSelectIsland { islandType = type, portalFloor = floor };
        new SceneObject($"Island {type}").Add(Island);
    }

    public LevelSelectIsland Island { get; }

    /// <summary>Adds a drawing of the land below the tiles.</summary>
    public void AddLand(string name, Vector2 place) =>
        WorldParts.Picture(null, name, Content.FindSprite($"map/{name}"), -1, "Floor").Transform.Position = new Vector3(place, 0);

    /// <summary>Adds a world, which is locked if another world must be completed first.</summary>
    /// <returns>The world's tile.</returns>
    public scrFloor AddWorld(string world, int x, int y, Vector2 window, float windowSize)
    {
        scrFloor tile = tiles.Add(x, y, IslandWorld.All[world].Tile);
        bool isOpen = AddSelector(tile, world, isTrial: false, IslandWorld.All[world].Icon.Own).Enabled;
        scrPortal shown = IslandWindow.Make(world, new Vector2(portal.X, portal.Y - 1), window, windowSize);
        if (isOpen) return tile;
        Close(tile);
        IslandWindow.Close(shown, IslandWorld.RequiredFor(world));
        return tile;
    }

    /// <summary>Adds the tile of a world's speed trial, which is locked until the world is complete.</summary>
    public scrFloor AddTrial(string world, int x, int y, Sprite icon)
    {
        scrFloor tile = tiles.Add(x, y, Color.Mix(Color.White, Palette.Coral, 0.35f));
        WorldSelectorTile selector = AddSelector(tile, world, isTrial: true, icon);
        if (!selector.Enabled) Close(tile);
        Text best = MapWriting.Write(
            MapWriting.Board("Best", tile.Transform, new Vector2(0, 0.8f), new Vector2(110, 44)), 14, Color.White);
        selector.bestText = (scrBestMultiplierText)best.Object.Add(new scrBestMultiplierText { world = world });
        return tile;
    }

    private static void Close(scrFloor tile)
    {
        tile.SetTileColor(closed);
        tile.Object.Add(new MapGate { icon = IslandIcons.Lock });
    }

    private WorldSelectorTile AddSelector(scrFloor tile, string world, bool isTrial, Sprite icon) =>
        (WorldSelectorTile)tile.Object.Add(new WorldSelectorTile
        {
            world = world, speedTrial = isTrial, island = Island, levelIcon = icon,
            worldToRequireClearing = IslandWorld.RequiredFor(world),
        });
}
