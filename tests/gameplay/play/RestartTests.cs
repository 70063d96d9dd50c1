/*
 * Checks that a restart within the same scene leaves nothing of the previous run behind. The main
 * tests take a SceneLook snapshot of a loaded level, play and end a run, call BeginAgain, and
 * compare a second snapshot with the first. The others look at what happens around a restart: keys
 * pressed after a fail, a run stopped during a pause, and practice mode after an early pause.
 * QelC.auto and GCS.checkpointNum are static, so their values carry over from one step to the next
 * and are set just before the step that depends on them.
 */
using Tessaroon.Engine;
using Tessaroon.Probe;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Restarting a level in the same scene must undo everything that the last run has changed.</summary>
public class RestartTests() : PlayTest(hasPictures: true)
{
    /// <summary>
    /// Events for taps, a hold, a field, a checkpoint, changes to the look and position of tiles, screen effects, and rings of
    /// different sizes.
    /// </summary>
    private const string Changing = """
        {"floor": 2, "eventType": "Multitap", "taps": 3}, {"floor": 3, "eventType": "Hold", "duration": 1},
        {"floor": 4, "eventType": "RecolorTrack", "startTile": [0, "Start"], "endTile": [0, "End"],
            "trackGlowIntensity": 20, "trackColor": "ff0000", "trackStyle": "Neon"},
        {"floor": 4, "eventType": "MoveTrack", "startTile": [0, "Start"], "endTile": [0, "End"],
            "positionOffset": [1, 1], "rotationOffset": 30, "scale": [50, 50], "opacity": 50},
        {"floor": 4, "eventType": "Bloom", "threshold": 10, "intensity": 20, "color": "00ff00"},
        {"floor": 4, "eventType": "ScreenTile", "tile": [2, 2]},
        {"floor": 5, "eventType": "SetSpeed", "speedType": "Bpm", "beatsPerMinute": 240}, {"floor": 5, "eventType": "Checkpoint"},
        {"floor": 6, "eventType": "FreeRoam", "duration": 8, "size": [4, 4], "outTime": 4},
        {"floor": 1, "eventType": "MultiPlanet", "planets": 3}, {"floor": 2, "eventType": "MultiPlanet", "planets": 2},
        {"floor": 9, "eventType": "MultiPlanet", "planets": 3, "ring": 5}
        """;

    /// <summary>
    /// Starts with a comma because LoadNew takes its settings as a continuation of others. With it,
    /// tiles behind the planets change during a run as well, which gives the restart more to undo.
    /// </summary>
    private const string Leaving = """, "trackAnimation": "None", "trackDisappearAnimation": "Retract", "beatsBehind": 1""";

    /// <summary>
    /// The empty string stands for the level that LoadAndWait builds from Changing and Leaving. The
    /// paths are relative to the working directory.
    /// </summary>
    public static TheoryData<string> Levels =>
    [
        Orrery, Effects, "fixtures/levels/decorations/main.korvex", "", "1-1", "1-2", "1-3", "1-X", "6-2", "6-X",
        // Leave out the level of version 15, because its first beat only comes after hours.
        .. Directory.GetFiles("fixtures/levels", "v*.korvex").Where(static path => !path.EndsWith("v15.korvex")),
    ];

    [Theory]
    [MemberData(nameof(Levels))]
    public void A_restarted_level_is_the_same_as_a_freshly_loaded_one(string level)
    {
        LoadAndWait(level, fromTile: 0);
        // Taken before any run has started, so it is the state that the restart has to reach.
        Dictionary<string, string> fresh = SceneLook.Take();
        byte[] picture = PictureOfRun();
        // PictureOfRun stops at 70 percent with autoplay still on. Without it, the rest of the run
        // gets no presses.
        QelC.auto = false;
        PlayToEnd();
        // A checkpoint that the run has reached would make the restart begin there, but the
        // reference was loaded from tile 0.
        GCS.checkpointNum = 0;
        BeginAgain();
        SceneLook.AssertSame(fresh, SceneLook.Take());
        // SceneLook goes through planetList, while this goes through allPlanets, so a planet that
        // is missing from the first list is checked too.
        Assert.All(Controller.planetarySystem.allPlanets, static planet => Assert.Equal(1, planet.planetScale));
        // The second picture is made by playing the restarted level in the same way up to the same
        // moment.
        Assert.InRange(ShareOfDifferent(picture, PictureOfRun()), 0, 0.01);
    }

    [Theory]
    [InlineData(Orrery, 10)]
    [InlineData(Effects, 12)]
    [InlineData("", 5)]
    [InlineData("1-X", 40)]
    public void A_restart_in_the_middle_is_the_same_as_loading_the_level_there(string level, int tile)
    {
        // The reference comes from a load that begins at the tile itself. The level is then loaded
        // again from tile 0, so that the restart has to get there from a real run.
        LoadAndWait(level, tile);
        Dictionary<string, string> fresh = SceneLook.Take();
        LoadAndWait(level, fromTile: 0);
        QelC.auto = true;
        Start();
        // The run has to pass the tile before it ends. For tile 10, autoplay goes on to tile 11,
        // and the restart then has to go back by at least one tile.
        RunUntil(() => Controller.currentSeqID > tile);
        QelC.auto = false;
        PlayToEnd();
        GCS.checkpointNum = tile;
        BeginAgain();
        SceneLook.AssertSame(fresh, SceneLook.Take());
    }

    [Fact]
    public void A_restart_undoes_what_the_levels_script_did_to_the_planets()
    {
        Persistence.enableProEvents = true;
        LoadNew("0, 0, 0, 0, 0, 0", """{"floor": 2, "eventType": "CallMethod", "method": "ShrinkPlanetRadius(1, str:Linear)"}""",
            settings: ", \"customClass\": \"LevelPalette\"");
        Frames(60);
        Dictionary<string, string> fresh = SceneLook.Take();
        QelC.auto = true;
        Start();
        // The event is on tile 2, so the script has been called by the time the planets are beyond
        // tile 3.
        RunUntil(static () => Controller.currentSeqID > 3);
        QelC.auto = false;
        PlayToEnd();
        BeginAgain();
        SceneLook.AssertSame(fresh, SceneLook.Take());
    }

    [Fact]
    public void Pressing_several_keys_after_a_fail_restarts_the_level_only_once()
    {
        LoadNew("0, 0, 0, 0, 0, 0");
        Start();
        RunUntil(static () => Controller.currentState == States.Fail2);
        // A key goes down in each frame while the other one is lifted: F at 0, J at 1, F again at
        // 2. Without the release, a key would still be held when its next turn comes. The loop
        // ends with the first frame that leaves Fail2.
        for (int i = 0; Controller.currentState == States.Fail2; i++)
        {
            (KeyCode struck, KeyCode lifted) = i % 2 == 0 ? (KeyCode.F, KeyCode.J) : (KeyCode.J, KeyCode.F);
            Host.Press(struck);
            Host.Release(lifted);
            Host.RunFrame();
        }
        Assert.False(scrUIController.instance!.isWipingToBlack);
    }

    /// <summary>At this slow tempo, the planets are still easing into the pause when the run is stopped.</summary>
    [Fact]
    public void No_planet_jumps_in_the_run_after_one_that_was_stopped_during_a_pause()
    {
        LoadNew("0, 0, 0, 0, 0, 0, 0, 0", """{"floor": 4, "eventType": "Pause", "duration": 1}""", settings: ", \"bpm\": 30");
        QelC.auto = true;
        Start();
        // Stops on the tile with the pause. A beat lasts 60 / 30 = 2 seconds here, so the one beat
        // of the pause has only just begun.
        RunUntil(static () => Controller.currentSeqID == 4);
        BeginAgain();
        QelC.auto = false;
        Start();
        Assert.InRange(LongestStep(), 0, Controller.tileSize / 2);
    }

    /// <summary>The game is paused before the song has been scheduled, or just after that.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(10)]
    public void Practice_that_follows_a_pause_right_after_the_start_waits_for_a_press(int framesBeforePause)
    {
        LoadNew("0, 0, 0, 0, 0, 0");
        Frames(60);
        Tap();
        Frames(framesBeforePause);
        Assert.True(Controller.TogglePauseGame());
        Controller.SetPracticeMode(true);
        // Both conditions are needed, because the change to practice mode goes through a
        // transition and a load.
        RunUntil(static () => !Controller.transitioningLevel && !scnGame.instance.isLoading);
        // Gives the song two seconds' worth of frames at 60 per second in which it could wrongly
        // start by itself.
        Frames(120);
        Assert.Equal((States.Start, false), (Controller.currentState, scrConductor.instance!.hasSongStarted));
    }

    /// <summary>
    /// An empty name builds a level of eleven angles and thus twelve tiles, enough for the events
    /// in Changing, which go up to floor 9. The wait of 60 frames is the same for each load, so
    /// snapshots are taken equally long after it.
    /// </summary>
    private void LoadAndWait(string level, int fromTile)
    {
        if (level.Length > 0) Load(level, fromTile);
        else LoadNew("0, 0, 0, 0, 90, 0, 0, 0, 0, 0, 0", Changing, fromTile, Leaving);
        Frames(60);
    }

    /// <summary>Plays 70 percent of the level automatically, and takes a picture there.</summary>
    private byte[] PictureOfRun()
    {
        // The same seed gives both runs the same random numbers, otherwise their pictures could
        // not be compared.
        Chance.Seed(1);
        QelC.auto = true;
        Start();
        double end = Tiles[^1].entryTime * 0.7;
        Play(new KeyScript([(end, end)]), isOver: () => SongTime > end - 1e-4);
        Host.Draws = true;
        // The only frame that is drawn moves time on by a millionth of a second, so the picture
        // shows the moment at which Play has stopped.
        Host.FrameSeconds = 1e-6;
        Host.RunFrame();
        Host.Draws = false;
        return Drawing.ReadPixels()!;
    }

    /// <summary>The share of bytes that differ visibly. Tails and sparks are slightly different in each run.</summary>
    private static double ShareOfDifferent(byte[] expected, byte[] actual)
    {
        const int visible = 40;
        int different = 0;
        for (int i = 0; i < expected.Length; i++)
            if (Math.Abs(expected[i] - actual[i]) > visible) different++;
        return (double)different / expected.Length;
    }
}
