namespace Tessaroon;

/// <summary>
/// Shortly before the end, a tile of the path disappears, and a patched one hops into its place. Runs that start later find the
/// path complete.
/// </summary>
public sealed class BootlegTile : StoryPiece
{
    private const float Bpm = 150, HopHeight = 5;

    private Transform bootlegFloor = null!, bootlegInner = null!;
    private scrFloor missing = null!;

    private float L => ((BossLevelScript)level).longVer;

    public override void SetUp()
    {
        missing = lm.listFloors[level.TileAt(L + 648)];
        bootlegFloor = new SceneObject("Bootleg Tile", level.Transform).Transform;
        bootlegFloor.LocalScale = Vector3.Zero;
        bootlegInner = WorldParts.Picture(bootlegFloor, "Inner", Content.LoadDrawing("figures/nightwatch")!.Find("tile"), 3).Transform;
    }

    public override void WriteBeats() => mb(L + 642, SpawnBootlegFloor, -1);

    public void SpawnBootlegFloor()
    {
        if (HasFailed) return;
        float beat = beats(1, Bpm);
        Vector3 target = missing.Transform.Position;
        missing.TweenOpacity(0, 0, Ease.Linear);
        Tweens.Call(2.05f * beat, () => missing.TweenOpacity(1, 0, Ease.Linear)).OnUnpausedTime().WithTarget(missing);
        bootlegFloor.Position = target + new Vector3(5, -4, 0);
        bootlegFloor.LocalScale = new Vector3(1.5f);
        Tweens.Group().Append(bootlegFloor.ScaleTo(0.95f, 2 * beat, Ease.Linear)).Wait(0.05f * beat).Append(bootlegFloor.ScaleTo(0, 0))
            .OnUnpausedTime().WithTarget(bootlegFloor);
        bootlegFloor.MoveTo(target, 2 * beat, Ease.Linear).OnUnpausedTime();
        Tweens.Group().Append(bootlegInner.MoveLocalYTo(HopHeight, beat, Ease.OutCubic)).Append(bootlegInner.MoveLocalYTo(0, beat, Ease.InQuad))
            .OnUnpausedTime().WithTarget(bootlegInner);
        bootlegInner.TurnBy(720, 2 * beat, Ease.Linear);
    }
}
