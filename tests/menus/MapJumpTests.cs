using System.Numerics;
using Tessaroon.Engine;
using Tessaroon.Tests.Gameplay;

namespace Tessaroon.Tests.Menus;

/// <summary>Jumps over a map with what ours will have one day: two rows of worlds, and an island with one portal.</summary>
public class MapJumpTests : PlayTest
{
    private const string Scene = "scnTestMap";

    private static (int X, int Y) Place => Controller.chosenPlanet.cell;
    private static scnLevelSelect Map => scnLevelSelect.instance!;

    private void Enter(int completeWorlds)
    {
        for (int world = 0; world < completeWorlds; world++) Persistence.CompleteWorld(world);
        GCS.worldEntrance = null;
        scnLevelSelect.lastPlace = null;
        Scenes.Register(Scene, static () =>
        {
            var map = new scnLevelSelect();
            new SceneObject("Map").Add(map);
            PlayStage stage = PlayStage.Build(isLevel: false);
            map.mainCamera = stage.Camera;
            stage.Controller.tileShape = TileShape.Short;
            new SceneObject("Places").Add<TestMap>();
        });
        Scenes.Load(Scene);
        RunUntil(static () => scnLevelSelect.instance.Exists() && Controller.currentState == States.PlayerControl);
    }

    private void Press(string digits)
    {
        foreach (char digit in digits) Tap(KeyCode.Alpha0 + (digit - '0'));
    }

    [Theory]
    [InlineData(0, "3", 7, -2)]
    [InlineData(0, "0", 0, 0)]
    [InlineData(1, "6", 0, 0)]
    [InlineData(5, "6", 13, -2)]
    [InlineData(5, "33", 7, -2)]
    [InlineData(6, "33", 7, -10)]
    [InlineData(6, "331", 3, -10)]
    [InlineData(6, "333", 7, -2)]
    [InlineData(1, "0", 0, -6)]
    [InlineData(1, "00", 0, -19)]
    [InlineData(1, "000", 0, 0)]
    [InlineData(1, "30", 0, 0)]
    [InlineData(6, "7", 0, 0)]
    public void Digits_lead_where_the_player_may_go(int completeWorlds, string digits, int x, int y)
    {
        Enter(completeWorlds);
        Press(digits);
        Assert.Equal((x, y), Place);
    }

    [Fact]
    public void An_island_opens_its_portal_to_the_world_on_whose_tile_the_planet_stands()
    {
        Enter(6);
        Map.JumpTo(PositionState.XtraIsland, instant: true);
        scrFloor portal = Map.islands[GCNS.WorldData.IslandType.Xtra].portalFloor;
        Press("1");
        Assert.Equal(((-1, 9), true, "XF"), (Place, portal.isportal, portal.arguments));
        Press("2");
        Assert.Equal(((1, 9), "XC"), (Place, portal.arguments));
        Press("4");
        Assert.Equal((1, 9), Place);
        Press("0");
        Assert.Equal((0, 10), Place);
    }

    private sealed class TestMap : QuorBase
    {
        private readonly MapTiles tiles = new();

        public override void OnCreate()
        {
            StoryRoad.TakeSong();
            foreach ((int x, int y) in new[] { (0, 0), (0, -6), (0, -19), (0, 9), (-1, 9), (1, 9), (0, 10), (0, 11) }) tiles.Add(
                x, y);
            controller.firstFloor = tiles[0, 0];
            for (int world = 1; world <= 12; world++) AddPortal(
                world, 1 + 2 * (world > 6 ? world - 6 : world), world > 6 ? -10 : -2);
            var island = new LevelSelectIsland { islandType = GCNS.WorldData.IslandType.Xtra, portalFloor = tiles[0, 11] };
            new SceneObject("Island").Add(island);
            tiles[-1, 9].Object.Add(new WorldSelectorTile { world = "XF", island = island });
            tiles[1, 9].Object.Add(new WorldSelectorTile { world = "XC", island = island });
        }

        /// <summary>Only a place: most of these worlds are not there yet.</summary>
        private void AddPortal(int world, int x, int y)
        {
            tiles.Add(x, y);
            Transform marker = new SceneObject("Marker").Transform;
            marker.Position = new Vector3(x, y, 0);
            marker.Object.Add(new scrPortal { world = $"{world}", jumpPositionMarker = marker, Enabled = false });
        }
    }
}
