using Tessaroon.Engine;

namespace Tessaroon.Tests.Menus;

/// <summary>Keys that carry the planet over the map, and what moves by itself there.</summary>
public class MapJumpTests : MapTest
{
    private void Enter(int completeWorlds)
    {
        for (int world = 0; world < completeWorlds; world++) Persistence.CompleteWorld(world);
        // What has opened is shown once; here it is known.
        Persistence.playedWorld6Cutscene = true;
        TestMap.Register();
        Enter(TestMap.Scene);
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
    [InlineData(6, "000", 0, 9)]
    [InlineData(1, "30", 0, 0)]
    [InlineData(6, "7", 0, 0)]
    public void Digits_lead_where_the_player_may_go(int completeWorlds, string digits, int x, int y)
    {
        Enter(completeWorlds);
        Press(digits);
        Assert.Equal((x, y), Place);
    }

    /// <summary>Wherever the moving planet points meanwhile. This one names no world here.</summary>
    [Fact]
    public void No_digit_is_a_step()
    {
        Enter(completeWorlds: 1);
        for (int i = 0; i < 100; i++)
        {
            Press("9");
            Assert.Equal((0, 0), Place);
        }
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

    /// <summary>The entrance of the story zooms too, and nobody may hold it back.</summary>
    [Fact]
    public void A_narrow_window_shows_the_whole_row_of_balloons_but_leaves_the_zoom_alone_elsewhere()
    {
        Window.SetSize(960, 1040);
        Enter(6);
        Map.JumpTo(PositionState.XtraIsland, instant: true);
        Wait(2);
        Assert.Equal(8.2f, Controller.camy.camobj.HalfView.X, 2);
        Map.JumpTo(PositionState.Origin, instant: true);
        Wait(2);
        Assert.Equal(1, Controller.camy.zoomSize);
        Controller.camy.zoomSize = 0.5f;
        Wait(0.1);
        Assert.Equal(0.5f, Controller.camy.zoomSize);
    }

    [Fact]
    public void A_gem_fetches_the_planet_and_carries_it_over()
    {
        Enter(1);
        var gem = World.Find<scrGem>()!;
        Walk("l");
        gem.movingFloor.RunAnimation(down: false);
        Host.RunFrame();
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
    public void The_bridge_is_shown_once_to_who_comes_from_the_fifth_world()
    {
        GCS.worldEntrance = "3";
        Enter(5);
        Assert.Equal((true, false), (Map.playingCutscene, Controller.responsive));
        Wait(12);
        Assert.Equal((false, true), (Map.playingCutscene, Controller.responsive));
        GCS.worldEntrance = "3";
        Enter(5);
        Assert.False(Map.playingCutscene);
    }
}
