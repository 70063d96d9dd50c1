using System.Numerics;

namespace Tessaroon;

/// <summary>
/// What all islands share: one portal for all their worlds and, for each world, a tile that selects it, a window, and another
/// tile for its speed trial.
/// </summary>
internal sealed class IslandBuilder
{
    private static readonly Color lockedColor = Color.Hex("B7B3C4");

    private readonly MapTiles tiles;
    private readonly (int X, int Y) portalTile;

    /// <param name="portalY">The path to the portal ends one row below.</param>
    public IslandBuilder(MapTiles tiles, GCNS.WorldData.IslandType type, int portalX, int portalY)
    {
        this.tiles = tiles;
        portalTile = (portalX, portalY);
        scrFloor floor = tiles.Add(portalX, portalY, Color.Mix(Color.White, Palette.Mint, 0.35f));
        scrPortalParticles portalParticles = TileTemplates.AddPortalParticles(floor);
        portalParticles.color = Palette.Mint;
        portalParticles.disabled = true;
        portalParticles.disabledCap = WorldParts.Picture(floor.Transform, "Asleep", IslandIcons.InactivePortal, 1);
        Island = new LevelSelectIsland { islandType = type, portalFloor = floor };
        new SceneObject($"Island {type}").Add(Island);
    }

    public LevelSelectIsland Island { get; }

    /// <summary>Adds a drawing of the land below the tiles.</summary>
    public void AddLand(string name, Vector2 position) =>
        WorldParts.Picture(null, name, Content.FindSprite($"map/{name}"), -1, "Floor").Transform.Position = new Vector3(position, 0);

    /// <summary>Adds a world, which is locked if another world must be completed first.</summary>
    /// <returns>The world's tile.</returns>
    public scrFloor AddWorld(string world, int x, int y, Vector2 windowPosition, float windowScale)
    {
        scrFloor tile = tiles.Add(x, y, IslandWorld.All[world].TileColor);
        bool isUnlocked = AddSelector(tile, world, isTrial: false, IslandWorld.All[world].Icon.Colored).Enabled;
        scrPortal portal = IslandWindow.Make(world, new Vector2(portalTile.X, portalTile.Y - 1), windowPosition, windowScale);
        if (isUnlocked) return tile;
        LockTile(tile);
        IslandWindow.Lock(portal, IslandWorld.FindRequiredWorld(world));
        return tile;
    }

    /// <summary>Adds the tile of a world's speed trial, which is locked until the world is complete.</summary>
    public scrFloor AddTrial(string world, int x, int y, Sprite icon)
    {
        scrFloor tile = tiles.Add(x, y, Color.Mix(Color.White, Palette.Coral, 0.35f));
        WorldSelectorTile selector = AddSelector(tile, world, isTrial: true, icon);
        if (!selector.Enabled) LockTile(tile);
        Text bestText = WorldTexts.AddTo(
            WorldTexts.Area("Best", tile.Transform, new Vector2(0, 0.8f), new Vector2(110, 44)), 14, Color.White);
        selector.bestText = (scrBestMultiplierText)bestText.Object.Add(new scrBestMultiplierText { world = world });
        return tile;
    }

    private static void LockTile(scrFloor tile)
    {
        tile.SetTileColor(lockedColor);
        tile.Object.Add(new CustomTileIcon { icon = IslandIcons.Lock });
    }

    private WorldSelectorTile AddSelector(scrFloor tile, string world, bool isTrial, Sprite icon) =>
        (WorldSelectorTile)tile.Object.Add(new WorldSelectorTile
        {
            world = world, speedTrial = isTrial, island = Island, levelIcon = icon,
            worldToRequireClearing = IslandWorld.FindRequiredWorld(world),
        });
}
