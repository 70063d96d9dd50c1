using System.Text.RegularExpressions;
using System.Numerics;
using Tessaroon.Engine;
using Tessaroon.Probe;

namespace Tessaroon.Tests.Gameplay;

public class HoldTests : PlayTest
{
    private const string Hold = """{"floor": 2, "eventType": "Hold", "duration": 1}""";

    /// <summary>The key is let go at a share of the hold's time; the last tile of the hold may give more room.</summary>
    [Theory]
    [InlineData(0.5, States.Fail)]
    [InlineData(0.83, States.Fail)]
    [InlineData(0.83, States.Won, 200)]
    [InlineData(0.97, States.Won)]
    [InlineData(1, States.Won)]
    [InlineData(1.03, States.Won)]
    public void A_hold_wants_to_be_let_go_at_its_end(double share, States expected, int marginPercent = 100)
    {
        LoadNew("0, 0, 0, 0", $$"""{{Hold}}, {"floor": 3, "eventType": "ScaleMargin", "scale": {{marginPercent}}}""");
        Start();
        double letGo = Tiles[2].entryTime + share * (Tiles[3].entryTime - Tiles[2].entryTime);
        Play(new KeyScript([(Tiles[1].entryTime, 0), (Tiles[2].entryTime, letGo), (Tiles[4].entryTime, 0)]));
        Assert.Equal(expected, Controller.currentState);
        // Nobody can make up for it with another press.
        if (expected == States.Fail) Assert.Equal(letGo, SongTime, 0.02);
    }

    /// <summary>A beat after the hold begins, at any speed. It is heard 0.107 s after it is started.</summary>
    [Theory]
    [InlineData(100)]
    [InlineData(200)]
    public void The_sound_in_the_middle_of_a_hold_falls_on_its_beat(int pitch)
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

    /// <summary>Autoplay begins on the tile, whose time has passed when the sounds are listed.</summary>
    [Fact]
    public void A_run_by_itself_from_a_hold_on_sounds_as_any_other()
    {
        LoadNew("0, 0, 0, 0", Hold, fromTile: 2);
        QelC.auto = true;
        Start();
        RunUntil(static () => scrConductor.instance!.holdSoundsData.Count > 0);
        Assert.Equal(["Start", "Loop", "End"],
            scrConductor.instance!.holdSoundsData.Select(static sound => Regex.Match(sound.name, "Start|Loop|End").Value));
    }

    /// <summary>However the next tile appears, and where the run begins on the hold.</summary>
    [Theory]
    [InlineData(0, "None")]
    [InlineData(0, "Extend")]
    [InlineData(2, "Extend")]
    public void The_strip_of_a_hold_on_a_track_that_extends_leads_to_the_next_tile(int fromTile, string next)
    {
        LoadNew("0, 0, 0, 0, 0", $$"""{{Hold}}, {"floor": 3, "eventType": "AnimateTrack", "trackAnimation": "{{next}}", "beatsAhead": 6}""",
            fromTile, """, "trackAnimation": "Extend", "beatsAhead": 6""");
        Start();
        Play(KeyScript.Late(0, Tiles, pitch: 1, fromTile), isOver: () => SongTime > Tiles[2].entryTime + 0.5);
        Material strip = Tiles[2].holdRenderer!.m_meshRenderer!.Material;
        float end = strip.GetVector(Shader.PropertyId("_EndPosition")).X + Controller.tileSize;
        Assert.Equal((Tiles[3].startPos.X, 1f), (end, strip.GetFloat("_EndAlpha")));
    }

    /// <summary>The first one rests a moment longer on its key.</summary>
    [Fact]
    public void Two_fingers_share_two_holds_in_a_row()
    {
        LoadNew("0, 0, 0, 0, 0", $$"""{{Hold}}, {"floor": 3, "eventType": "Hold", "duration": 1}""");
        Start();
        double[] at = [.. Tiles.Select(static tile => tile.entryTime)];
        Play(new KeyScript([(at[1], 0), (at[2], at[3] + 0.3), (at[3], at[4]), (at[5], 0)]));
        Assert.Equal(States.Won, Controller.currentState);
    }

    /// <summary>Also where the ring gets smaller on the hold.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(4)]
    public void Rings_turn_on_holds_alike_in_both_directions(int planets)
    {
        float LongestOf(string angles, string twirl)
        {
            LoadNew(angles, $$"""
                {"floor": 1, "eventType": "MultiPlanet", "planets": {{planets}}}, {"floor": 3, "eventType": "MultiPlanet", "planets": 3},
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

    /// <summary>A ring of three cannot stand on a midspin, and begins on the tile after it.</summary>
    [Theory]
    [InlineData("0, 0, 0, 0, 0", 2)]
    [InlineData("0, 999, 0, 0, 0", 1)]
    public void A_run_that_starts_on_a_hold_enters_it_by_itself(string angles, int fromTile)
    {
        LoadNew(angles, $$"""{{Hold}}, {"floor": 2, "eventType": "MultiPlanet", "planets": 3}""", fromTile);
        Start();
        RunUntil(() => Controller.currentSeqID == 3);
        Assert.InRange(SongTime, Tiles[3].entryTime - 0.01, Tiles[3].entryTime + 0.02);
    }

    [Theory]
    [InlineData("""{"floor": 3, "eventType": "Hold", "duration": 1}""")]
    [InlineData("""{"floor": 3, "eventType": "Multitap", "taps": 3}""")]
    public void A_run_that_starts_on_a_hold_leaves_what_follows_to_the_player(string next)
    {
        LoadNew("0, 0, 0, 0, 0", $"{Hold}, {next}", fromTile: 2);
        Start();
        Play(KeyScript.Late(20, Tiles, pitch: 1, fromTile: 2));
        Assert.Equal((States.Won, 0), (Controller.currentState, Hits(HitMargin.TooEarly)));
    }

    [Theory]
    [InlineData("""{"floor": 2, "eventType": "Hold", "duration": 0}, {"floor": 3, "eventType": "Hold", "duration": 1}""")]
    [InlineData("""{"floor": 2, "eventType": "Hold", "duration": 1}, {"floor": 2, "eventType": "Checkpoint"}, """
        + """{"floor": 3, "eventType": "Hold", "duration": 1}""")]
    [InlineData("""{"floor": 2, "eventType": "Hold", "duration": 0}, {"floor": 3, "eventType": "Multitap", "taps": 2}""")]
    [InlineData("""{"floor": 2, "eventType": "Hold", "duration": 0}, {"floor": 2, "eventType": "Multitap", "taps": 2}""")]
    public void Holds_mix_with_holds_taps_and_checkpoints(string events)
    {
        LoadNew("0, 0, 150, 0, 0", events);
        Start();
        Play(KeyScript.Late(0, Tiles, pitch: 1));
        Assert.Equal(States.Won, Controller.currentState);
    }

    /// <summary>It takes the countdown, and the camera goes along. Who presses at its end all the same does no harm.</summary>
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

    /// <summary>The player makes the others, be it a little before that or after.</summary>
    [Theory]
    [InlineData("""{"floor": 0, "eventType": "Hold", "duration": 0}, {"floor": 1, "eventType": "Multitap", "taps": 2}""")]
    [InlineData("""
        {"floor": 2, "eventType": "Hold", "duration": 0}, {"floor": 2, "eventType": "AutoPlayTiles", "enabled": true},
        {"floor": 3, "eventType": "AutoPlayTiles", "enabled": false}, {"floor": 3, "eventType": "Multitap", "taps": 3}
        """)]
    public void A_hold_that_ends_by_itself_makes_one_of_several_taps(string events)
    {
        foreach (double late in (double[])[-20, 20])
        {
            LoadNew("0, 0, 0, 0, 0", events);
            Start();
            Play(KeyScript.Late(late, Tiles, pitch: 1));
            Assert.Equal((States.Won, 0), (Controller.currentState, Hits(HitMargin.TooEarly)));
        }
    }

    [Fact]
    public void Auto_play_passes_a_hold_on_a_midspin_at_once_as_well()
    {
        LoadNew("0, 0, 999, 30, 0, 0", """{"floor": 2, "eventType": "Hold", "duration": 1}""");
        QelC.auto = true;
        Start();
        RunUntil(() => Controller.currentSeqID >= 2);
        Assert.Equal(3, Controller.currentSeqID);
    }

    /// <summary>Their order in the ring brings each planet to a second hold; tile 7 comes by itself behind a midspin.</summary>
    [Fact]
    public void Rings_of_three_go_on_smoothly_from_hold_to_hold_and_to_automatic_tiles()
    {
        LoadNew("0, 0, 0, 30, 60, 60, 999, 90, 90, 90", """
            {"floor": 1, "eventType": "MultiPlanet", "planets": 3}, {"floor": 2, "eventType": "Hold", "duration": 1},
            {"floor": 5, "eventType": "Hold", "duration": 1}, {"floor": 7, "eventType": "AutoPlayTiles", "enabled": true}
            """);
        Start();
        Assert.InRange(LongestStep(), 0, Controller.tileSize / 2);
    }

    /// <summary>It is passed at once like any midspin; the next tile waits for its time, here at another speed.</summary>
    [Fact]
    public void A_hold_on_a_midspin_is_a_wait()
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
    public void A_hold_to_which_automatic_tiles_and_a_midspin_lead_ends_by_itself(double? pressedAfter)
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

    /// <summary>Tile 3 is a midspin. Before a hold that the player plays, an automatic one leaves him the press.</summary>
    [Theory]
    [InlineData("""{"floor": 4, "eventType": "Hold", "duration": 0}""")]
    [InlineData("""{"floor": 3, "eventType": "Hold", "duration": 0}""")]
    [InlineData("""
        {"floor": 1, "eventType": "AutoPlayTiles", "enabled": true}, {"floor": 3, "eventType": "AutoPlayTiles", "enabled": false},
        {"floor": 4, "eventType": "Hold", "duration": 0}
        """)]
    public void Between_holds_as_many_presses_are_wanted_as_there_are_holds(string events)
    {
        LoadNew("0, 0, 0, 999, 0, 0, 0", $"{Hold}, {events}");
        Start();
        Play(KeyScript.Late(0, Tiles, pitch: 1));
        Assert.Equal(States.Won, Controller.currentState);
    }

    /// <summary>The hold's way is over with it: the planets stand on their tile in every frame after, at any distance.</summary>
    [Theory]
    [InlineData("true")]
    [InlineData("false")]
    public void No_planet_jumps_on_a_midspin_after_a_hold(string sticks)
    {
        LoadNew("0, 0, 0, 999, 0, 0, 0, 0", """
            {"floor": 2, "eventType": "Hold", "duration": 1, "distanceMultiplier": 300}, {"floor": 3, "eventType": "ScaleRadius", "scale": 200}
            """,
            settings: $""", "stickToFloors": {sticks}""");
        Start();
        float farthest = 0;
        Play(KeyScript.Late(0, Tiles, pitch: 1), isOver: () =>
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
