using Tessaroon.Engine;

namespace Tessaroon.Tests.Menus;

/// <summary>The world map as players find it.</summary>
public class MapTests : MapTest
{
    private string NextScene()
    {
        string before = QuorBase.sceneName;
        RunUntil(() => QuorBase.sceneName != before && Controller.Exists());
        return QuorBase.sceneName;
    }

    [Fact]
    public void A_new_player_reaches_the_first_level_with_one_step_and_comes_back_to_its_world()
    {
        Enter(GCNS.sceneSplash);
        Assert.True(TellsHowToWalk());
        double start = Time.Now;
        Walk("r");
        Assert.Equal(GCNS.sceneGame, NextScene());
        Assert.Equal("1-1", GCS.internalLevelName);
        Assert.InRange(Time.Now - start, 0, 5);
        RunUntil(static () => scnGame.instance.OrNull() is { isLoading: false });
        Controller.QuitToMainMenu();
        Assert.Equal(GCNS.sceneLevelSelect, NextScene());
        Frames(5);
        Assert.Equal(((5, -2), "1"), (Place, Map.lastVisitedWorld));
        Assert.False(TellsHowToWalk());

        static bool TellsHowToWalk() => World.FindAll<FirstSteps>().Any(static text => text.Object.IsActive);
    }

    [Fact]
    public void The_menu_s_key_is_told_until_it_was_used_once()
    {
        Enter(GCNS.sceneLevelSelect);
        Assert.True(IsTold());
        Controller.TogglePauseGame();
        // Whoever quits here leaves the saves alone.
        Assert.False(Persistence.knowsMenuKey);
        Controller.TogglePauseGame();
        Host.RunFrame();
        Assert.False(IsTold());
        Enter(GCNS.sceneLevelSelect);
        Assert.False(IsTold());

        static bool IsTold() => World.FindAll<MenuKeyHint>().Any(static text => text.Object.IsActive);
    }

    [Fact]
    public void The_way_back_from_the_editor_ends_before_its_gate()
    {
        Enter(GCNS.sceneLevelSelect);
        Walk("llllu");
        Assert.Equal(GCNS.sceneEditor, NextScene());
        Scenes.Load(GCNS.sceneLevelSelect);
        RunUntil(static () => scnLevelSelect.instance.Exists() && Controller.currentState == States.PlayerControl);
        Assert.Equal((-4, 0), Place);
        Walk("r");
    }

    [Fact]
    public void The_calibration_leads_back_to_the_map_also_after_a_visit_from_a_level()
    {
        GCS.lastVisitedScene = GCNS.sceneGame;
        Enter(GCNS.sceneLevelSelect);
        Walk("llllllu");
        Wait(3);
        scrCalibrationPlanet.instance!.Quit();
        Host.RunFrame();
        Assert.Equal(GCNS.sceneLevelSelect, QuorBase.sceneName);
    }

    [Fact]
    public void A_typed_letter_takes_the_place_of_the_one_before_it_on_the_same_tile()
    {
        Enter(GCNS.sceneLevelSelect);
        GCS.typingMode = true;
        Walk("lrlr");
        GCS.typingMode = false;
        Assert.Equal(2, Controller.typingLetters.Count);
    }

    [Fact]
    public void Who_erases_his_progress_far_out_on_the_map_begins_where_a_new_player_does()
    {
        Persistence.CompleteAllWorlds();
        Enter(GCNS.sceneLevelSelect);
        Map.JumpToWorldPortal("9");
        Wait(1);
        Assert.NotEqual((0, 0), Place);
        Persistence.ClearData();
        Enter(GCNS.sceneLevelSelect);
        Assert.Equal((0, 0), Place);
        Walk("l");
    }

    [Fact]
    public void Who_leaves_the_map_while_the_story_s_gate_draws_him_in_is_not_called_back()
    {
        Persistence.CompleteAllWorlds();
        Enter(GCNS.sceneLevelSelect);
        World.FindAll<scrZephraneEntrance>(includeInactive: true).Single().Enter();
        Wait(1);
        Scenes.Load(GCNS.sceneCalibration);
        Wait(3);
        Assert.Equal(GCNS.sceneCalibration, QuorBase.sceneName);
        Assert.DoesNotContain(Logged, static text => text.Contains("Exception"));
    }

    /// <summary>Few worlds have a joke; where the others stood there is only road.</summary>
    [Fact]
    public void In_April_the_pad_goes_from_world_to_world_and_digits_without_one_do_nothing()
    {
        Persistence.CompleteAllWorlds();
        GCS.FOOL_JOKER = true;
        Input.Queue(new InputEvent(InputEventKind.PadConnected));
        Enter(GCNS.sceneLevelSelect);
        var visited = new List<string>();
        for (int i = 0; i < 4; i++)
        {
            Steer(PadButton.Right);
            visited.Add(Place == (0, 0) ? "" : Map.lastVisitedWorld);
        }
        Assert.Equal(["1J", "2J", "3J", ""], visited);
        Steer(PadButton.Left);
        Assert.Equal("3J", Map.lastVisitedWorld);
        (int, int) here = Place;
        Tap(KeyCode.Alpha4);
        Wait(1);
        Assert.Equal(here, Place);
    }

    [Fact]
    public void A_lift_leads_to_the_second_changing_room_and_back()
    {
        Enter(GCNS.sceneLevelSelect);
        Walk("ddddddrrr");
        Wait(1.5);
        Assert.Equal((3, -19), Place);
        Walk("llu");
        Assert.Equal(QelUtils.GetColor(PlanetColor.Jungle), Persistence.GetPlayerColor(Controller.chosenPlanet.isRed));
        Walk("drr");
        Wait(1.5);
        Assert.Equal((3, -6), Place);
        Walk("l");
    }

    [Fact]
    public void A_tile_beside_the_street_hurries_the_planets_to_drums_and_calms_them_again()
    {
        Enter(GCNS.sceneLevelSelect);
        AudioSource drums = scrConductor.instance!.song2!;
        Assert.Equal((1, 0), (Controller.speed, drums.Volume));
        Walk("llld");
        Wait(0.3);
        Assert.Equal((2, 0.7f), (Controller.speed, drums.Volume));
        Walk("ud");
        Wait(0.3);
        Assert.Equal((1, 0), (Controller.speed, drums.Volume));
    }

    [Fact]
    public void The_sky_does_not_cloud_over_while_one_waits()
    {
        Enter(GCNS.sceneLevelSelect);
        ParticleSystem clouds = World.Find<SetHalloweenClouds>()!.Get<ParticleSystem>()!;
        int before = clouds.Count;
        Wait(30);
        Assert.InRange(clouds.Count, before - 2, before + 2);
    }

    /// <summary>What a release lacks, or a damaged save names, is no dead end.</summary>
    [Theory]
    [InlineData("1-3", "1-3")]
    [InlineData("0-0", "1-1")]
    [InlineData("1-0", "1-1")]
    [InlineData("1-4", "1-1")]
    [InlineData("13-3", "1-1")]
    [InlineData("1", "1-1")]
    public void Who_continues_comes_to_a_level_that_is_there(string saved, string leadsTo)
    {
        Persistence.savedCurrentLevel = saved;
        Assert.Equal(leadsTo, scrController.LastLevelPlayed());
    }

    /// <summary>Also after steps at odd moments, and when the song has gone round.</summary>
    [Theory]
    [InlineData("", 4)]
    [InlineData("ddrrl", 30)]
    [InlineData("llrrddrr", 160)]
    [InlineData("llldul", 160)]
    public void On_every_beat_the_planets_point_along_the_roads(string way, int beat)
    {
        Enter(GCNS.sceneLevelSelect);
        foreach (char step in way)
        {
            Wait(0.1);
            Walk(step.ToString());
        }
        double time = beat * scrConductor.instance.crotchetAtStart;
        RunUntil(() => SongTime >= time - 0.1);
        RunUntil(() => SongTime >= time, fps: 1000);
        double quarters = Controller.chosenPlanet.angle / (Math.PI / 2);
        Assert.Equal(Math.Round(quarters), quarters, 0.02);
    }

    [Fact]
    public void Tiles_that_come_back_into_view_do_not_show_that_they_were_walked_on()
    {
        Enter(GCNS.sceneLevelSelectDesktop);
        Walk("d");
        scrFloor walked = Controller.currFloor!;
        Walk("u");
        walked.OnVisible();
        Assert.Equal(0, walked.floorRenderer.Material.GetColor(Shader.PropertyId("_LightColor")).A);
    }

    /// <summary>A beat more or less in the round, and planets and song would fall apart after a minute.</summary>
    [Fact]
    public void The_song_and_its_drums_go_round_in_whole_beats()
    {
        Enter(GCNS.sceneLevelSelect);
        scrConductor conductor = scrConductor.instance!;
        foreach (AudioSource track in (AudioSource[])[conductor.song, conductor.song2!])
        {
            double beats = (double)track.Clip!.FrameCount / track.Clip.SampleRate * conductor.bpm / 60;
            Assert.Equal(Math.Round(beats), beats, 6);
        }
    }

    [Fact]
    public void Fifty_visits_leave_nothing_behind()
    {
        const int warmUp = 10, visits = 50;
        const long mostBytes = 5_000_000;
        long before = 0;
        string[] places = [.. new[] { GCNS.sceneLevelSelect, GCNS.sceneCustomLevelSelect }.Where(Scenes.IsRegistered)];
        for (int visit = 1; visit <= visits; visit++)
        {
            foreach (string place in places)
            {
                Scenes.Load(place);
                Frames(30);
            }
            if (visit == warmUp) before = GC.GetTotalMemory(forceFullCollection: true);
        }
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - before, long.MinValue, mostBytes);
    }

    [Theory]
    [InlineData("", false)]
    [InlineData("<html>", false)]
    [InlineData("[1]", false)]
    [InlineData("{\"German\": {\"text\": \"Neu\"}}", false)]
    [InlineData("{\"English\": {\"text\": \"New\", \"url\": 3}}", true)]
    public void News_come_in_the_language_of_the_player(string feed, bool isThere) =>
        Assert.Equal(isThere ? new NewsData("New", "", "", "", "") : null, NewsData.Read(feed, SystemLanguage.English));
}
