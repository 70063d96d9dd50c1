/*
 * Pauses levels and other scenes, works the pause menu with keys, pad and mouse, and checks the
 * selection, the song, the save and what happens on resuming. A test loads a level, plays for a
 * given time and pauses, then compares Menu, Controller and GCS with expected values. Practice has
 * its own way in: PauseInPractice calls BeginPractice, which switches the mode and waits for the
 * level to start over, then pauses and hands back the timeline.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Menus;

public class PauseMenuTests : PauseTest
{
    [Fact]
    public void After_a_pause_the_song_continues_on_the_same_sample_and_in_sync()
    {
        Load("1-2");
        PlayAndPause(atSeconds: 2);
        AudioSource song = scrConductor.instance!.song;
        // How far the heard position is from the game's song time; a pause must not change this
        // offset by more than 1 ms.
        double place = song.PositionSeconds, ahead = place - SongTime;
        Frames(200);
        Assert.Equal(place, song.PositionSeconds);

        Press(KeyCode.Space);
        RunUntil(() => !Controller.paused);
        Assert.False(Menu.IsShown);
        Frames(60);
        // Sixty frames are about a second of play, and 0.9 leaves room for the restart of the
        // audio.
        Assert.True(song.PositionSeconds > place + 0.9);
        Assert.Equal(ahead, song.PositionSeconds - SongTime, 0.001);
    }

    [Fact]
    public void Play_time_is_counted_and_in_debug_mode_a_metronome_replaces_disabled_hit_sounds()
    {
        // The counter may already hold time from other tests, so only its increase is looked at.
        float before = Analytics.OfficialLevelsTime;
        Load("1-2");
        QelC.debug = true;
        GCS.d_hitsounds = false;
        // Both switches are global and would affect later tests if an assertion failed before they
        // were set back.
        try
        {
            PlayAndPause(atSeconds: 2);
            Assert.False(World.Find<scrMetronome>().Exists());
            Press(KeyCode.Space);
            RunUntil(() => !Controller.paused);
            Frames(2);
            Assert.Equal(scrConductor.instance!.bpm, World.Find<scrMetronome>()!.bpm, 0.01);
        }
        finally
        {
            QelC.debug = false;
            GCS.d_hitsounds = true;
        }
        Frames(2);
        Assert.False(World.Find<scrMetronome>().Exists());
        Assert.InRange(Analytics.OfficialLevelsTime - before, 2, 30);
    }

    [Fact]
    public void Players_who_only_click_get_a_pause_button_until_they_press_a_key()
    {
        Load("1-2");
        SceneObject button = QuorBase.uiController.pauseButton.Object;
        Assert.False(button.IsActive);
        Click(new Vector2(300));
        RunUntil(static () => Controller.currentState == States.PlayerControl);
        int tile = Controller.currentSeqID;
        Vector3 place = button.Transform.Position;
        // The button lies over the level, where a click also counts as a step, so the tile must
        // stay the same.
        Click(new Vector2(place.X, place.Y));
        Assert.Equal((true, tile), (Controller.paused, Controller.currentSeqID));
        // A key press counts as using the keyboard, so this both ends the pause and hides the
        // button.
        Press(KeyCode.Escape);
        Assert.Equal((false, false), (Controller.paused, button.IsActive));

        void Click(Vector2 at)
        {
            Host.MovePointer(at);
            Tap(KeyCode.Mouse0);
            Frames(3);
        }
    }

    [Fact]
    public void The_quit_button_says_whether_it_ends_the_game_or_only_the_level()
    {
        Scenes.Load(GCNS.sceneLevelSelect);
        RunUntil(static () => scnLevelSelect.instance.Exists());
        Frames(60);
        Pause();
        Assert.Equal("Quit", Menu.quitButton!.label.Content);
        LoadNew("0, 0, 0, 0");
        PlayAndPause(atSeconds: 0);
        Assert.Equal("Leave", Menu.quitButton!.label.Content);
    }

    [Fact]
    public void The_planets_of_the_pause_menu_have_tails_in_large_windows()
    {
        Persistence.SetPlayerColor(PlanetRenderer.goldColor, red: false);
        Load("1-2");
        Window.SetSize(3840, 2160);
        PlayAndPause(atSeconds: 0);
        Frames(60);
        Assert.All([Menu.pausePlanets.red, Menu.pausePlanets.blue], static planet => Assert.NotEqual(0, planet.tailParticles.Count));
    }

    [Theory]
    [InlineData(KeyCode.RightArrow)]
    [InlineData(KeyCode.DownArrow)]
    public void The_planets_of_the_pause_menu_do_not_jump_at_a_quick_second_press(KeyCode first)
    {
        Load("1-2");
        PlayAndPause(atSeconds: 0);
        Frames(60);
        Press(first);
        // Taken right after the first press, so the tap that follows may catch the planets on
        // their way. They may move on by up to 80 units but not leap.
        Vector3 position = Menu.pausePlanets.rectTransform.Position;
        Tap(KeyCode.RightArrow);
        Assert.InRange(Vector3.Distance(position, Menu.pausePlanets.rectTransform.Position), 0, 80);
    }

    [Fact]
    public void Arrow_keys_select_buttons_and_levels()
    {
        Load("1-2");
        PlayAndPause(atSeconds: 1);
        int last = Menu.pauseButtons.Length - 1;
        // Left from the first button goes round to the last, and the next Right comes back to
        // index 0.
        Press(KeyCode.LeftArrow);
        Assert.Equal(last, Menu.selectedIndex);
        Press(KeyCode.RightArrow, KeyCode.DownArrow, KeyCode.RightArrow, KeyCode.RightArrow, KeyCode.RightArrow);
        Assert.Equal((0, 1, "1-X"), (Menu.selectedIndex, Menu.selectedVerticalIndex, Menu.currentPauseLevel));
        Press(KeyCode.DownArrow);
        Assert.Equal((0, "1-2"), (Menu.selectedVerticalIndex, Menu.currentPauseLevel));
        // The key is pressed and released between two frames.
        Host.Press(KeyCode.RightArrow);
        Host.Release(KeyCode.RightArrow);
        Frames(3);
        Assert.Equal(1, Menu.selectedIndex);
        Press(KeyCode.Escape);
        Assert.False(Controller.paused);
    }

    /// <summary>After fast presses, the animation in which medals and levels swap places is still running.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(60)]
    public void In_the_pause_menu_of_a_story_level_fast_and_slow_presses_have_the_same_effect(int framesBetween)
    {
        Load("T2-X", fromTile: 100);
        GCS.pauseMedalStatsCurrent = [3, 3, 3, 3, 3, 3, 3];
        PlayAndPause(atSeconds: 0);
        // Down goes round the rows, so the third press is back at the buttons.
        Go(KeyCode.DownArrow, KeyCode.DownArrow, KeyCode.DownArrow);
        Frames(60);
        Assert.Equal((0, Menu.currentButtons[0]), (Menu.selectedVerticalIndex, Menu.currentPauseButton));

        Go(KeyCode.UpArrow, KeyCode.UpArrow, KeyCode.Space);
        RunUntil(static () => Controller is { currentState: States.Start, paused: false } && !scnGame.instance.isLoading);
        // Zero would mean a start from the beginning; a number above it shows that Space restarted
        // the level from a checkpoint.
        Assert.InRange(GCS.checkpointNum, 1, 100);

        void Go(params KeyCode[] keys)
        {
            foreach (KeyCode key in keys)
            {
                Tap(key);
                Frames(framesBetween);
            }
        }
    }

    [Fact]
    public void Medals_of_a_story_level_stay_in_their_row_after_resizing_the_window()
    {
        Load("T2-X", fromTile: 100);
        GCS.pauseMedalStatsCurrent = [3, 3, 3, 3, 3, 3, 3];
        PlayAndPause(atSeconds: 0);
        Vector3[] row = OpenRow();
        // Closes the row, so that it is opened anew in the resized window.
        Press(KeyCode.UpArrow);
        Frames(60);
        Window.SetSize(1600, 1200);
        Frames(3);
        Assert.All(OpenRow().Zip(row), static medal => Assert.InRange(Vector3.Distance(medal.First, medal.Second), 0, 0.1f));
        PauseMedals medals = Menu.pauseMedals;
        Assert.Equal(medals.medals[medals.curSection].Transform.Position.X, medals.medalSelect.Position.X, 0.1f);

        Vector3[] OpenRow()
        {
            Press(KeyCode.DownArrow);
            Frames(60);
            Assert.True(Menu.pauseMedals.isExpanded);
            return [.. Menu.pauseMedals.medals.Select(static medal => medal.Transform.LocalPosition)];
        }
    }

    [Fact]
    public void The_up_key_selects_the_buttons_even_right_after_dragging_the_levels()
    {
        Load("1-2");
        PlayAndPause(atSeconds: 1);
        Vector3 place = Menu.pauseLevel.levels[3].Transform.Position;
        Host.MovePointer(new Vector2(place.X, place.Y));
        Host.Press(KeyCode.Mouse0);
        Host.RunFrame();
        Host.MovePointer(new Vector2(place.X - 250, place.Y));
        Frames(30);
        Host.Release(KeyCode.Mouse0);
        Host.RunFrame();
        Assert.Equal((1, "1-3"), (Menu.selectedVerticalIndex, Menu.currentPauseLevel));
        // Comes only one frame after the release, when the row may still be moving.
        Press(KeyCode.UpArrow);
        Frames(60);
        Assert.Equal((0, Menu.currentButtons[0]), (Menu.selectedVerticalIndex, Menu.currentPauseButton));
    }

    /// <summary>
    /// Restarts with the level's button in the pause menu, or with the method that a click on the notification about pro events
    /// calls.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Restarting_a_level_from_the_beginning_forgets_the_checkpoint(bool byButton)
    {
        LoadNew("0, 0, 0, 0, 0, 0, 0, 0", """{"floor": 2, "eventType": "Checkpoint"}""");
        // Long enough to pass the checkpoint on tile 2, as the next assertion makes sure;
        // otherwise there would be nothing to forget.
        PlayAndPause(atSeconds: 3.5);
        Assert.Equal(2, GCS.checkpointNum);
        if (byButton) Press(KeyCode.DownArrow, KeyCode.Return);
        else Controller.Restart(fromBeginning: true);
        RunUntil(static () => Controller is { currentState: States.Start, paused: false } && !scnGame.instance.isLoading);
        Assert.Equal((0, 0), (GCS.checkpointNum, Controller.currentSeqID));
    }

    [Fact]
    public void In_puzzle_rooms_the_pause_menu_offers_rooms_even_after_a_speed_trial()
    {
        Persistence.pemmelStoryProgress = 5;
        // A leftover from a speed trial that must not change what Down and Right offer, which is
        // the room after the first.
        GCS.speedTrialMode = true;
        Scenes.Load(GCNS.sceneTP1);
        RunUntil(static () => Controller.Exists() && Controller.currentState == States.PlayerControl);
        Frames(60);
        Pause();
        Press(KeyCode.DownArrow, KeyCode.RightArrow);
        Assert.Equal("TP-2", Menu.subtitle.Content);
    }

    [Fact]
    public void A_lantern_won_in_a_speed_trial_appears_in_the_next_pause_of_the_same_scene()
    {
        int world = GCNS.worldData["2"].index;
        Persistence.SetPercentCompletion(world, 1);
        GCS.speedTrialMode = true;
        Load("2-X");
        PlayAndPause(atSeconds: 1);
        Assert.Single(Menu.pauseLevel.lanternsAlpha);
        Controller.TogglePauseGame();
        // Changes the save between two pauses without loading a scene, so the second lantern only
        // shows if the menu takes up the new record when it opens.
        Persistence.SetBestSpeedTrial(world, 1.2f);
        Pause();
        Assert.Equal(2, Menu.pauseLevel.lanternsAlpha.Count);
    }

    [Theory]
    [InlineData("keys")]
    [InlineData("pad")]
    [InlineData("mouse")]
    public void The_settings_and_continue_buttons_work_with_keys_game_pad_and_mouse(string hand)
    {
        Input.Queue(new InputEvent(InputEventKind.PadConnected));
        Load("1-2");
        PlayAndPause(atSeconds: 1);
        Choose(PauseMenu.ButtonType.Settings);
        Assert.True(Menu is { isOnSettingsMenu: true, settingsMenu.isSelectingTab: true });
        Press(KeyCode.Escape);
        Choose(PauseMenu.ButtonType.Continue);
        Assert.False(Controller.paused);
        Input.Queue(new InputEvent(InputEventKind.PadDisconnected));
        Host.RunFrame();

        void Choose(PauseMenu.ButtonType type)
        {
            PauseButton button = Menu.buttonDictionary[type];
            Frames(20);
            // With keys or a pad, Right goes round at the end of the row, so pressing it until the
            // index matches also reaches buttons to the left.
            if (hand == "mouse")
            {
                RectTransform body = button.rectangleRT;
                // The middle of the button in its own coordinates, turned into a place for the
                // pointer: corners (-50, -20) and (50, 20) give (0, 0) before the conversion.
                Vector3 middle = body.ToWorld(new Vector3((body.Min + body.Max) / 2, 0));
                Host.MovePointer(new Vector2(middle.X, middle.Y));
                Tap(KeyCode.Mouse0);
            }
            else
            {
                while (Menu.selectedIndex != button.index) Push(KeyCode.RightArrow, PadButton.Right);
                Push(KeyCode.Space, PadButton.South);
            }
            Frames(20);
        }

        void Push(KeyCode key, PadButton padButton)
        {
            if (hand == "keys") Tap(key);
            else
            {
                // Down and up go into separate frames, so the game sees the button held for one.
                Input.Queue(new InputEvent(InputEventKind.PadButtonDown, Button: padButton));
                Host.RunFrame();
                Input.Queue(new InputEvent(InputEventKind.PadButtonUp, Button: padButton));
                Host.RunFrame();
            }
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_editor_opens_where_the_player_paused_and_selects_that_tile_if_Shift_is_held(bool isSelected)
    {
        // Without it, the editor would first ask for the agreement.
        Persistence.acceptedAgreement = true;
        LoadNew("0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0");
        PlayAndPause(atSeconds: 4);
        int tile = Controller.currentSeqID;
        // A tile well inside the level tells the two cases apart: tile 0 is selected without
        // Shift, this one with it.
        Assert.InRange(tile, 5, 12);
        // Held from before the choice until the editor has loaded, since the key may be read at
        // any point in between.
        if (isSelected) Host.Press(KeyCode.LeftShift);
        while (Menu.selectedIndex != Menu.openInEditorButton!.index) Press(KeyCode.RightArrow);
        Press(KeyCode.Space);
        RunUntil(static () => scnEditor.instance.OrNull() is { initialized: true, isLoading: false });
        Frames(60);
        Host.Release(KeyCode.LeftShift);
        scnEditor editor = scnEditor.instance;
        Assert.Equal(isSelected ? tile : 0, editor.selectedFloors.Single().seqID);
        Assert.Equal(editor.floors[tile].Transform.Position.X, editor.camera.Transform.Position.X, 0.1f);
    }

    [Fact]
    public void A_level_can_be_left_even_if_its_run_cannot_be_saved()
    {
        Load("3-X", fromTile: 63);
        PlayAndPause(atSeconds: 0);
        File.Delete(General);
        // A folder with the name of the save file makes writing the file fail.
        Directory.CreateDirectory(General);
        Press(KeyCode.LeftArrow, KeyCode.Space);
        RunUntil(static () => Controller.exitingToMainMenu);
    }

    [Fact]
    public void A_pause_that_ends_in_the_same_frame_does_not_open_the_menu()
    {
        Load("1-2");
        PlayAndPause(atSeconds: 1);
        Press(KeyCode.Escape);
        // Both calls come between two frames, so the second has to cancel a pause whose menu is
        // not yet shown.
        Controller.TogglePauseGame();
        Controller.TogglePauseGame();
        Frames(3);
        Assert.Equal((false, false), (Controller.paused, Menu.IsShown));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Pausing_during_a_hold_does_not_fail_it_even_if_the_key_is_released(bool letsGo)
    {
        LoadNew("0, 0, 0, 0, 0", """{"floor": 2, "eventType": "Hold", "duration": 2}""");
        Start();
        RunUntil(() => SongTime >= Tiles[1].entryTime);
        // Lands on tile 1; the press at the time of tile 2 then begins the hold and is not
        // released yet.
        Tap();
        RunUntil(() => SongTime >= Tiles[2].entryTime);
        Host.Press(KeyCode.Space);
        Frames(30);
        Pause();
        if (letsGo) Host.Release(KeyCode.Space);
        Press(KeyCode.Escape);
        Assert.False(Controller.paused);
        RunUntil(() => SongTime >= Tiles[3].entryTime);
        // Letting go at the entry time of tile 3 ends the hold. If the key was released during the
        // pause, this changes nothing, and tile 3 must be reached all the same.
        Host.Release(KeyCode.Space);
        Frames(2);
        Assert.Equal((States.PlayerControl, 3), (Controller.currentState, Controller.currentSeqID));
    }

    /// <summary>Any key chooses the selected button, except arrow keys, Escape, modifier keys and shortcuts.</summary>
    [Theory]
    [InlineData(KeyCode.LeftShift, GCNS.sceneGame)]
    [InlineData(KeyCode.LeftControl, GCNS.sceneGame)]
    [InlineData(KeyCode.C, GCNS.sceneCalibration)]
    public void Modifier_keys_and_shortcuts_do_not_choose_the_selected_button(KeyCode key, string scene)
    {
        Load("1-2");
        PlayAndPause(atSeconds: 1);
        List<string> errors = [];
        Action<LogEntry> listen = entry => { if (entry.Level >= LogLevel.Error) errors.Add(entry.Text); };
        Log.Written += listen;
        Tap(key);
        Frames(30);
        // The event is global, so the listener is removed before an assertion can end the test.
        Log.Written -= listen;
        Assert.Equal(scene, Scenes.Active.Name);
        Assert.True(scene != GCNS.sceneGame || Controller.paused);
        Assert.Empty(errors);
    }

    [Fact]
    public void Dragging_either_end_of_the_practice_range_plays_the_song_within_it()
    {
        Load(Orrery);
        PracticeTimeline line = PauseInPractice();
        (line.practiceStart, line.practiceEnd) = (0, line.levelLength);
        line.UpdatePositions(changedEnd: true, updateVerticalIndex: false);
        // The preview has its own source, which must play at volume 1 even though the level's song
        // is silent.
        scrConductor.instance!.song.Volume = 0;
        // Use another aspect ratio than the one in which the menu was created.
        Window.SetSize(1024, 768);
        Frames(2);
        // Each pair is a drag between two shares of the timeline. 0.1 and 0.9 lie inside the full
        // range, not on its ends, and the nearer end has to follow the pointer.
        foreach ((float from, float to) in new[] { (0.1f, 0.25f), (0.9f, 0.75f) })
        {
            PointAt(from);
            Host.Press(KeyCode.Mouse0);
            Host.RunFrame();
            PointAt(to);
            Host.Release(KeyCode.Mouse0);
            Frames(12);
            // After both drags, the preview starts at the beginning of the range. Twelve frames
            // have passed by then, about 0.2 s, which the tolerance of 0.3 covers.
            Assert.Equal(line.FloorToTime(line.practiceStart), HeardSeconds(), 0.3);
            Assert.Equal(1, line.audioSource.Volume);
        }
        Assert.Equal(0.25f, Share(line.practiceStart), 0.05f);
        Assert.Equal(0.75f, Share(line.practiceEnd), 0.05f);
        Assert.Equal(PlaceOn(Share(line.practiceStart)).X, line.startButton.rectTransform.Position.X, 1f);

        // The song stops at the end of the range.
        RunUntil(() => HeardSeconds() > line.FloorToTime(line.practiceEnd) - 0.1);
        Frames(12);
        Assert.False(line.audioSource.IsPlaying);

        // Takes off the place in the clip where song time 0 lies, to compare with FloorToTime: 3.2
        // s into the clip with 0 at 1.2 s gives 2 s.
        double HeardSeconds() => line.audioSource.PositionSeconds - scrConductor.instance!.ClipSecondsAt(0);
        float Share(int tile) => line.FloorToTime(tile) / line.levelDur;
        // Turns a share into a world position: with a left edge of -200 and a width of 400, 0.25
        // gives -100 before the conversion.
        Vector3 PlaceOn(float share) =>
            line.timeline.ToWorld(new Vector3(line.timeline.Min.X + share * line.timeline.Size.X, 0, 0));

        void PointAt(float share)
        {
            Host.MovePointer(new Vector2(PlaceOn(share).X, PlaceOn(share).Y));
            Frames(2);
        }
    }

    /// <summary>Near the end of a level, practice is shorter than the shortest range that can be chosen.</summary>
    [Fact]
    public void Practice_continues_after_a_pause_but_restarts_if_the_speed_was_changed()
    {
        LoadNew("0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0", settings: ", \"bpm\": 60");
        QelC.auto = true;
        Start();
        // Tile Count - 2 is the one before the last, so too few tiles remain for the usual range.
        RunUntil(static () => Controller.currentSeqID == Tiles.Count - 2);
        PracticeTimeline line = PauseInPractice();
        // The timeline shows a longer range than is practised. Unpause must not take this
        // difference for a change, or the level would start over.
        Assert.True(GCS.practiceLength < line.practiceEnd - line.practiceStart);
        Menu.Unpause();
        Assert.False(Controller.paused);

        Pause();
        line.ChangeSpeed(increase: true);
        Menu.Unpause();
        // The new speed does start practice over, now with a length of 5.
        Assert.Equal((0.95f, 5), (GCS.currentSpeedTrial, GCS.practiceLength));
    }

    /// <summary>Number of tiles, which end of the range is moved, the requested tile, and the resulting range.</summary>
    [Theory]
    [InlineData(3, true, 2, 0, 2)]
    [InlineData(8, false, 7, 2, 7)]
    [InlineData(8, true, 1, 0, 5)]
    [InlineData(20, true, 15, 0, 15)]
    public void A_practice_range_has_a_minimum_length_unless_the_level_is_shorter(int tiles, bool movesEnd, int wanted, int start, int end)
    {
        // The first tile is not in the list, so a list of tiles - 1 zeros gives tiles 0 to tiles -
        // 1.
        LoadNew(string.Join(',', Enumerable.Repeat(0, tiles - 1)));
        PracticeTimeline line = PauseInPractice();
        (line.practiceStart, line.practiceEnd) = movesEnd ? (0, wanted) : (wanted, tiles - 1);
        // Widens a range shorter than 5 by moving the end that was just set: 7 to 7 becomes 2 to
        // 7, and 0 to 1 becomes 0 to 5. With 3 tiles, the whole level from 0 to 2 is left.
        line.UpdatePositions(movesEnd, updateVerticalIndex: true);
        Assert.Equal((start, end), (line.practiceStart, line.practiceEnd));
        line.speedPercent = 5;
        line.UpdateSpeed();
        // Speeds below 20 percent are raised to 20, which becomes 0.2 after the restart.
        Assert.Equal(20, line.speedPercent);

        Menu.Unpause();
        RunUntil(() => scnGame.instance.Exists() && !scnGame.instance.isLoading && Controller.currentState == States.Start);
        Assert.Equal((start, end - start, 0.2f), (GCS.checkpointNum, GCS.practiceLength, GCS.currentSpeedTrial));
    }

    /// <summary>The level's folder may be renamed, or its drive unplugged, during play.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_level_whose_file_is_gone_can_be_paused_and_shows_the_default_icon(bool isPractised)
    {
        LoadNew("0, 0, 0, 0, 0, 0, 0, 0");
        if (isPractised) BeginPractice();
        Start();
        RunUntil(static () => Controller.currentState == States.PlayerControl);
        string file = GCS.customLevelPaths![0];
        // Deleted only while the level runs, so loading has succeeded and just the menu has to do
        // without the file.
        File.Delete(file);
        Pause();
        PauseLevelButton button = isPractised ? Menu.practiceTimeline.speedButton : Menu.pauseLevel.levels[0];
        Assert.NotNull(button.icon!.Sprite);
        Assert.DoesNotContain(Logged, text => text.Contains(Path.GetFileName(file)));
        // A file that exists but is empty gives no name, rather than an exception.
        File.WriteAllText(file, "");
        Assert.Null(QuorBase.GetCustomLevelName(file));
    }

    private void BeginPractice()
    {
        // The mode is switched during a run, so a level still waiting at its start is started
        // first; one that is already running is left alone.
        if (Controller.currentState == States.Start) Start();
        Controller.SetPracticeMode(true);
        // The switch loads the level again, which puts the controller back into Start.
        RunUntil(() => Controller.currentState == States.Start && !scnGame.instance.isLoading);
        Frames(60);
    }

    private PracticeTimeline PauseInPractice()
    {
        BeginPractice();
        Pause();
        Assert.True(Menu.practiceTimeline.Object.IsActive);
        return Menu.practiceTimeline;
    }
}
