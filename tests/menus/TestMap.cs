/*
 * Builds a level select scene in code, so that menu tests run on a known layout. Register stores a
 * factory under the scene name; when it runs, the level select and stage are set up first and
 * TestMap is added last, because OnCreate works through controller and levelSelect. OnCreate lays
 * the loose floor tiles before it adds portals, island and gem, and AddIsland looks up tiles by
 * coordinates in the shared tiles field.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Menus;

/// <summary>
/// A small map that works without the game's levels: two rows of worlds, an island whose worlds share a portal, a bridge, and a
/// gem that carries planets from (-1, 0) to (-1, 4).
/// </summary>
internal sealed class TestMap : QuorBase
{
    public const string Scene = "scnTestMap";

    private readonly MapTiles tiles = new();

    public static void Register() => Scenes.Register(Scene, static () =>
    {
        var map = new scnLevelSelect();
        new SceneObject("Map").Add(map);
        PlayStage stage = PlayStage.Build(isLevel: false);
        map.mainCamera = stage.Camera;
        stage.Controller.tileShape = TileShape.Short;
        new SceneObject("Places").Add<TestMap>();
    });

    public override void OnCreate()
    {
        StoryTestPath.SetUpSong();
        foreach ((int x, int y) in new[]
            { (0, 0), (0, 4), (0, -6), (0, -19), (0, 9), (-1, 9), (1, 9), (0, 10), (0, 11) }) tiles.Add(x, y);
        controller.firstFloor = tiles[0, 0];
        levelSelect.cutsceneController = MapTexts.AddCutsceneOverlay();
        // Range(8, 3) gives the gems x = 8, 9 and 10.
        levelSelect.cutsceneController.bridgeGems = [.. Enumerable.Range(8, 3).Select(static x => Marker(x, -2))];
        foreach (Transform gem in levelSelect.cutsceneController.bridgeGems) gem.Object.Add<SpriteRenderer>();
        // Worlds 1 to 6 stand at x = 3, 5, ... 13 with y = -2. Worlds 7 to 12 repeat these x
        // values at y = -10, so world 8 is at (5, -10).
        for (int world = 1; world <= 12; world++)
            AddPortal(world, 1 + 2 * (world > 6 ? world - 6 : world), world > 6 ? -10 : -2);
        AddIsland();
        AddGem();
    }

    /// <summary>Adds a disabled portal, which only marks its position.</summary>
    private void AddPortal(int world, int x, int y)
    {
        tiles.Add(x, y);
        Transform marker = Marker(x, y);
        marker.Object.Add(new scrPortal { world = $"{world}", jumpPositionMarker = marker, Enabled = false });
    }

    private void AddIsland()
    {
        // The tiles at (0, 11), (-1, 9) and (1, 9) must already exist here.
        var island = new LevelSelectIsland { islandType = GCNS.WorldData.IslandType.Xtra, portalFloor = tiles[0, 11] };
        new SceneObject("Island").Add(island);
        tiles[-1, 9].Object.Add(new WorldSelectorTile { world = "XF", island = island });
        tiles[1, 9].Object.Add(new WorldSelectorTile { world = "XC", island = island });
    }

    private void AddGem()
    {
        SceneObject tile = tiles.Add(-1, 0).Object;
        tile.Tag = scrMenuMovingFloor.FloorTag;
        tile.Add<scrMenuMovingFloor>();
        tile.Add(new scrGem { startPosition = Marker(-1, 0), endPosition = Marker(-1, 4), rotate = false });
    }

    private static Transform Marker(int x, int y)
    {
        Transform marker = new SceneObject("Marker").Transform;
        marker.Position = new Vector3(x, y, 0);
        return marker;
    }
}
