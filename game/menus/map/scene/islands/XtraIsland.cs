using System.Numerics;

namespace Tessaroon;

/// <summary>
/// The Xtra island: the window of each world is a balloon, tied to the world's tile. A tile beside the origin flies up to the
/// island, and another one switches all worlds to speed trials.
/// </summary>
internal static class XtraIsland
{
    private const int LaneY = 9, WorldsY = 10, PortalY = 11, DockY = 8, ToggleX = 3;
    private const int FlightStage = 3;
    /// <summary>The heights of the two rows of balloons, with room for names between them.</summary>
    private const float High = 14.3f, Low = 12.5f;

    /// <summary>From left to right in the order of the number keys.</summary>
    private static readonly (string World, int X, Vector2 Balloon)[] places =
    [
        ("XF", -5, new(-7, High)), ("XC", -4, new(-5.25f, Low)), ("XH", -3, new(-3.5f, High)), ("PA", -2, new(-1.75f, Low)),
        ("XR", -1, new(0, High)), ("RJ", 1, new(1.75f, Low)), ("XN", 2, new(3.5f, High)), ("XM", 3, new(5.25f, Low)),
        ("XS", 4, new(7, High)),
    ];

    /// <summary>In the order of the number keys.</summary>
    public static readonly string[] Worlds = Array.ConvertAll(places, static place => place.World);

    public static void Add(MapTiles tiles)
    {
        string[] worlds = IslandWorld.On(GCNS.WorldData.IslandType.Xtra);
        if (worlds.Length == 0) return;
        var ground = new IslandGround(tiles, GCNS.WorldData.IslandType.Xtra, 0, PortalY);
        ground.AddLand("island-xtra", new Vector2(-0.5f, LaneY - 0.75f));
        bool hasTrials = worlds.Any(Persistence.IsWorldComplete);
        (string World, int X, Vector2 Balloon)[] here = Array.FindAll(places, place => worlds.Contains(place.World));
        tiles.Road(Math.Min(0, here[0].X), LaneY, Math.Max(hasTrials ? ToggleX : 0, here[^1].X), LaneY);
        tiles.Add(0, WorldsY);
        foreach ((string world, int x, Vector2 balloon) in here)
        {
            if (hasTrials) AddString(ground.AddTrial(world, x, WorldsY, IslandWorld.All[world].Icon.White), balloon);
            scrFloor tile = ground.AddWorld(world, x, WorldsY, balloon, IslandWindow.Small);
            AddString(tile, balloon);
            if (world == "XR") AddHare(tile);
        }
        if (hasTrials) AddToggle(tiles, ground.Island);
        tiles.Border(0, LaneY, PositionState.XtraIsland, phase: 1);
        AddFlight(tiles);
    }

    /// <summary>Adds the string of a balloon, which leads up from the tile and then over to the balloon.</summary>
    private static void AddString(scrFloor tile, Vector2 balloon)
    {
        const int steps = 16;
        var cord = new SceneObject("String", tile.Transform).Add<LineRenderer>();
        (cord.SortingLayerName, cord.SortingOrder, cord.IsInWorldSpace) = ("Floor", -1, true);
        cord.StartWidth = cord.EndWidth = 0.035f;
        cord.StartColor = cord.EndColor = Palette.Edge.WithAlpha(0.7f);
        Vector2 start = tile.Transform.Position.xy() + new Vector2(0, 0.45f);
        Vector2 end = balloon - new Vector2(0, IslandWindow.Radius * IslandWindow.Small);
        Vector2 bend = new(float.Lerp(start.X, end.X, 0.8f), start.Y + 0.7f);
        for (int i = 0; i <= steps; i++)
        {
            float t = (float)i / steps;
            cord.Points.Add(new Vector3(Vector2.Lerp(Vector2.Lerp(start, bend, t), Vector2.Lerp(bend, end, t), t), 0));
        }
    }

    /// <summary>
    /// Adds the hare that peeks in from the edge of the screen while the planet is on the tile of the world with the rose.
    /// </summary>
    private static void AddHare(scrFloor tile)
    {
        Transform edge = new SceneObject("Right Edge").Transform;
        edge.Position = new Vector3(0, LaneY - 0.6f, 0);
        SpriteRenderer look = WorldParts.Picture(edge, "Hare", Content.FindSprite("figures/hare/peek-0"), 5);
        look.Transform.LocalPosition = new Vector3(1.4f, 0, 0);
        var hare = new XRHare { rightSide = true, popoutOffset = new Vector3(-0.022f, 0, 0), caller = tile };
        look.Object.Add(hare);
        tile.Object.Add(new ffxCallFunction { ue = () => hare.Show(true) });
    }

    /// <summary>
    /// Adds the two tiles that switch to speed trials and back. They are in the same place, and only one is active.
    /// </summary>
    private static void AddToggle(MapTiles tiles, LevelSelectIsland island)
    {
        island.speedTrialToggleOther = AddSwitch(TileIcons.Slower, Palette.Sky);
        island.speedTrialToggle = AddSwitch(TileIcons.Faster, Palette.Coral);

        scrFloor AddSwitch(Sprite icon, Color color)
        {
            scrFloor tile = tiles.Add(ToggleX, DockY, Color.Mix(Color.White, color, 0.35f));
            tile.Object.Add(new MapGate { icon = icon });
            tile.Object.Add(new ffxCallFunction { ue = island.ToggleSpeedTrial });
            MapWriting.Name(tile, QelString.Get("levelSelect.SpeedTrial"));
            return tile;
        }
    }

    /// <summary>
    /// Adds the tile that flies to the island. It appears beside the origin once the first five worlds are complete, and flies
    /// once the sixth is.
    /// </summary>
    private static void AddFlight(MapTiles tiles)
    {
        scrFloor tile = tiles.Add(0, 1, Color.Hex("D9C8FF"));
        tile.Object.Tag = scrMenuMovingFloor.FloorTag;
        var floor = new scrMenuMovingFloor
        {
            entranceToXtraIsland = new Vector2(0, 1), xtraIslandEntrance = new Vector2(0, DockY),
            islandView = PositionState.XtraIsland, xtraHidden = true,
        };
        tile.Transform.Position -= Vector3.UnitY;
        tile.Transform.LocalScale = Vector3.Zero;
        tile.Object.Add(floor);
        Text name = MapWriting.Name(
            tile, XtraFlight.IsOpen ? QelString.Get("levelSelect.xtraIsland") : IslandWorld.AskFor("6"));
        tile.Object.Add(new XtraFlight { ferry = floor, name = name });
        WorldRow.HideUntil(tile.Object, FlightStage);
        if (XtraFlight.IsOpen) MapTiles.Light(tile, IslandIcons.Violet);
    }
}
