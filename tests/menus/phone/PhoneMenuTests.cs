using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Menus;

/// <summary>From screen to screen, into levels and back, and the first steps before all that.</summary>
public class PhoneMenuTests : PhoneTest
{
    [Fact]
    public void After_a_speed_trial_closed_worlds_say_so_and_the_mode_stays_off_once_it_is_switched_off()
    {
        Persistence.CompleteWorld(5);
        Open();
        (GCS.speedTrialMode, GCS.worldEntrance) = (true, "2");
        Open();
        Assert.Equal(("2", QelString.Get("levelSelect.locked")), (Place, Menu.caption.Content));
        Tap(KeyCode.S);
        Assert.False(Menu.speedTrial);
        Open();
        Assert.False(Menu.speedTrial);
    }

    [Fact]
    public void Nothing_lies_below_the_title_while_the_map_is_made()
    {
        Scenes.Load(GCNS.sceneLevelSelect);
        Frames(5);
        Assert.True(scnMobileMenu.firstTimeLoadingScene);
        Assert.Null(World.Find<MobileMenuGrabbableMine>());
        Assert.True(Controller.chosenPlanet.Transform.Position.X > 1000);
    }

    [Fact]
    public void A_swipe_of_half_a_unit_snaps_back_and_a_longer_one_goes_on()
    {
        Persistence.unlockedXF = true;
        Open();
        Assert.Equal("titleGroup", Place);
        Swipe(0, 67);
        Assert.Equal("titleGroup", Place);
        Swipe(0, 68);
        Assert.Equal("1", Place);
        Swipe(-67, 0);
        Assert.Equal("1", Place);
        Swipe(-68, 0);
        Assert.Equal("XF", Place);
        // Rows are left at their first screen only.
        Swipe(0, -300);
        Assert.Equal("XF", Place);
        Swipe(200, 0);
        Swipe(0, -200);
        Assert.Equal("titleGroup", Place);
        Frames(400);
        scrConductor music = scrConductor.instance!;
        Assert.True(music.song2!.ClipSeconds > 8, "the song began again");
        Assert.Equal((0, 1), (music.song.Volume, music.song2.Volume));
    }

    [Fact]
    public void A_second_finger_neither_drags_on_nor_taps_and_a_button_can_be_left()
    {
        Open();
        Swipe(0, 200);
        PutDown(1, Middle);
        PutDown(2, Middle + new Vector2(400, 0));
        Input.Queue(new InputEvent(InputEventKind.TouchUp, Finger: 1));
        Frames(30);
        Assert.True(Menu.expandedLevel);
        Input.Queue(new InputEvent(InputEventKind.TouchUp, Finger: 2));
        Frames(30);
        Assert.True(Menu.expandedLevel);
        Touch(Middle);
        Hold(ScreenReader.PixelOf(Menu.buttonRight.rt)!.Value);
        Drag(Middle);
        LetGo();
        Assert.Equal(("1", false), (Place, Menu.expandedLevel));

        void PutDown(long finger, Vector2 point)
        {
            Input.Queue(new InputEvent(InputEventKind.TouchDown, Amount: point, Finger: finger));
            Host.RunFrame();
        }
    }

    [Fact]
    public void Whoever_stops_the_view_and_lets_go_in_a_pause_finds_it_on_a_screen()
    {
        Open();
        Menu.MoveInDirection(MoveDirection.Down, fromKeyboard: false, playSound: false);
        Frames(3);
        Hold(Middle);
        Controller.TogglePauseGame();
        LetGo();
        Controller.TogglePauseGame();
        Frames(30);
        Assert.Equal(Menu.currentScreen.transform!.Position.xy(), scrCamera.instance.Transform.Position.xy());
        Assert.False(Menu.expandedLevel);
    }

    [Fact]
    public void A_level_is_entered_by_taps_and_left_to_its_portal()
    {
        Open();
        Swipe(0, 200);
        Touch(Middle);
        Assert.True(Menu.expandedLevel);
        Assert.False(Menu.pauseIsPossible);
        Transform button = Menu.currentSubmenu!.Children[0];
        Touch(new Vector2(button.Position.X, button.Position.Y));
        RunUntil(static () => scnGame.instance.Exists() && !scnGame.instance.isLoading);
        Assert.Equal("1-1", GCS.internalLevelName);
        Controller.QuitToMainMenu();
        RunUntil(static () =>
            QuorBase.sceneName == GCNS.sceneLevelSelectMobile && Controller.currentState == States.PlayerControl);
        Assert.Equal(("1", false), (Place, Menu.expandedLevel));
        Assert.Null(World.FindObject("Cover"));
    }

    [Fact]
    public void The_first_steps_are_taught_until_the_last_tile_was_reached()
    {
        Persistence.passedMobileTutorial = false;
        Open();
        MobileMenuTutorial row = World.Find<MobileMenuTutorial>()!;
        Assert.False(Menu.responsive);
        Walk(3);
        Open();
        row = World.Find<MobileMenuTutorial>()!;
        Assert.True(row.doingTutorial);
        Walk(row.floors.Length - 1);
        Assert.True(row.tutorialCompleted);
        RunUntil(() => !row.doingTutorial);
        Frames(30);
        Assert.True(Menu.responsive);
        Assert.Equal(1, scrConductor.instance!.song2!.Volume, 0.01f);
        Swipe(0, 200);
        Assert.Equal("1", Place);
        Open();
        Assert.Null(World.Find<MobileMenuTutorial>());
        Assert.Equal("titleGroup", Place);
    }

    [Fact]
    public void A_flash_covers_the_whole_view()
    {
        Open();
        scrFlash.Flash();
        Frames(1);
        Assert.Equal(2 * scrCamera.instance.camobj.HalfView, World.Find<scrFlash>()!.Transform.LocalScale.xy());
    }

    /// <summary>Taps when the moving planet is to the right.</summary>
    private void Walk(int steps)
    {
        for (int i = 0; i < steps; i++)
        {
            scrPlanet pivot = Controller.chosenPlanet;
            RunUntil(() => Vector3.Distance(pivot.other.Transform.Position - pivot.Transform.Position, Vector3.UnitX) < 0.15f);
            Tap(KeyCode.Mouse0);
            Assert.NotSame(pivot, Controller.chosenPlanet);
        }
    }
}
