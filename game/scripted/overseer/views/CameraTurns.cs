namespace Tessaroon;

/// <summary>While he is only a shadow the view limps along in sevens and, from beat 75, turns a quarter in five jerks.</summary>
public sealed class CameraTurns : StoryPiece
{
    private const float TurnDeg = 18;
    private static readonly float[] poiZoomBeats =
    [
        .. new[] { 44f, 51, 58, 65, 72, 79 }.SelectMany(static beat => new[] { beat - 5, beat - 3.5f, beat - 1.5f, beat }), 88, 89.5f,
    ];

    /// <summary>Three planets take the road faster than the view can follow.</summary>
    private const float FurtherAhead = 4.4f;

    private float camRotAux, camPulseAux;
    private int curPoiZoom;
    /// <summary>Also while the count before a start at beat 91 runs.</summary>
    private bool isTurning;

    private float L => ((BossLevelScript)level).longVer;

    public override void WriteBeats()
    {
        mbq(L + 562, () => LookFurther(beats(8, 75)), () => LookFurther(0), 9999);
        if (lowVfx) return;
        mb(75, RotateCam, -1);
        mb(91, StandUpright, 999);
    }

    public override void Update()
    {
        // Held keys are forgiven while the view turns.
        controller.strictHolds = songBeat is not (> 38 and < 92) && controller.strictHoldsSaved;
        if (lowVfx) return;
        if (songBeat is not (> 39 and < 91))
        {
            if (isTurning) StandUpright();
            return;
        }
        isTurning = true;
        if (curPoiZoom < poiZoomBeats.Length && songBeat > poiZoomBeats[curPoiZoom])
            if (songBeat < poiZoomBeats[curPoiZoom++] + 1) Pulse();
        level.camy.Transform.EulerDeg = new Vector3(0, 0, camRotAux);
        level.camy.zoomSize = 1.2f + camPulseAux;
    }

    private void LookFurther(float seconds)
    {
        Transform view = level.camy.Transform.Parent!;
        if (seconds > 0) view.MoveXTo(FurtherAhead, seconds, Ease.InOutSine);
        else view.Position = view.Position with { X = FurtherAhead };
    }

    public void RotateCam()
    {
        TweenGroup jerks = Tweens.Group();
        for (int i = 1; i <= 5; i++)
            jerks.Append(Tweens.To(() => camRotAux, value => camRotAux = value, TurnDeg * i, beats(1)).WithEase(Ease.OutCubic))
                .Wait(beats(i < 5 ? 0.5f : 0));
        jerks.WithTarget(level);
    }

    public void StandUpright()
    {
        isTurning = false;
        level.camy.Transform.EulerDeg = Vector3.Zero;
        level.camy.zoomSize = 1;
    }

    private void Pulse()
    {
        ((BossLevelScript)level).nights.Flare();
        camPulseAux = -0.08f;
        Tweens.To(() => camPulseAux, value => camPulseAux = value, 0, beats(0.5f)).WithEase(Ease.OutSine).WithTarget(level);
    }
}
