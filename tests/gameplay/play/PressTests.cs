using System.Diagnostics;
using System.Numerics;
using Tessaroon.Engine;
using Tessaroon.Probe;

namespace Tessaroon.Tests.Gameplay;

public class PressTests : PlayTest
{
    /// <summary>
    /// With the events below, a path with twirls, speed changes, midspins, pauses and a ring of three, all of which affect the
    /// tiles' times.
    /// </summary>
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
    public void Presses_up_to_40_ms_early_or_late_are_perfect_on_every_tile(double lateMs, HitMargin expected)
    {
        LoadNew(Winding, Events);
        Start();
        Play(KeyScript.WithDelay(lateMs, Tiles, pitch: 1));
        Assert.Equal(States.Won, Controller.currentState);
        Assert.Equal(Tiles.Count - 1, Hits(expected));
    }

    /// <summary>
    /// Speed, pitch, distance and margin all differ from 1, and the presses are only perfect thanks to the larger margin. If one
    /// of them is ignored anywhere, on holds, pauses, free-roam fields, with three planets or at a checkpoint, the judgement
    /// changes.
    /// </summary>
    [Theory]
    [InlineData(0, 45)]
    [InlineData(0, -45)]
    [InlineData(9, 45)]
    [InlineData(9, -45)]
    public void Speed_pitch_distance_and_margin_also_apply_to_holds_pauses_fields_and_three_planets(int fromTile, double lateMs)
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
        Play(KeyScript.WithDelay(lateMs, Tiles, pitch: 1.5, fromTile));
        Assert.Equal((States.Won, Tiles.Count - 1 - fromTile), (Controller.currentState, Hits(HitMargin.Perfect)));
    }

    /// <summary>
    /// A missing press fails the run half a turn after its tile, and during a pause presses are ignored. A long frame must
    /// neither fail the first run before its presses are judged, nor extend the pause of the second.
    /// </summary>
    [Theory]
    [InlineData("", 100)]
    [InlineData("""{"floor": 1, "eventType": "Pause", "duration": 2}""", 240)]
    public void Presses_during_a_long_frame_are_judged_at_their_own_time(string events, int bpm)
    {
        LoadNew("0, 0, 0, 0, 0, 0", events, settings: $", \"bpm\": {bpm}");
        Start();
        RunUntil(static () => SongTime > Tiles[1].entryTime - 0.1);
        long from = Stopwatch.GetTimestamp();
        foreach (scrFloor tile in Tiles[1..3])
            Input.Queue(new InputEvent(InputEventKind.KeyDown, KeyCode.A + tile.seqID,
                Timestamp: from + (long)((tile.entryTime - SongTime) * Stopwatch.Frequency)));
        GameLoop.RunFrames(from, from + Stopwatch.Frequency * 95 / 100);
        Assert.Equal((States.PlayerControl, 2), (Controller.currentState, Hits(HitMargin.Perfect)));
    }

    /// <summary>In these scenes, a script changes the zoom in each frame, and in the second also moves the tiles.</summary>
    [Theory]
    [InlineData("T2-X", 40.9)]
    [InlineData("T3-X", 365.2)]
    [InlineData("T5-X", 51.1)]
    public void A_press_that_splits_a_frame_does_not_change_the_zoom_and_the_orbit_that_it_shows(string level, double beat)
    {
        (float viewSize, Vector3 orbit) = ViewAfterFrame(level, beat, undrawnSeconds: 0);
        (float splitViewSize, Vector3 splitOrbit) = ViewAfterFrame(level, beat, undrawnSeconds: 0.012);
        Assert.Equal(viewSize, splitViewSize, 1e-4);
        Assert.Equal(0, Vector3.Distance(orbit, splitOrbit), 0.001);
    }

    /// <summary>Two fingers play tiles that are 30 ms apart, which must not be punished as a double press.</summary>
    [Fact]
    public void Two_presses_at_nearly_the_same_time_both_count_on_fast_tiles()
    {
        LoadNew("0, 0, 0, 0, 0", """
            {"floor": 2, "eventType": "SetSpeed", "speedType": "Bpm", "beatsPerMinute": 2000, "angleOffset": 0},
            {"floor": 3, "eventType": "SetSpeed", "speedType": "Bpm", "beatsPerMinute": 120, "angleOffset": 0}
            """);
        Start();
        Play(KeyScript.WithDelay(0, Tiles, pitch: 1), isOver: static () => Controller.currentSeqID == 1);
        RunUntil(static () => SongTime > Tiles[2].entryTime - 0.05);
        long from = Stopwatch.GetTimestamp();
        foreach ((KeyCode key, double afterMs) in new[] { (KeyCode.J, 12.0), (KeyCode.K, 18.0) })
            Input.Queue(new InputEvent(InputEventKind.KeyDown, key,
                Timestamp: from + (long)((Tiles[2].entryTime + afterMs / 1000 - SongTime) * Stopwatch.Frequency)));
        GameLoop.RunFrames(from, from + Stopwatch.Frequency / 10);
        Assert.Equal((3, 3, 0), (Controller.currentSeqID, Hits(HitMargin.Perfect), Hits(HitMargin.Multipress)));
    }

    /// <summary>The tiles are 30 ms apart. A single double press does no damage there.</summary>
    [Fact]
    public void Always_pressing_two_keys_at_once_also_fails_on_fast_tiles()
    {
        LoadNew(string.Join(", ", new int[40]), settings: """, "bpm": 2000""");
        Start();
        Play(InPairs());
        Assert.Equal((States.Fail, 0), (Controller.currentState, Hits(HitMargin.TooEarly)));
    }

    /// <summary>
    /// Pressing two keys at once does damage if the tile between them turns by at least 90 degrees and lasts longer than 3.5
    /// frames, here 58 ms. Elsewhere, only the ninth double press in a row fails the run, and on the last path, a pattern for two
    /// fingers, not even that does.
    /// </summary>
    [Theory]
    [InlineData("0, 90, 180, 270", 4, 500, States.Fail)]
    [InlineData("0, 90, 180, 270", 4, 600, States.Won)]
    [InlineData("0, 100, 180, 280", 4, 440, States.Won)]
    [InlineData("0, 165, 180, 345", 8, 120, States.Won)]
    public void Double_presses_only_do_damage_on_slow_corners_of_at_least_90_degrees(string angles, int times, int bpm, States end)
    {
        LoadNew(string.Join(", ", Enumerable.Repeat(angles, times)), settings: $", \"bpm\": {bpm}");
        Start();
        Play(InPairs());
        Assert.Equal(end, Controller.currentState);
    }

    [Fact]
    public void If_only_pure_perfect_hits_are_allowed_a_slightly_early_press_fails_the_run()
    {
        GCS.hitMarginLimit = HitMarginLimit.PurePerfectOnly;
        LoadNew("0, 0, 0, 0");
        Start();
        // The second press would still hit the same tile in time.
        Play(new KeyScript(Tiles.Skip(1).Select(static tile => tile.entryTime).Prepend(Tiles[1].entryTime - 0.1)
            .Select(static time => (time, time))));
        Assert.Equal((States.Fail, 1), (Controller.currentState, Hits(HitMargin.EarlyPerfect)));
    }

    /// <summary>Presses two keys at once for each pair of tiles, at the time of the first one.</summary>
    private static KeyScript InPairs() =>
        new(Tiles.Skip(1).Select(static tile => Tiles[(tile.seqID - 1) | 1].entryTime).Select(static time => (time, time)));

    /// <summary>
    /// In the first case, the planets land late on the tile with the pause; in the second, the speed changes there.
    /// </summary>
    [Theory]
    [InlineData("0, 0, 90, 90, 90", 215, "1", 60, -40)]
    [InlineData("0, 0, 0, 0, 0", 120, "1.25", 0, -120)]
    public void An_early_press_after_a_pause_counts(string angles, int bpm, string speed, double landsLateMs, double goesLateMs)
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
    public void Late_presses_within_a_larger_hit_window_also_count_on_safety_tiles()
    {
        LoadNew("0, 0, 0, 0", """
            {"floor": 0, "eventType": "AutoPlayTiles", "enabled": false, "safetyTiles": true}, {"floor": 0, "eventType": "ScaleMargin", "scale": 140}
            """);
        Start();
        Play(KeyScript.WithDelay(200, Tiles, pitch: 1));
        Assert.Equal(Tiles.Count - 1, Hits(HitMargin.VeryLate));
    }

    /// <summary>
    /// The cases: another distance between tiles, at the start or after a hold; planets that join, also at a midspin or where
    /// tiles are closer; twirls that cancel each other out; and an eased turn backwards after a pause.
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
    public void Planets_do_not_jump_when_tile_distance_planet_count_or_direction_changes(string angles, string events)
    {
        LoadNew(angles, events);
        Start();
        Assert.InRange(LongestStep(), 0, Controller.tileSize / 3);
    }

    /// <summary>The paths have a twirl right after a midspin, two midspins in a row, or closer tiles after a midspin.</summary>
    [Theory]
    [InlineData("0, 0, 60, 999, 90, 0, 30", 0)]
    [InlineData("0, 0, 60, 999, 90, 0, 30", 4)]
    [InlineData("0, 0, 60, 999, 90, 0, 30", 5)]
    [InlineData("0, 0, 60, 999, 999, 90, 0, 30", 0)]
    [InlineData("0, 0, 60, 999, 90, 0, 30", 0, 4)]
    [InlineData("0, 0, 60, 999, 999, 90, 0, 30", 0, 4)]
    public void Three_planets_stay_on_the_path_after_midspins(string angles, int fromTile, int closerFrom = 0)
    {
        LoadNew(angles, $$"""
            {"floor": 1, "eventType": "MultiPlanet", "planets": 3}, {"floor": 4, "eventType": "Twirl"},
            {"floor": {{closerFrom}}, "eventType": "ScaleRadius", "scale": 50}
            """, fromTile, """, "stickToFloors": false""");
        Start();
        Play(KeyScript.WithDelay(0, Tiles, pitch: 1, fromTile));
        Assert.Equal(States.Won, Controller.currentState);
        Assert.InRange(Vector3.Distance(Controller.chosenPlanet.Transform.Position, Tiles[^1].Transform.Position), 0, 0.01f);
    }

    /// <summary>
    /// If the planets pass the midspin during the run, it makes all taps for the next tile. If the run starts there, the player
    /// has to.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void Taps_after_a_midspin_are_automatic_unless_the_run_starts_on_it(int fromTile)
    {
        LoadNew("0, 0, 999, 0, 0", """{"floor": 3, "eventType": "Multitap", "taps": 3}""", fromTile);
        Start();
        Play(KeyScript.WithDelay(20, Tiles, pitch: 1, fromTile));
        Assert.Equal((States.Won, 0), (Controller.currentState, Hits(HitMargin.TooEarly)));
    }

    /// <summary>
    /// With these first tiles, the first press is due, or can already be made, while the countdown is still running.
    /// </summary>
    [Theory]
    [InlineData("180, 0, 0", 0)]
    [InlineData("180, 0, 0", -40)]
    [InlineData("165, 0, 0", -80)]
    [InlineData("999, 0, 0", -40)]
    public void The_first_press_counts_during_the_countdown_if_the_first_turn_is_short(string angles, double lateMs)
    {
        LoadNew(angles);
        Start();
        Play(KeyScript.WithDelay(lateMs, Tiles, pitch: 1));
        Assert.Equal(States.Won, Controller.currentState);
        Assert.Equal(3, Hits(HitMargin.Perfect));
    }

    /// <summary>The second tile is due before the first beat of the song.</summary>
    [Theory]
    [InlineData("-60, -60, -60", """{"floor": 0, "eventType": "Twirl"}""", "1000")]
    [InlineData("60, 60, 60", """{"floor": 0, "eventType": "SetSpeed", "speedType": "Multiplier", "bpmMultiplier": 2}""", "1000")]
    [InlineData("120, 120, 120", "", "-1500")]
    public void The_first_press_counts_in_levels_without_a_countdown(string angles, string events, string offsetMs)
    {
        LoadNew(angles, events, settings: $""", "countdownTicks": 0, "offset": {offsetMs}""");
        Start();
        Play(KeyScript.WithDelay(0, Tiles, pitch: 1));
        Assert.Equal((States.Won, 3), (Controller.currentState, Hits(HitMargin.Perfect)));
    }

    /// <summary>At 120 beats a minute, 30 degrees take 83.3 ms, 45 take 125 ms and 60 take 166.7 ms.</summary>
    [Theory]
    [InlineData(80, HitMargin.Perfect)]
    [InlineData(90, HitMargin.LatePerfect)]
    [InlineData(-90, HitMargin.EarlyPerfect)]
    [InlineData(130, HitMargin.VeryLate)]
    [InlineData(-160, HitMargin.VeryEarly)]
    public void Judgements_depend_on_how_early_or_late_the_presses_are(double lateMs, HitMargin expected)
    {
        LoadNew("0, 0, 0, 0, 0, 0, 0, 0");
        Start();
        Play(KeyScript.WithDelay(lateMs, Tiles, pitch: 1));
        Assert.Equal(Tiles.Count - 1, Hits(expected));
    }

    [Fact]
    public void Each_press_counts_once_for_the_hint_to_use_two_keys()
    {
        LoadNew("0, 0, 0, 0, 0, 0, 0, 0");
        Start();
        Play(KeyScript.WithDelay(0, Tiles, pitch: 1));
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

    /// <summary>The automatic tile and the next one are 10 ms apart, within one frame.</summary>
    [Fact]
    public void The_tile_after_an_automatic_one_is_left_to_the_player()
    {
        LoadNew("0, 10, 10, 10, 10", """
            {"floor": 2, "eventType": "AutoPlayTiles", "enabled": true}, {"floor": 3, "eventType": "AutoPlayTiles", "enabled": false},
            {"floor": 2, "eventType": "SetSpeed", "speedType": "Bpm", "beatsPerMinute": 6000},
            {"floor": 3, "eventType": "SetSpeed", "speedType": "Bpm", "beatsPerMinute": 120}
            """);
        Start();
        Play(KeyScript.WithDelay(0, Tiles, pitch: 1));
        Assert.Equal((1, 0), (Hits(HitMargin.Auto), Hits(HitMargin.TooEarly)));
    }

    /// <summary>With only one tap per frame, the third would no longer be perfect.</summary>
    [Fact]
    public void Simultaneous_taps_are_judged_in_the_same_frame()
    {
        LoadNew("0, 0, 0, 0", """{"floor": 3, "eventType": "Multitap", "taps": 3}""", settings: """, "pitch": 300""");
        Start();
        Play(KeyScript.WithDelay(0, Tiles, pitch: 3));
        Assert.Equal(4, Hits(HitMargin.Perfect));
    }

    [Theory]
    [InlineData(MultitapTileBehavior.Normal, States.Fail)]
    [InlineData(MultitapTileBehavior.HitOnce, States.Won)]
    public void One_tap_is_enough_for_a_multitap_tile_only_if_the_player_has_chosen_that(MultitapTileBehavior chosen, States end)
    {
        Persistence.multiTapTileBehavior = chosen;
        LoadNew("0, 0, 0, 0, 0", """{"floor": 2, "eventType": "Multitap", "taps": 2}""");
        Start();
        Play(new KeyScript(Tiles.Skip(1).Select(static tile => (tile.entryTime, tile.entryTime))));
        Assert.Equal(end, Controller.currentState);
    }

    /// <summary>
    /// Input sources look up their keys once for each frame number, so a number must not occur again after a reset.
    /// </summary>
    [Fact]
    public void Keys_are_read_again_after_a_reset_of_the_game_loop()
    {
        Host.RunFrame();
        Assert.Equal(0, QelInput.mainHeldCount);
        GameLoop.Reset();
        Host.Press(KeyCode.F);
        Host.RunFrame();
        Assert.Equal(1, QelInput.mainHeldCount);
    }

    [Fact]
    public void Three_unnecessary_presses_in_quick_succession_fail_the_run()
    {
        LoadNew("0, 0, 0, 0, 0");
        Start();
        double between = Tiles[1].entryTime + 0.1;
        Play(new KeyScript([(Tiles[1].entryTime, 0), (between, 0), (between + 0.05, 0), (between + 0.1, 0)]));
        Assert.Equal(States.Fail, Controller.currentState);
        Assert.InRange(SongTime, between + 0.1, between + 0.12);
    }

    /// <summary>The size of the view, and the offset of the orbiting planet from the pivot.</summary>
    private (float ViewSize, Vector3 Orbit) ViewAfterFrame(string level, double beat, double undrawnSeconds)
    {
        Load(level, fromBeat: beat - 8, isAuto: true);
        Start();
        RunUntil(() => PemmelBGScript.instance!.songBeat > beat);
        if (undrawnSeconds > 0) GameLoop.RunFrame(undrawnSeconds, draws: false);
        GameLoop.RunFrame(1 / 60.0 - undrawnSeconds);
        scrPlanet pivot = Controller.chosenPlanet;
        return (Controller.camy.camobj.Size, pivot.next.Transform.Position - pivot.Transform.Position);
    }
}
