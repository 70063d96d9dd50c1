using System.Text.RegularExpressions;
using System.Numerics;
using Tessaroon.Engine;
using Tessaroon.Probe;

namespace Tessaroon.Tests.Gameplay;

public class HoldTests : PlayTest
{
    private const string Hold = """{"floor": 2, "eventType": "Hold", "duration": 1}""";

    /// <summary>
    /// The key is released after this share of the hold's duration. A larger margin on the next tile allows an earlier release.
    /// </summary>
    [Theory]
    [InlineData(0.5, States.Fail)]
    [InlineData(0.83, States.Fail)]
    [InlineData(0.83, States.Won, 200)]
    [InlineData(0.97, States.Won)]
    [InlineData(1, States.Won)]
    [InlineData(1.03, States.Won)]
    public void A_hold_must_be_released_near_its_end(double share, States expected, int marginPercent = 100)
    {
        LoadNew("0, 0, 0, 0", $$"""{{Hold}}, {"floor": 3, "eventType": "ScaleMargin", "scale": {{marginPercent}}}""");
        Start();
        double letGo = Tiles[2].entryTime + share * (Tiles[3].entryTime - Tiles[2].entryTime);
        Play(new KeyScript([(Tiles[1].entryTime, 0), (Tiles[2].entryTime, letGo), (Tiles[4].entryTime, 0)]));
        Assert.Equal(expected, Controller.currentState);
        // The run fails immediately, so another press can't make up for the early release.
        if (expected == States.Fail) Assert.Equal(letGo, SongTime, 0.02);
    }

    /// <summary>The sound is due one beat after the hold begins. Its clip must start 0.107 s earlier, at any pitch.</summary>
    [Theory]
    [InlineData(100)]
    [InlineData(200)]
    public void The_middle_sound_of_a_hold_is_heard_on_its_beat(int pitch)
    {
        LoadNew("0, 0, 0, 0", $$"""
            {{Hold}}, {"floor": 1, "eventType": "SetHoldSound", "holdMidSound": "Fuse", "holdMidSoundDelay": 1,
            "holdMidSoundTimingRelativeTo": "Start"}
            """, settings: $", \"pitch\": {pitch}");
        Start();
        RunUntil(static () => scrConductor.instance!.holdSoundsData.Count > 0);
        double middle = scrConductor.instance!.holdSoundsData.Single(static sound => sound.name.Contains("Mid")).time + 0.107;
        Assert.Equal(Tiles[2].entryTimePitchAdj + 50.0 / pitch, middle - scrConductor.instance.dspTimeSongPosZero, 0.001);
    }

    /// <summary>
    /// Autoplay starts exactly on the tile of the hold, so its time has just passed when the sounds are listed.
    /// </summary>
    [Fact]
    public void Autoplay_that_starts_on_a_hold_plays_all_its_sounds()
    {
        LoadNew("0, 0, 0, 0", Hold, fromTile: 2);
        QelC.auto = true;
        Start();
        RunUntil(static () => scrConductor.instance!.holdSoundsData.Count > 0);
        Assert.Equal(["Start", "Loop", "End"],
            scrConductor.instance!.holdSoundsData.Select(static sound => Regex.Match(sound.name, "Start|Loop|End").Value));
    }

    /// <summary>The next tile appears in different ways, and the last run starts on the hold.</summary>
    [Theory]
    [InlineData(0, "None")]
    [InlineData(0, "Extend")]
    [InlineData(2, "Extend")]
    public void The_strip_of_a_hold_reaches_the_next_tile_on_tracks_with_the_extend_animation(int fromTile, string next)
    {
        LoadNew("0, 0, 0, 0, 0", $$"""{{Hold}}, {"floor": 3, "eventType": "AnimateTrack", "trackAnimation": "{{next}}", "beatsAhead": 6}""",
            fromTile, """, "trackAnimation": "Extend", "beatsAhead": 6""");
        Start();
        Play(KeyScript.WithDelay(0, Tiles, pitch: 1, fromTile), isOver: () => SongTime > Tiles[2].entryTime + 0.5);
        Material strip = Tiles[2].holdRenderer!.m_meshRenderer!.Material;
        float end = strip.GetVector(Shader.PropertyId("_EndPosition")).X + Controller.tileSize;
        Assert.Equal((Tiles[3].startPos.X, 1f), (end, strip.GetFloat("_EndAlpha")));
    }

    /// <summary>The first finger releases its key 0.3 s after the second one has pressed another.</summary>
    [Fact]
    public void Two_holds_in_a_row_can_be_played_with_two_fingers()
    {
        LoadNew("0, 0, 0, 0, 0", $$"""{{Hold}}, {"floor": 3, "eventType": "Hold", "duration": 1}""");
        Start();
        double[] at = [.. Tiles.Select(static tile => tile.entryTime)];
        Play(new KeyScript([(at[1], 0), (at[2], at[3] + 0.3), (at[3], at[4]), (at[5], 0)]));
        Assert.Equal(States.Won, Controller.currentState);
    }

    /// <summary>In the second case, four planets become three on the hold.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(4)]
    public void Three_or_four_planets_move_smoothly_on_holds_in_both_directions(int planets)
    {
        float LongestOf(string angles, string twirl)
        {
            LoadNew(angles, $$"""
                {"floor": 1, "eventType": "MultiPlanet", "planets": 3, "ring": {{planets}}},
                {"floor": 3, "eventType": "MultiPlanet", "planets": 3},
                {"floor": 3, "eventType": "Hold", "duration": 1}{{twirl}}
                """);
            Start();
            return LongestStep();
        }
        float clockwise = LongestOf("0, 0, 30, 30, 0, 0", "");
        float counter = LongestOf("0, 0, -30, -30, 0, 0", """, {"floor": 1, "eventType": "Twirl"}""");
        Assert.Equal(clockwise, counter, 0.05f);
        Assert.InRange(counter, 0, Controller.tileSize / 2);
    }

    /// <summary>
    /// In the second case, the start tile is a midspin. A ring of three can't start there, so it starts on the next tile, the
    /// hold.
    /// </summary>
    [Theory]
    [InlineData("0, 0, 0, 0, 0", 2)]
    [InlineData("0, 999, 0, 0, 0", 1)]
    public void A_run_that_starts_on_a_hold_completes_it_without_a_press(string angles, int fromTile)
    {
        LoadNew(angles, $$"""{{Hold}}, {"floor": 2, "eventType": "MultiPlanet", "planets": 3}""", fromTile);
        Start();
        RunUntil(() => Controller.currentSeqID == 3);
        Assert.InRange(SongTime, Tiles[3].entryTime - 0.01, Tiles[3].entryTime + 0.02);
    }

    [Fact]
    public void A_hold_during_which_autoplay_is_switched_off_ends_by_itself()
    {
        LoadNew("0, 0, 0, 0", Hold);
        QelC.auto = true;
        Start();
        RunUntil(() => SongTime > Tiles[2].entryTime + 0.2);
        QelC.auto = false;
        Play(new KeyScript([(Tiles[4].entryTime, 0)]));
        Assert.Equal(States.Won, Controller.currentState);
    }

    [Theory]
    [InlineData("""{"floor": 3, "eventType": "Hold", "duration": 1}""")]
    [InlineData("""{"floor": 3, "eventType": "Multitap", "taps": 3}""")]
    public void A_start_on_a_hold_leaves_the_next_hold_and_further_taps_to_the_player(string next)
    {
        LoadNew("0, 0, 0, 0, 0", $"{Hold}, {next}", fromTile: 2);
        Start();
        Play(KeyScript.WithDelay(20, Tiles, pitch: 1, fromTile: 2));
        Assert.Equal((States.Won, 0), (Controller.currentState, Hits(HitMargin.TooEarly)));
    }

    [Theory]
    [InlineData("""{"floor": 2, "eventType": "Hold", "duration": 0}, {"floor": 3, "eventType": "Hold", "duration": 1}""")]
    [InlineData("""{"floor": 2, "eventType": "Hold", "duration": 1}, {"floor": 2, "eventType": "Checkpoint"}, """
        + """{"floor": 3, "eventType": "Hold", "duration": 1}""")]
    [InlineData("""{"floor": 2, "eventType": "Hold", "duration": 0}, {"floor": 3, "eventType": "Multitap", "taps": 2}""")]
    [InlineData("""{"floor": 2, "eventType": "Hold", "duration": 0}, {"floor": 2, "eventType": "Multitap", "taps": 2}""")]
    public void Holds_can_be_combined_with_other_holds_taps_and_checkpoints(string events)
    {
        LoadNew("0, 0, 150, 0, 0", events);
        Start();
        Play(KeyScript.WithDelay(0, Tiles, pitch: 1));
        Assert.Equal(States.Won, Controller.currentState);
    }

    /// <summary>
    /// A hold on the first tile lasts as long as the countdown, and the camera follows the planets. An unnecessary press at its
    /// end does no harm.
    /// </summary>
    [Theory]
    [InlineData(0, null)]
    [InlineData(1, null)]
    [InlineData(1, -0.03)]
    [InlineData(1, 0.03)]
    public void A_hold_on_the_first_tile_ends_by_itself(int turns, double? pressedAfter)
    {
        LoadNew("0, 0, 0", $$"""{"floor": 0, "eventType": "Hold", "duration": {{turns}}}""");
        Start();
        double end = Tiles[1].entryTime;
        RunUntil(() => SongTime > end - 0.1);
        Assert.Equal(Controller.chosenPlanet.Transform.Position.X, Controller.camy.Transform.Position.X, tolerance: 0.2f);
        List<(double, double)> presses = [.. Tiles.Skip(2).Select(static tile => (tile.entryTime, tile.entryTime))];
        if (pressedAfter is { } late) presses.Insert(0, (end + late, end + late));
        Play(new KeyScript(presses));
        Assert.Equal((States.Won, 0), (Controller.currentState, Hits(HitMargin.TooEarly)));
    }

    /// <summary>The end of the hold counts as one tap. The player makes the others, slightly before or after it.</summary>
    [Theory]
    [InlineData("""{"floor": 0, "eventType": "Hold", "duration": 0}, {"floor": 1, "eventType": "Multitap", "taps": 2}""")]
    [InlineData("""
        {"floor": 2, "eventType": "Hold", "duration": 0}, {"floor": 2, "eventType": "AutoPlayTiles", "enabled": true},
        {"floor": 3, "eventType": "AutoPlayTiles", "enabled": false}, {"floor": 3, "eventType": "Multitap", "taps": 3}
        """)]
    public void A_hold_that_ends_by_itself_counts_as_one_of_several_taps(string events)
    {
        foreach (double late in (double[])[-20, 20])
        {
            LoadNew("0, 0, 0, 0, 0", events);
            Start();
            Play(KeyScript.WithDelay(late, Tiles, pitch: 1));
            Assert.Equal((States.Won, 0), (Controller.currentState, Hits(HitMargin.TooEarly)));
        }
    }

    [Fact]
    public void Autoplay_also_passes_a_midspin_with_a_hold_immediately()
    {
        LoadNew("0, 0, 999, 30, 0, 0", """{"floor": 2, "eventType": "Hold", "duration": 1}""");
        QelC.auto = true;
        Start();
        RunUntil(() => Controller.currentSeqID >= 2);
        Assert.Equal(3, Controller.currentSeqID);
    }

    /// <summary>
    /// The same planet is the pivot on both holds, which are three tiles apart. Tile 7 is automatic, and follows a midspin.
    /// </summary>
    [Fact]
    public void Three_planets_move_smoothly_from_hold_to_hold_and_to_automatic_tiles()
    {
        LoadNew("0, 0, 0, 30, 60, 60, 999, 90, 90, 90", """
            {"floor": 1, "eventType": "MultiPlanet", "planets": 3}, {"floor": 2, "eventType": "Hold", "duration": 1},
            {"floor": 5, "eventType": "Hold", "duration": 1}, {"floor": 7, "eventType": "AutoPlayTiles", "enabled": true}
            """);
        Start();
        Assert.InRange(LongestStep(), 0, Controller.tileSize / 2);
    }

    /// <summary>
    /// The planets pass the midspin immediately, and wait for the hold's duration on the next tile, which has another speed here.
    /// </summary>
    [Fact]
    public void No_planet_jumps_after_a_midspin_with_a_hold()
    {
        LoadNew("0, 0, 999, 30, 0, 0", """
            {"floor": 2, "eventType": "Hold", "duration": 1},
            {"floor": 3, "eventType": "SetSpeed", "speedType": "Multiplier", "bpmMultiplier": 0.5}
            """);
        Start();
        Assert.InRange(LongestStep(), 0, Controller.tileSize / 2);
    }

    [Fact]
    public void A_run_can_start_on_a_hold_that_takes_no_time()
    {
        LoadNew("0, 0, 999, 30, 0, 0", """{"floor": 2, "eventType": "Hold", "duration": 0}""", fromTile: 2);
        Start();
        Host.RunFrame();
        Assert.Equal(Tiles[2].startPos, Controller.chosenPlanet.Transform.Position);
    }

    [Theory]
    [InlineData(null)]
    [InlineData(0.1)]
    public void A_hold_after_automatic_tiles_and_a_midspin_ends_by_itself(double? pressedAfter)
    {
        LoadNew("0, 0, 0, 999, 0, 0", """
            {"floor": 2, "eventType": "AutoPlayTiles", "enabled": true}, {"floor": 4, "eventType": "AutoPlayTiles", "enabled": false},
            {"floor": 4, "eventType": "Hold", "duration": 1}
            """);
        Start();
        double first = Tiles[1].entryTime, hold = Tiles[4].entryTime, last = Tiles[6].entryTime;
        List<(double, double)> presses = [(first, first), (last, last)];
        if (pressedAfter is { } late) presses.Add((hold + late, Tiles[5].entryTime));
        Play(new KeyScript(presses));
        Assert.Equal((States.Won, 0), (Controller.currentState, Hits(HitMargin.TooEarly)));
    }

    /// <summary>
    /// Tile 3 is a midspin. In the last case, the first hold is automatic, but the player has to press a key for the next one.
    /// </summary>
    [Theory]
    [InlineData("""{"floor": 4, "eventType": "Hold", "duration": 0}""")]
    [InlineData("""{"floor": 3, "eventType": "Hold", "duration": 0}""")]
    [InlineData("""
        {"floor": 1, "eventType": "AutoPlayTiles", "enabled": true}, {"floor": 3, "eventType": "AutoPlayTiles", "enabled": false},
        {"floor": 4, "eventType": "Hold", "duration": 0}
        """)]
    public void Holds_can_be_combined_with_midspins_and_automatic_tiles(string events)
    {
        LoadNew("0, 0, 0, 999, 0, 0, 0", $"{Hold}, {events}");
        Start();
        Play(KeyScript.WithDelay(0, Tiles, pitch: 1));
        Assert.Equal(States.Won, Controller.currentState);
    }

    /// <summary>
    /// Compares the positions of pivot and tile in every frame that isn't part of the hold, with different distances between
    /// tiles.
    /// </summary>
    [Theory]
    [InlineData("true")]
    [InlineData("false")]
    public void The_pivot_stays_on_its_tile_after_a_hold_and_a_midspin(string sticks)
    {
        LoadNew("0, 0, 0, 999, 0, 0, 0, 0", """
            {"floor": 2, "eventType": "Hold", "duration": 1, "distanceMultiplier": 300}, {"floor": 3, "eventType": "ScaleRadius", "scale": 200}
            """,
            settings: $""", "stickToFloors": {sticks}""");
        Start();
        float farthest = 0;
        Play(KeyScript.WithDelay(0, Tiles, pitch: 1), isOver: () =>
        {
            scrFloor tile = Controller.currFloor!;
            if (tile.holdLength < 0)
                farthest =
                    MathF.Max(farthest, Vector3.Distance(Controller.chosenPlanet.Transform.Position, tile.Transform.Position));
            return false;
        });
        Assert.Equal(States.Won, Controller.currentState);
        Assert.InRange(farthest, 0, 0.2f);
    }
}
