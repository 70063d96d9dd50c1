namespace Tessaroon;

/// <summary>Scatters, shrinks or fades a tile after the planets have left it.</summary>
public sealed class ffxFloorDisappearPlus : ffxPlusBase
{
    private const int RetractLayers = 3;

    /// <summary>Beats after the next tile's entry at which the animation starts.</summary>
    public float tilesBehind = 4;
    public TrackAnimationType2 animType;

    protected override IReadOnlyList<Tween?>? eventTweens => [.. floor.moveTweens.Values];

    public override void SetStartTime(float bpm, float degreeOffset)
    {
        if (!floor.nextfloor.Exists())
        {
            startTime = 0;
            triggered = true;
            return;
        }
        float beat = 60 / (floor.speed * bpm);
        startTime = (float)floor.nextfloor.entryTime + beat * tilesBehind;
        duration = MathF.Min(beat / cond.song.Pitch * 0.5f, 0.5f);
    }

    public override void StartEffect()
    {
        AdjustDurationForHardbake();
        if (!floor.nextfloor.Exists()) return;
        float turn = TileAnimations.RandomTurn();
        switch (animType)
        {
            case TrackAnimationType2.Scatter: Scatter(TileAnimations.NearDistance, turn); break;
            case TrackAnimationType2.Scatter_Far: Scatter(TileAnimations.FarDistance, turn); break;
            case TrackAnimationType2.Retract:
                floor.MoveBackBy(RetractLayers);
                TileAnimations.Scale(floor, Vector3.Zero, duration, Ease.OutSine);
                TileAnimations.Move(floor, floor.nextfloor.Transform.Position, duration, Ease.OutSine);
                break;
            case TrackAnimationType2.Shrink: TileAnimations.Scale(floor, Vector3.Zero, duration, Ease.Unset); break;
            case TrackAnimationType2.Shrink_Spin:
                TileAnimations.Scale(floor, Vector3.Zero, duration, Ease.Unset);
                Turn(-180);
                break;
            case TrackAnimationType2.Fade:
                floor.moveTweens.Replace(TweenType.Opacity, floor.TweenOpacity(0, duration, Ease.Linear));
                break;
        }
    }

    private void Scatter(float distance, float turn)
    {
        floor.MoveToBack();
        TileAnimations.Move(floor, floor.Transform.Position + TileAnimations.RandomShift(distance), duration, Ease.OutSine);
        Turn(turn);
    }

    private void Turn(float deg) =>
        floor.moveTweens.Replace(TweenType.Rotation, floor.TweenRotation(deg, duration, Ease.OutSine));
}
