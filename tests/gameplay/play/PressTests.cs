using System.Diagnostics;
using System.Numerics;
using Tessaroon.Engine;
using Tessaroon.Probe;

namespace Tessaroon.Tests.Gameplay;

public class PressTests : PlayTest
{
    /// <summary>Every kind of tile that bends time: twirls, other speeds, midspins, pauses and a ring of three.</summary>
    private const string Winding = "0, 0, 90, 90, 999, 180, 225, 225, 45, 45, 90, 999, 300, 300, 0, 180, 0, 0, 60, 60, 0, 0";
    private const string Events = """
        {"floor": 2, "eventType": "Twirl"},
        {"floor": 6, "eventType": "SetSpeed", "speedType": "Bpm", "beatsPerMinute": 180, "angleOffset": 0},
        {"floor": 7, "eventType": "Pause", "duration": 1, "countdownTicks": 0, "angleCorrectionDir": -1},
        {"floor": 9, "eventType": "MultiPlanet", "planets": 3},
        {"floor": 13, "eventType": "Twirl"},
        {"floor": 16, "eventType": "Pause", "duration": 0.25, "countdownTicks": 0, "angleCorrectionDir": 1},
        {"floor": 18, "eventType": "MultiPlanet", "planets": 2}
        """;

    [Theory]
    [InlineData(0, HitMargin.Perfect)]
    [InlineData(40, HitMargin.Perfect)]
    [InlineData(-40, HitMargin.Perfect)]
    public void Presses_late_by_a_fixed_time_are_judged_alike_from_first_to_last(double lateMs, HitMargin expected)
    {
        LoadNew(Winding, Events);
        Start();
        Play(KeyScript.Late(lateMs, Tiles, pitch: 1));
        Assert.Equal(States.Won, Controller.currentState);
        Assert.Equal(Tiles.Count - 1, Hits(expected));
    }

    /// <summary>
    /// All of them other than 1: speed, pitch, distance, and a margin within which this is still perfect. What forgets one of them, on a
    /// hold, a rest, a field, in a larger ring or at a checkpoint, judges otherwise.
    /// </summary>
    [Theory]
    [InlineData(0, 45)]
    [InlineData(0, -45)]
    [InlineData(9, 45)]
    [InlineData(9, -45)]
    public void Every_factor_of_a_level_counts_everywhere(int fromTile, double lateMs)
    {
        LoadNew("0, 0, 30, 0, 0, 0, 0, 0, 0, 0, 30, 0, 0, 0, 0, 0", """
            {"floor": 1, "eventType": "SetSpeed", "speedType": "Multiplier", "bpmMultiplier": 1.6},
            {"floor": 0, "eventType": "ScaleMargin", "scale": 200}, {"floor": 1, "eventType": "ScaleRadius", "scale": 150},
            {"floor": 2, "eventType": "Hold", "duration": 1}, {"floor": 4, "eventType": "Pause", "duration": 2},
            {"floor": 6, "eventType": "FreeRoam", "duration": 8, "size": [4, 4], "outTime": 4},
            {"floor": 8, "eventType": "MultiPlanet", "planets": 3}, {"floor": 9, "eventType": "Checkpoint"},
            {"floor": 10, "eventType": "Hold", "duration": 1}, {"floor": 12, "eventType": "Pause", "duration": 2},
            {"floor": 14, "eventType": "FreeRoam", "duration": 8, "size": [4, 4], "outTime": 4}
            """, fromTile, """, "pitch": 150""");
        Start();
        Play(KeyScript.Late(lateMs, Tiles, pitch: 1.5, fromTile));
        Assert.Equal((States.Won, Tiles.Count - 1 - fromTile), (Controller.currentState, Hits(HitMargin.Perfect)));
    }

    /// <summary>Half a turn after its tile a press that is missing ends the run, and during a rest none counts.</summary>
    [Theory]
    [InlineData("", 100)]
    [InlineData("""{"floor": 1, "eventType": "Pause", "duration": 2}""", 240)]
    public void Who_pressed_in_time_has_done_so_however_long_the_frame_takes(string events, int bpm)
    {
        LoadNew("0, 0, 0, 0, 0, 0", events, settings: $", \"bpm\": {bpm}");
        Start();
        RunUntil(static () => SongTime > Tiles[1].entryTime - 0.1);
        long from = Stopwatch.GetTimestamp();
        foreach (scrFloor tile in Tiles[1..3])
            Input.Queue(new InputEvent(InputEventKind.KeyDown, KeyCode.A + tile.seqID,
                Moment: from + (long)((tile.entryTime - SongTime) * Stopwatch.Frequency)));
        GameLoop.PassTime(from, from + Stopwatch.Frequency * 95 / 100);
        Assert.Equal((States.PlayerControl, 2), (Controller.currentState, Hits(HitMargin.Perfect)));
    }

    /// <summary>With two fingers on tiles that are 30 ms apart, which no punishment of double presses may meet.</summary>
    [Fact]
    public void Two_presses_at_nearly_the_same_time_both_count_on_quick_tiles()
    {
        LoadNew("0, 0, 0, 0, 0", """
            {"floor": 2, "eventType": "SetSpeed", "speedType": "Bpm", "beatsPerMinute": 2000, "angleOffset": 0},
            {"floor": 3, "eventType": "SetSpeed", "speedType": "Bpm", "beatsPerMinute": 120, "angleOffset": 0}
            """);
        Start();
        Play(KeyScript.Late(0, Tiles, pitch: 1), isOver: static () => Controller.currentSeqID == 1);
        RunUntil(static () => SongTime > Tiles[2].entryTime - 0.05);
        long from = Stopwatch.GetTimestamp();
        foreach ((KeyCode key, double afterMs) in new[] { (KeyCode.J, 12.0), (KeyCode.K, 18.0) })
            Input.Queue(new InputEvent(InputEventKind.KeyDown, key,
                Moment: from + (long)((Tiles[2].entryTime + afterMs / 1000 - SongTime) * Stopwatch.Frequency)));
        GameLoop.PassTime(from, from + Stopwatch.Frequency / 10);
        Assert.Equal((3, 3, 0), (Controller.currentSeqID, Hits(HitMargin.Perfect), Hits(HitMargin.Multipress)));
    }

    /// <summary>On tiles that are 30 ms apart, where one pair alone costs nothing.</summary>
    [Fact]
    public void Who_only_ever_presses_two_keys_at_once_fails_on_quick_tiles_too()
    {
        LoadNew(string.Join(", ", new int[40]), settings: """, "bpm": 2000""");
        Start();
        Play(InPairs());
        Assert.Equal((States.Fail, 0), (Controller.currentState, Hits(HitMargin.TooEarly)));
    }

    /// <summary>
    /// Two keys at once do damage where the tile between them turns by at least 90 degrees and lasts longer than 3.5 frames, here 58 ms.
    /// Elsewhere only the ninth time in a row fails, and on the last path, a pattern for two fingers, not even that.
    /// </summary>
    [Theory]
    [InlineData("0, 90, 180, 270", 4, 500, States.Fail)]
    [InlineData("0, 90, 180, 270", 4, 600, States.Won)]
    [InlineData("0, 100, 180, 280", 4, 440, States.Won)]
    [InlineData("0, 165, 180, 345", 8, 120, States.Won)]
    public void Pressing_in_pairs_soon_fails_on_slow_corners_of_90_degrees_only(string angles, int times, int bpm, States end)
    {
        LoadNew(string.Join(", ", Enumerable.Repeat(angles, times)), settings: $", \"bpm\": {bpm}");
        Start();
        Play(InPairs());
        Assert.Equal(end, Controller.currentState);
    }

    [Fact]
    public void With_only_pure_perfect_hits_allowed_the_first_lesser_one_ends_the_run()
    {
        GCS.hitMarginLimit = HitMarginLimit.PurePerfectOnly;
        LoadNew("0, 0, 0, 0");
        Start();
        // The second press would still be in time.
        Play(new KeyScript(Tiles.Skip(1).Select(static tile => tile.entryTime).Prepend(Tiles[1].entryTime - 0.1)
            .Select(static time => (time, time))));
        Assert.Equal((States.Fail, 1), (Controller.currentState, Hits(HitMargin.EarlyPerfect)));
    }

    /// <summary>The second tile of each pair is pressed for with the first.</summary>
    private static KeyScript InPairs() =>
        new(Tiles.Skip(1).Select(static tile => Tiles[(tile.seqID - 1) | 1].entryTime).Select(static time => (time, time)));

    /// <summary>Also who has landed late on it, or at another speed.</summary>
    [Theory]
    [InlineData("0, 0, 90, 90, 90", 215, "1", 60, -40)]
    [InlineData("0, 0, 0, 0, 0", 120, "1.25", 0, -120)]
    public void Whoever_rests_may_be_early_after_it(string angles, int bpm, string speed, double landsLateMs, double goesLateMs)
    {
        LoadNew(angles, $$"""
            {"floor": 2, "eventType": "Pause", "duration": 2},
            {"floor": 2, "eventType": "SetSpeed", "speedType": "Multiplier", "bpmMultiplier": {{speed}}}
            """, settings: $", \"bpm\": {bpm}");
        Start();
        double[] lateMs = [0, 0, landsLateMs, goesLateMs, 0, 0];
        Play(new KeyScript(Tiles.Skip(1).Select(tile => tile.entryTime + lateMs[tile.seqID] / 1000).Select(static time => (time, time))));
        Assert.Equal(States.Won, Controller.currentState);
    }

    [Fact]
    public void A_tile_that_forgives_misses_takes_every_press_that_counts()
    {
        LoadNew("0, 0, 0, 0", """
            {"floor": 0, "eventType": "AutoPlayTiles", "enabled": false, "safetyTiles": true}, {"floor": 0, "eventType": "ScaleMargin", "scale": 140}
            """);
        Start();
        Play(KeyScript.Late(200, Tiles, pitch: 1));
        Assert.Equal(Tiles.Count - 1, Hits(HitMargin.VeryLate));
    }

    /// <summary>
    /// A tile at another distance, right at the start or after a hold, a third planet that joins at a midspin or where tiles are closer,
    /// twirls that undo each other, and an eased turn backwards after a pause.
    /// </summary>
    [Theory]
    [InlineData("0, 0", """{"floor": 1, "eventType": "ScaleRadius", "scale": 200}""")]
    [InlineData("0, 0, 0, 0", """{"floor": 2, "eventType": "Hold", "duration": 1}, {"floor": 3, "eventType": "ScaleRadius", "scale": 200}""")]
    [InlineData("0, 0, 60, 999, 90, 0, 30", """{"floor": 4, "eventType": "MultiPlanet", "planets": 3}""")]
    [InlineData("0, 0, 60, 0, 90, 0, 30", """{"floor": 2, "eventType": "MultiPlanet", "planets": 3, "ring": 5}""")]
    [InlineData("0, 0, 60, 60, 90, 0, 30", """
        {"floor": 1, "eventType": "ScaleRadius", "scale": 50}, {"floor": 2, "eventType": "MultiPlanet", "planets": 3}
        """)]
    [InlineData("0, 0, 999, 30, 0, 0, 0", """
        {"floor": 1, "eventType": "MultiPlanet", "planets": 3}, {"floor": 2, "eventType": "Twirl"}, {"floor": 3, "eventType": "Twirl"}
        """)]
    [InlineData("0, 0, 45, 0, 0", """
        {"floor": 1, "eventType": "Twirl"}, {"floor": 1, "eventType": "SetPlanetRotation", "ease": "OutSine"},
        {"floor": 2, "eventType": "Pause", "duration": 1, "angleCorrectionDir": 1}
        """)]
    public void No_planet_jumps(string angles, string events)
    {
        LoadNew(angles, events);
        Start();
        Assert.InRange(LongestStep(), 0, Controller.tileSize / 3);
    }

    /// <summary>In a ring of three: a twirl right after a midspin, two midspins in a row, and tiles that are closer behind one.</summary>
    [Theory]
    [InlineData("0, 0, 60, 999, 90, 0, 30", 0)]
    [InlineData("0, 0, 60, 999, 90, 0, 30", 4)]
    [InlineData("0, 0, 60, 999, 90, 0, 30", 5)]
    [InlineData("0, 0, 60, 999, 999, 90, 0, 30", 0)]
    [InlineData("0, 0, 60, 999, 90, 0, 30", 0, 4)]
    [InlineData("0, 0, 60, 999, 999, 90, 0, 30", 0, 4)]
    public void Planets_stay_on_their_road(string angles, int fromTile, int closerFrom = 0)
    {
        LoadNew(angles, $$"""
            {"floor": 1, "eventType": "MultiPlanet", "planets": 3}, {"floor": 4, "eventType": "Twirl"},
            {"floor": {{closerFrom}}, "eventType": "ScaleRadius", "scale": 50}
            """, fromTile, """, "stickToFloors": false""");
        Start();
        Play(KeyScript.Late(0, Tiles, pitch: 1, fromTile));
        Assert.Equal(States.Won, Controller.currentState);
        Assert.InRange(Vector3.Distance(Controller.chosenPlanet.Transform.Position, Tiles[^1].Transform.Position), 0, 0.01f);
    }

    /// <summary>Who comes by there has the midspin make them all.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void Who_begins_on_a_midspin_makes_each_tap_for_the_next_tile(int fromTile)
    {
        LoadNew("0, 0, 999, 0, 0", """{"floor": 3, "eventType": "Multitap", "taps": 3}""", fromTile);
        Start();
        Play(KeyScript.Late(20, Tiles, pitch: 1, fromTile));
        Assert.Equal((States.Won, 0), (Controller.currentState, Hits(HitMargin.TooEarly)));
    }

    /// <summary>Before these first tiles the countdown is still running when the first press is due, or could count.</summary>
    [Theory]
    [InlineData("180, 0, 0", 0)]
    [InlineData("180, 0, 0", -40)]
    [InlineData("165, 0, 0", -80)]
    [InlineData("999, 0, 0", -40)]
    public void A_short_first_turn_can_be_hit_in_time(string angles, double lateMs)
    {
        LoadNew(angles);
        Start();
        Play(KeyScript.Late(lateMs, Tiles, pitch: 1));
        Assert.Equal(States.Won, Controller.currentState);
        Assert.Equal(3, Hits(HitMargin.Perfect));
    }

    /// <summary>Its second tile is due with the first beat of the song, or before.</summary>
    [Theory]
    [InlineData("-60, -60, -60", """{"floor": 0, "eventType": "Twirl"}""", "1000")]
    [InlineData("60, 60, 60", """{"floor": 0, "eventType": "SetSpeed", "speedType": "Multiplier", "bpmMultiplier": 2}""", "1000")]
    [InlineData("120, 120, 120", "", "-1500")]
    public void A_level_without_a_countdown_can_be_hit_in_time(string angles, string events, string offsetMs)
    {
        LoadNew(angles, events, settings: $""", "countdownTicks": 0, "offset": {offsetMs}""");
        Start();
        Play(KeyScript.Late(0, Tiles, pitch: 1));
        Assert.Equal((States.Won, 3), (Controller.currentState, Hits(HitMargin.Perfect)));
    }

    /// <summary>At 120 beats a minute 30 degrees are 83.3 ms, 45 are 125 and 60 are 166.7.</summary>
    [Theory]
    [InlineData(80, HitMargin.Perfect)]
    [InlineData(90, HitMargin.LatePerfect)]
    [InlineData(-90, HitMargin.EarlyPerfect)]
    [InlineData(130, HitMargin.VeryLate)]
    [InlineData(-160, HitMargin.VeryEarly)]
    public void The_word_follows_the_lateness(double lateMs, HitMargin expected)
    {
        LoadNew("0, 0, 0, 0, 0, 0, 0, 0");
        Start();
        Play(KeyScript.Late(lateMs, Tiles, pitch: 1));
        Assert.Equal(Tiles.Count - 1, Hits(expected));
    }

    [Fact]
    public void Each_press_counts_once_for_the_hint_to_use_two_keys()
    {
        LoadNew("0, 0, 0, 0, 0, 0, 0, 0");
        Start();
        Play(KeyScript.Late(0, Tiles, pitch: 1));
        Assert.Equal(Tiles.Count - 1, Controller.keyTotal);
    }

    [Fact]
    public void Two_keys_in_one_frame_are_two_presses_and_a_held_key_is_one()
    {
        LoadNew("0, 0, 0, 0, 0");
        Start();
        double first = Tiles[1].entryTime;
        Play(new KeyScript([(first, first + 10), (first, first)]));
        Assert.Equal(1, Hits(HitMargin.Perfect));
        Assert.Equal(1, Hits(HitMargin.TooEarly));
    }

    /// <summary>10 ms apart, within one frame.</summary>
    [Fact]
    public void Automatic_tiles_leave_the_one_after_them_to_the_player()
    {
        LoadNew("0, 10, 10, 10, 10", """
            {"floor": 2, "eventType": "AutoPlayTiles", "enabled": true}, {"floor": 3, "eventType": "AutoPlayTiles", "enabled": false},
            {"floor": 2, "eventType": "SetSpeed", "speedType": "Bpm", "beatsPerMinute": 6000},
            {"floor": 3, "eventType": "SetSpeed", "speedType": "Bpm", "beatsPerMinute": 120}
            """);
        Start();
        Play(KeyScript.Late(0, Tiles, pitch: 1));
        Assert.Equal((1, 0), (Hits(HitMargin.Auto), Hits(HitMargin.TooEarly)));
    }

    /// <summary>A frame later the third would no longer be perfect.</summary>
    [Fact]
    public void Taps_made_together_are_judged_together()
    {
        LoadNew("0, 0, 0, 0", """{"floor": 3, "eventType": "Multitap", "taps": 3}""", settings: """, "pitch": 300""");
        Start();
        Play(KeyScript.Late(0, Tiles, pitch: 3));
        Assert.Equal(4, Hits(HitMargin.Perfect));
    }

    [Theory]
    [InlineData(MultitapTileBehavior.Normal, States.Fail)]
    [InlineData(MultitapTileBehavior.HitOnce, States.Won)]
    public void One_tap_is_enough_where_two_are_asked_for_only_if_the_player_chose_so(MultitapTileBehavior chosen, States end)
    {
        Persistence.multiTapTileBehavior = chosen;
        LoadNew("0, 0, 0, 0, 0", """{"floor": 2, "eventType": "Multitap", "taps": 2}""");
        Start();
        Play(new KeyScript(Tiles.Skip(1).Select(static tile => (tile.entryTime, tile.entryTime))));
        Assert.Equal(end, Controller.currentState);
    }

    /// <summary>Sources answer once a frame and know it by its number, which must not come again.</summary>
    [Fact]
    public void Keys_are_read_anew_in_a_run_that_follows_another()
    {
        Host.RunFrame();
        Assert.Equal(0, QelInput.mainHeldCount);
        GameLoop.Reset();
        Host.Press(KeyCode.F);
        Host.RunFrame();
        Assert.Equal(1, QelInput.mainHeldCount);
    }

    [Fact]
    public void The_third_quick_miss_fails()
    {
        LoadNew("0, 0, 0, 0, 0");
        Start();
        double between = Tiles[1].entryTime + 0.1;
        Play(new KeyScript([(Tiles[1].entryTime, 0), (between, 0), (between + 0.05, 0), (between + 0.1, 0)]));
        Assert.Equal(States.Fail, Controller.currentState);
        Assert.InRange(SongTime, between + 0.1, between + 0.12);
    }
}
