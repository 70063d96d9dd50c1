/*
 * Checks where the camera goes when events move, turn or zoom it, and how it follows, pulses and
 * switches off. Events are applied and started directly, one after the other, so each builds on
 * the reference, position or target that the previous one left. The tests of gliding and pulsing
 * set the camera's fields instead and advance time by frames of chosen length. The path is
 * straight, so tile 3 lies at x = 3 when measured in tiles.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

public class CameraTests : EffectTest
{
    /// <summary>
    /// As a coordinate, it stands for an axis that the event omits.
    /// </summary>
    private const float NaN = float.NaN;

    /// <summary>
    /// Null disables a property, which differs from giving it a default value. Rotation and zoom
    /// are disabled too, and tests that need one enable it afterwards.
    /// </summary>
    private static LevelEvent Move(int tile, CamMovementType? relativeTo, Vector2? position, float duration = 0)
    {
        LevelEvent move = Event(tile, LevelEventType.MoveCamera, ("duration", duration), ("ease", Ease.Linear),
            ("position", position ?? default), ("relativeTo", relativeTo ?? default));
        move.disabled["position"] = position == null;
        move.disabled["relativeTo"] = relativeTo == null;
        move.disabled["rotation"] = move.disabled["zoom"] = true;
        return move;
    }

    /// <summary>
    /// Starts each effect at once instead of waiting for its time. The tiles must have been bound
    /// before.
    /// </summary>
    private static void Carry(params ReadOnlySpan<LevelEvent> moves)
    {
        foreach (LevelEvent move in moves) scnGame.ApplyEvent(move, Bpm, 1, Tiles)!.StartEffect();
    }

    /// <summary>Asserts the camera's position, in tiles.</summary>
    private static void AssertSeen(float x, float y)
    {
        Vector3 place = Camera.Transform.Position / QuorBase.controller.tileSize;
        Assert.Equal(x, place.X, 1e-4);
        Assert.Equal(y, place.Y, 1e-4);
    }

    [Fact]
    public void Camera_positions_are_relative_to_a_tile_to_the_world_or_to_the_last_position()
    {
        Bind(8);
        Carry(Move(3, CamMovementType.Tile, new Vector2(1, 2)));
        AssertSeen(4, 2);
        // Adds (1, 1) to the last position (4, 2).
        Carry(Move(3, CamMovementType.LastPosition, new Vector2(1, 1)));
        AssertSeen(5, 3);
        Carry(Move(3, CamMovementType.Global, new Vector2(-1, 0)));
        AssertSeen(-1, 0);
        // Without a reference of its own, a move uses that of the last one.
        Carry(Move(5, null, new Vector2(2, 2)));
        AssertSeen(2, 2);
    }

    [Fact]
    public void An_omitted_axis_is_kept_if_the_last_move_was_relative_to_the_same_tile()
    {
        Bind(8);
        Carry(Move(3, CamMovementType.Tile, new Vector2(1, 2)), Move(3, CamMovementType.Tile, new Vector2(NaN, 1)));
        AssertSeen(4, 1);
        // Relative to another tile, an omitted axis is 0.
        Carry(Move(5, CamMovementType.Tile, new Vector2(NaN, 1)));
        AssertSeen(5, 1);
    }

    [Fact]
    public void A_rotation_without_a_reference_uses_that_of_the_last_event()
    {
        static LevelEvent Turn(CamMovementType? relativeTo)
        {
            LevelEvent turn = Move(3, relativeTo, null);
            turn["rotation"] = 30f;
            turn.disabled["rotation"] = false;
            return turn;
        }
        Bind(8);
        Carry(Turn(CamMovementType.LastPosition), Turn(null));
        // The second turn is also relative to the last position, so 30 + 30 = 60. After the global
        // turn below, a second one sets 30 again and adds nothing.
        Assert.Equal(60, Scheduler.camAngle, 1e-3);
        Carry(Turn(CamMovementType.Global), Turn(null));
        Assert.Equal(30, Scheduler.camAngle, 1e-3);
    }

    [Fact]
    public void A_new_zoom_starts_from_the_target_of_the_running_one()
    {
        static LevelEvent Zoom(float percent)
        {
            LevelEvent zoom = Move(3, null, null, duration: 10);
            zoom["zoom"] = percent;
            zoom.disabled["zoom"] = false;
            return zoom;
        }
        Bind(8);
        Carry(Zoom(300), Zoom(50));
        // No frame has passed, so the first zoom has only begun. The second nevertheless starts
        // from 300 %, the goal of the first, and not from the size reached so far.
        Assert.Equal(3, Camera.zoomSize);
    }

    [Fact]
    public void The_view_does_not_jump_when_the_camera_follows_the_planets_again()
    {
        Bind(8);
        Carry(Move(3, CamMovementType.Global, new Vector2(5, 5)));
        Assert.False(Camera.followMode);
        Carry(Move(3, CamMovementType.Player, Vector2.Zero, duration: 10));
        Assert.True(Camera.followMode);
        // The camera already follows the planets, but at the start of the ten beats it must still
        // be where the global move left it.
        AssertSeen(5, 5);
    }

    [Fact]
    public void The_camera_glides_for_two_beats_and_hurries_to_distant_moving_platforms()
    {
        Bind(8);
        Frames(1);
        QuorBase.controller.speed = 1;
        Camera.pos = Vector3.Zero;
        Camera.Refocus(Tiles[1].Transform);
        // Set after refocusing, so that the goal is exactly 10 units from the start.
        Camera.topos = new Vector3(10, 0, scrCamera.CameraZ);
        // The glide lasts two beats of 0.6 seconds, so 0.3 of 1.2 seconds cover a quarter of the
        // way, 2.5 units.
        Frames(1, 0.3);
        float quarter = Camera.Transform.LocalPosition.X;
        Camera.followMovingPlatforms = true;
        // No time passes in this frame, so the further way comes only from the higher pace, one
        // and a half times the normal one: 0.25 * 1.5 = 0.375 of 10 units.
        Frames(1, 0);
        Assert.Equal(2.5f, quarter, 1e-3);
        Assert.Equal(3.75f, Camera.Transform.LocalPosition.X, 1e-3);
    }

    [Fact]
    public void A_pulse_ends_at_the_normal_size_and_a_zoom_of_0_disables_the_camera()
    {
        Bind(8);
        Camera.pulsemagnitude = 0.1f;
        Camera.Pulse();
        Frames(1, 0);
        // The pulse first takes its magnitude off the normal size, 5 - 0.1, and has ended after
        // four frames of 0.3 seconds.
        Assert.Equal(4.9f, Camera.camobj.Size, 1e-4);
        Frames(4, 0.3);
        Assert.Equal(5, Camera.camobj.Size, 1e-4);
        Camera.zoomSize = 0;
        Frames(1);
        Assert.False(Camera.camobj.Enabled);
        Camera.zoomSize = 2;
        Frames(1);
        Assert.True(Camera.camobj.Enabled);
        // The size is the normal 5 times the zoom of 2.
        Assert.Equal(10, Camera.camobj.Size, 1e-4);
    }
}
