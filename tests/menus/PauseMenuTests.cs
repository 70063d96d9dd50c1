using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Menus;

public class PauseMenuTests : PauseTest
{
    [Fact]
    public void The_song_stops_on_its_sample_and_goes_on_in_step()
    {
        Load("1-2");
        PlayAndPause(atSeconds: 2);
        AudioSource song = scrConductor.instance!.song;
        double place = song.ClipSeconds, ahead = place - SongTime;
        Frames(200);
        Assert.Equal(place, song.ClipSeconds);

        Press(KeyCode.Space);
        RunUntil(() => !Controller.paused);
        Assert.False(Menu.IsShown);
        Frames(60);
        Assert.True(song.ClipSeconds > place + 0.9);
        Assert.Equal(ahead, song.ClipSeconds - SongTime, 0.001);
    }

    [Fact]
    public void In_debug_mode_a_level_s_beats_stand_in_for_its_hit_sounds_and_its_time_is_counted()
    {
        float before = Analytics.OfficialLevelsTime;
        Load("1-2");
        QelC.debug = true;
        GCS.d_hitsounds = false;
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
    public void Who_only_clicks_pauses_by_a_button_that_goes_with_the_first_key()
    {
        Load("1-2");
        SceneObject button = QuorBase.uiController.pauseButton.Object;
        Assert.False(button.IsActive);
        Click(new Vector2(300));
        RunUntil(static () => Controller.currentState == States.PlayerControl);
        int tile = Controller.currentSeqID;
        Vector3 place = button.Transform.Position;
        Click(new Vector2(place.X, place.Y));
        Assert.Equal((true, tile), (Controller.paused, Controller.currentSeqID));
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
    public void Keys_walk_over_buttons_and_levels()
    {
        Load("1-2");
        PlayAndPause(atSeconds: 1);
        int last = Menu.pauseButtons.Length - 1;
        Press(KeyCode.LeftArrow);
        Assert.Equal(last, Menu.selectedIndex);
        Press(KeyCode.RightArrow, KeyCode.DownArrow, KeyCode.RightArrow, KeyCode.RightArrow, KeyCode.RightArrow);
        Assert.Equal((0, 1, "1-X"), (Menu.selectedIndex, Menu.selectedVerticalIndex, Menu.currentPauseLevel));
        Press(KeyCode.DownArrow);
        Assert.Equal((0, "1-2"), (Menu.selectedVerticalIndex, Menu.currentPauseLevel));
        // Down and up again between two frames.
        Host.Press(KeyCode.RightArrow);
        Host.Release(KeyCode.RightArrow);
        Frames(3);
        Assert.Equal(1, Menu.selectedIndex);
        Press(KeyCode.Escape);
        Assert.False(Controller.paused);
    }

    /// <summary>Medals and levels fly to each other's places meanwhile.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(60)]
    public void Below_a_story_s_buttons_a_quick_player_gets_what_a_slow_one_gets(int framesBetween)
    {
        Load("T2-X", fromTile: 100);
        GCS.pauseMedalStatsCurrent = [3, 3, 3, 3, 3, 3, 3];
        PlayAndPause(atSeconds: 0);
        Go(KeyCode.DownArrow, KeyCode.DownArrow, KeyCode.DownArrow);
        Frames(60);
        Assert.Equal((0, Menu.currentButtons[0]), (Menu.selectedVerticalIndex, Menu.currentPauseButton));

        Go(KeyCode.UpArrow, KeyCode.UpArrow, KeyCode.Space);
        RunUntil(static () => Controller is { currentState: States.Start, paused: false } && !scnGame.instance.isLoading);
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
    public void A_key_right_after_a_drag_along_the_levels_leads_to_the_buttons_for_good()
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
        Press(KeyCode.UpArrow);
        Frames(60);
        Assert.Equal((0, Menu.currentButtons[0]), (Menu.selectedVerticalIndex, Menu.currentPauseButton));
    }

    /// <summary>By the level's button, or where a notice asks for it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_restart_begins_with_the_first_tile_also_behind_a_checkpoint(bool byButton)
    {
        LoadNew("0, 0, 0, 0, 0, 0, 0, 0", """{"floor": 2, "eventType": "Checkpoint"}""");
        PlayAndPause(atSeconds: 3.5);
        Assert.Equal(2, GCS.checkpointNum);
        if (byButton) Press(KeyCode.DownArrow, KeyCode.Return);
        else Controller.Restart(fromBeginning: true);
        RunUntil(static () => Controller is { currentState: States.Start, paused: false } && !scnGame.instance.isLoading);
        Assert.Equal((0, 0), (GCS.checkpointNum, Controller.currentSeqID));
    }

    [Fact]
    public void After_a_speed_trial_the_drawer_offers_its_scenes_and_no_speeds()
    {
        Persistence.pemmelStoryProgress = 5;
        GCS.speedTrialMode = true;
        Scenes.Load(GCNS.sceneTP1);
        RunUntil(static () => Controller.Exists() && Controller.currentState == States.PlayerControl);
        Frames(60);
        Pause();
        Press(KeyCode.DownArrow, KeyCode.RightArrow);
        Assert.Equal("TP-2", Menu.subtitle.Content);
    }

    [Fact]
    public void What_a_speed_trial_has_won_hangs_in_the_next_pause_of_the_same_scene()
    {
        int world = GCNS.worldData["2"].index;
        Persistence.SetPercentCompletion(world, 1);
        GCS.speedTrialMode = true;
        Load("2-X");
        PlayAndPause(atSeconds: 1);
        Assert.Single(Menu.pauseLevel.lanternsAlpha);
        Controller.TogglePauseGame();
        Persistence.SetBestSpeedTrial(world, 1.2f);
        Pause();
        Assert.Equal(2, Menu.pauseLevel.lanternsAlpha.Count);
    }

    [Theory]
    [InlineData("keys")]
    [InlineData("pad")]
    [InlineData("mouse")]
    public void The_settings_open_and_the_game_goes_on_by(string hand)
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
            if (hand == "mouse")
            {
                RectTransform body = button.rectangleRT;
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
    public void The_editor_opens_a_level_where_play_stood(bool isSelected)
    {
        Persistence.acceptedAgreement = true;
        LoadNew("0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0");
        PlayAndPause(atSeconds: 4);
        int tile = Controller.currentSeqID;
        Assert.InRange(tile, 5, 12);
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
    public void A_level_with_a_run_to_save_can_be_left_when_nothing_can_be_saved()
    {
        Load("3-X", fromTile: 63);
        PlayAndPause(atSeconds: 0);
        File.Delete(General);
        Directory.CreateDirectory(General);
        Press(KeyCode.LeftArrow, KeyCode.Space);
        RunUntil(static () => Controller.exitingToMainMenu);
    }

    [Fact]
    public void A_pause_that_ends_in_its_own_frame_opens_no_menu()
    {
        Load("1-2");
        PlayAndPause(atSeconds: 1);
        Press(KeyCode.Escape);
        Controller.TogglePauseGame();
        Controller.TogglePauseGame();
        Frames(3);
        Assert.Equal((false, false), (Controller.paused, Menu.IsShown));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_pause_in_the_middle_of_a_hold_costs_nothing(bool letsGo)
    {
        LoadNew("0, 0, 0, 0, 0", """{"floor": 2, "eventType": "Hold", "duration": 2}""");
        Start();
        RunUntil(() => SongTime >= Tiles[1].entryTime);
        Tap();
        RunUntil(() => SongTime >= Tiles[2].entryTime);
        Host.Press(KeyCode.Space);
        Frames(30);
        Pause();
        if (letsGo) Host.Release(KeyCode.Space);
        Press(KeyCode.Escape);
        Assert.False(Controller.paused);
        RunUntil(() => SongTime >= Tiles[3].entryTime);
        Host.Release(KeyCode.Space);
        Frames(2);
        Assert.Equal((States.PlayerControl, 3), (Controller.currentState, Controller.currentSeqID));
    }

    /// <summary>Any key chooses, but not those that mean something else here.</summary>
    [Theory]
    [InlineData(KeyCode.LeftShift, GCNS.sceneGame)]
    [InlineData(KeyCode.LeftControl, GCNS.sceneGame)]
    [InlineData(KeyCode.C, GCNS.sceneCalibration)]
    public void Keys_with_a_meaning_of_their_own_choose_nothing(KeyCode key, string scene)
    {
        Load("1-2");
        PlayAndPause(atSeconds: 1);
        List<string> errors = [];
        Action<LogEntry> listen = entry => { if (entry.Level >= LogLevel.Error) errors.Add(entry.Text); };
        Log.Written += listen;
        Tap(key);
        Frames(30);
        Log.Written -= listen;
        Assert.Equal(scene, Scenes.Active.Name);
        Assert.True(scene != GCNS.sceneGame || Controller.paused);
        Assert.Empty(errors);
    }

    [Fact]
    public void A_practice_range_is_dragged_on_the_line_and_heard_from_its_start()
    {
        Load(Orrery);
        PracticeTimeline line = PauseInPractice();
        (line.practiceStart, line.practiceEnd) = (0, line.levelLength);
        line.UpdatePositions(changedEnd: true, updateVerticalIndex: false);
        scrConductor.instance!.song.Volume = 0;
        // In a window of another shape than the one in which the menu was made.
        Window.SetSize(1024, 768);
        Frames(2);
        foreach ((float from, float to) in new[] { (0.1f, 0.25f), (0.9f, 0.75f) })
        {
            PointAt(from);
            Host.Press(KeyCode.Mouse0);
            Host.RunFrame();
            PointAt(to);
            Host.Release(KeyCode.Mouse0);
            Frames(12);
            Assert.Equal(line.FloorToTime(line.practiceStart), HeardSeconds(), 0.3);
            Assert.Equal(1, line.audioSource.Volume);
        }
        Assert.Equal(0.25f, Share(line.practiceStart), 0.05f);
        Assert.Equal(0.75f, Share(line.practiceEnd), 0.05f);
        Assert.Equal(PlaceOn(Share(line.practiceStart)).X, line.startButton.rectTransform.Position.X, 1f);

        // It ends with the range.
        RunUntil(() => HeardSeconds() > line.FloorToTime(line.practiceEnd) - 0.1);
        Frames(12);
        Assert.False(line.audioSource.IsPlaying);

        double HeardSeconds() => line.audioSource.ClipSeconds - scrConductor.instance!.ClipSecondsAt(0);
        float Share(int tile) => line.FloorToTime(tile) / line.levelDur;
        Vector3 PlaceOn(float share) =>
            line.timeline.ToWorld(new Vector3(line.timeline.Min.X + share * line.timeline.Size.X, 0, 0));

        void PointAt(float share)
        {
            Host.MovePointer(new Vector2(PlaceOn(share).X, PlaceOn(share).Y));
            Frames(2);
        }
    }

    /// <summary>Practice near the end of a level is shorter than what can be chosen in the pause.</summary>
    [Fact]
    public void Practice_goes_on_after_a_pause_in_which_nothing_was_chosen()
    {
        LoadNew("0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0", settings: ", \"bpm\": 60");
        QelC.auto = true;
        Start();
        RunUntil(static () => Controller.currentSeqID == Tiles.Count - 2);
        PracticeTimeline line = PauseInPractice();
        Assert.True(GCS.practiceLength < line.practiceEnd - line.practiceStart);
        Menu.Unpause();
        Assert.False(Controller.paused);

        Pause();
        line.ChangeSpeed(increase: true);
        Menu.Unpause();
        Assert.Equal((0.95f, 5), (GCS.currentSpeedTrial, GCS.practiceLength));
    }

    /// <summary>In tiles: how many there are, what the player asks for, and what he gets.</summary>
    [Theory]
    [InlineData(3, true, 2, 0, 2)]
    [InlineData(8, false, 7, 2, 7)]
    [InlineData(8, true, 1, 0, 5)]
    [InlineData(20, true, 15, 0, 15)]
    public void A_practice_range_stays_within_the_level(int tiles, bool movesEnd, int wanted, int start, int end)
    {
        LoadNew(string.Join(',', Enumerable.Repeat(0, tiles - 1)));
        PracticeTimeline line = PauseInPractice();
        (line.practiceStart, line.practiceEnd) = movesEnd ? (0, wanted) : (wanted, tiles - 1);
        line.UpdatePositions(movesEnd, updateVerticalIndex: true);
        Assert.Equal((start, end), (line.practiceStart, line.practiceEnd));
        line.speedPercent = 5;
        line.UpdateSpeed();
        Assert.Equal(20, line.speedPercent);

        Menu.Unpause();
        RunUntil(() => scnGame.instance.Exists() && !scnGame.instance.isLoading && Controller.currentState == States.Start);
        Assert.Equal((start, end - start, 0.2f), (GCS.checkpointNum, GCS.practiceLength, GCS.currentSpeedTrial));
    }

    /// <summary>Its folder may be renamed or unplugged while it plays.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_level_whose_file_is_gone_is_paused_without_its_icon(bool isPractised)
    {
        LoadNew("0, 0, 0, 0, 0, 0, 0, 0");
        if (isPractised) BeginPractice();
        Start();
        RunUntil(static () => Controller.currentState == States.PlayerControl);
        string file = GCS.customLevelPaths![0];
        File.Delete(file);
        Pause();
        PauseLevelButton button = isPractised ? Menu.practiceTimeline.speedButton : Menu.pauseLevel.levels[0];
        Assert.NotNull(button.icon!.Sprite);
        Assert.DoesNotContain(Logged, text => text.Contains(Path.GetFileName(file)));
        File.WriteAllText(file, "");
        Assert.Null(QuorBase.GetCustomLevelName(file));
    }

    private void BeginPractice()
    {
        if (Controller.currentState == States.Start) Start();
        Controller.SetPracticeMode(true);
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
