/*
 * Checks what level events do to tiles: their icons, positions, colours, planet counts and
 * free-roam fields. Build lays out a path with one tile more than it gets headings, and Apply then
 * puts events on it by tile number. The expected positions show that a further Apply replaces the
 * events of the one before instead of adding to them. A second Build keeps tiles of the first, so
 * what earlier events set on them has to be undone.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests;

public class TileEventTests : TilePathTest
{
    private static readonly float[] straight = [0, 0, 0, 0, 0, 0];

    [Theory]
    [InlineData(1.04f, FloorIcon.SameSpeed)]
    [InlineData(2f, FloorIcon.Rabbit)]
    [InlineData(3.1f, FloorIcon.DoubleRabbit)]
    [InlineData(0.5f, FloorIcon.Snail)]
    [InlineData(0.45f, FloorIcon.DoubleSnail)]
    public void The_speed_icon_depends_on_how_much_the_speed_changes(float factor, FloorIcon icon)
    {
        Build(straight);
        Apply(Event(2, LevelEventType.SetSpeed, ("speedType", SpeedType.Multiplier), ("bpmMultiplier", factor),
            ("angleOffset", 0f)));
        // An icon counts as the same with or without Animated in its name.
        Assert.Equal(icon.ToString(), Tiles[2].floorIcon.ToString().Replace("Animated", ""));
    }

    [Fact]
    public void Tiles_show_the_icon_of_their_most_important_event()
    {
        Build(straight);
        // Tile 4 has no event: its release icon comes from the hold on tile 3. On tile 5, the
        // chosen icon wins over the twirl's.
        Apply(
            Event(1, LevelEventType.Checkpoint), Event(1, LevelEventType.Twirl),
            Event(2, LevelEventType.Flash),
            Event(3, LevelEventType.Hold, ("duration", 0)),
            Event(5, LevelEventType.Twirl), Event(5, LevelEventType.SetFloorIcon, ("icon", CustomFloorIcon.Checkpoint)));
        Assert.Equal(FloorIcon.Swirl, Tiles[1].floorIcon);
        Assert.Equal((FloorIcon.Vfx, LevelEventType.Flash), (Tiles[2].floorIcon, Tiles[2].eventIcon));
        Assert.Equal(FloorIcon.HoldArrowShort, Tiles[3].floorIcon);
        Assert.Equal(FloorIcon.HoldReleaseShort, Tiles[4].floorIcon);
        Assert.Equal(FloorIcon.Checkpoint, Tiles[5].floorIcon);
    }

    [Fact]
    public void Tile_positions_depend_on_position_hold_and_radius_events()
    {
        Build(straight);
        Apply(Event(2, LevelEventType.PositionTrack, ("positionOffset", new Vector2(0, 2))));
        Assert.Equal([0f, 0, 2, 2, 2, 2, 2], Heights());

        Apply(Event(2, LevelEventType.PositionTrack, ("positionOffset", new Vector2(0, 2)), ("justThisTile", true)));
        Assert.Equal([0f, 0, 2, 0, 0, 0, 0], Heights());

        Apply(Event(2, LevelEventType.Hold, ("duration", 1), ("distanceMultiplier", 50)));
        // The hold lengthens just the step from tile 2 to tile 3, from 1 to 2.5.
        Assert.Equal([0f, 1, 2, 4.5f, 5.5f, 6.5f, 7.5f], Tiles.Select(static tile => MathF.Round(tile.Transform.Position.X, 3)));

        Apply(Event(3, LevelEventType.ScaleRadius, ("scale", 50)));
        // The scale on tile 3 already halves the step that leads to it, from 2 to 2.5, and the
        // hold's extra length is gone.
        Assert.Equal([0f, 1, 2, 2.5f, 3, 3.5f, 4], Tiles.Select(static tile => MathF.Round(tile.Transform.Position.X, 3)));
    }

    /// <summary>
    /// The last tile can't have a hold or a pause, and a field needs at least two beats. A field also hides the path after it.
    /// </summary>
    [Fact]
    public void Events_that_are_impossible_on_their_tile_are_ignored()
    {
        Build(straight);
        Apply(
            Event(6, LevelEventType.Hold, ("duration", 2)), Event(6, LevelEventType.Pause, ("duration", 2f)),
            Event(2, LevelEventType.FreeRoam, ("duration", 1)), Event(3, LevelEventType.FreeRoam, ("duration", 4)),
            Event(3, LevelEventType.FreeRoamRemove, ("position", new Vector2(1, 0)), ("size", new Vector2(2, 3))));
        // No hold is written as -1, since 0 is a valid duration.
        Assert.Equal((-1, 0f), (Tiles[6].holdLength, Tiles[6].extraBeats));
        Assert.Equal((false, 0f), (Tiles[2].freeroam, Tiles[2].extraBeats));
        // Of the field's 4 beats, the tile's own half turn provides one, so 3 are extra.
        Assert.Equal((true, 3f, 1f, 0f), (Tiles[3].freeroam, Tiles[3].extraBeats, Tiles[2].opacityVal, Tiles[4].opacityVal));
        // The field has four cells to a row, numbered 4 * row + column, so columns 1 and 2 in rows
        // 0 to 2 give these six. As the field on tile 2 was ignored, the one on tile 3 is first in
        // the list.
        Assert.Equal([1, 2, 5, 6, 9, 10],
            Enumerable.Range(0, 16).Where(cell => QuorBase.lm.listFreeroam[0][cell].freeroamRemoved));
    }

    [Fact]
    public void Colours_and_planet_counts_also_apply_to_the_following_tiles()
    {
        Build(0, 0, scrLevelMaker.midSpinAngle, 0, 0, 0);
        Apply(
            Event(1, LevelEventType.ColorTrack, ("trackColorType", TrackColorType.Stripes), ("trackColor", "ff0000"),
                ("secondaryTrackColor", "0000ff")),
            Event(3, LevelEventType.MultiPlanet, ("planets", 5)), Event(5, LevelEventType.MultiPlanet, ("planets", 1)));
        Assert.Equal(["FF0000", "0000FF", "FF0000"], Tiles[1..4].Select(static tile => tile.floorRenderer.color.ToHex()));
        // Without a ring value, 5 planets become 3, and 1 becomes 2. Tile 2 has the midspin angle
        // and already gets the count set on tile 3.
        Assert.Equal([2, 2, 3, 3, 3, 2, 2], Tiles.Select(static tile => tile.numPlanets));
        // The path needs as many planets as its highest count, although its last tiles are back to
        // 2.
        Assert.Equal(3, QuorBase.controller.planetarySystem.planetsUsed);
    }

    /// <summary>
    /// The editor offers two or three planets. For three, the game's own levels can ask for more in "ring", which the editor
    /// doesn't show.
    /// </summary>
    [Theory]
    [InlineData(3, 5, 5)]
    [InlineData(3, 99, 8)]
    [InlineData(2, 5, 2)]
    public void The_hidden_ring_property_allows_up_to_eight_planets(int planets, int ring, int expected)
    {
        Build(straight);
        Apply(Event(2, LevelEventType.MultiPlanet, ("planets", planets), ("ring", ring)));
        Assert.Equal((expected, expected), (Tiles[3].numPlanets, QuorBase.controller.planetarySystem.planetsUsed));
    }

    [Fact]
    public void Rebuilding_a_path_reuses_its_tiles_and_resets_them()
    {
        Build(straight);
        Apply(Event(1, LevelEventType.Twirl), Event(2, LevelEventType.Hold, ("duration", 1)),
            Event(2, LevelEventType.Checkpoint));
        scrFloor second = Tiles[2], last = Tiles[6];
        // Counted before the path shrinks from seven tiles to four. A difference of exactly 3 also
        // means that nothing else is left over from the old path.
        int objects = World.SceneObjectCount;

        Build(0, 90, 0);
        Apply();
        Assert.Same(second, Tiles[2]);
        Assert.True(last.IsDestroyed);
        Assert.Equal(objects - 3, World.SceneObjectCount);
        // The twirl on tile 1 also applied to the tiles after it, so isCCW must be reset here too.
        Assert.Equal((-1, false, FloorIcon.None), (second.holdLength, second.isCCW, second.floorIcon));
        Assert.Null(second.Get<ffxCheckpoint>());
        Assert.Equal((null, true), (Tiles[3].nextfloor, Tiles[3].isportal));
        // Headings 0, 90 and 0 lead over (1, 0) and (1, 1) to (2, 1).
        Assert.Equal(new Vector2(2, 1),
            new Vector2(Tiles[3].Transform.Position.X, MathF.Round(Tiles[3].Transform.Position.Y, 4)));
    }

    private static IEnumerable<float> Heights() => Tiles.Select(static tile => MathF.Round(tile.Transform.Position.Y, 3));
}
