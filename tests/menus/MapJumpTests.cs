/*
 * Checks on a registered test map where number keys take the planet, and how the camera, a gem and
 * a cutscene behave there. Enter writes progress into the save before it loads the scene, so that
 * the map opens with it. Press then taps digits in turn, and the tests compare Place, the cell of
 * the chosen planet, with fixed cells.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Menus;

/// <summary>Jumps across the map by number keys, and what moves on its own there: the camera, gems and a cutscene.</summary>
public class MapJumpTests : MapTest
{
    private void Enter(int completeWorlds)
    {
        // With 5, the worlds with indices 0 to 4 are completed; with 0, none.
        for (int world = 0; world < completeWorlds; world++) Persistence.CompleteWorld(world);
        // Skip the cutscene that shows the lower row.
        Persistence.playedWorld6Cutscene = true;
        TestMap.Register();
        Enter(TestMap.Scene);
    }

    private void Press(string digits)
    {
        // Needs the codes of the digit keys to be consecutive: '6' - '0' is 6, which gives Alpha0
        // + 6.
        foreach (char digit in digits) Tap(KeyCode.Alpha0 + (digit - '0'));
    }

    /// <summary>
    /// A digit whose place is locked leaves the planet at the origin. Repeating a digit goes round
    /// the places open to it: with six worlds, 3 leads to (7, -2), then (7, -10), then (7, -2)
    /// again, and a 1 after the second 3 stays in the row at -10.
    /// </summary>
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
    [InlineData(6, "000", 0, 9)]
    [InlineData(1, "30", 0, 0)]
    [InlineData(6, "7", 0, 0)]
    public void Number_keys_only_jump_to_unlocked_places(int completeWorlds, string digits, int x, int y)
    {
        Enter(completeWorlds);
        Press(digits);
        Assert.Equal((x, y), Place);
    }

    /// <summary>Presses 9, which leads to no world here, until the moving planet has pointed in every direction.</summary>
    [Fact]
    public void Number_keys_do_not_count_as_steps()
    {
        Enter(completeWorlds: 1);
        for (int i = 0; i < 100; i++)
        {
            Press("9");
            Assert.Equal((0, 0), Place);
        }
    }

    [Fact]
    public void The_portal_of_an_island_leads_to_the_world_whose_tile_the_planet_is_on()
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

    /// <summary>
    /// Outside the Xtra island, the map must leave the zoom alone once it is back to normal, because the entrance to the story
    /// uses it.
    /// </summary>
    [Fact]
    public void In_a_narrow_window_the_map_only_zooms_out_for_the_Xtra_island()
    {
        Window.SetSize(960, 1040);
        Enter(6);
        Map.JumpTo(PositionState.XtraIsland, instant: true);
        Wait(2);
        Assert.Equal(8.2f, Controller.camy.camobj.HalfView.X, 2);
        Map.JumpTo(PositionState.Origin, instant: true);
        Wait(2);
        Assert.Equal(1, Controller.camy.zoomSize);
        // If the map still set the zoom in later frames, this value would be gone after the wait.
        Controller.camy.zoomSize = 0.5f;
        Wait(0.1);
        Assert.Equal(0.5f, Controller.camy.zoomSize);
    }

    [Fact]
    public void A_gem_carries_the_planet_across_and_returns_once_the_planet_is_back_near_the_start()
    {
        Enter(1);
        var gem = World.Find<scrGem>()!;
        Walk("l");
        gem.movingFloor.RunAnimation(down: false);
        Host.RunFrame();
        // This key must not divert the ride, which ends at (-1, 4).
        Press("1");
        Assert.False(Controller.responsive);
        Wait(1);
        Assert.Equal(((-1, 4), true), (Place, Controller.responsive));
        Walk("r");
        Press("1");
        Wait(1);
        Assert.Equal(4, gem.Transform.Position.Y);
        Map.JumpTo(PositionState.Origin, instant: true);
        Wait(1);
        Assert.Equal(0, gem.Transform.Position.Y);
    }

    [Fact]
    public void The_cutscene_with_the_bridge_plays_once_after_the_first_five_worlds()
    {
        GCS.worldEntrance = "3";
        // Enter only marks the cutscene of the lower row as seen, so this one can still play, and
        // it outlasts the wait in Enter.
        Enter(5);
        Assert.Equal((true, false), (Map.playingCutscene, Controller.responsive));
        Wait(12);
        Assert.Equal((false, true), (Map.playingCutscene, Controller.responsive));
        GCS.worldEntrance = "3";
        Enter(5);
        Assert.False(Map.playingCutscene);
    }
}
