/*
 * Swaps a tile of the path for a copy that flies in, then swaps the real one back. The copy is
 * built during setup at scale zero, out of sight. Its outer transform carries the straight flight
 * and the shrinking, its inner one the hop and the spin, so that the movements add up instead of
 * overwriting each other.
 */
namespace Tessaroon;

/// <summary>
/// Shortly before the end, a tile of the path disappears, and a patched one hops into its place. Runs that start later find the
/// path complete.
/// </summary>
public sealed class BootlegTile : StoryPiece
{
    private const float Bpm = 150, HopHeight = 5;

    private Transform bootlegFloor = null!, bootlegInner = null!;
    private scrFloor missingTile = null!;

    private float L => ((BossLevelScript)level).longVer;

    public override void SetUp()
    {
        missingTile = lm.listFloors[level.TileAt(L + 648)];
        bootlegFloor = new SceneObject("Bootleg Tile", level.Transform).Transform;
        bootlegFloor.LocalScale = Vector3.Zero;
        bootlegInner = WorldParts.Picture(bootlegFloor, "Inner", Content.LoadDrawing("figures/nightwatch")!.Find("tile"), 3).Transform;
    }

    public override void RegisterActions() => mb(L + 642, SpawnBootlegFloor, -1);

    public void SpawnBootlegFloor()
    {
        // Must come before the tile is hidden, so that the path stays complete in a failed run.
        if (HasRunFailed) return;
        float beatSeconds = beats(1, Bpm);
        Vector3 target = missingTile.Transform.Position;
        missingTile.TweenOpacity(0, 0, Ease.Linear);
        // The copy lands after 2 beats and vanishes after 2.05, which is 0.82 seconds at this
        // tempo, just as the real tile reappears. Change these times together.
        Tweens.Call(2.05f * beatSeconds, () => missingTile.TweenOpacity(1, 0, Ease.Linear)).OnPausableRealTime().WithTarget(missingTile);
        bootlegFloor.Position = target + new Vector3(5, -4, 0);
        bootlegFloor.LocalScale = new Vector3(1.5f);
        Tweens.Group().Append(bootlegFloor.ScaleTo(0.95f, 2 * beatSeconds, Ease.Linear)).Wait(0.05f * beatSeconds).Append(bootlegFloor.ScaleTo(0, 0))
            .OnPausableRealTime().WithTarget(bootlegFloor);
        bootlegFloor.MoveTo(target, 2 * beatSeconds, Ease.Linear).OnPausableRealTime();
        Tweens.Group().Append(bootlegInner.MoveLocalYTo(HopHeight, beatSeconds, Ease.OutCubic))
            .Append(bootlegInner.MoveLocalYTo(0, beatSeconds, Ease.InQuad))
            .OnPausableRealTime().WithTarget(bootlegInner);
        bootlegInner.TurnBy(720, 2 * beatSeconds, Ease.Linear);
    }
}
