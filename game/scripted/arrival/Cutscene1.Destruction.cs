namespace Tessaroon;

// The end of the third scene: the world comes apart, and the planets fall out of it.
public sealed partial class Cutscene1
{
    private const float FallDelaySeconds = 2, FallSeconds = 3, CoverDelaySeconds = 3;
    private const float FallDepth = 30, SecondsPerTile = 0.1f;
    /// <summary>Tiles fold up if their column is nearer to the planets than this.</summary>
    private const float MaxFoldingOffsetX = 1.1f;

    public IReadOnlyList<scrFloor> allFloors = [];
    /// <summary>The tile on which the planets start.</summary>
    public scrFloor spawnFloor = null!;
    [Part] private SceneObject cameraFocus2 = null!;
    /// <summary>The blanket, which rises in front of the whole scene at the end.</summary>
    public Transform cover = null!;
    [Part] private SceneObject ring = null!, depths = null!;
    private bool isFalling;

    /// <summary>
    /// During the fall, the dialog box moves to the top, because the Overseer speaks from above and the planets need room.
    /// </summary>
    protected override Vector3 BoxPosition => isFalling ? -base.BoxPosition : base.BoxPosition;

    private void DestroyWorld()
    {
        GCS.banished = true;
        scrSfx.instance.OrNull()?.PlaySfx(SfxSound.Banish, MixerGroup.SfxParent);
        foreach (scrFloor floor in allFloors)
            if (floor != spawnFloor) BreakOff(floor.Transform);
        Drop(spawnFloor.Transform, 0.2f);
        spawnFloor.Transform.TurnLocallyTo(90, FallSeconds, Ease.InQuad).WithDelay(FallDelaySeconds);
        Drop(hub.chosenplanet.Transform, 0.4f);
        ExpandRing();
        depths.SetActive(true);
        ShowBox(false);
        Tweens.Call(FallDelaySeconds, SpeakFromAbove).WithTarget(this);
        Tweens.Call(FallDelaySeconds, () => controller.MoveCameraToObject(cameraFocus2, FallSeconds, Ease.InCubic, 0)).WithTarget(this);
        cover.MoveLocalYTo(5, 2, Ease.Linear).WithDelay(CoverDelaySeconds);
    }

    /// <summary>Shows the next line without a press, while the planets fall.</summary>
    private void SpeakFromAbove()
    {
        isFalling = true;
        AdvanceText();
    }

    /// <summary>Makes a tile fold up or shudder. Tiles farther away from the planets begin later.</summary>
    private void BreakOff(Transform tile)
    {
        Vector3 offset = tile.Position - spawnFloor.Transform.Position;
        float delaySeconds = SecondsPerTile * offset.Length();
        if (MathF.Abs(offset.X) < MaxFoldingOffsetX) Fold(tile, delaySeconds);
        else Shudder(tile, delaySeconds, 0.4f * Vector3.Normalize(offset with { Z = 0 }));
    }

    private static void Fold(Transform tile, float delaySeconds)
    {
        const float seconds = 0.4f;
        tile.MoveLocalYTo(-0.2f, seconds, Ease.OutCubic).Relative().WithDelay(delaySeconds);
        tile.TurnLocallyTo(90, seconds, Ease.InQuad).WithDelay(delaySeconds);
        tile.ScaleTo(0, seconds, Ease.InQuad).WithDelay(delaySeconds);
    }

    private static void Shudder(Transform tile, float delaySeconds, Vector3 push) =>
        Tweens.Group()
            .Append(tile.MoveLocallyTo(push, 0.3f, Ease.OutCubic).Relative())
            .Append(tile.MoveLocallyTo(-push, 0.7f, Ease.InOutCubic).Relative())
            .WithDelay(delaySeconds).WithTarget(tile);

    /// <summary>Jolts the object, waits for a second, then lets it fall.</summary>
    private static void Drop(Transform target, float joltDistance) =>
        Tweens.Group()
            .Append(target.MoveLocalYTo(-joltDistance, 0.3f, Ease.OutCubic).Relative())
            .Append(target.MoveLocalYTo(joltDistance, 0.7f, Ease.InOutCubic).Relative())
            .Wait(1)
            .Append(target.MoveLocalYTo(-FallDepth, FallSeconds, Ease.InCubic).Relative())
            .WithTarget(target);

    private void ExpandRing()
    {
        const float seconds = 1.6f, scale = 4;
        ring.SetActive(true);
        ring.Transform.ScaleTo(scale, seconds, Ease.OutCubic);
        ring.Get<SpriteRenderer>()!.FadeTo(0, seconds, Ease.InQuad);
    }
}
