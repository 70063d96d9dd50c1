namespace Tessaroon;

// The end of the third scene: the world comes apart, and the planets fall out of it.
public sealed partial class Cutscene1
{
    /// <summary>
    /// How long the planets hold before they fall, how long they fall, and how long after the start of the destruction the
    /// blanket begins to rise.
    /// </summary>
    private const float HoldSeconds = 2, FallSeconds = 3, CoverAtSeconds = 3;
    private const float FallDepth = 30, SecondsPerTile = 0.1f;
    /// <summary>Tiles fold up if their column is nearer to the planets than this.</summary>
    private const float FoldingWidth = 1.1f;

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

    /// <summary>Shows the next line without a press, while the planets fall.</summary>
    private void SpeakFromAbove()
    {
        isFalling = true;
        AdvanceText();
    }

    /// <summary>Makes a tile fold up or shudder. Tiles farther away from the planets begin later.</summary>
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

    /// <summary>Jolts the object, waits for a second, then lets it fall.</summary>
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
