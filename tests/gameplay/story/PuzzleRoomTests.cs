/*
 * Steers through puzzle rooms with strings of direction letters and checks where each room lets
 * the player go. A test opens a scene with Enter or Scenes.Load, waits for control, and hands Walk
 * a route, which it turns into presses timed by the orbiting planet. Positions are whole grid
 * steps counted from the start tile at (0, 0). Walk stops quietly when the player loses control,
 * so the tests check the controller's state themselves afterwards.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Walks through puzzle rooms step by step.</summary>
public class PuzzleRoomTests : PlayTest
{
    /// <summary>Position of the current tile, rounded because loose tiles dip.</summary>
    private static Vector2 Place => new(MathF.Round(Pivot.X), MathF.Round(Pivot.Y));
    /// <summary>
    /// The chosen planet rests on the current tile while its other one orbits it, so this point is
    /// the centre for aiming.
    /// </summary>
    private static Vector3 Pivot => Controller.chosenPlanet.Transform.Position;
    /// <summary>
    /// The room is looked up on each access, so after a restart this gives the burr of the new
    /// room. Single throws unless there is exactly one.
    /// </summary>
    private static scrSpike Spike => PuzzleRoom.instance!.listSpikes.Single();

    private void Enter()
    {
        Scenes.Load(PuzzleTestRoom.SceneName);
        WaitForControl();
    }

    /// <summary>
    /// Exists is asked first, because during a scene change there may be no controller whose state
    /// could be read.
    /// </summary>
    private void WaitForControl() =>
        RunUntil(static () => Controller.Exists() && Controller.currentState == States.PlayerControl);

    /// <summary>Presses whenever the orbiting planet points in the direction of the next step: "r", "l", "u" or "d".</summary>
    private void Walk(string way)
    {
        foreach (char step in way)
        {
            // Any letter other than r, l and u counts as a step down.
            Vector2 direction = step switch
            {
                'r' => Vector2.UnitX, 'l' => -Vector2.UnitX, 'u' => Vector2.UnitY, _ => -Vector2.UnitY,
            };
            // The target has to be computed before the press, since Place moves along with the
            // chosen planet.
            Vector2 target = Place + direction;
            // The orbit has a radius of one tile, so for "r" the other planet must come within
            // 0.15 of the point one unit to the right, which is about 9 degrees to either side.
            // Losing control also ends the wait, which could otherwise go on for ever.
            RunUntil(() => Controller.currentState != States.PlayerControl
                || Vector3.Distance(Controller.chosenPlanet.other.Transform.Position - Pivot, new Vector3(direction, 0)) < 0.15f);
            // The remaining letters are dropped after a fail, a win or an exit.
            if (Controller.currentState != States.PlayerControl) return;
            Tap();
            Assert.Equal(target, Place);
        }
    }

    /// <summary>Even a planet that orbits a tile of the first or last column must be visible.</summary>
    [Fact]
    public void A_narrow_window_shows_the_whole_room()
    {
        Window.SetSize(960, 1040);
        Scenes.Load("TP-2");
        WaitForControl();
        Frames(5);
        List<float> places = PuzzleRoom.instance!.listFloors.ConvertAll(static tile => tile.Transform.Position.X);
        // Size is half the height of the view, so multiplying it by the aspect gives half the
        // width. The outermost tiles get one more unit on each side for the orbit.
        float half = Controller.camy.camobj.Size * Window.Aspect, middle = Controller.camy.Transform.Position.X;
        Assert.InRange(places.Min() - 1, middle - half, middle);
        Assert.InRange(places.Max() + 1, middle, middle + half);
    }

    /// <summary>The last step of a room leads to the next room or out of the scene.</summary>
    [Theory]
    [InlineData("TP-1", "rrddrrruur", "rurrdr", "rrrrddllll")]
    [InlineData("TP-2", "rdurrrrrrr", "rururldlddrdrrrr", "rruurdlurdrrur")]
    [InlineData("TP-X", "ruurldddrrrurr", "rrururdlldddrrrr", "rrruudlurrrddddr")]
    public void Each_room_in_the_drawer_can_be_solved(string scene, params string[] ways)
    {
        Scenes.Load(scene);
        for (int room = 0; room < ways.Length; room++)
        {
            WaitForControl();
            Assert.Equal(room, PuzzleDrawer.roomIndex);
            // Burrs must not hurt players who think before their first step.
            Frames(300);
            // All steps but the last must leave the player in control. The last one is walked
            // separately because it replaces the controller or ends the scene.
            Walk(ways[room][..^1]);
            Assert.Equal(States.PlayerControl, Controller.currentState);
            scrController before = Controller;
            Walk(ways[room][^1..]);
            // Waiting for a different controller keeps the next pass from taking the old room for
            // the new one. After the last room no new controller is expected.
            if (room < ways.Length - 1) RunUntil(() => Controller.Exists() && Controller != before);
        }
        Assert.Equal(scene == "TP-X", Controller.currentState == States.Won);
        Assert.Equal(scene != "TP-X", Controller.transitioningLevel);
    }

    [Fact]
    public void The_upper_way_leads_to_the_exit_and_loose_tiles_can_only_be_used_once()
    {
        Enter();
        scrFloor loose = scrPlanet.GetFloorAtPosition(new Vector2(3, 2))!;
        Assert.True(loose.unstable);
        // The route passes (2, 0) and (2, 2), crosses the loose tile at (3, 2) with its fifth step
        // and ends at (5, 0), from where three steps right lead out.
        Walk("rruurrrdd");
        Assert.False(loose.isLandable);
        Assert.False(Spike.hit);
        Walk("rrr");
        Assert.True(Controller.transitioningLevel);
    }

    /// <summary>In the second case, five tiles are still within reach, but none of them leads to the exit.</summary>
    [Theory]
    [InlineData(PuzzleTestRoom.SceneName, "rruurl")]
    [InlineData("TP-1", "rrdduuuud")]
    public void If_nothing_leads_to_the_exit_any_more_the_run_fails_and_a_press_restarts_the_room(string scene, string way)
    {
        Scenes.Load(scene);
        WaitForControl();
        // The first route steps onto the loose tile at (3, 2) and back to (2, 2). The second goes
        // down to (2, -2), up to (2, 2) and ends at (2, 1).
        Walk(way);
        // The walk itself must not fail. The fail has to come afterwards, without another press.
        Assert.Equal(States.PlayerControl, Controller.currentState);
        RunUntil(static () => Controller.currentState == States.Fail2);
        Assert.Equal(QelString.Get("status.pressToRetry"), QuorBase.uiController.txtPressToStart.Content);
        Tap();
        WaitForControl();
        Assert.Equal(Vector2.Zero, Place);
    }

    [Fact]
    public void Tiles_to_the_left_of_the_start_set_the_storys_progress()
    {
        Persistence.pemmelStoryProgress = 6;
        Enter();
        // The routes continue from one another: (-2, 0) sets 0, (-2, 2) sets 5, passing (-2, 0)
        // again sets 0, and (-2, -2) sets 7. The initial 6 differs from all of these, so the first
        // change shows too.
        foreach ((string way, int progress) in new[] { ("ll", 0), ("uu", 5), ("dd", 0), ("dd", 7) })
        {
            Walk(way);
            Host.RunFrame();
            Assert.Equal(progress, Persistence.pemmelStoryProgress);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_burr_on_the_lower_way_ends_the_run_unless_the_player_is_invulnerable(bool isInvulnerable)
    {
        Enter();
        // The death count is set before the fail because the hint about invulnerability is
        // expected with it.
        scrController.deaths = 9;
        Controller.freeroamInvulnerability = isInvulnerable;
        Walk("rrddrrru");
        // The burr's place is noted at (5, -1), one step before the hit, to tell later whether it
        // was knocked away.
        Vector3 place = Spike.pos;
        // A vulnerable player loses control on the way, and Walk then returns without finishing
        // the route.
        Walk("ur");
        Assert.True(Spike.hit);
        Assert.Equal(!isInvulnerable, Controller.currentState is States.Fail or States.Fail2);
        Frames(60);
        Assert.Equal(isInvulnerable, Vector3.Distance(place, Spike.pos) > 1);
        if (isInvulnerable) return;
        RunUntil(static () => Controller.currentState == States.Fail2);
        Assert.Equal(QelString.Get("status.tryFreeroamInvulnerability"), Controller.txtTryCalibrating?.Content);
        Tap();
        WaitForControl();
        Assert.False(Spike.hit);
    }
}
