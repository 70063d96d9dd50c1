/*
 * Checks when the scheduler starts the effects made from level events and what a seek leaves
 * behind. The tests put their events on a path with Bind, after any change to track settings or
 * pitch, then let time pass with PassTo, jump with ScrubToTime, or prepare a run from a later tile
 * with PrepVfx. Results are read from the effects, the scheduler's lists and the places of tiles
 * and camera.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

public class SchedulerTests : EffectTest
{
    private static LevelEvent Shake(int tile, float duration = 4) =>
        Event(tile, LevelEventType.ShakeScreen, ("duration", duration));

    [Fact]
    public void Effects_start_in_order_of_time_and_destroyed_ones_are_skipped()
    {
        Bind(8, Event(2, LevelEventType.PlaySound), Shake(4), Shake(3), Shake(5));
        // The events are bound out of order, on tiles 2, 4, 3 and 5. Prepending 0 makes the result
        // the same whether or not tile 0 has effects of its own, and Distinct leaves one entry for
        // each tile.
        Assert.Equal([0, 2, 3, 4, 5], Scheduler.effects.Select(static effect => effect.floorID).Prepend(0).Distinct());
        // The removed effect of tile 3 comes before that of tile 4 and must not keep it from
        // starting.
        EffectsOf<ffxShakeScreenPlus>(3)[0].Remove(atOnce: true);
        PassTo(Tiles[4].entryTime);
        Assert.True(EffectsOf<ffxShakeScreenPlus>(4)[0].triggered);
        Assert.False(EffectsOf<ffxShakeScreenPlus>(5)[0].triggered);
    }

    [Fact]
    public void Sounds_are_scheduled_one_second_ahead()
    {
        Bind(8, Event(5, LevelEventType.PlaySound));
        ffxPlaySound sound = EffectsOf<ffxPlaySound>(5)[0];
        PassTo(Tiles[5].entryTime - 1.01);
        Assert.False(sound.triggered);
        PassTo(Tiles[5].entryTime - 0.99);
        Assert.True(sound.triggered);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Seeking_completes_past_moves_advances_running_ones_and_keeps_later_ones(float pitch)
    {
        QuorBase.conductor.song.Pitch = pitch;
        static LevelEvent Move(int tile, float duration)
        {
            var itself = (0, TileRelativeTo.ThisTile);
            LevelEvent move = Event(tile, LevelEventType.MoveTrack, ("duration", duration), ("ease", Ease.Linear),
                ("positionOffset", new Vector2(0, 4)), ("startTile", itself), ("endTile", itself));
            move.disabled["positionOffset"] = false;
            return move;
        }
        Bind(14, Move(2, 1), Move(5, 10), Move(12, 1));
        float Height(int tile) => Tiles[tile].Transform.Position.Y / QuorBase.controller.tileSize;

        // Three seconds are 5 of the running move's 10 beats, at 0.6 seconds a beat, so tile 5 has
        // risen by 4 * 5 / 10 = 2. The pitch must not change this.
        Scheduler.ScrubToTime((float)(Tiles[5].entryTime + 3));
        Assert.Equal(4, Height(2), 1e-4);
        Assert.Equal(2, Height(5), 1e-4);
        Assert.Equal(0, Height(12), 1e-4);
        Assert.Equal([12], Scheduler.effects.OfType<ffxMoveFloorPlus>().Select(static effect => effect.floorID));
        Assert.NotEmpty(Scheduler.pausedTweens);
    }

    [Fact]
    public void Seeking_keeps_long_moves_running_after_other_changes_to_the_same_object()
    {
        static LevelEvent Change(LevelEventType type, int tile, float duration, string used, object value)
        {
            LevelEvent change = Event(tile, type, ("duration", duration), ("ease", Ease.Linear), (used, value));
            // The keys are copied because the loop writes to the same dictionary. Turning off the
            // other optional properties keeps two events of one type from setting the same one.
            foreach (string key in change.disabled.Keys.ToList())
                if (change.info.propertiesInfo[key].canBeDisabled) change.disabled[key] = key != used;
            return change;
        }
        Bind(14,
            Change(LevelEventType.MoveTrack, 2, 8, "positionOffset", new Vector2(0, 4)),
            Change(LevelEventType.MoveTrack, 2, 0, "opacity", 50f),
            Change(LevelEventType.MoveCamera, 2, 8, "rotation", 90f),
            Change(LevelEventType.MoveCamera, 4, 0, "zoom", 150f));
        Scheduler.ScrubToTime((float)Tiles[6].entryTime);
        // Tile 6 comes 4 beats into the 8 of both long changes, so half is done: 2 of 4 tiles and
        // 45 of 90 degrees. The instant opacity and zoom changes must not end them.
        Assert.Equal(2, Tiles[2].Transform.Position.Y / QuorBase.controller.tileSize, 1e-4);
        Assert.Equal(45, Scheduler.camAngle, 1e-3);
    }

    [Fact]
    public void After_a_seek_a_tile_is_where_the_move_that_ends_last_leaves_it()
    {
        Level.trackSettings["trackAnimation"] = TrackAnimationType.Fade;
        Level.trackSettings["beatsAhead"] = 4f;
        // The move lasts from 5 beats to 1 beat before tile 8, which fades in meanwhile.
        LevelEvent move = Event(3, LevelEventType.MoveTrack, ("duration", 4f), ("positionOffset", new Vector2(0, 4)),
            ("startTile", (5, TileRelativeTo.ThisTile)), ("endTile", (5, TileRelativeTo.ThisTile)));
        move.disabled["positionOffset"] = false;
        Bind(14, move);
        // The fade-in starts later than the move, 4 beats ahead instead of 5, but the move ends at
        // tile 7 and its full offset must remain.
        Scheduler.ScrubToTime((float)Tiles[8].entryTime);
        Assert.Equal(4, Tiles[8].Transform.Position.Y / QuorBase.controller.tileSize, 1e-4);
    }

    /// <summary>
    /// Tile 11 fades in during the move. The sound is scheduled even earlier, but must not end the move before that.
    /// </summary>
    [Fact]
    public void A_sound_does_not_change_where_a_seek_leaves_a_moving_tile()
    {
        Level.trackSettings["trackAnimation"] = TrackAnimationType.Fade;
        Level.trackSettings["beatsAhead"] = 3f;
        LevelEvent move = Event(5, LevelEventType.MoveTrack, ("duration", 4f), ("positionOffset", new Vector2(0, 2)),
            ("startTile", (3, TileRelativeTo.ThisTile)), ("endTile", (9, TileRelativeTo.ThisTile)));
        move.disabled["positionOffset"] = false;
        Bind(20, move, Event(9, LevelEventType.PlaySound));
        // The move runs from tile 5 to tile 9 and covers tiles 8 to 14, so at tile 10 it is over
        // and tile 11 has the whole offset of 2.
        Scheduler.ScrubToTime((float)Tiles[10].entryTime);
        Assert.Equal(2, Tiles[11].Transform.Position.Y / QuorBase.controller.tileSize, 1e-4);
    }

    [Fact]
    public void A_run_from_the_middle_also_starts_the_effects_of_the_last_checkpoint()
    {
        LevelEvent[] events =
        [
            Event(2, LevelEventType.SetConditionalEvents, ("onCheckpointTag", "a")),
            Event(2, LevelEventType.Flash, ("eventTag", "a")),
            Event(4, LevelEventType.SetConditionalEvents, ("onCheckpointTag", "a")),
            Event(4, LevelEventType.Flash, ("eventTag", "a")),
        ];
        Bind(8, events);
        // Both tiles use tag "a", so the tag alone would also pick the flash of tile 2. A start at
        // tile 6 must take only that of tile 4, the nearest before it.
        scnGame.PrepVfx(Tiles, 6, events);
        Assert.Equal([4], Scheduler.effects.OfType<ffxFlashPlus>().Select(static effect => effect.floorID));
    }
}
