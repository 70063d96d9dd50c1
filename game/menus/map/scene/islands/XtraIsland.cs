using System.Numerics;

namespace Tessaroon;

/// <summary>
/// The Xtra island: the window of each world is a balloon, tied to the world's tile. A tile beside the origin flies up to the
/// island, and another one switches all worlds to speed trials.
/// </summary>
internal static class XtraIsland
{
    private const int PathY = 9, WorldsY = 10, PortalY = 11, ArrivalY = 8, ToggleX = 3;
    private const int FlyingTileStage = 3;
    /// <summary>The heights of the two rows of balloons, with room for names between them.</summary>
    private const float HighBalloonY = 14.3f, LowBalloonY = 12.5f;

    /// <summary>From left to right in the order of the number keys.</summary>
    private static readonly (string World, int X, Vector2 Balloon)[] worldLayout =
    [
        ("XF", -5, new(-7, HighBalloonY)), ("XC", -4, new(-5.25f, LowBalloonY)), ("XH", -3, new(-3.5f, HighBalloonY)),
        ("PA", -2, new(-1.75f, LowBalloonY)), ("XR", -1, new(0, HighBalloonY)), ("RJ", 1, new(1.75f, LowBalloonY)),
        ("XN", 2, new(3.5f, HighBalloonY)), ("XM", 3, new(5.25f, LowBalloonY)), ("XS", 4, new(7, HighBalloonY)),
    ];

    /// <summary>In the order of the number keys.</summary>
    public static readonly string[] Worlds = Array.ConvertAll(worldLayout, static entry => entry.World);

    public static void Add(MapTiles tiles)
    {
        string[] worlds = IslandWorld.WorldsOn(GCNS.WorldData.IslandType.Xtra);
        if (worlds.Length == 0) return;
        var builder = new IslandBuilder(tiles, GCNS.WorldData.IslandType.Xtra, 0, PortalY);
        builder.AddLand("island-xtra", new Vector2(-0.5f, PathY - 0.75f));
        bool hasTrials = worlds.Any(Persistence.IsWorldComplete);
        (string World, int X, Vector2 Balloon)[] availableWorlds = Array.FindAll(worldLayout, entry => worlds.Contains(entry.World));
        tiles.AddPath(Math.Min(0, availableWorlds[0].X), PathY, Math.Max(hasTrials ? ToggleX : 0, availableWorlds[^1].X), PathY);
        tiles.Add(0, WorldsY);
        foreach ((string world, int x, Vector2 balloon) in availableWorlds)
        {
            if (hasTrials) AddString(builder.AddTrial(world, x, WorldsY, IslandWorld.All[world].Icon.White), balloon);
            scrFloor tile = builder.AddWorld(world, x, WorldsY, balloon, IslandWindow.SmallScale);
            AddString(tile, balloon);
            if (world == "XR") AddHare(tile);
        }
        if (hasTrials) AddSpeedTrialToggle(tiles, builder.Island);
        tiles.AddAreaTrigger(0, PathY, PositionState.XtraIsland, phase: 1);
        AddFlyingTile(tiles);
    }

    /// <summary>Adds the string of a balloon, which leads up from the tile and then over to the balloon.</summary>
    private static void AddString(scrFloor tile, Vector2 balloon)
    {
        const int segmentCount = 16;
        var line = new SceneObject("String", tile.Transform).Add<LineRenderer>();
        line.SortingLayerName = "Floor";
        line.SortingOrder = -1;
        line.IsInWorldSpace = true;
        line.StartWidth = line.EndWidth = 0.035f;
        line.StartColor = line.EndColor = Palette.Edge.WithAlpha(0.7f);
        Vector2 start = tile.Transform.Position.xy() + new Vector2(0, 0.45f);
        Vector2 end = balloon - new Vector2(0, IslandWindow.Radius * IslandWindow.SmallScale);
        Vector2 controlPoint = new(float.Lerp(start.X, end.X, 0.8f), start.Y + 0.7f);
        for (int i = 0; i <= segmentCount; i++)
        {
            float t = (float)i / segmentCount;
            line.Points.Add(new Vector3(Vector2.Lerp(Vector2.Lerp(start, controlPoint, t), Vector2.Lerp(controlPoint, end, t), t), 0));
        }
    }

    /// <summary>
    /// Adds the hare that peeks in from the edge of the screen while the planet is on the tile of the world with the rose.
    /// </summary>
    private static void AddHare(scrFloor tile)
    {
        Transform edge = new SceneObject("Right Edge").Transform;
        edge.Position = new Vector3(0, PathY - 0.6f, 0);
        SpriteRenderer hareRenderer = WorldParts.Picture(edge, "Hare", Content.FindSprite("figures/hare/peek-0"), 5);
        hareRenderer.Transform.LocalPosition = new Vector3(1.4f, 0, 0);
        var hare = new XRHare { rightSide = true, popoutOffset = new Vector3(-0.022f, 0, 0), caller = tile };
        hareRenderer.Object.Add(hare);
        tile.Object.Add(new ffxCallFunction { ue = () => hare.Show(true) });
    }

    /// <summary>
    /// Adds the two tiles that switch to speed trials and back. They are in the same place, and only one is active.
    /// </summary>
    private static void AddSpeedTrialToggle(MapTiles tiles, LevelSelectIsland island)
    {
        island.speedTrialToggleOther = AddToggleTile(TileIcons.Slower, Palette.Sky);
        island.speedTrialToggle = AddToggleTile(TileIcons.Faster, Palette.Coral);

        scrFloor AddToggleTile(Sprite icon, Color color)
        {
            scrFloor tile = tiles.Add(ToggleX, ArrivalY, Color.Mix(Color.White, color, 0.35f));
            tile.Object.Add(new CustomTileIcon { icon = icon });
            tile.Object.Add(new ffxCallFunction { ue = island.ToggleSpeedTrial });
            WorldTexts.AddTileName(tile, QelString.Get("levelSelect.SpeedTrial"));
            return tile;
        }
    }

    /// <summary>
    /// Adds the tile that flies to the island. It appears beside the origin once the first five worlds are complete, and flies
    /// once the sixth is.
    /// </summary>
    private static void AddFlyingTile(MapTiles tiles)
    {
        scrFloor tile = tiles.Add(0, 1, Color.Hex("D9C8FF"));
        tile.Object.Tag = scrMenuMovingFloor.FloorTag;
        var movingFloor = new scrMenuMovingFloor
        {
            entranceToXtraIsland = new Vector2(0, 1), xtraIslandEntrance = new Vector2(0, ArrivalY),
            islandCameraState = PositionState.XtraIsland, xtraHidden = true,
        };
        tile.Transform.Position -= Vector3.UnitY;
        tile.Transform.LocalScale = Vector3.Zero;
        tile.Object.Add(movingFloor);
        Text nameText = WorldTexts.AddTileName(
            tile, XtraFlight.IsIslandUnlocked ? QelString.Get("levelSelect.xtraIsland") : IslandWorld.DescribeRequirement("6"));
        tile.Object.Add(new XtraFlight { movingFloor = movingFloor, nameText = nameText });
        WorldRow.HideUntilStage(tile.Object, FlyingTileStage);
        if (XtraFlight.IsIslandUnlocked) MapTiles.AddPulsingLight(tile, IslandIcons.Violet);
    }
}
