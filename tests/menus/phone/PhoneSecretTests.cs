using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Menus;

/// <summary>Each secret of the phone's menu can be solved, and what it opens stays open.</summary>
public class PhoneSecretTests : PhoneTest
{
    private void OpenWithComplete(params ReadOnlySpan<string> worlds)
    {
        foreach (string world in worlds) Persistence.SetPercentCompletion(world, 1);
        Open();
    }

    /// <summary>Also for a player who ends the program before he has seen the new portal.</summary>
    private void AssertOpened(string world)
    {
        Application.Quit();
        Restart();
        Assert.True(MobileMenuMap.CheckCustomCondition(world));
        Frames(200);
        Assert.True(Menu.map!.portalLUT[world].transform.Exists());
    }

    [Fact]
    public void A_pig_that_held_its_breath_for_two_seconds_runs_away()
    {
        OpenWithComplete("6");
        var pig = World.Find<MobileMenuGrabbablePig>()!;
        Vector2 place = PixelOf(pig) + new Vector2(0, 60);
        Hold(place);
        Frames(60);
        LetGo();
        Assert.True(PixelOf(pig).X > place.X + 500);
        Frames(60);
        Assert.Equal(place.X, PixelOf(pig).X, 1f);
        Assert.False(Persistence.unlockedXF);
        Hold(place);
        Frames(125);
        LetGo();
        AssertOpened("XF");
    }

    [Fact]
    public void Loose_letters_are_driven_over_three_screens_by_a_planet()
    {
        Persistence.unlockedXF = true;
        OpenWithComplete("6", "XF");
        Swipe(200, 0);
        Assert.Equal("colorGroup", Place);
        var puzzle = World.Find<MobileMenuCreditsPuzzle>()!;
        Hold(PixelOf(World.Find<MobileMenuGrabbablePlanet>()!));
        Assert.True(puzzle.grabbedPlanet.Exists());
        Frames(40);
        RectTransform letters = puzzle.glitch.textMeshes[0].RectTransform;
        float width = Vector3.Distance(letters.ToWorld(Vector3.Zero), letters.ToWorld(new Vector3(letters.Size.X, 0, 0)));
        Assert.InRange(width, 1, 3);
        for (int screen = 0; screen < 3; screen++)
        {
            for (int i = 0; i < 40 && puzzle.stage == screen + 1; i++) Drag(PixelOf(puzzle.glitch));
            Frames(40);
            // To the right edge and back inside.
            if (screen == 2) break;
            Drag(new Vector2(1900, 540));
            Frames(30);
            Drag(Middle);
        }
        Assert.Equal("creditsGroup", Place);
        LetGo();
        AssertOpened("XC");
    }

    [Fact]
    public void A_fruit_is_picked_while_the_game_is_paused()
    {
        (Persistence.unlockedXF, Persistence.unlockedXC) = (true, true);
        OpenWithComplete("6", "XF", "XC");
        Controller.TogglePauseGame();
        Frames(30);
        Button fruit = World.Find<MobileMenuTreePuzzle>()!.XHButton;
        Assert.True(fruit.Object.IsActive);
        Touch(new Vector2(fruit.Transform.Position.X, fruit.Transform.Position.Y));
        Assert.False(Controller.paused);
        AssertOpened("XH");
    }

    [Fact]
    public void Roses_are_given_to_the_hares_that_look_out_for_them()
    {
        (Persistence.unlockedXF, Persistence.unlockedXC, Persistence.unlockedXH) = (true, true, true);
        OpenWithComplete("6", "XF", "XC", "XH");
        var puzzle = World.Find<MobileMenuRosePuzzle>()!;
        for (int i = 0; i < puzzle.roses.Length; i++)
        {
            MobileMenuScreen screen =
                Menu.map!.groupLUT["mainGroup"].First(each => each.transform == puzzle.roseContainers[i].Parent);
            Menu.JumpToScreen(screen, instant: true);
            Frames(2);
            Hold(PixelOf(puzzle.roses[i]));
            Frames(40);
            Drag(PixelOf(puzzle.hares[i].spriteTransform));
            LetGo();
            Assert.Equal(i + 1, puzzle.stage);
        }
        AssertOpened("XR");
    }

    [Fact]
    public void The_last_mine_leads_to_the_mine_field()
    {
        ZephraneManager.instance.installed = true;
        Open();
        Menu.JumpToScreen(Menu.map!.groupLUT["mainGroup"].Last(), instant: true);
        Frames(2);
        foreach (MobileMenuGrabbableMine mine in World.FindAll<MobileMenuGrabbableMine>())
        {
            Assert.Equal("mainGroup", Place);
            Touch(PixelOf(mine.explosion));
            Assert.True(mine.exploded);
        }
        RunUntil(static () => QuorBase.sceneName == GCNS.sceneMinesweeper);
    }

    public override void Dispose()
    {
        ZephraneManager.instance.installed = false;
        base.Dispose();
    }
}
