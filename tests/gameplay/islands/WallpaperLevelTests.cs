/*
 * Compares states of the wallpaper scene: after a start at a checkpoint and a full run, after a
 * restart, and after calls made before the song starts. LookAt does a complete load and run and
 * returns a description as text, so two runs can be compared although their objects differ.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Plays the wallpaper level as shipped.</summary>
public class WallpaperLevelTests : PlayTest
{
    /// <summary>
    /// Looked up on each access, because a reference kept across a load or restart would point to
    /// the old scene.
    /// </summary>
    private static scrPAPPart1BG Paper => World.Find<scrPAPPart1BG>()!;

    /// <summary>Starts at checkpoints in the dark, in the last chorus, and after the wallpaper has peeled off.</summary>
    [Theory]
    [InlineData(80, 90)]
    [InlineData(112, 118)]
    [InlineData(128, 141)]
    public void A_start_at_a_checkpoint_looks_like_a_run_from_the_beginning(double checkpoint, double beat) =>
        Assert.Equal(LookAt(beat, 0), LookAt(beat, checkpoint));

    [Fact]
    public void After_a_restart_all_figures_are_asleep()
    {
        LookAt(70, 0);
        // Shows that figures were awake before the restart, so that the zero below means
        // something.
        Assert.InRange(Awake, 12, 40);
        BeginAgain();
        Assert.Equal((0, Vector3.Zero), (Awake, Paper.hexesTrans.LocalScale));
    }

    [Fact]
    public void Invalid_rope_shapes_and_pulses_before_the_start_are_ignored()
    {
        Load("PA-X");
        Paper.SetHexShape(1);
        // Keeps the sprites that shape 1 has set, for the first rope frames[4..]. Shapes 2 and -1
        // must leave them as they are.
        Sprite[][] knots = [.. Paper.hexes.Select(static hex => hex.spriteAnimator.sprites)];
        Paper.SetHexShape(2);
        Paper.SetHexShape(-1);
        Paper.Pulse();
        Assert.Equal(Paper.hexes[0].frames[4..], knots[0]);
        Assert.Equal(knots, Paper.hexes.Select(static hex => hex.spriteAnimator.sprites));
        Assert.Equal(Vector3.One, Paper.bgTrans.LocalScale);
    }

    private static int Awake => World.FindAll<SpriteRenderer>().Count(static face => face.Object.Name == "Sleeper");

    private string LookAt(double beat, double fromBeat)
    {
        Load("PA-X", isAuto: true, fromBeat: fromBeat);
        Start();
        RunUntil(() => PemmelBGScript.instance!.songBeat >= beat);
        // Ropes scaled to zero can't be seen, so their height and knots are left out of the
        // comparison.
        string ropes = Paper.hexesTrans.LocalScale == Vector3.Zero ? "none"
            : $"{Paper.hexesTrans.LocalPosition.Y:0.0}, knots {Array.IndexOf(Paper.hexes[0].frames, Paper.hexes[0].spriteAnimator.sprites[0])}";
        return $"awake {Awake}, light {Paper.bgRenderer.Color}, ropes {ropes}, "
            + $"older paper {World.Find<scrPAPPart3BG>()!.patternRenderer.Sprite!.Texture.Name}, torn {World.FindObject("torn")!.Transform.LocalPosition:0.0}";
    }
}
