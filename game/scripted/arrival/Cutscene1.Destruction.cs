namespace Tessaroon;

// How the world comes apart, seen from the lamps that fall out of it.
public sealed partial class Cutscene1
{
    /// <summary>From the start of the fall.</summary>
    private const float HoldSeconds = 2, FallSeconds = 3, CoverAtSeconds = 3;
    private const float FallDepth = 30, SecondsPerTile = 0.1f;
    /// <summary>Columns nearer than this to the lamps fold up.</summary>
    private const float FoldingWidth = 1.1f;

    /// <summary>Every tile of the road.</summary>
    public IReadOnlyList<scrFloor> allFloors = [];
    /// <summary>Where the lamps stand.</summary>
    public scrFloor spawnFloor = null!;
    [Part] private SceneObject cameraFocus2 = null!;
    /// <summary>The blanket: it rises in front of everything.</summary>
    public Transform cover = null!;
    [Part] private SceneObject ring = null!, depths = null!;
    private bool isFalling;

    /// <summary>The lamps fall where it usually stands, and his voice comes from above.</summary>
    protected override Vector3 BoxPlace => isFalling ? -base.BoxPlace : base.BoxPlace;

    public void DestroyWorld()
    {
        GCS.banished = true;
        scrSfx.instance.OrNull()?.PlaySfx(SfxSound.Banish, MixerGroup.SfxParent);
        foreach (scrFloor floor in allFloors)
            if (floor != spawnFloor) BreakOff(floor.Transform);
        Drop(spawnFloor.Transform, 0.2f);
        spawnFloor.Transform.TurnTo(90, FallSeconds, Ease.InQuad).WithDelay(HoldSeconds);
        Drop(hub.chosenplanet.Transform, 0.4f);
        SendRing();
        depths.SetActive(true);
        ShowBox(false);
        Tweens.Call(HoldSeconds, SpeakFromAbove).WithTarget(this);
        Tweens.Call(HoldSeconds, () => controller.MoveCameraToObject(cameraFocus2, FallSeconds, Ease.InCubic, 0)).WithTarget(this);
        cover.MoveLocalYTo(5, 2, Ease.Linear).WithDelay(CoverAtSeconds);
    }

    /// <summary>The next line comes by itself: it is said while the lamps fall.</summary>
    private void SpeakFromAbove()
    {
        isFalling = true;
        AdvanceText();
    }

    /// <summary>Each tile hears of it later the farther away it lies.</summary>
    private void BreakOff(Transform tile)
    {
        Vector3 way = tile.Position - spawnFloor.Transform.Position;
        float delay = SecondsPerTile * way.Length();
        if (MathF.Abs(way.X) < FoldingWidth) Fold(tile, delay);
        else Shudder(tile, delay, 0.4f * Vector3.Normalize(way with { Z = 0 }));
    }

    private static void Fold(Transform tile, float delay)
    {
        const float seconds = 0.4f;
        tile.MoveLocalYTo(-0.2f, seconds, Ease.OutCubic).Relative().WithDelay(delay);
        tile.TurnTo(90, seconds, Ease.InQuad).WithDelay(delay);
        tile.ScaleTo(0, seconds, Ease.InQuad).WithDelay(delay);
    }

    private static void Shudder(Transform tile, float delay, Vector3 push) =>
        Tweens.Group()
            .Append(tile.MoveLocallyTo(push, 0.3f, Ease.OutCubic).Relative())
            .Append(tile.MoveLocallyTo(-push, 0.7f, Ease.InOutCubic).Relative())
            .WithDelay(delay).WithTarget(tile);

    /// <summary>A jolt, a moment in which nothing happens, and then there is no step.</summary>
    private static void Drop(Transform thing, float jolt) =>
        Tweens.Group()
            .Append(thing.MoveLocalYTo(-jolt, 0.3f, Ease.OutCubic).Relative())
            .Append(thing.MoveLocalYTo(jolt, 0.7f, Ease.InOutCubic).Relative())
            .Wait(1)
            .Append(thing.MoveLocalYTo(-FallDepth, FallSeconds, Ease.InCubic).Relative())
            .WithTarget(thing);

    private void SendRing()
    {
        const float seconds = 1.6f, size = 4;
        ring.SetActive(true);
        ring.Transform.ScaleTo(size, seconds, Ease.OutCubic);
        ring.Get<SpriteRenderer>()!.FadeTo(0, seconds, Ease.InQuad);
    }
}
