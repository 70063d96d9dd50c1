/*
 * Plays small levels with a free-roam field, a grid of extra tiles that opens at a tile of the
 * path, and checks how planets, camera and pausing behave there. A test builds its level with
 * LoadNew from angles and JSON events, calls Start, and lets Play feed a KeyScript to the game.
 * Press times come from Tiles, so the level must be loaded before a script is made. Play returns
 * early once isOver is true, which allows a look at the middle of a run. Tests of the layout alone
 * need no run, because fields exist as soon as the level is loaded.
 */
using System.Numerics;
using Tessaroon.Engine;
using Tessaroon.Probe;

namespace Tessaroon.Tests.Gameplay;

public class FreeRoamTests : PlayTest
{
    /// <summary>
    /// Durations are in beats: the field takes 8, and the way out 4 of them. The constant is a bare
    /// JSON object without a comma, so tests can join it with other events in either order.
    /// </summary>
    private const string Field = """{"floor": 2, "eventType": "FreeRoam", "duration": 8, "size": [4, 4], "outTime": 4}""";

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 1.5f)]
    public void The_planet_walks_on_the_field_and_comes_back_to_the_path_in_time(int speed, float distance)
    {
        LoadNew("0, 0, 0, 0", $$"""
            {{Field}}, {"floor": 1, "eventType": "SetSpeed", "speedType": "Multiplier", "bpmMultiplier": {{speed}}},
            {"floor": 1, "eventType": "ScaleRadius", "scale": {{100 * distance}}}
            """);
        Start();
        // A beat takes 0.5 s at the normal speed, and 0.25 s at double speed.
        double entry = Tiles[2].entryTime, beat = 0.5 / speed;
        // The press at the entry lands on the field, and the next two move the planet one tile
        // each. At double speed they come 0.25 s and 0.5 s after the entry.
        var keys = new KeyScript([
            (Tiles[1].entryTime, 0), (entry, 0), (entry + beat, 0), (entry + 2 * beat, 0), (Tiles[3].entryTime, 0),
            (Tiles[4].entryTime, 0),
        ]);
        // Stop shortly after the second step, while the planet is still on the field. The later
        // call continues with the same script, whose last two presses are for the path.
        Play(keys, isOver: () => SongTime > entry + 2.2 * beat);
        // Two steps to the right must follow the scaled radius: with a distance of 1.5, the tile
        // is 3 tile sizes from the entry.
        Assert.Equal(Tiles[2].startPos + new Vector3(2 * distance * Controller.tileSize, 0, 0), Controller.currFloor!.startPos);
        Play(keys);
        Assert.Equal(States.Won, Controller.currentState);
    }

    [Theory]
    [InlineData("""{"floor": 5, "eventType": "FreeRoam", "duration": 8, "size": [4, 4], "positionOffset": [0, -1]}""")]
    [InlineData("""{"floor": 1, "eventType": "PositionTrack", "positionOffset": [0, 1], "rotation": 30}""")]
    [InlineData("""{"floor": 1, "eventType": "PositionTrack", "positionOffset": [0, 2], "stickToFloors": false}""")]
    [InlineData("""
        {"floor": 1, "eventType": "MoveTrack", "startTile": [0, "Start"], "endTile": [0, "End"], "duration": 0, "positionOffset": [0, -1]}
        """)]
    public void Fields_work_if_they_overlap_or_the_track_was_moved(string events)
    {
        LoadNew("0, 0, 90, 180, 180, 90, 0", $"{Field}, {events}");
        Start();
        Play(KeyScript.WithDelay(0, Tiles, pitch: 1));
        Assert.Equal(States.Won, Controller.currentState);
        // The first tile needs no hit, so a perfect run has one hit fewer than there are tiles.
        Assert.Equal(Tiles.Count - 1, Hits(HitMargin.Perfect));
    }

    [Fact]
    public void Safety_tiles_also_forgive_misses_at_the_end_of_a_field()
    {
        LoadNew("0, 0, 0, 0, 0", $$"""{"floor": 0, "eventType": "AutoPlayTiles", "enabled": false, "safetyTiles": true}, {{Field}}""");
        Start();
        // No press follows the one that enters the field, so the run can only be won if the misses
        // after it are forgiven.
        Play(new KeyScript([(Tiles[1].entryTime, 0), (Tiles[2].entryTime, 0)]));
        Assert.Equal(States.Won, Controller.currentState);
    }

    [Theory]
    [InlineData(100)]
    [InlineData(50)]
    public void On_the_way_out_of_a_field_deadly_decorations_are_harmless_at_any_pitch(int pitch)
    {
        // The offset moves tile 3 far from the field, so the planets have a long way out, with the
        // deadly decoration placed relative to that tile.
        LoadNew("0, 0, 0, 0", $$"""{{Field}}, {"floor": 3, "eventType": "PositionTrack", "positionOffset": [8, 0]}""",
            settings: $", \"pitch\": {pitch}", decorations: """
            {"floor": 3, "eventType": "AddDecoration", "decorationImage": "", "relativeTo": "Tile", "position": [-1, -1],
            "parallax": [0, 0], "hitbox": "Kill"}
            """);
        Start();
        // Divide by 100.0, because an integer division would turn a pitch of 50 into 0 instead of
        // 0.5.
        Play(KeyScript.WithDelay(0, Tiles, pitch / 100.0));
        Assert.Equal(States.Won, Controller.currentState);
    }

    [Fact]
    public void Unplugging_the_game_pad_in_use_also_pauses_the_game_on_a_field()
    {
        LoadNew("0, 0, 0, 0", Field);
        Start();
        Play(KeyScript.WithDelay(0, Tiles, pitch: 1), isOver: static () => Controller.currFloor is { freeroamGenerated: true });
        Host.ConnectPad(0);
        // The press makes this pad the one in use. It needs a frame of its own to be noticed
        // before the pad is gone.
        Host.Press(0, PadButton.South);
        Host.RunFrame();
        Host.DisconnectPad(0);
        Host.RunFrame();
        Assert.True(Controller.paused);
    }

    [Fact]
    public void If_a_tile_has_several_fields_only_the_last_one_is_created()
    {
        LoadNew("0, 0, 0, 0", $$"""{{Field}}, {"floor": 2, "eventType": "FreeRoam", "duration": 8, "size": [2, 1]}""");
        // The last field has 2 × 1 tiles and the first one 4 × 4, so a count of 2 shows which one
        // was kept.
        Assert.Equal(2, Assert.Single(scrLevelMaker.instance.listFreeroam).Count);
    }

    [Fact]
    public void Events_that_change_a_field_may_come_before_it()
    {
        LoadNew("0, 0, 0, 0", $$"""{"floor": 2, "eventType": "FreeRoamRemove", "position": [1, 0]}, {{Field}}""");
        // Position [1, 0] is index 1 in the field's list.
        Assert.True(Assert.Single(scrLevelMaker.instance.listFreeroam)[1].freeroamRemoved);
    }

    [Fact]
    public void On_a_field_the_planet_is_drawn_where_a_press_leads_even_if_the_path_has_an_eased_orbit()
    {
        LoadNew("0, 0, 0, 0", $$"""{"floor": 1, "eventType": "SetPlanetRotation", "ease": "InExpo"}, {{Field}}""");
        Start();
        // At 0.5 s per beat, 0.75 s is the middle of the second beat. An InExpo ease has covered
        // only about 3% of its way at half time, so an eased orbit would clearly differ.
        Play(KeyScript.WithDelay(0, Tiles, pitch: 1), isOver: static () => SongTime > Tiles[2].entryTime + 0.75);
        scrPlanet pivot = Controller.chosenPlanet;
        // Dividing by the tile size makes the offset comparable to the direction vector of the
        // angle.
        Vector3 drawn = (pivot.next.Transform.Position - pivot.Transform.Position) / Controller.tileSize;
        Assert.InRange(Vector3.Distance(scrPlanet.ClockwiseAngleToVector(pivot.angle), drawn), 0, 1e-3f);
    }

    /// <summary>
    /// In the second case, a twirl follows the field. Three planets would jump if they changed direction before they reach it.
    /// </summary>
    [Theory]
    [InlineData("0, 30, 0, 0", Field)]
    [InlineData("0, 0, 30, 0, 0",
        $$"""{{Field}}, {"floor": 1, "eventType": "MultiPlanet", "planets": 3}, {"floor": 3, "eventType": "Twirl"}""")]
    public void No_planet_jumps_at_the_end_of_a_field(string angles, string events)
    {
        LoadNew(angles, events);
        Start();
        Assert.InRange(LongestStep(), 0, Controller.tileSize / 2);
    }

    /// <summary>The path after the field continues in different directions.</summary>
    [Theory]
    [InlineData("0, 0, 0, 0", "")]
    [InlineData("0, 0, 90, 0", "")]
    [InlineData("0, 0, -90, 0", "")]
    [InlineData("0, 0, 150, 0", "")]
    [InlineData("0, 0, 90, 0", """, {"floor": 1, "eventType": "Twirl"}""")]
    [InlineData("0, 0, -90, 0", """, {"floor": 1, "eventType": "Twirl"}""")]
    public void The_orbiting_planet_does_not_turn_back_at_the_end_of_a_field(string angles, string events)
    {
        LoadNew(angles, Field + events);
        Start();
        double last = double.NaN;
        // The condition serves as a probe that runs during play. It returns false throughout, so
        // the level is played to its end.
        Play(KeyScript.WithDelay(0, Tiles, pitch: 1), isOver: () =>
        {
            if (Controller.curFreeRoamSection == 0 || Controller.currFloor is not { freeroamGenerated: true }) return false;
            scrPlanet pivot = Controller.chosenPlanet;
            // Flip the sign for counterclockwise orbits, so that progress is positive in both
            // directions.
            double shown = (pivot.angle + pivot.cosmeticAngle) * (Controller.isCW ? 1 : -1);
            // Half a turn per 0.5 s beat is about 0.1 rad per frame at 60 frames per second. A
            // lower value means stopping or turning back, a higher one a jump.
            if (!double.IsNaN(last)) Assert.InRange(shown - last, 0.01, 0.5);
            last = shown;
            return false;
        });
        Assert.Equal(States.Won, Controller.currentState);
        // Without this, the test would also pass if no frame on the way out had been checked.
        Assert.False(double.IsNaN(last));
    }

    /// <summary>
    /// On a midspin, a field lasts a beat less. The cases include one without time for the way out, one that has to close before
    /// the planets can land on it, and one that is too short to open.
    /// </summary>
    [Theory]
    [InlineData(8, 0, 2)]
    [InlineData(8, 4, 2)]
    [InlineData(8, 4, 3)]
    [InlineData(4, 4, 2)]
    [InlineData(2, 1, 2)]
    public void No_planet_jumps_on_a_midspin_with_a_field(int beats, int outTime, int planets)
    {
        // The angle 999 makes tile 2 a midspin. With 4 beats, only 3 remain, fewer than the way
        // out of 4 asks for; with 2, the single remaining beat equals the way out.
        LoadNew("0, 0, 999, 30, 0, 0", $$"""
            {"floor": 2, "eventType": "FreeRoam", "duration": {{beats}}, "size": [4, 4], "outTime": {{outTime}}},
            {"floor": 1, "eventType": "MultiPlanet", "planets": {{planets}}}
            """);
        Start();
        Assert.InRange(LongestStep(), 0, Controller.tileSize / 2);
        // LongestStep has played the level, so the hits can be counted here.
        Assert.Equal(Tiles.Count - 1, Hits(HitMargin.Perfect));
    }

    [Fact]
    public void A_start_on_a_field_begins_one_tile_before_it()
    {
        LoadNew("0, 0, 0, 0", Field, fromTile: 2);
        Start();
        // The script counts from tile 1 although tile 2 was requested, so its presses only fit if
        // the start was moved back.
        Play(KeyScript.WithDelay(0, Tiles, pitch: 1, fromTile: 1));
        Assert.Equal(States.Won, Controller.currentState);
    }

    [Fact]
    public void Fields_before_the_start_tile_are_invisible()
    {
        LoadNew("0, 0, 0, 0, 0, 0, 0", Field, fromTile: 5);
        Start();
        Assert.All(scrLevelMaker.instance.listFreeroam[0], static tile => Assert.Equal(0, tile.opacity));
    }

    [Fact]
    public void The_camera_still_follows_the_planets_after_a_field()
    {
        LoadNew("0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0", Field);
        Start();
        Play(KeyScript.WithDelay(0, Tiles, pitch: 1));
        Assert.Equal(States.Won, Controller.currentState);
        // Ignore the camera's depth. The path goes straight on long after the field, so a camera
        // left behind there would be too far away.
        Assert.InRange(Vector3.Distance(Controller.camy.Transform.Position with { Z = 0 }, Tiles[^1].Transform.Position), 0, 4);
    }
}
