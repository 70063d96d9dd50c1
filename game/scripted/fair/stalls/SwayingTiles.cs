/*
 * Moves the path in two stretches, from beat 409 to 441 and from 457 to 489, using one shared
 * amplitude, sway. DriftSetup and DrunkSetup each start a tween timeline that changes sway, and
 * the matching update method turns its present value into tile offsets. StartSway must open each
 * timeline, since it ends the previous one and clears the state. After a fail, StopAfterFail swaps
 * the timeline for a short run down to zero, and the fade-out methods put the tiles back.
 */
using System.Numerics;

namespace Tessaroon;

/// <summary>Two stalls with a moving path: it sways sideways in the wind, and wanders in circles in a fizzy drink.</summary>
public sealed class SwayingTiles : FairPiece
{
    private const float Bpm = 185, StopBeats = 2, WaveTiles = 8, WaveSpeed = 2;

    [Part] private List<SpriteRenderer> drift = null!, fizz = null!;
    [Part] private List<Transform> mill = null!, bubble = null!;
    [Part] private Transform pig = null!;

    /// <summary>How far tiles sway, in units.</summary>
    public float sway;
    private List<Vorivi_Sprite> drift_bgstuff = [], drunk_bgstuff = [];
    private Tween? swayTween;
    /// <summary>
    /// Keeps StopAfterFail from restarting its tween on each update while the player is in the
    /// failed state.
    /// </summary>
    private bool isStopping;

    public override void SetUp() => (drift_bgstuff, drunk_bgstuff) = (HideScenery(drift), HideScenery(fizz));

    public override void RegisterActions()
    {
        mb(400, DriftSetup, 441);
        mb(401, DriftFadeIn, 441);
        mu(409, DriftUpdate, 441);
        mb(441, DriftFadeOut, -1);
        mb(448, DrunkSetup, 489);
        mb(449, DrunkFadeIn, 489);
        mu(457, DrunkUpdate, 489);
        mb(489, DrunkFadeOut, -1);
    }

    /// <summary>Windmills turn faster in gusts of wind, and bubbles rise in the drink.</summary>
    public override void Update()
    {
        // The wheels turn at 40 degrees per second in calm air and at 840 in the strongest gust,
        // where sway is 1.6. The sign of sway is dropped, so they never reverse.
        if (songBeat is > 400 and < 450)
            foreach (Transform wheel in mill)
                wheel.LocalEulerDeg += new Vector3(0, 0, -(40 + 500 * MathF.Abs(sway)) * Time.Delta);
        if (songBeat is not (> 448 and < 498)) return;
        foreach (Transform one in bubble)
        {
            // Larger bubbles rise faster: at scale 1 the speed is 0.9 units per second. Above 1.4
            // a bubble starts again at -5.5.
            float height = one.LocalPosition.Y + (0.7f + 0.2f * one.LocalScale.X) * Time.Delta;
            one.LocalPosition = one.LocalPosition with { Y = height > 1.4f ? -5.5f : height };
        }
    }

    /// <summary>The wind: nine calm beats, a breeze, and four gusts.</summary>
    public void DriftSetup()
    {
        level.EnableStuff(drift_bgstuff);
        // The wait from beat 400 to 409 ends just as DriftUpdate starts. The breeze then builds
        // until 411, holds until 420 and is gone by 424.5.
        TweenGroup wind = StartSway().Wait(BeatsToSeconds(9)).Append(SwayTo(0.5f, 2, Ease.OutCubic)).Wait(BeatsToSeconds(9))
            .Append(SwayTo(0, 4.5f, Ease.InOutCubic));
        // The calls extend wind in place, so their result isn't kept. The first three gusts take
        // 0.4 + 0.2 + 2.4 = 3 beats each. The last, found by exact comparison with the same
        // literal, dies down over 6.8 beats and ends at 440.9, just before DriftFadeOut.
        foreach (float gust in (ReadOnlySpan<float>)[1, -1.3f, 1.6f, -1.6f])
            wind.Wait(BeatsToSeconds(0.4f)).Append(SwayTo(gust, 0.2f, Ease.Linear))
                .Append(gust == -1.6f ? SwayTo(0, 6.8f, Ease.InOutCubic) : SwayTo(0, 2.4f, Ease.InQuad));
        swayTween = wind.OnPausableRealTime();
    }

    public void DriftFadeIn() => level.FadeStuff(drift_bgstuff, 1, beats(8, Bpm));

    public void DriftUpdate()
    {
        for (int tile = tiles.Drift.First; tile <= tiles.Drift.Last; tile++)
        {
            level.FloorResetPosition(floors[tile]);
            level.FloorDrunkVibe(floors[tile], sway, -1, WaveTiles, 0, WaveSpeed);
        }
        StopAfterFail();
    }

    public void DriftFadeOut()
    {
        ResetTiles(tiles.Drift);
        level.FadeStuff(drift_bgstuff, 0, beats(8, Bpm));
    }

    public void DrunkSetup()
    {
        level.EnableStuff(drunk_bgstuff);
        // Counted from beat 448, sway starts to rise at 457, peaks at 473, holds until 483 and is
        // back at zero at 489, when DrunkFadeOut runs.
        swayTween = StartSway().Wait(BeatsToSeconds(9)).Append(SwayTo(0.4f, 16, Ease.Linear)).Wait(BeatsToSeconds(10))
            .Append(SwayTo(0, 6, Ease.InOutCubic))
            .OnPausableRealTime();
        // These two tweens aren't stored in swayTween, so StopAfterFail doesn't end them. They run
        // until beat 498, where Update also stops moving the bubbles.
        pig.MoveLocallyTo(pig.LocalPosition + new Vector3(8, 1.6f, 0), beats(50, Bpm)).OnPausableRealTime();
        pig.TurnBy(720, beats(50, Bpm)).OnPausableRealTime();
    }

    public void DrunkFadeIn() => level.FadeStuff(drunk_bgstuff, 1, beats(8, Bpm));

    public void DrunkUpdate()
    {
        for (int tile = tiles.Drunk.First; tile <= tiles.Drunk.Last; tile++)
        {
            level.FloorResetPosition(floors[tile]);
            // The two waves, a quarter turn apart, add up to the circling motion. The reset has to
            // come before both, not between them.
            level.FloorDrunkVibe(floors[tile], sway, 0, WaveTiles, 0, WaveSpeed);
            level.FloorDrunkVibe(floors[tile], sway, MathF.PI / 2, WaveTiles, MathF.PI / 2, WaveSpeed);
        }
        StopAfterFail();
    }

    public void DrunkFadeOut()
    {
        ResetTiles(tiles.Drunk);
        level.FadeStuff(drunk_bgstuff, 0, beats(8, Bpm));
    }

    private float BeatsToSeconds(float beatCount) => beats(beatCount, Bpm);

    private TweenGroup StartSway()
    {
        // Two live timelines would both write sway, so the old one is killed before the field is
        // zeroed.
        swayTween?.Kill();
        (sway, isStopping) = (0, false);
        return Tweens.Group();
    }

    /// <summary>
    /// Changes only the field; the tiles follow when an update method next reads it.
    /// </summary>
    private Tween SwayTo(float targetSway, float durationBeats, Ease ease) =>
        Tweens.To(() => sway, value => sway = value, targetSway, BeatsToSeconds(durationBeats)).WithEase(ease);

    private void StopAfterFail()
    {
        if (controller.currentState != States.Fail || isStopping) return;
        isStopping = true;
        // The new tween starts from whatever sway is now, so the path settles instead of snapping
        // back.
        swayTween?.Kill();
        swayTween = SwayTo(0, StopBeats, Ease.InOutCubic).OnPausableRealTime();
    }

    private void ResetTiles((int First, int Last) range)
    {
        for (int tile = range.First; tile <= range.Last; tile++) level.FloorResetPosition(floors[tile]);
    }
}
