/*
 * Checks the phone menu as a player uses it, with swipes, taps and keys on simulated input. Open
 * loads the menu, gestures change the screen, and Place and Menu tell where the player is and
 * whether a level is expanded. Progress and mode flags are set before Open, since the menu is
 * built from them. Opening it again within a test shows what is remembered between visits.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Menus;

/// <summary>Moving between the screens of the phone menu, entering and leaving levels, and the tutorial.</summary>
public class PhoneMenuTests : PhoneTest
{
    [Fact]
    public void Speed_trial_mode_marks_locked_worlds_and_stays_off_once_it_is_switched_off()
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
    public void Planets_and_mines_stay_hidden_while_the_menu_loads()
    {
        // Loads the scene directly, because the state during loading is what matters here.
        Scenes.Load(GCNS.sceneLevelSelect);
        Frames(5);
        Assert.True(scnMobileMenu.firstTimeLoadingScene);
        Assert.Null(World.Find<MobileMenuGrabbableMine>());
        // The planets wait far outside the view until the menu is ready.
        Assert.True(Controller.chosenPlanet.Transform.Position.X > 1000);
    }

    [Fact]
    public void Only_swipes_longer_than_half_a_unit_change_the_screen()
    {
        Persistence.unlockedXF = true;
        Open();
        Assert.Equal("titleGroup", Place);
        // Half a unit lies between 67 and 68 pixels at this window size, so one pixel decides
        // whether the screen changes, vertically here and horizontally below.
        Swipe(0, 67);
        Assert.Equal("titleGroup", Place);
        Swipe(0, 68);
        Assert.Equal("1", Place);
        Swipe(-67, 0);
        Assert.Equal("1", Place);
        Swipe(-68, 0);
        Assert.Equal("XF", Place);
        // Rows can only be left upwards or downwards from their first screen.
        Swipe(0, -300);
        Assert.Equal("XF", Place);
        Swipe(200, 0);
        Swipe(0, -200);
        Assert.Equal("titleGroup", Place);
        Frames(400);
        scrConductor music = scrConductor.instance!;
        // At 60 frames per second, 400 frames last about 6.7 seconds. A position beyond 8
        // therefore includes time from before the last swipe.
        Assert.True(music.song2!.PositionSeconds > 8, "the song began again");
        Assert.Equal((0, 1), (music.song.Volume, music.song2.Volume));
    }

    [Fact]
    public void A_second_finger_has_no_effect_and_sliding_off_a_button_cancels_the_tap()
    {
        Open();
        Swipe(0, 200);
        PutDown(1, Middle);
        PutDown(2, Middle + new Vector2(400, 0));
        // The first finger's tap expands the level even though the second one is still down.
        Input.Queue(new InputEvent(InputEventKind.TouchUp, Finger: 1));
        Frames(30);
        Assert.True(Menu.expandedLevel);
        Input.Queue(new InputEvent(InputEventKind.TouchUp, Finger: 2));
        Frames(30);
        Assert.True(Menu.expandedLevel);
        // This tap closes the level, so the button pressed next belongs to the screen's normal
        // view.
        Touch(Middle);
        Hold(ScreenInspector.FindVisibleCentre(Menu.buttonRight.rt)!.Value);
        // The finger leaves the button before it is lifted. Neither the button nor the portal in
        // the middle may then react.
        Drag(Middle);
        LetGo();
        Assert.Equal(("1", false), (Place, Menu.expandedLevel));

        void PutDown(long finger, Vector2 point)
        {
            Input.Queue(new InputEvent(InputEventKind.TouchDown, Value: point, Finger: finger));
            // Running a frame for each finger keeps the two touches from arriving together.
            Host.RunFrame();
        }
    }

    [Fact]
    public void A_touch_that_ends_during_a_pause_does_not_leave_the_view_between_two_screens()
    {
        Open();
        Menu.MoveInDirection(MoveDirection.Down, fromKeyboard: false, playSound: false);
        // After three frames, the view is still on its way to the next screen when the finger
        // stops it.
        Frames(3);
        Hold(Middle);
        Controller.TogglePauseGame();
        LetGo();
        Controller.TogglePauseGame();
        Frames(30);
        // Although the finger was lifted during the pause, the view must complete its way to the
        // current screen.
        Assert.Equal(Menu.currentScreen.transform!.Position.xy(), scrCamera.instance.Transform.Position.xy());
        Assert.False(Menu.expandedLevel);
    }

    [Fact]
    public void Taps_open_a_level_and_leaving_it_returns_to_its_portal()
    {
        Open();
        Swipe(0, 200);
        Touch(Middle);
        Assert.True(Menu.expandedLevel);
        Assert.False(Menu.pauseIsPossible);
        Transform button = Menu.currentSubmenu!.Children[0];
        // Children[0] is the button of the first level, 1-1.
        Touch(new Vector2(button.Position.X, button.Position.Y));
        RunUntil(static () => scnGame.instance.Exists() && !scnGame.instance.isLoading);
        Assert.Equal("1-1", GCS.internalLevelName);
        Controller.QuitToMainMenu();
        RunUntil(static () =>
            QuorBase.sceneName == GCNS.sceneLevelSelectMobile && Controller.currentState == States.PlayerControl);
        Assert.Equal(("1", false), (Place, Menu.expandedLevel));
        // The cover of the transition must be gone, or it would hide the menu.
        Assert.Null(World.FindObject("Cover"));
    }

    [Fact]
    public void The_tutorial_is_repeated_until_the_player_has_reached_its_last_tile()
    {
        Persistence.passedMobileTutorial = false;
        Open();
        MobileMenuTutorial row = World.Find<MobileMenuTutorial>()!;
        Assert.False(Menu.responsive);
        // Stops before the last tile, so the tutorial counts as unfinished and must start again at
        // the next visit.
        Walk(3);
        Open();
        // The scene was loaded again, so the row has to be looked up again too.
        row = World.Find<MobileMenuTutorial>()!;
        Assert.True(row.doingTutorial);
        // The planet starts on the first tile, so one step fewer than there are tiles reaches the
        // last.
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
        // HalfView reaches from the centre to the edge, so twice that is the whole view.
        Assert.Equal(2 * scrCamera.instance.camobj.HalfView, World.Find<scrFlash>()!.Transform.LocalScale.xy());
    }

    /// <summary>Taps when the moving planet is to the right.</summary>
    private void Walk(int steps)
    {
        for (int i = 0; i < steps; i++)
        {
            // Each step exchanges the two planets, so the resting one is read anew every time. The
            // check after the tap fails at once if a step was missed.
            scrPlanet pivot = Controller.chosenPlanet;
            RunUntil(() => Vector3.Distance(pivot.other.Transform.Position - pivot.Transform.Position, Vector3.UnitX) < 0.15f);
            Tap(KeyCode.Mouse0);
            Assert.NotSame(pivot, Controller.chosenPlanet);
        }
    }
}
