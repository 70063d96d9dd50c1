/*
 * Takes a tile away some beats after the next tile has been entered. SetStartTime derives the time
 * and length from the tile's speed, and StartEffect picks the animation, filing its tweens in
 * moveTweens so that they complete earlier ones of the same property. A tile without a successor
 * has no such moment and stays as it is.
 */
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
        // The last tile has no next entry time to count from, so it is marked as triggered and
        // keeps no computed duration.
        if (!floor.nextfloor.Exists())
        {
            startTime = 0;
            triggered = true;
            return;
        }
        // With bpm 120, speed 1 and tilesBehind 4, the animation starts 2 s after the next tile's
        // entry and lasts half a beat, 0.25 s at pitch 1. The cap matters for slow tiles: at 40
        // bpm half a beat is 0.75 s, cut to 0.5 s.
        float songBeatSeconds = 60 / (floor.speed * bpm);
        startTime = (float)floor.nextfloor.entryTime + songBeatSeconds * tilesBehind;
        duration = MathF.Min(songBeatSeconds / cond.song.Pitch * 0.5f, 0.5f);
    }

    public override void StartEffect()
    {
        AdjustDurationForHardbake();
        // Checked again because ffxFloorDisappear_ZeroBehind calls this method directly, without
        // regard to the triggered flag.
        if (!floor.nextfloor.Exists()) return;
        float turnDeg = TileAnimations.RandomTurnDeg();
        switch (animType)
        {
            case TrackAnimationType2.Scatter: Scatter(TileAnimations.NearScatterDistance, turnDeg); break;
            case TrackAnimationType2.Scatter_Far: Scatter(TileAnimations.FarScatterDistance, turnDeg); break;
            case TrackAnimationType2.Retract:
                floor.MoveBackBy(RetractLayers);
                TileAnimations.Scale(floor, Vector3.Zero, duration, Ease.OutSine);
                // The next tile's position is read once, at the start; if that tile moves during
                // the animation, this one does not follow.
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

    private void Scatter(float distance, float turnDeg)
    {
        floor.MoveToBack();
        // Counts from the current position, not startPos, so a tile that was moved earlier
        // scatters from where it is.
        TileAnimations.Move(floor, floor.Transform.Position + TileAnimations.RandomOffset(distance), duration, Ease.OutSine);
        Turn(turnDeg);
    }

    private void Turn(float deg) =>
        floor.moveTweens.Replace(TweenType.Rotation, floor.TweenRotation(deg, duration, Ease.OutSine));
}
