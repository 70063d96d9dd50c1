/*
 * Runs real scenes to check the display that announces earned achievements and the achievements
 * page of the pause menu. Some tests earn achievements by playing or unlocking them. Others put
 * names straight into the shared queue and then start a change of scene or a new attempt, which
 * brings up an AchievementDisplay that holds up the transition until it is dismissed. Tests of the
 * menu reach it through PauseMap. Frames only pass when a test runs them, so the waits before a
 * tap are part of each scenario.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Menus;

public class AchievementTests : PauseTest
{
    private static List<string> Queue => GameServices.Instance.achievementsQueue;

    [Fact]
    public void Achievements_for_winning_a_world_are_shown_before_the_map_opens()
    {
        Restart();
        GameServices.Begin();
        Load("1-X", fromTile: 205, isAuto: true);
        Start();
        PlayToEnd();
        Assert.Equal(["World0Complete", "World0Perfect"], Queue);
        Frames(90);
        Tap();
        // One round for each of the two queued names. A tap only counts once canTap is set, hence
        // the wait before it.
        for (int shown = 0; shown < 2; shown++)
        {
            RunUntil(static () => World.Find<AchievementDisplay>() is { canTap: true });
            Tap();
        }
        RunUntil(static () => scnLevelSelect.instance.Exists());
    }

    /// <summary>
    /// The page is opened from the pause menu of the map, with the pointer resting where a badge will appear. Closing it selects
    /// its button there again.
    /// </summary>
    [Fact]
    public void The_achievements_page_shows_which_achievements_are_earned()
    {
        PauseMap(static () => GameServices.Instance.UnlockAchievementWithName("World1Perfect"));
        Host.MovePointer(new Vector2(615, 457));
        Press(KeyCode.RightArrow, KeyCode.Return);
        Frames(30);
        AchievementsPage page = Menu.achievementsPage;
        // Sorting both sides ignores the order on the page, but still catches a missing or
        // repeated badge.
        Assert.Equal(Achievement.Names.Order(), page.badges.Select(static badge => badge.achievement.id).Order());
        Assert.Equal("World1Perfect", Assert.Single(page.badges, static badge => badge.isEarned).achievement.id);

        Press(KeyCode.LeftArrow, KeyCode.DownArrow, KeyCode.RightArrow, KeyCode.Return);
        Assert.Equal((true, "World1Perfect", "1 / 47"), (page.IsOpen, page.FocusedName, page.count.Content));
        for (int i = 0; i < 9; i++) Press(KeyCode.DownArrow);
        Assert.Equal("XtraTrial", page.FocusedName);
        // The pointer has rested over this badge since before the page opened, without taking the
        // focus from the keys. Moving it by one pixel, from 615 to 616, is what hands the focus
        // over.
        Host.MovePointer(new Vector2(616, 457));
        Host.RunFrame();
        Assert.Equal("World4Perfect", page.FocusedName);

        Press(KeyCode.Escape);
        Assert.Equal((false, true), (page.IsOpen, Controller.paused));
        Assert.Equal("Achievements", Menu.currentPauseButton!.Name);
    }

    [Fact]
    public void Closing_the_settings_selects_their_button_even_after_achievements_were_turned_off()
    {
        PauseMap();
        Menu.ShowSettingsMenu();
        Persistence.areAchievementsEnabled = false;
        Menu.HideSettingsMenu();
        Assert.Equal("Settings", Menu.currentPauseButton!.Name);
    }

    [Fact]
    public void A_game_pad_dismisses_achievements_after_leaving_through_the_pause_menu()
    {
        Load("1-2");
        Queue.Add("World0Complete");
        // Switches only the input mapping, as the pause menu would leave it, without opening the
        // menu.
        QelInput.SetMapping("Pause");
        scrController.StartLoadingScene(WipeDirection.StartsFromRight);
        Frames(90);
        AchievementDisplay display = World.Find<AchievementDisplay>()!;
        Input.Queue(new InputEvent(InputEventKind.PadConnected));
        Input.Queue(new InputEvent(InputEventKind.PadButtonDown, Button: PadButton.South));
        Frames(1);
        // Disconnects before the assertion, so that a failing assertion doesn't leave the pad
        // connected.
        Input.Queue(new InputEvent(InputEventKind.PadDisconnected));
        Frames(60);
        Assert.True(display.IsDestroyed);
    }

    /// <summary>
    /// The attempt begins in the same scene or, in a story level, in a new one. The key that dismisses an achievement doesn't
    /// start it.
    /// </summary>
    [Theory]
    [InlineData("1-X")]
    [InlineData("T2-X")]
    public void The_next_attempt_waits_until_achievements_are_dismissed(string level)
    {
        Load(level);
        Queue.Add("World0Complete");
        Controller.StartRoutine(Controller.ResetCustomLevel());
        Frames(90);
        AchievementDisplay display = World.Find<AchievementDisplay>()!;
        Assert.Equal((true, true), (display.canTap, QuorBase.uiController.transitionPanel.Object.IsActive));
        Assert.True(Controller.transitioningLevel);
        Tap();
        RunUntil(() => display.IsDestroyed && Controller is { transitioningLevel: false } && !scnGame.instance.isLoading);
        // Gives the dismissing key time to start the attempt by mistake. The state must still be
        // Start afterwards.
        Frames(60);
        Assert.Equal(States.Start, Controller.currentState);
    }

    /// <summary>
    /// "taps" includes the first tap. With two achievements, a second tap closes the display. With
    /// three, one tap leads to the second name, and the right arrow then skips the rest.
    /// </summary>
    [Theory]
    [InlineData(2, 2, false)]
    [InlineData(3, 1, true)]
    public void Achievements_are_shown_before_a_level_is_left_and_three_or_more_can_be_skipped(int count, int taps, bool skips)
    {
        Load("1-2");
        Queue.AddRange(new[] { "World0Complete", "BonusComplete", "WorldT1Complete" }.Take(count));
        scrController.StartLoadingScene(WipeDirection.StartsFromRight);
        Frames(90);
        AchievementDisplay display = World.Find<AchievementDisplay>()!;
        Assert.Equal("World 1 complete", display.achievementName.Content);
        // The display takes over all names at once, so the queue is empty while the first is still
        // shown.
        Assert.Empty(Queue);

        Tap();
        Frames(60);
        Assert.Equal((1, "One more", skips), (display.achievementIndex, display.achievementName.Content,
            display.skipButton!.Object.IsActive));
        if (skips) Tap(KeyCode.RightArrow);
        else for (int i = 1; i < taps; i++) Tap();
        // Closing takes a while: right after the last key the level and the display are still
        // there, and 60 frames later the display is gone.
        Assert.Equal(GCNS.sceneGame, QuorBase.sceneName);
        Assert.False(display.IsDestroyed);
        Frames(60);
        Assert.True(display.IsDestroyed);
    }

    /// <summary>
    /// Runs "before" once the game services have begun but before the map loads, so the map already
    /// sees achievements that it unlocks.
    /// </summary>
    private void PauseMap(Action? before = null)
    {
        Restart();
        DeviceInfo.Platform = Platform.Linux;
        GameServices.Begin();
        before?.Invoke();
        Scenes.Load(GCNS.sceneLevelSelect);
        RunUntil(static () => scnLevelSelect.instance.Exists() && Controller.currentState == States.PlayerControl);
        Frames(90);
        Pause();
    }
}
