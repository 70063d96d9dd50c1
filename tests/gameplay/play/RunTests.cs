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
    public void Auto_play_wins_at_any_frame_rate(string level, double fps)
    {
        Load(level, isAuto: true);
        Start();
        PlayToEnd(fps);
        Assert.Equal(States.Won, Controller.currentState);
        Assert.Equal(Tiles.Count - 1, Hits(HitMargin.Perfect));
    }

    /// <summary>A step too long or too short anywhere, and the road runs beside its song from there on.</summary>
    [Theory]
    [InlineData("1-1", 77)]
    [InlineData("1-2", 112)]
    [InlineData("1-3", 124)]
    [InlineData("1-X", 192)]
    public void The_last_step_falls_on_the_last_chord_of_the_song(string level, double beat)
    {
        Load(level);
        Assert.Equal(beat * 60 / scrConductor.instance!.bpm, Tiles[^1].entryTime, 0.003);
    }

    [Fact]
    public void Pauses_of_older_levels_last_as_long_as_the_editor_says()
    {
        LoadNew("0, 0, 0, 0", """{"floor": 2, "eventType": "Pause", "duration": 2}""", settings: """, "version": 9""");
        Assert.Equal(3, Tiles[2].extraBeats);
    }

    [Theory]
    [InlineData(""", "bpm": 0""")]
    [InlineData(""", "bpm": -5, "pitch": -100""")]
    [InlineData(""", "pitch": 0""")]
    public void A_level_without_a_tempo_begins_all_the_same(string settings)
    {
        LoadNew("0, 0", settings: settings);
        Assert.True(double.IsFinite(Tiles[2].entryTime) && Tiles[2].entryTimePitchAdj > Tiles[1].entryTimePitchAdj);
    }

    [Theory]
    [InlineData("Short", 1)]
    [InlineData("Long", 1.5f)]
    [InlineData("Custom", 1.5f)]
    public void The_road_has_a_length_in_every_shape_that_a_level_can_name(string shape, float length)
    {
        LoadNew("0, 0", settings: $", \"tileShape\": \"{shape}\"");
        Assert.Equal(length, Tiles[2].Transform.Position.X - Tiles[1].Transform.Position.X, 0.001f);
    }

    [Fact]
    public void Both_planets_have_a_place_while_a_level_waits()
    {
        Load(Orrery);
        Assert.All(Controller.planetarySystem.planetList,
            static planet => Assert.InRange(planet.Transform.Position.Length(), 0, 2 * Controller.tileSize));
    }

    [Fact]
    public void Hands_off_fails_half_a_turn_past_the_first_tile()
    {
        Load(Orrery);
        Start();
        PlayToEnd();
        Assert.Equal(States.Fail, Controller.currentState);
        Assert.InRange(SongTime, Tiles[1].entryTime + 0.6, Tiles[1].entryTime + 0.6 + 2 / 60.0);
    }

    [Fact]
    public void After_a_fail_a_press_begins_again_and_the_level_can_be_won()
    {
        Load(Orrery);
        Start();
        PlayToEnd();
        RunUntil(() => Controller.currentState == States.Fail2);
        Frames(120);
        Tap();
        RunUntil(() => Controller.currentState == States.Start && !scnGame.instance.isLoading);
        Frames(30);
        QelC.auto = true;
        Start();
        PlayToEnd();
        Assert.Equal(States.Won, Controller.currentState);
    }

    [Fact]
    public void After_the_results_a_press_leads_back_to_where_levels_are_chosen()
    {
        Load(Orrery, isAuto: true);
        Start();
        PlayToEnd();
        Frames(200);
        Tap();
        RunUntil(static () => Controller.Exists() && (QuorBase.isLevelSelect || QuorBase.isCLS));
        Assert.False(scnGame.instance.Exists());
    }

    [Fact]
    public void Fifty_restarts_leave_the_same_tiles_and_nothing_behind()
    {
        Load(Effects, isAuto: true);
        Start();
        RunUntil(() => Controller.currentSeqID >= 8);
        BeginAgain();
        string tiles = Table();
        int objects = World.ObjectCount, components = World.FindAll<Component>(includeInactive: true).Count;
        long memory = GC.GetTotalMemory(forceFullCollection: true);
        for (int i = 0; i < 50; i++)
        {
            Start();
            RunUntil(() => Controller.currentSeqID >= 8);
            BeginAgain();
            Assert.Equal(tiles, Table());
        }
        Assert.Equal(objects, World.ObjectCount);
        Assert.Equal(components, World.FindAll<Component>(includeInactive: true).Count);
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true), 0, memory + 1_000_000);
    }

    [Fact]
    public void A_pause_holds_song_and_planets_and_both_go_on_in_step()
    {
        Load(Orrery, isAuto: true);
        Start();
        RunUntil(() => Controller.currentSeqID == 5);
        Tap(KeyCode.Escape);
        Assert.True(Controller.paused);
        double pausedAt = SongTime;
        Frames(100);
        Assert.Equal(pausedAt, SongTime, 1e-6);
        Tap(KeyCode.Escape);
        Assert.False(Controller.paused);
        PlayToEnd();
        Assert.Equal(States.Won, Controller.currentState);
    }

    [Fact]
    public void A_run_pauses_when_the_system_puts_the_program_to_sleep()
    {
        Load(Orrery, isAuto: true);
        Start();
        RunUntil(() => Controller.currentSeqID == 2);
        Application.ChangeSuspended(true);
        Assert.True(Controller.paused);
        Application.ChangeSuspended(false);
        Assert.True(Controller.paused);
    }

    private static string Table() => string.Join("\n", Tiles.Select(static tile =>
        $"{tile.seqID} {tile.Transform.Position} {tile.Transform.LocalScale} {tile.Transform.EulerDeg.Z} "
        + $"{tile.opacity} {tile.entryTime} {tile.speed} {tile.floorRenderer.color}"));
}
