/*
 * Hides a tile before a run and brings it back to its rest pose shortly before its entry time.
 * ffxChangeTrack creates the effect, fills in tilesAhead and animType and only then calls
 * SetStartTime, which depends on both. PrepVfx records the tile's scale, the first ScrubToTime
 * after it sets the hidden pose through FloorSetup, and StartEffect tweens from that pose back to
 * rest. PrepVfx has to come before FloorSetup, or the recorded full scale could be zero and the
 * tile would never grow.
 */
namespace Tessaroon;

/// <summary>Makes a tile fly, grow or fade into its place before the planets reach it.</summary>
public sealed class ffxFloorAppearPlus : ffxPlusBase
{
    private const float FallHeight = 8;
    /// <summary>Fraction of the fall or rise after which tiles have their full size.</summary>
    private const float FallGrowFraction = 0.125f;

    /// <summary>
    /// Beats before the tile's entry at which the animation starts. For falling and rising tiles, it ends then.
    /// </summary>
    public float tilesAhead = 3;
    public TrackAnimationType animType;

    private Vector3 fullScale = Vector3.One;
    private bool isSetUp;

    private bool FallsOrRises => animType is TrackAnimationType.Drop or TrackAnimationType.Rise;

    /// <summary>
    /// Covers every tween filed on the tile, including those that other effects have put there.
    /// </summary>
    protected override IReadOnlyList<Tween?>? eventTweens => [.. floor.moveTweens.Values];

    public override void SetStartTime(float bpm, float degreeOffset)
    {
        // The start time is in song time and ignores pitch, while the duration is divided by it.
        // With bpm 120, speed 1, pitch 1 and tilesAhead 3, a beat is 0.5 s: Grow starts 1.5 s
        // before entry and lasts 0.25 s, whereas Drop starts 3 s before and lasts 1.5 s, landing
        // 1.5 s before entry.
        float songBeatSeconds = 60 / (floor.speed * bpm), pitch = cond.song.Pitch;
        float leadBeats = FallsOrRises ? 2 * tilesAhead : tilesAhead;
        // Tiles near the start of the song would get a negative time; they start at 0 instead,
        // with their duration unchanged.
        startTime = MathF.Max((float)floor.entryTime - songBeatSeconds * leadBeats, 0);
        duration = FallsOrRises ? songBeatSeconds / pitch * tilesAhead : MathF.Min(songBeatSeconds / pitch * 0.5f, 0.5f);
    }

    /// <summary>
    /// Clearing isSetUp lets the next seek hide the tile again for the new run.
    /// </summary>
    public override void PrepVfx() => (fullScale, isSetUp) = (floor.Transform.LocalScale, false);

    /// <summary>Before a run, also puts tiles that appear later into the state in which their animation starts.</summary>
    public override void ScrubToTime(float t)
    {
        // Runs once per PrepVfx; repeating it on a later seek would hide a tile that has already
        // appeared.
        if (!isSetUp) FloorSetup();
        isSetUp = true;
        base.ScrubToTime(t);
    }

    public void FloorSetup()
    {
        // Stays at -1 for all types but Extend, which sets 0 here and animates the value to 1 in
        // GrowOutOfPrevious.
        floor.extendAnim = -1;
        switch (animType)
        {
            case TrackAnimationType.Assemble: TileAnimations.Scatter(floor, TileAnimations.NearScatterDistance); break;
            case TrackAnimationType.Assemble_Far: TileAnimations.Scatter(floor, TileAnimations.FarScatterDistance); break;
            case TrackAnimationType.Extend:
                floor.extendAnim = 0;
                TileAnimations.SetScaleToZero(floor);
                break;
            case TrackAnimationType.Grow: TileAnimations.SetScaleToZero(floor); break;
            case TrackAnimationType.Grow_Spin:
                TileAnimations.SetScaleToZero(floor);
                TileAnimations.SetRotationFromRest(floor, -180);
                break;
            case TrackAnimationType.Fade: floor.TweenOpacity(0, 0, Ease.Linear); break;
            case TrackAnimationType.Drop: HideAtHeight(FallHeight); break;
            case TrackAnimationType.Rise: HideAtHeight(-FallHeight); break;
        }
    }

    public override void StartEffect()
    {
        switch (animType)
        {
            case TrackAnimationType.Assemble or TrackAnimationType.Assemble_Far: TurnToRest(); break;
            case TrackAnimationType.Extend: GrowOutOfPrevious(); break;
            case TrackAnimationType.Grow: Grow(duration, Ease.Unset); break;
            case TrackAnimationType.Grow_Spin:
                Grow(duration, Ease.Unset);
                TurnToRest();
                break;
            case TrackAnimationType.Fade:
                floor.moveTweens.Replace(TweenType.Opacity, floor.TweenOpacity(floor.opacityVal, duration, Ease.Linear));
                break;
            // Growth takes an eighth of the fall, about 0.19 s of 1.5 s, so the tile travels most
            // of the way at full size.
            case TrackAnimationType.Drop or TrackAnimationType.Rise: Grow(duration * FallGrowFraction, Ease.Unset); break;
        }
        // Runs for each type, so a tile that only grows or fades also ends exactly at startPos.
        TileAnimations.Move(floor, floor.startPos, duration, FallsOrRises ? Ease.Linear : Ease.OutSine);
    }

    private void HideAtHeight(float height)
    {
        floor.Transform.Position = floor.startPos + new Vector3(0, height, 0);
        TileAnimations.SetScaleToZero(floor);
    }

    private void GrowOutOfPrevious()
    {
        // The first tile has no predecessor and grows where it stands. Otherwise the previous tile
        // is caught up before its position is read, since that position is where this tile
        // emerges.
        if (floor.prevfloor.OrNull() is { } previous)
        {
            vfx.seekSimulation.CatchUp(previous);
            floor.Transform.Position = previous.Transform.Position;
        }
        TileAnimations.SetRotationFromRest(floor, 0);
        TileAnimations.SetScaleToZero(floor);
        Grow(duration, Ease.OutSine);
        // This tween is not filed in moveTweens, so eventTweens does not list it.
        Tweens.To(() => floor.extendAnim, value => floor.extendAnim = value, 1, duration)
            .WithEase(Ease.OutSine).WithTarget(floor);
    }

    private void Grow(float seconds, Ease ease) => TileAnimations.Scale(floor, fullScale, seconds, ease);

    private void TurnToRest() => floor.moveTweens.Replace(TweenType.Rotation, floor.TweenRotation(0, duration, Ease.OutSine));
}
