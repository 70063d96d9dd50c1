/*
 * Runs the level automatically to chosen beats and compares the state of its scenery: darkness,
 * window panes, night scenery, skeletons, crowds, torches and road tiles. Tests load the level,
 * optionally from a tile, then call Start and advance with RunToBeat or RunUntil. Look condenses
 * the scenery into one string, so that a start in the middle can be compared with a full run. The
 * crowd tests instead sample a position in each frame and keep the largest change.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Plays the cellar level as shipped. Its events call its script, which moves ready-made scenery.</summary>
public class CellarLevelTests : PlayTest
{
    private const string Cellar = "ML-X";
    /// <summary>
    /// Seconds per beat at 126 beats per minute, about 0.476.
    /// </summary>
    private const float Beat = 60f / 126;

    /// <summary>
    /// Inactive crowds are included, since Look also has to report the hidden ones.
    /// </summary>
    private static List<MonsterChase> Crowds => World.FindAll<MonsterChase>(includeInactive: true);
    private static scrVisualDecoration Darkness => Tessaroon.Level.FindDecorationComponent<scrVisualDecoration>("darkness")!;
    private static float PaneOpacity => World.Find<Shatter>()!.pieces.Average(static piece => piece.renderer.Color.A);

    /// <summary>
    /// Song time begins four beats before beat 0. RunToBeat(16) therefore waits for 20 beats of
    /// song, about 9.5 seconds.
    /// </summary>
    private void RunToBeat(double beat) => RunUntil(() => SongTime >= (beat + 4) * Beat);

    /// <summary>What is visible, without positions.</summary>
    private static string Look() => string.Join("; ",
        $"dark {Darkness.opacity:0.00}", $"panes {PaneOpacity:0.00}", $"night {World.Find<NightScenery>() != null}",
        $"bones {World.Find<Skeletons>()!.skeletons.IsActive}",
        "crowds " + string.Join(' ', Crowds.Select(static crowd => $"{crowd.Object.IsActive} {crowd.Enabled} {crowd.monsters[0].Color.A:0.00}")),
        "torches " + string.Join(' ', World.FindAll<Torch>().Select(static torch => torch.flame.IsEmitting ? 1 : 0)),
        "road " + string.Concat(Tiles.Skip(1).Select(static tile => tile.floorRenderer.SortingLayerName == "FloorTop" ? 1 : 0)));

    [Fact]
    public void The_first_drum_breaks_the_window_and_the_night_scenery_fades_out()
    {
        Load(Cellar, isAuto: true);
        Start();
        // The drum falls on beat 16. This looks just before it, the next step catches both fades
        // halfway, and beat 20 finds them finished.
        RunToBeat(15.9);
        Assert.Equal((0, 1), (Darkness.opacity, PaneOpacity));
        RunToBeat(16.5);
        Assert.InRange(World.Find<NightScenery>()!.sprites[0].Color.A, 0.1f, 0.9f);
        Assert.InRange(PaneOpacity, 0.5f, 0.99f);
        RunToBeat(20);
        Assert.Null(World.Find<NightScenery>());
        Assert.Equal((0.55f, 0), (Darkness.opacity, PaneOpacity));
    }

    /// <summary>Starts right after the checkpoints, and in the middle of the dark part.</summary>
    [Theory]
    [InlineData(50)]
    [InlineData(75)]
    [InlineData(114)]
    public void A_start_in_the_middle_looks_like_a_run_from_the_beginning(int tile)
    {
        Load(Cellar, isAuto: true);
        Start();
        // Both runs are compared six tiles after the start, which gives the late one time to catch
        // up with the events before it.
        RunUntil(() => Controller.currentSeqID >= tile + 6);
        string expected = Look();
        Load(Cellar, fromTile: tile, isAuto: true);
        Start();
        RunUntil(() => Controller.currentSeqID >= tile + 6);
        Assert.Equal(expected, Look());
    }

    [Fact]
    public void A_start_on_the_second_checkpoint_leaves_the_tiles_before_it_on_the_path()
    {
        Load(Cellar, fromTile: 113);
        Frames(60);
        // Neighbouring tiles on an intact path are 1.5 apart. A larger gap would mean that the
        // tiles before the checkpoint had been moved away. The run is not started, so this shows
        // the state on loading.
        Assert.Equal(1.5f, Vector3.Distance(Tiles[112].Transform.Position, Tiles[113].Transform.Position), 0.01f);
    }

    /// <summary>The level's events need full effects. The scenery that scripts add around them is reduced.</summary>
    [Fact]
    public void With_reduced_effects_torches_burn_steadily_and_flashes_are_faint()
    {
        Persistence.visualEffects = VisualEffects.Minimum;
        Load(Cellar, isAuto: true);
        // The level raises the effects for its own events, although the saved setting stays at the
        // minimum. Scripts that reduce their scenery must therefore not go by the controller's
        // value.
        Assert.Equal(VisualEffects.Full, Controller.visualEffects);
        Start();
        RunToBeat(65.1);
        Torch[] burning = [.. World.FindAll<Torch>().Where(static torch => torch.flame.IsEmitting)];
        // Assert.All passes on an empty list, so this makes sure that there are torches to check.
        Assert.NotEmpty(burning);
        Assert.All(burning, static torch => Assert.Equal(1, torch.flame.Transform.LocalScale.X));
        scrFlash.OnDamage();
        // Flashes keep a quarter of their opacity: 0.5 becomes 0.125, and 0.4 below becomes 0.1.
        Assert.Equal(0.5f / 4, scrFlash.colorStart.A);
        scrFlash.Flash(Color.White.WithAlpha(0.4f));
        Assert.Equal(0.4f / 4, scrFlash.colorStart.A);
    }

    [Fact]
    public void Nothing_moves_while_the_game_is_paused()
    {
        static string Places() => string.Join(' ', World.FindAll<SpriteRenderer>()
            .Where(static one => one.Object.Layer == Layers.BackDecorations).Select(static one => $"{one.Transform.Position} {one.Color} {one.Sprite?.Min}"));
        Load(Cellar, fromTile: 114, isAuto: true);
        Start();
        RunToBeat(113.2);
        Controller.TogglePauseGame();
        // Objects that follow others arrive a frame later.
        Frames(3);
        string before = Places();
        Frames(90);
        Assert.Equal(before, Places());
        Controller.TogglePauseGame();
        RunToBeat(114);
        // Less than a beat after the pause something has moved, so the equality above was not due
        // to scenery that stands still anyway.
        Assert.NotEqual(before, Places());
    }

    /// <summary>The view pulses on each landing, while the crowd keeps its size on the screen.</summary>
    [Fact]
    public void The_crowd_never_jumps_back()
    {
        Load(Cellar, fromTile: 114, isAuto: true);
        Start();
        RunToBeat(118);
        // The enabled crowd is looked up on each call, so one must be enabled for the whole span
        // from beat 118 to 124.
        float Place() => Crowds.Find(static crowd => crowd.Enabled)!.monsters[0].Transform.Position.X;
        float last = Place(), farthestBack = 0;
        // The right side is evaluated before the assignment, so Place() - last is the change since
        // the previous frame. The most negative one is kept.
        RunUntil(() =>
        {
            (farthestBack, last) = (Math.Min(farthestBack, Place() - last), Place());
            return SongTime >= (124 + 4) * Beat;
        });
        Assert.InRange(farthestBack, -0.1f, 0);
    }

    [Fact]
    public void The_crowd_keeps_its_place_on_the_screen_while_it_fades()
    {
        Load(Cellar, fromTile: 50, isAuto: true);
        Start();
        RunToBeat(62);
        // The renderer is held directly, because its crowd may be disabled as it fades and could
        // then no longer be found by Enabled.
        SpriteRenderer first = Crowds.Find(static crowd => crowd.Enabled)!.monsters[0];
        float Place() => first.Transform.Position.X - Controller.camy.camobj.Transform.Position.X;
        float last = Place(), widest = 0;
        RunUntil(() =>
        {
            (widest, last) = (Math.Max(widest, Math.Abs(Place() - last)), Place());
            return SongTime >= (64 + 4) * Beat && first.Color.A < 0.1f;
        });
        // The limit is per frame. While running, the crowd comes nearer by up to a seventh of a tile.
        Assert.InRange(widest, 0, 0.3f);
        RunToBeat(68);
        // Once faded, the crowds must also stop running their scripts.
        Assert.DoesNotContain(Crowds, static crowd => crowd.Enabled);
    }

    [Fact]
    public void The_crowd_catches_up_equally_fast_at_any_frame_rate()
    {
        Vector2 After(double fps)
        {
            Load(Cellar, fromTile: 50, isAuto: true);
            Start();
            RunToBeat(56);
            MonsterChase crowd = Crowds.Find(static crowd => crowd.Enabled)!;
            crowd.Transform.Position -= new Vector3(8, 0, 0);
            // This counts from the start of the song, so it is beat 56.4 in the terms of
            // RunToBeat. The crowd has 0.4 beats, about 0.19 seconds, to catch up: some 6 frames
            // at 30 per second and 46 at 240.
            RunUntil(() => SongTime >= 60.4 * Beat, fps);
            return crowd.Transform.Position.xy() - Controller.chosenPlanet.currfloor!.Transform.Position.xy();
        }
        Vector2 slow = After(30), quick = After(240);
        // The crowd must still be on its way. Had it arrived in both runs, the comparison of the
        // frame rates would prove nothing.
        Assert.InRange(slow.X, -7, -1);
        Assert.Equal(quick.X, slow.X, 0.5);
    }
}
