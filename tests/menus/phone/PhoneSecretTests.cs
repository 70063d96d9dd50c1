using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Menus;

/// <summary>The secrets of the phone menu. All can be solved, and the worlds that they unlock stay unlocked.</summary>
public class PhoneSecretTests : PhoneTest
{
    /// <summary>All secrets are solved on the same save. Each can be solved once the previous world is complete.</summary>
    [Fact]
    public void Four_secrets_unlock_four_worlds_one_after_the_other()
    {
        (string World, Action Solve)[] secrets =
            [("XF", HoldThePig), ("XC", DriveTheLetters), ("XH", PickTheFruit), ("XR", GiveTheRoses)];
        string before = "6";
        List<string> opened = [];
        foreach ((string world, Action solve) in secrets)
        {
            Persistence.SetPercentCompletion(before, 1);
            Open();
            Assert.False(Menu.map!.portalLUT[world].visible);
            solve();
            opened.Add(world);
            Frames(200);
            Assert.True(Menu.map!.portalLUT[world].transform.Exists());
            Application.Quit();
            Restart();
            Open();
            Assert.All(opened, static each => Assert.True(Menu.map!.portalLUT[each].transform.Exists()));
            before = world;
        }
    }

    /// <summary>Holds the pig. After one second it comes back, after two it runs away for good.</summary>
    private void HoldThePig()
    {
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
    }

    /// <summary>Chases the letters across three screens with a planet.</summary>
    private void DriveTheLetters()
    {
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
            // Drag the planet to the right edge, which leads to the next screen, and back to the middle.
            if (screen == 2) break;
            Drag(new Vector2(1900, 540));
            Frames(30);
            Drag(Middle);
        }
        Assert.Equal("creditsGroup", Place);
        LetGo();
    }

    /// <summary>Picks the fruit, which is in the pause menu.</summary>
    private void PickTheFruit()
    {
        Controller.TogglePauseGame();
        Frames(30);
        Button fruit = World.Find<MobileMenuTreePuzzle>()!.XHButton;
        Assert.True(fruit.Object.IsActive);
        Touch(new Vector2(fruit.Transform.Position.X, fruit.Transform.Position.Y));
        Assert.False(Controller.paused);
    }

    /// <summary>Gives each rose to the hare that peeps out for it.</summary>
    private void GiveTheRoses()
    {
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
    }

    [Fact]
    public void Exploding_all_mines_opens_the_minesweeper()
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
