/*
 * Measures how long the pig is held and turns that into a charge from 0 to 1 on release. A partial
 * charge sends the pig out and back, ready for another try. A full one solves the puzzle, hides
 * the pig and, after a delay, sets movingFanfare, which lets Update drive the crowd.
 */
namespace Tessaroon;

/// <summary>A pig beside the title. If it is held for long enough, it runs away, and a crowd of pigs follows it.</summary>
public sealed class MobileMenuPigPuzzle : MobileMenuPuzzle
{
    private const float FullChargeSeconds = 2, RunSeconds = 0.5f, SqueezeSeconds = 0.2f, SqueezedScale = 0.9f;
    private const float FanfareDelaySeconds = 1, PortalDelaySeconds = 1.7f, FanfareSpeed = 20;

    public MobileMenuGrabbablePig pig = null!;
    public Transform[] fanfarePigs = [];
    /// <summary>The point that the crowd runs towards.</summary>
    public Transform fanfarePigsTarget = null!;
    public Transform container = null!;
    public bool holdingDown, movingFanfare;
    public float touchStartTime;

    protected override string RequiredWorld => "6";
    protected override string UnlockedWorld => "XF";

    public override void Update()
    {
        if (!movingFanfare) return;
        foreach (Transform runner in fanfarePigs)
        {
            runner.Object.SetActive(true);
            // Runs along the heading set in Prepare; the target gives only the direction, not a
            // stopping point.
            runner.Position += runner.Right * (FanfareSpeed * Time.Delta);
        }
    }

    protected override void MarkUnlocked() => Persistence.unlockedXF = true;

    protected override void Prepare()
    {
        // The indexer reads visible screens, so the map must be laid out and its first screen
        // instantiated by now.
        container.SetParent(menuController.map!.rootGroup[0].transform, keepWorldPosition: false);
        foreach (Transform runner in fanfarePigs)
        {
            Vector3 delta = fanfarePigsTarget.Position - runner.Position;
            scrMisc.Rotate2D(runner, MathF.Atan2(delta.Y, delta.X) * Rotations.RadToDeg);
            runner.Object.SetActive(false);
        }
    }

    protected override void OnGrab(MobileMenuGrabbable target)
    {
        if (target != pig) return;
        touchStartTime = (float)Time.SinceSceneLoad;
        // Stays off during the run, and is restored only when a partial run has returned.
        pig.grabbable = false;
        pig.Transform.ScaleTo(SqueezedScale, SqueezeSeconds);
        holdingDown = true;
    }

    protected override void OnUngrab(MobileMenuGrabbable target)
    {
        // Skips releases that don't follow a grab of the pig.
        if (!holdingDown) return;
        holdingDown = false;
        // The pig hasn't been moved, so it needn't return.
        pig.returnTween?.Kill();
        pig.Transform.ScaleTo(1, SqueezeSeconds);
        Run(Numbers.Clamp01((float)(Time.SinceSceneLoad - touchStartTime) / FullChargeSeconds));
    }

    private void Run(float charge)
    {
        // A full charge covers the view's whole width. Held for 1 s, the charge is 0.5 and the pig
        // covers half of it.
        float endX = pig.Transform.LocalPosition.X + charge * 2 * scrCamera.instance.camobj.HalfView.X;
        Tween run = pig.Transform.MoveLocalXTo(endX, RunSeconds, charge < 1 ? Ease.OutQuad : Ease.Linear);
        if (charge < 1)
        {
            // Two loops are one way out and one back, 1 s in all.
            run.WithLoops(2, LoopKind.Yoyo).OnComplete(() => pig.grabbable = true);
            return;
        }
        // Passes 0.5 + 1.7 = 2.2 s; the crowd starts about 1.5 s after the release.
        Solve(RunSeconds + PortalDelaySeconds);
        run.OnComplete(() =>
        {
            pig.Object.SetActive(false);
            MobileMenuController.PlayPuzzleSfx(SfxSound.MobileMenuXF);
            Timer.Add(this, () => movingFanfare = true, FanfareDelaySeconds, ignoreTimeScale: true);
        });
    }
}
