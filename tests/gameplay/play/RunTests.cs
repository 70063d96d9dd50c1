/*
 * Plays levels from loading to their end and checks tile times, layout, judgements and the states
 * of the controller. A test loads a level with Load or LoadNew, begins the run with Start, and
 * moves it on with PlayToEnd, RunUntil or Frames before it reads Controller, Tiles or SongTime.
 * Tests of the layout leave out Start, because tiles and planets are in place before the first
 * press. Table writes the tiles as text, with which the test of many restarts finds any drift.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

public class RunTests : PlayTest
{
    [Theory]
    [InlineData(Orrery, 30)]
    [InlineData(Orrery, 1000)]
    [InlineData(Effects, 60)]
    [InlineData("1-1", 60)]
    [InlineData("1-X", 60)]
    public void Autoplay_wins_with_perfect_hits_at_low_and_high_frame_rates(string level, double fps)
    {
        Load(level, isAuto: true);
        Start();
        PlayToEnd(fps);
        Assert.Equal(States.Won, Controller.currentState);
        // The planets begin on the first tile, so it gets no judgement, and a level of n tiles has
        // n - 1 hits.
        Assert.Equal(Tiles.Count - 1, Hits(HitMargin.Perfect));
    }

    /// <summary>If any turn were too long or too short, the rest of the path would be out of time with the song.</summary>
    [Theory]
    [InlineData("1-1", 77)]
    [InlineData("1-2", 112)]
    [InlineData("1-3", 124)]
    [InlineData("1-X", 192)]
    public void The_last_tile_is_reached_on_the_last_chord_of_the_song(string level, double beat)
    {
        Load(level);
        // Turns beats into seconds: at 120 bpm, beat 77 would be at 77 * 60 / 120 = 38.5 s. The
        // tolerance is 3 ms.
        Assert.Equal(beat * 60 / scrConductor.instance!.bpm, Tiles[^1].entryTime, 0.003);
    }

    [Fact]
    public void Pauses_on_straight_tiles_in_files_of_version_9_are_lengthened_by_a_beat()
    {
        LoadNew("0, 0, 0, 0", """{"floor": 2, "eventType": "Pause", "duration": 2}""", settings: """, "version": 9""");
        // The file asks for 2 beats, and the extra one for this version makes 3.
        Assert.Equal(3, Tiles[2].extraBeats);
    }

    [Theory]
    [InlineData(""", "bpm": 0""")]
    [InlineData(""", "bpm": -5, "pitch": -100""")]
    [InlineData(""", "pitch": 0""")]
    public void Levels_with_an_invalid_tempo_or_pitch_still_have_valid_tile_times(string settings)
    {
        LoadNew("0, 0", settings: settings);
        // A tempo or pitch of 0 would lead to a division by zero, and a negative one would let
        // time run backwards. The comparison covers the order of the tiles and also fails for NaN.
        Assert.True(double.IsFinite(Tiles[2].entryTime) && Tiles[2].entryTimePitchAdj > Tiles[1].entryTimePitchAdj);
    }

    /// <summary>
    /// Custom is given without a length of its own here, and gets the same 1.5 as Long.
    /// </summary>
    [Theory]
    [InlineData("Short", 1)]
    [InlineData("Long", 1.5f)]
    [InlineData("Custom", 1.5f)]
    public void The_distance_between_tiles_depends_on_the_tile_shape(string shape, float length)
    {
        LoadNew("0, 0", settings: $", \"tileShape\": \"{shape}\"");
        Assert.Equal(length, Tiles[2].Transform.Position.X - Tiles[1].Transform.Position.X, 0.001f);
    }

    [Fact]
    public void Icons_are_as_translucent_as_their_tiles()
    {
        LoadNew("0, 0, 0", """{"floor": 2, "eventType": "Twirl"}, {"floor": 2, "eventType": "PositionTrack", "opacity": 40}""");
        Frames(1);
        Material material = Tiles[2].floorRenderer.Material;
        // The 40 percent must arrive as 0.4 in the alpha of the whole tile, while the icon's own
        // colour stays at 1. If both were lowered, the icon would be fainter than its tile.
        Assert.Equal((0.4f, 1f),
            (material.GetFloat(scrFloor.ShaderProperty_Alpha), material.GetColor(Shader.PropertyId("_IconColor")).A));
    }

    [Fact]
    public void Both_planets_are_near_the_first_tile_before_the_level_starts()
    {
        Load(Orrery);
        // Position.Length() is the distance from the origin, so this relies on the first tile
        // being there.
        Assert.All(Controller.planetarySystem.planetList,
            static planet => Assert.InRange(planet.Transform.Position.Length(), 0, 2 * Controller.tileSize));
    }

    [Theory]
    [InlineData("PositionTrack")]
    [InlineData("MoveTrack")]
    [InlineData("MoveTrack", """, {"floor": 0, "eventType": "Hold", "duration": 1}""")]
    [InlineData("MoveTrack", """, {"floor": 0, "eventType": "MoveTrack", "positionOffset": [0, 0], "duration": 4}""")]
    [InlineData("PositionTrack", "", "Rise")]
    [InlineData("PositionTrack", "", "Drop")]
    [InlineData("PositionTrack", "", "Assemble_Far")]
    public void The_view_shows_the_planets_before_the_first_press_if_the_level_has_moved_its_first_tile(
        string eventType, string otherEvent = "", string animation = "None")
    {
        // The other event is placed directly behind the first one, so it has to bring its own
        // comma or be empty.
        LoadNew("0, 0", $$"""{"floor": 0, "eventType": "{{eventType}}", "positionOffset": [20, 0], "duration": 0}{{otherEvent}}""",
            settings: $$""", "trackAnimation": "{{animation}}" """);
        Frames(180);
        Vector3 planet = Controller.chosenPlanet.Transform.Position, camera = Controller.camy.Transform.Position;
        // Compares with where the tile is now instead of the offset of 20, so it also holds when
        // another event or an animation moves the tile.
        Assert.InRange(Vector3.Distance(Tiles[0].Transform.Position, planet), 0, 0.01f);
        // The camera is given the planet's Z, so that only the distance within the picture plane
        // counts.
        Assert.InRange(Vector3.Distance(camera with { Z = planet.Z }, planet), 0, 0.01f);
    }

    [Fact]
    public void Without_any_press_the_run_fails_half_a_turn_after_the_first_one_was_due()
    {
        Load(Orrery);
        Start();
        PlayToEnd();
        Assert.Equal(States.Fail, Controller.currentState);
        // Half a turn takes 0.6 s in this level. The upper limit adds two frames of 1/60 s,
        // because a fail can only be noticed when a frame runs.
        Assert.InRange(SongTime, Tiles[1].entryTime + 0.6, Tiles[1].entryTime + 0.6 + 2 / 60.0);
    }

    [Fact]
    public void A_press_after_a_fail_restarts_the_level_which_can_then_be_won()
    {
        Load(Orrery);
        Start();
        PlayToEnd();
        // PlayToEnd returns at Fail already, but the press that restarts is only sent once the
        // state is Fail2.
        RunUntil(() => Controller.currentState == States.Fail2);
        Frames(120);
        Tap();
        // The state alone is not enough, since the level may still be loading.
        RunUntil(() => Controller.currentState == States.Start && !scnGame.instance.isLoading);
        Frames(30);
        // Autoplay is only switched on now, because the first run had to fail.
        QelC.auto = true;
        Start();
        PlayToEnd();
        Assert.Equal(States.Won, Controller.currentState);
    }

    [Fact]
    public void A_press_on_the_results_screen_returns_to_the_level_selection()
    {
        Load(Orrery, isAuto: true);
        Start();
        PlayToEnd();
        Frames(200);
        Tap();
        // The controller may be missing while the scenes change, so its existence is checked
        // first. Either selection scene is accepted.
        RunUntil(static () => Controller.Exists() && (QuorBase.isLevelSelect || QuorBase.isCLS));
        Assert.False(scnGame.instance.Exists());
    }

    [Fact]
    public void Fifty_restarts_change_no_tiles_and_leak_no_objects_or_memory()
    {
        Load(Effects, isAuto: true);
        Start();
        // One run and one restart come before the measurement, so that what is created once on
        // first use does not count as a leak.
        RunUntil(() => Controller.currentSeqID >= 8);
        BeginAgain();
        string tiles = Table();
        // Components are counted as well, since they could pile up on objects that survive,
        // without changing the number of objects.
        int objects = World.SceneObjectCount, components = World.FindAll<Component>(includeInactive: true).Count;
        long memory = GC.GetTotalMemory(forceFullCollection: true);
        for (int i = 0; i < 50; i++)
        {
            Start();
            RunUntil(() => Controller.currentSeqID >= 8);
            BeginAgain();
            Assert.Equal(tiles, Table());
        }
        Assert.Equal(objects, World.SceneObjectCount);
        Assert.Equal(components, World.FindAll<Component>(includeInactive: true).Count);
        // Memory may shrink, or grow by up to 1 MB in total, which is about 20 KB for each of the
        // 50 restarts.
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true), 0, memory + 1_000_000);
    }

    [Fact]
    public void Pausing_stops_the_song_and_the_run_can_be_won_afterwards()
    {
        Load(Orrery, isAuto: true);
        Start();
        RunUntil(() => Controller.currentSeqID == 5);
        Tap(KeyCode.Escape);
        Assert.True(Controller.paused);
        // Read after the pause has begun, so the 100 frames that follow must not move the song at
        // all.
        double pausedAt = SongTime;
        Frames(100);
        Assert.Equal(pausedAt, SongTime, 1e-6);
        Tap(KeyCode.Escape);
        Assert.False(Controller.paused);
        PlayToEnd();
        Assert.Equal(States.Won, Controller.currentState);
    }

    [Fact]
    public void A_run_stays_paused_after_the_system_has_suspended_the_program()
    {
        Load(Orrery, isAuto: true);
        Start();
        RunUntil(() => Controller.currentSeqID == 2);
        Application.RaiseSuspendedChanged(true);
        Assert.True(Controller.paused);
        // Coming back from the suspension must not continue the run, because the player may not be
        // ready.
        Application.RaiseSuspendedChanged(false);
        Assert.True(Controller.paused);
    }

    /// <summary>
    /// The numbers are not rounded, so even a tiny shift in each restart makes the texts differ.
    /// </summary>
    private static string Table() => string.Join("\n", Tiles.Select(static tile =>
        $"{tile.seqID} {tile.Transform.Position} {tile.Transform.LocalScale} {tile.Transform.EulerDeg.Z} "
        + $"{tile.opacity} {tile.entryTime} {tile.speed} {tile.floorRenderer.color}"));
}
