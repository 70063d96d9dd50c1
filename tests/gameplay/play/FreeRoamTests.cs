using System.Numerics;
using Tessaroon.Engine;
using Tessaroon.Probe;

namespace Tessaroon.Tests.Gameplay;

public class FreeRoamTests : PlayTest
{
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
        double entry = Tiles[2].entryTime, beat = 0.5 / speed;
        var keys = new KeyScript([
            (Tiles[1].entryTime, 0), (entry, 0), (entry + beat, 0), (entry + 2 * beat, 0), (Tiles[3].entryTime, 0),
            (Tiles[4].entryTime, 0),
        ]);
        Play(keys, isOver: () => SongTime > entry + 2.2 * beat);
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
    public void Fields_may_overlap_and_lie_on_track_that_was_moved(string events)
    {
        LoadNew("0, 0, 90, 180, 180, 90, 0", $"{Field}, {events}");
        Start();
        Play(KeyScript.Late(0, Tiles, pitch: 1));
        Assert.Equal(States.Won, Controller.currentState);
        Assert.Equal(Tiles.Count - 1, Hits(HitMargin.Perfect));
    }

    [Fact]
    public void Safety_tiles_hold_on_the_way_out_of_a_field_too()
    {
        LoadNew("0, 0, 0, 0, 0", $$"""{"floor": 0, "eventType": "AutoPlayTiles", "enabled": false, "safetyTiles": true}, {{Field}}""");
        Start();
        Play(new KeyScript([(Tiles[1].entryTime, 0), (Tiles[2].entryTime, 0)]));
        Assert.Equal(States.Won, Controller.currentState);
    }

    [Fact]
    public void A_run_pauses_on_a_field_too_when_the_pad_in_use_is_unplugged()
    {
        LoadNew("0, 0, 0, 0", Field);
        Start();
        Play(KeyScript.Late(0, Tiles, pitch: 1), isOver: static () => Controller.currFloor is { freeroamGenerated: true });
        Host.PlugPad(0);
        Host.Press(0, PadButton.South);
        Host.RunFrame();
        Host.UnplugPad(0);
        Host.RunFrame();
        Assert.True(Controller.paused);
    }

    [Fact]
    public void Of_several_fields_on_a_tile_the_last_is_made()
    {
        LoadNew("0, 0, 0, 0", $$"""{{Field}}, {"floor": 2, "eventType": "FreeRoam", "duration": 8, "size": [2, 1]}""");
        Assert.Equal(2, Assert.Single(scrLevelMaker.instance.listFreeroam).Count);
    }

    /// <summary>Also where a twirl follows the field, which a ring of three shows.</summary>
    [Theory]
    [InlineData("0, 30, 0, 0", Field)]
    [InlineData("0, 0, 30, 0, 0",
        $$"""{{Field}}, {"floor": 1, "eventType": "MultiPlanet", "planets": 3}, {"floor": 3, "eventType": "Twirl"}""")]
    public void No_planet_jumps_where_a_field_ends(string angles, string events)
    {
        LoadNew(angles, events);
        Start();
        Assert.InRange(LongestStep(), 0, Controller.tileSize / 2);
    }

    /// <summary>Whatever the path does behind it, the planet that circles goes on as it went.</summary>
    [Theory]
    [InlineData("0, 0, 0, 0", "")]
    [InlineData("0, 0, 90, 0", "")]
    [InlineData("0, 0, -90, 0", "")]
    [InlineData("0, 0, 150, 0", "")]
    [InlineData("0, 0, 90, 0", """, {"floor": 1, "eventType": "Twirl"}""")]
    [InlineData("0, 0, -90, 0", """, {"floor": 1, "eventType": "Twirl"}""")]
    public void Nothing_turns_back_where_a_field_ends(string angles, string events)
    {
        LoadNew(angles, Field + events);
        Start();
        double last = double.NaN;
        Play(KeyScript.Late(0, Tiles, pitch: 1), isOver: () =>
        {
            if (Controller.curFreeRoamSection == 0 || Controller.currFloor is not { freeroamGenerated: true }) return false;
            scrPlanet pivot = Controller.chosenPlanet;
            double shown = (pivot.angle + pivot.cosmeticAngle) * (Controller.isCW ? 1 : -1);
            if (!double.IsNaN(last)) Assert.InRange(shown - last, 0.01, 0.5);
            last = shown;
            return false;
        });
        Assert.Equal(States.Won, Controller.currentState);
        Assert.False(double.IsNaN(last));
    }

    /// <summary>There it lasts a beat less, so that it may have to end before anybody has landed on it; or it asks for no time to leave.</summary>
    [Theory]
    [InlineData(8, 0, 2)]
    [InlineData(8, 4, 2)]
    [InlineData(8, 4, 3)]
    [InlineData(4, 4, 2)]
    [InlineData(2, 1, 2)]
    public void A_field_on_a_midspin_is_entered_and_left(int beats, int outTime, int planets)
    {
        LoadNew("0, 0, 999, 30, 0, 0", $$"""
            {"floor": 2, "eventType": "FreeRoam", "duration": {{beats}}, "size": [4, 4], "outTime": {{outTime}}},
            {"floor": 1, "eventType": "MultiPlanet", "planets": {{planets}}}
            """);
        Start();
        Assert.InRange(LongestStep(), 0, Controller.tileSize / 2);
        Assert.Equal(Tiles.Count - 1, Hits(HitMargin.Perfect));
    }

    [Fact]
    public void A_start_on_a_field_is_one_before_it()
    {
        LoadNew("0, 0, 0, 0", Field, fromTile: 2);
        Start();
        Play(KeyScript.Late(0, Tiles, pitch: 1, fromTile: 1));
        Assert.Equal(States.Won, Controller.currentState);
    }

    [Fact]
    public void A_start_behind_a_field_finds_it_gone()
    {
        LoadNew("0, 0, 0, 0, 0, 0, 0", Field, fromTile: 5);
        Start();
        Assert.All(scrLevelMaker.instance.listFreeroam[0], static tile => Assert.Equal(0, tile.opacity));
    }

    [Fact]
    public void The_camera_goes_on_with_the_planets_after_a_field()
    {
        LoadNew("0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0", Field);
        Start();
        Play(KeyScript.Late(0, Tiles, pitch: 1));
        Assert.Equal(States.Won, Controller.currentState);
        Assert.InRange(Vector3.Distance(Controller.camy.Transform.Position with { Z = 0 }, Tiles[^1].Transform.Position), 0, 4);
    }
}
