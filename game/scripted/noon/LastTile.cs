namespace Tessaroon;

/// <summary>
/// At the end, the last tile fades under the planets, and outlines of it float up the beam of the lamp, unless effects are
/// reduced. The planets stay.
/// </summary>
public sealed class LastTile : StoryPiece
{
    private const int Outlines = 3;

    public override void Start() => controller.looksBackWhenWon = false;

    public override void WriteBeats() => mb(397, TweenEndingPlatform, 999);

    public void TweenEndingPlatform()
    {
        scrFloor last = lm.listFloors[^1];
        last.stickToFloor = false;
        // Sef sits on the path, so it must stay.
        level.KeepRoad();
        last.TweenOpacity(0, beats(2), Ease.OutCubic);
        SailUp(last.Transform, 0);
        if (lowVfx) return;
        for (int i = 0; i < Outlines; i++) SailUp(Outline(last.Transform.Position), 1.5f * i);
    }

    private void SailUp(Transform place, float late)
    {
        place.MoveLocalYTo(place.LocalPosition.Y + 15, beats(8), Ease.InSine).WithDelay(beats(2 + late)).OnUnpausedTime();
        place.TurnTo(75, beats(8), Ease.InSine).WithDelay(beats(2 + late)).OnUnpausedTime();
    }

    private Transform Outline(Vector3 place)
    {
        SpriteRenderer outline = WorldParts.Picture(
            level.Transform, "Outline", Content.LoadDrawing("figures/noon")!.Find("outline")!, 30, "Bg");
        outline.Transform.Position = place;
        outline.SetAlpha(0);
        outline.FadeTo(0.7f, beats(2));
        return outline.Transform;
    }
}
