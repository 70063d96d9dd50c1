namespace Tessaroon;

/// <summary>The last tile pales under the planets, and then it sails up the beam.</summary>
public sealed class LastTile : StoryPiece
{
    public override void Start() => controller.looksBackWhenWon = false;

    public override void WriteBeats() => mb(397, TweenEndingPlatform, 999);

    public void TweenEndingPlatform()
    {
        scrFloor last = lm.listFloors[^1];
        last.TweenOpacity(0, beats(2), Ease.OutCubic);
        Transform place = last.Transform;
        place.MoveLocalYTo(place.LocalPosition.Y + 15, beats(8), Ease.InSine).WithDelay(beats(2)).OnUnpausedTime();
        place.TurnTo(75, beats(8), Ease.InSine).WithDelay(beats(2)).OnUnpausedTime();
    }
}
