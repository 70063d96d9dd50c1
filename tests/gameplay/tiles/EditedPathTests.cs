/*
 * Edits a level's angles and events, remakes the path and checks that the tiles come out right
 * although old ones are reused. In the random test, Edit makes one change, Remake applies it, and
 * Describe turns the tiles into text, which is compared with the text after a second Remake with
 * hasBeenPlayed set. The other tests cover single cases, such as icons, the editor's filter and
 * the portal. They all work on shared state in Level, and first pause the controller and clear
 * isOldLevel.
 */
using System.Reflection;
using System.Text;
using Tessaroon.Engine;

namespace Tessaroon.Tests;

/// <summary>
/// After an edit, only the changed part of the path is built again. All tiles must be the same as in a newly opened level.
/// </summary>
public class EditedPathTests : TilePathTest
{
    private const BindingFlags Members = BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly;

    private static readonly LevelEventType[] types =
    [
        LevelEventType.SetSpeed, LevelEventType.Twirl, LevelEventType.Hold, LevelEventType.Pause, LevelEventType.MultiPlanet,
        LevelEventType.PositionTrack, LevelEventType.ColorTrack, LevelEventType.ChangeTrack, LevelEventType.Multitap,
        LevelEventType.ScaleRadius, LevelEventType.TileDimensions, LevelEventType.Hide, LevelEventType.SetFloorIcon,
        LevelEventType.FreeRoam, LevelEventType.Flash, LevelEventType.EditorComment, LevelEventType.Checkpoint,
    ];
    private static readonly string[] values =
    [
        "_Color", "_IconColor", "_CommentColor", "_ShadowTune", "_TextureRatio", "_TileScale", "_ShadowColor",
        "_Sprite", "_IconPart", "_IconOutlinePart", "_IconAngle", "_IconFlipped", "_Flash", "_LightColor",
    ];

    /// <summary>
    /// A fixed seed repeats the same edits, so a failure can be replayed. Seed 4 starts with 130
    /// angles, so that edits fall on both sides of tile 64.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4, 130)]
    public void After_random_edits_all_tiles_are_the_same_as_in_a_newly_built_path(int seed, int tiles = 10)
    {
        var chance = new Random(seed);
        QuorBase.controller.paused = true;
        Level.isOldLevel = false;
        Level.angleData = [.. Enumerable.Repeat(0f, tiles)];
        for (int edit = 0; edit < 150; edit++)
        {
            // This names the latest edit. After skipped comparisons, a difference may stem from an
            // earlier one.
            string what = Edit(chance);
            Remake();
            // Compare the tiles only after some of the edits, so that usually several are made in a row.
            if (chance.Next(4) > 0) continue;
            string[] edited = Describe();
            // With this set, the next Remake serves as the newly built path. Describe must run
            // before it, as it overwrites the edited result.
            QuorBase.lm.hasBeenPlayed = true;
            Remake();
            // Zip stops at the shorter list without complaint, hence the separate check of the
            // tile count below. The message lists the values of the new build that the edited tile
            // lacks.
            foreach ((string afresh, string tile) in Describe().Zip(edited))
                Assert.True(afresh == tile, $"{edit}: {what}: {string.Join("; ", afresh.Split('|').Except(tile.Split('|')))}");
            Assert.Equal(Level.angleData.Count + 1, edited.Length);
        }
    }

    [Fact]
    public void Tiles_after_inserted_or_removed_ones_are_reused()
    {
        QuorBase.controller.paused = true;
        Level.isOldLevel = false;
        Level.angleData = [0, 90, 0, 90, 0, 45];
        Remake();
        scrFloor[] before = [.. Tiles];
        Level.angleData.InsertRange(2, [0, 0]);
        Remake();
        // The new zeros equal the 0 already at index 2, so the angles alone don't tell which of
        // the three is the old one. The old tiles 4 to 6 are certain, and must now be at 6 to 8.
        Assert.Equal(before[4..], Tiles.Skip(6));
        Level.angleData.RemoveRange(2, 2);
        Remake();
        Assert.Equal(before, Tiles);
    }

    /// <summary>
    /// The next tile's icon shows the end of a hold or a change of speed. The edited tiles include number 64, where updates may
    /// begin or end.
    /// </summary>
    [Fact]
    public void The_icon_of_the_tile_after_an_edited_one_is_updated()
    {
        QuorBase.controller.paused = true;
        Level.isOldLevel = false;
        Level.angleData = [.. new float[140]];
        for (int tile = 58; tile < 70; tile++)
        {
            LevelEvent hold = new(tile, LevelEventType.Hold), flash = new(tile + 3, LevelEventType.Flash);
            Assert.Equal(FloorIcon.HoldReleaseShort, IconAfter(tile, () => Level.levelEvents.Add(hold)));
            // The flash is three tiles further on, so remaking the path for it must not wipe the
            // release icon set before.
            Assert.Equal(FloorIcon.HoldReleaseShort, IconAfter(tile, () => Level.levelEvents.Add(flash)));
            Assert.Equal(FloorIcon.None, IconAfter(tile, () => Level.levelEvents.Remove(hold)));

            LevelEvent speed = Speed(tile, 100), next = Speed(tile + 1, 200);
            Assert.Equal(FloorIcon.AnimatedRabbit, IconAfter(tile, () => Level.levelEvents.AddRange([speed, next])));
            Assert.Equal(FloorIcon.AnimatedSnail, IconAfter(tile, () => speed["beatsPerMinute"] = 400f));
            // An offset of 90 puts the speed change partway through the tile, so it shows on the
            // next one, which must have no speed event of its own. Both edits go into the same
            // Remake.
            Level.levelEvents.Remove(next);
            Assert.Equal(FloorIcon.AnimatedDoubleRabbit, IconAfter(tile, () => speed["angleOffset"] = 90f));
            Level.levelEvents.Clear();
        }

        static LevelEvent Speed(int tile, float beats) => new(tile, LevelEventType.SetSpeed) { ["beatsPerMinute"] = beats };
        static FloorIcon IconAfter(int tile, Action edit)
        {
            edit();
            Remake();
            return Tiles[tile + 1].floorIcon;
        }
    }

    /// <summary>Other events on the same tile or the one before make no difference.</summary>
    [Fact]
    public void The_event_filter_of_the_editor_only_marks_tiles_with_the_chosen_event()
    {
        QuorBase.controller.paused = true;
        Level.isOldLevel = false;
        Level.angleData = [.. new float[6]];
        LevelEventType[] others = [LevelEventType.Twirl, LevelEventType.SetSpeed, LevelEventType.Checkpoint];
        for (int i = 0; i < others.Length; i++)
            Level.levelEvents.AddRange([new(2 * i + 1, others[i]) { ["beatsPerMinute"] = 400f }, new(2 * i + 1, LevelEventType.Flash)]);
        Assert.Equal([1, 3, 5], Showing(LevelEventType.Flash));
        Assert.Equal([3], Showing(LevelEventType.SetSpeed));
        Assert.Equal(Tiles.Count - 1, Tiles.Count(static tile => tile.floorIcon == FloorIcon.None));

        static IEnumerable<int> Showing(LevelEventType type)
        {
            GCS.filteredEvent = type;
            Remake();
            // The query below runs later, when the caller reads it. That works because Remake has
            // already set the icons, and resetting the filter doesn't touch them.
            GCS.filteredEvent = LevelEventType.None;
            return Tiles.Where(tile => tile.floorIcon == FloorIcon.Vfx && tile.eventIcon == type).Select(static tile => tile.seqID);
        }
    }

    /// <summary>In the editor, the portal would otherwise also keep the size and colour of an event's icon.</summary>
    [Fact]
    public void A_portal_does_not_keep_the_angle_of_the_icon_that_it_replaces()
    {
        QuorBase.controller.paused = true;
        Level.isOldLevel = false;
        Level.angleData = [.. new float[6]];
        Level.levelEvents.Add(new LevelEvent(3, LevelEventType.Twirl));
        Remake();
        // Fetched once and read again after the second Remake, so the tile must keep its material:
        // a replaced one would leave the old angle in this variable.
        Material look = Tiles[3].floorRenderer.Material;
        Assert.NotEqual(0, look.GetFloat(Shader.PropertyId("_IconAngle")));
        Level.levelEvents.Add(new LevelEvent(3, LevelEventType.SetFloorIcon) { ["icon"] = CustomFloorIcon.Portal });
        Remake();
        Assert.Equal(0, look.GetFloat(Shader.PropertyId("_IconAngle")));
    }

    [Fact]
    public void Tiles_with_comments_glow_only_if_the_setting_is_on()
    {
        QuorBase.controller.paused = true;
        Level.isOldLevel = false;
        Level.angleData = [.. new float[6]];
        Level.levelEvents.Add(new LevelEvent(3, LevelEventType.EditorComment));
        // No event changes between the rounds, so the setting alone has to reach the tile, both
        // when it goes off and when it comes back on.
        foreach (bool isWanted in new[] { true, false, true })
        {
            Persistence.markFloorWithComment = isWanted;
            Remake();
            Assert.Equal(isWanted, Tiles[3].floorRenderer.Material.GetColor(Shader.PropertyId("_CommentColor")).A > 0);
        }
    }

    public override void Dispose()
    {
        Persistence.Unload();
        base.Dispose();
    }

    private static void Remake() => scnGame.instance.RemakePath(applyEventsToFloors: true, remakeLevel: true);

    /// <summary>
    /// Makes one random change and returns its description. If a guard fails, the default case
    /// runs, so a path of 4 angles gets an event instead of losing a tile. Angle i leads from tile
    /// i to tile i + 1, so there is one more tile than angles, and tile may equal angles.Count.
    /// </summary>
    private static string Edit(Random chance)
    {
        List<float> angles = Level.angleData;
        List<LevelEvent> events = Level.levelEvents;
        int place = chance.Next(angles.Count), tile = chance.Next(angles.Count + 1);
        switch (chance.Next(9))
        {
            case 0:
                angles.Add(chance.Next(24) * 15);
                return "a new tile at the end";
            // Repeat gets its value once, so the one to three new tiles share an angle, in one of
            // nine cases the midspin angle. Events keep their tile numbers here.
            case 1:
                angles.InsertRange(
                    place, Enumerable.Repeat(chance.Next(9) == 0 ? scrLevelMaker.midSpinAngle : 30f, chance.Next(1, 4)));
                return $"new tiles at {place}";
            // Events are not moved, so one on the last tile now has a number past the end of the
            // path.
            case 2 when angles.Count > 4:
                angles.RemoveAt(place);
                return $"tile {place} removed";
            case 3 when events.Count > 0:
                events.RemoveAt(chance.Next(events.Count));
                return "an event removed";
            case 4:
                angles[place] = chance.Next(24) * 15;
                return $"tile {place} turned";
            case 5:
                // With place 4, events on tile 5 and later move up by one, the copied angle makes
                // a new tile 5, and editedTile becomes 4.
                Shift(place, 1);
                angles.Insert(place, angles[place]);
                return $"a new tile after {place}, with later events moved";
            case 6 when angles.Count > 4:
                // This must come before Shift, which moves the events of the following tile onto
                // this number. With place 4, tile 5 goes, events of tile 6 move to 5, and
                // editedTile is again 4, the last tile before the change.
                events.RemoveAll(levelEvent => levelEvent.floor == place + 1);
                Shift(place + 1, -1);
                angles.RemoveAt(place);
                return $"tile {place + 1} removed with its events";
            case 7:
                Level.trackSettings["tileShape"] = Level.tileShape == TileShape.Long ? TileShape.Short : TileShape.Long;
                return "another tile shape";
            default:
                var added = new LevelEvent(tile, types[chance.Next(types.Length)]);
                events.Add(added);
                return $"{added.eventType} on {tile}";
        }
    }

    /// <summary>Moves the events of later tiles, and reports the edited tile, as the editor does.</summary>
    private static void Shift(int after, int by)
    {
        foreach (LevelEvent levelEvent in Level.levelEvents)
            if (levelEvent.floor > after) levelEvent.floor += by;
        QuorBase.lm.editedTile = by > 0 ? after : after - 1;
    }

    /// <summary>
    /// Objects of other types could print as a bare type name, which would hide differences.
    /// </summary>
    private static bool IsPlain(Type type) => type.IsValueType || type == typeof(string);

    private static string[] Describe() => [.. Tiles.Select(static tile =>
    {
        var text = new StringBuilder();
        foreach (FieldInfo field in typeof(scrFloor).GetFields(Members))
            if (IsPlain(field.FieldType)) text.Append($"{field.Name}={field.GetValue(tile)}|");
        foreach (System.Reflection.PropertyInfo property in typeof(scrFloor).GetProperties(Members))
            if (IsPlain(property.PropertyType) && property.CanWrite) text.Append($"{property.Name}={property.GetValue(tile)}|");
        text.Append($"{tile.prevfloor?.seqID} {tile.nextfloor?.seqID}|");
        text.Append($"{tile.Transform.Position} {tile.Transform.EulerDeg} {tile.Transform.LocalScale}|");
        // Taken relative to the last tile, so that shifting the sorting order of the whole path
        // makes no difference.
        text.Append($"order={tile.floorRenderer.SortingOrder - Tiles[^1].floorRenderer.SortingOrder}|");
        text.Append($"parts={tile.Object.Components.Length}|");
        text.Append($"portal={tile.Object.GetAllInChildren<scrPortalParticles>(includeInactive: true).Count()}|");
        text.Append($"icon={tile.lastIconSprite?.GetHashCode()} {tile.lastIconOutlineSprite?.GetHashCode()}|");
        FloorMesh mesh = tile.floorRenderer;
        text.Append($"mesh={mesh.angle0} {mesh.angle1} {mesh.width} {mesh.length} {mesh.curvaturePoints} {mesh.isSprite}|");
        foreach (string value in values) text.Append(
            $"{value}={tile.floorRenderer.Material.GetVector(Shader.PropertyId(value))}|");
        return text.ToString();
    })];
}
