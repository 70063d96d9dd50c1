/*
 * Walks the map onto tiles that open a level, the editor, the calibration or the story, and checks
 * where the player returns and what the save, the music and the tiles are like afterwards. Global
 * state and the save are set first, then Enter loads the map and waits until it accepts input.
 * Walk asserts that the planet reaches the next cell, so a closing Walk proves that the map can
 * still be played. NextScene waits for a change of scene that a step or call has set off.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Menus;

/// <summary>The game's own world map.</summary>
public class MapTests : MapTest
{
    /// <summary>
    /// Must be called while the old scene is still active, since it takes the current name as the
    /// one to leave. Waiting for a controller as well keeps callers from using Controller before
    /// the new scene has one.
    /// </summary>
    private string NextScene()
    {
        string before = QuorBase.sceneName;
        RunUntil(() => QuorBase.sceneName != before && Controller.Exists());
        return QuorBase.sceneName;
    }

    [Fact]
    public void A_new_player_reaches_the_first_level_with_one_step_and_comes_back_to_its_world()
    {
        // The splash scene has to lead to the map by itself, since Enter waits until a map is
        // there.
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
        Enter(GCNS.sceneLevelSelect);
        Assert.Equal((5, -2), Place);

        static bool TellsHowToWalk() => World.FindAll<ShownToNewPlayers>().Any(static text => text.Object.IsActive);
    }

    [Fact]
    public void The_hint_about_the_menu_key_disappears_once_the_key_has_been_used()
    {
        Enter(GCNS.sceneLevelSelect);
        Assert.True(IsTold());
        Controller.TogglePauseGame();
        // That the player knows the menu key is only saved when the menu closes: opening it just to quit must not change the
        // save.
        Assert.False(Persistence.knowsMenuKey);
        Controller.TogglePauseGame();
        Host.RunFrame();
        Assert.False(IsTold());
        Enter(GCNS.sceneLevelSelect);
        Assert.False(IsTold());

        static bool IsTold() => World.FindAll<MenuKeyHint>().Any(static text => text.Object.IsActive);
    }

    [Fact]
    public void Leaving_the_editor_returns_to_the_tile_in_front_of_its_gate()
    {
        Enter(GCNS.sceneLevelSelect);
        // Four steps left and one up end on the gate at (-4, 1), so the tile in front of it is
        // (-4, 0).
        Walk("llllu");
        Assert.Equal(GCNS.sceneEditor, NextScene());
        Scenes.Load(GCNS.sceneLevelSelect);
        RunUntil(static () => scnLevelSelect.instance.Exists() && Controller.currentState == States.PlayerControl);
        Assert.Equal((-4, 0), Place);
        Walk("r");
    }

    [Fact]
    public void Leaving_the_calibration_returns_to_the_map_even_if_a_level_had_opened_it_before()
    {
        // A leftover from an earlier level; if Quit went by it, the game scene would open instead
        // of the map.
        GCS.lastVisitedScene = GCNS.sceneGame;
        Enter(GCNS.sceneLevelSelect);
        Walk("llllllu");
        Wait(3);
        scrCalibrationPlanet.instance!.Quit();
        Host.RunFrame();
        Assert.Equal(GCNS.sceneLevelSelect, QuorBase.sceneName);
    }

    [Fact]
    public void A_typed_letter_replaces_the_previous_one_on_the_same_tile()
    {
        Enter(GCNS.sceneLevelSelect);
        GCS.typingMode = true;
        // The four steps land on (-1, 0), (0, 0), (-1, 0) and (0, 0), so two tiles get two letters
        // each and only two may remain.
        Walk("lrlr");
        GCS.typingMode = false;
        Assert.Equal(2, Controller.typingLetters.Count);
    }

    [Fact]
    public void After_progress_is_erased_the_map_opens_at_the_origin()
    {
        Persistence.CompleteAllWorlds();
        Enter(GCNS.sceneLevelSelect);
        Map.JumpToWorldPortal("9");
        Wait(1);
        // Without this check, the test would also pass if the jump had never moved the planet.
        Assert.NotEqual((0, 0), Place);
        Persistence.ClearData();
        Enter(GCNS.sceneLevelSelect);
        Assert.Equal((0, 0), Place);
        Walk("l");
    }

    [Fact]
    public void The_story_begins_three_steps_from_the_start_of_the_map()
    {
        ZephraneManager story = ZephraneManager.instance;
        story.CheckInstalled();
        story.CheckUpToDate();
        Persistence.CompleteAllWorlds();
        Enter(GCNS.sceneLevelSelect);
        Walk("ddl");
        Assert.Equal(story.GetMenuScene(), NextScene());
        // The manager is a shared instance, so its state is set back for the tests that follow.
        story.installed = false;
        story.CheckUpToDate();
    }

    [Fact]
    public void Leaving_the_map_cancels_the_animation_that_leads_into_the_story()
    {
        Persistence.CompleteAllWorlds();
        Enter(GCNS.sceneLevelSelect);
        World.FindAll<scrZephraneEntrance>(includeInactive: true).Single().Enter();
        Wait(1);
        // Leaves one second into the animation; the three seconds after it give an animation that
        // still ran time to change the scene or throw.
        Scenes.Load(GCNS.sceneCalibration);
        Wait(3);
        Assert.Equal(GCNS.sceneCalibration, QuorBase.sceneName);
        Assert.DoesNotContain(Logged, static text => text.Contains("Exception"));
    }

    /// <summary>Only three worlds have a joke version; the portals of the others are hidden.</summary>
    [Fact]
    public void On_the_April_map_game_pads_and_number_keys_only_reach_worlds_with_a_joke_version()
    {
        Persistence.CompleteAllWorlds();
        GCS.FOOL_JOKER = true;
        Input.Queue(new InputEvent(InputEventKind.PadConnected));
        Enter(GCNS.sceneLevelSelect);
        var visited = new List<string>();
        for (int i = 0; i < 4; i++)
        {
            // The fourth step to the right goes round to the origin, recorded as an empty string,
            // and one to the left from there reaches 3J again.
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
        // Ends on the lift at (3, -6). Walk checks the cell right after the tap, so the ride to
        // (3, -19) only has to be over after the wait.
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
    public void A_tile_doubles_the_speed_of_the_planets_and_adds_drums_until_it_is_used_again()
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
    public void The_number_of_clouds_stays_about_the_same_over_time()
    {
        Enter(GCNS.sceneLevelSelect);
        ParticleSystem clouds = World.Find<SetHalloweenClouds>()!.Get<ParticleSystem>()!;
        int before = clouds.Count;
        Wait(30);
        Assert.InRange(clouds.Count, before - 2, before + 2);
    }

    /// <summary>The save may name a level that this release lacks, or be damaged.</summary>
    [Theory]
    [InlineData("1-3", "1-3")]
    [InlineData("0-0", "1-1")]
    [InlineData("1-0", "1-1")]
    [InlineData("1-4", "1-1")]
    [InlineData("13-3", "1-1")]
    [InlineData("1", "1-1")]
    public void Continuing_leads_to_the_saved_level_or_to_the_first_if_that_does_not_exist(string saved, string leadsTo)
    {
        // A level number outside its world, an unknown world and a name without a dash fall back
        // to 1-1, while 1-3 is kept.
        Persistence.savedCurrentLevel = saved;
        Assert.Equal(leadsTo, scrController.LastLevelPlayed());
    }

    /// <summary>
    /// The planets must also be aligned after steps slightly off the beat, and after the song has started over.
    /// </summary>
    [Theory]
    [InlineData("", 4)]
    [InlineData("ddrrl", 30)]
    [InlineData("llrrddrr", 160)]
    [InlineData("llldul", 160)]
    public void On_every_beat_the_planets_are_aligned_with_the_paths(string way, int beat)
    {
        Enter(GCNS.sceneLevelSelect);
        foreach (char step in way)
        {
            Wait(0.1);
            Walk(step.ToString());
        }
        double time = beat * scrConductor.instance.crotchetAtStart;
        RunUntil(() => SongTime >= time - 0.1);
        // The last tenth of a second runs at 1000 frames per second, so the check comes about 1 ms
        // after the beat at most, instead of up to 17 ms at 60.
        RunUntil(() => SongTime >= time, fps: 1000);
        // Counts quarter turns, so an aligned planet gives a whole number: an angle of 3π/2 gives
        // 3, while 1.65 radians give about 1.05 and fail.
        double quarters = Controller.chosenPlanet.angle / (Math.PI / 2);
        Assert.Equal(Math.Round(quarters), quarters, 0.02);
    }

    [Fact]
    public void Tiles_that_come_back_into_view_do_not_glow_from_an_earlier_landing()
    {
        Enter(GCNS.sceneLevelSelectDesktop);
        Walk("d");
        scrFloor walked = Controller.currFloor!;
        Walk("u");
        walked.OnVisible();
        Assert.Equal(0, walked.floorRenderer.Material.GetColor(Shader.PropertyId("_LightColor")).A);
    }

    /// <summary>With a fraction of a beat left over, the planets would be off the beat as soon as the song repeats.</summary>
    [Fact]
    public void The_song_and_its_drums_last_a_whole_number_of_beats()
    {
        Enter(GCNS.sceneLevelSelect);
        scrConductor conductor = scrConductor.instance!;
        foreach (AudioSource track in (AudioSource[])[conductor.song, conductor.song2!])
        {
            // Frames divided by the sample rate are seconds, and times bpm / 60 they are beats:
            // 441,000 frames at 44,100 Hz last 10 s, which is 20 beats at 120 bpm.
            double beats = (double)track.Clip!.FrameCount / track.Clip.SampleRate * conductor.bpm / 60;
            Assert.Equal(Math.Round(beats), beats, 6);
        }
    }

    [Fact]
    public void Fifty_visits_to_the_map_and_the_browser_do_not_leak_memory()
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
            // What the first ten visits load and keep is not counted. The other forty may add
            // 5,000,000 bytes in all, or 125,000 a visit, and a full collection before both
            // readings leaves out garbage.
            if (visit == warmUp) before = GC.GetTotalMemory(forceFullCollection: true);
        }
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - before, long.MinValue, mostBytes);
    }

    /// <summary>
    /// Empty text, text that is not JSON, an array and a feed without the language give null. An
    /// entry with text but a number as its url still counts, with empty strings for the rest.
    /// </summary>
    [Theory]
    [InlineData("", false)]
    [InlineData("<html>", false)]
    [InlineData("[1]", false)]
    [InlineData("{\"German\": {\"text\": \"Neu\"}}", false)]
    [InlineData("{\"English\": {\"text\": \"New\", \"url\": 3}}", true)]
    public void News_is_only_read_if_the_feed_has_it_in_the_players_language(string feed, bool isThere) =>
        Assert.Equal(isThere ? new NewsData("New", "", "", "", "") : null, NewsData.Read(feed, SystemLanguage.English));
}
