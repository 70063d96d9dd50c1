namespace Tessaroon;

/// <summary>
/// At the end, the last tile fades under the planets, and outlines of it float up the beam of the lamp, unless effects are
/// reduced. The planets stay.
/// </summary>
public sealed class LastTile : StoryPiece
{
    private const int OutlineCount = 3;

    public override void Start() => controller.canShowCompletedPath = false;

    public override void RegisterActions() => mb(397, TweenEndingPlatform, 999);

    public void TweenEndingPlatform()
    {
        scrFloor last = lm.listFloors[^1];
        last.stickToFloor = false;
        // Sef sits on the path, so it must stay.
        level.KeepLastTilesVisible();
        last.TweenOpacity(0, beats(2), Ease.OutCubic);
        FloatUp(last.Transform, 0);
        if (lowVfx) return;
        for (int i = 0; i < OutlineCount; i++) FloatUp(AddOutline(last.Transform.Position), 1.5f * i);
    }

    private void FloatUp(Transform target, float delayBeats)
    {
        target.MoveLocalYTo(target.LocalPosition.Y + 15, beats(8), Ease.InSine).WithDelay(beats(2 + delayBeats)).OnPausableRealTime();
        target.TurnLocallyTo(75, beats(8), Ease.InSine).WithDelay(beats(2 + delayBeats)).OnPausableRealTime();
    }

    private Transform AddOutline(Vector3 position)
    {
        SpriteRenderer outline = WorldParts.Picture(
            level.Transform, "Outline", Content.LoadDrawing("figures/noon")!.Find("outline")!, 30, "Bg");
        outline.Transform.Position = position;
        outline.SetAlpha(0);
        outline.FadeTo(0.7f, beats(2));
        return outline.Transform;
    }
}
