namespace Tessaroon;

/// <summary>
/// While the Overseer is only a shadow, the view pulses in a limping rhythm of seven beats and, from beat 75, turns by a quarter
/// in five jerks. Before the first field it is upright again. With reduced effects, it neither pulses nor turns.
/// </summary>
public sealed class CameraTurns : StoryPiece
{
    private const float TurnDeg = 18, TurningZoom = 1.2f;
    private const float FirstBeat = 39, UprightStartBeat = 86, LastBeat = 91;
    private static readonly float[] poiZoomBeats =
    [
        .. new[] { 44f, 51, 58, 65, 72, 79 }.SelectMany(static beat => new[] { beat - 5, beat - 3.5f, beat - 1.5f, beat }), 88, 89.5f,
    ];

    /// <summary>
    /// How far ahead the camera looks in the part with three planets, which are faster than it can follow. Less in narrow
    /// windows, where the planets would be out of view.
    /// </summary>
    private static float LookAheadDistance => 4.4f * MathF.Min(1, Window.Aspect / 1.6f);

    private float camRotAux, camPulseAux;
    private int curPoiZoom;
    /// <summary>
    /// Whether the view is zoomed out or turned. This is also the case during the count-in of a run that starts at beat 91.
    /// </summary>
    private bool isViewAltered;

    private float L => ((BossLevelScript)level).longVer;

    public override void RegisterActions()
    {
        mbq(L + 562, () => MoveViewAhead(beats(8, 75)), () => MoveViewAhead(0), 9999);
        if (lowVfx) return;
        mb(75, RotateCam, -1);
        mb(LastBeat, ResetView, 999);
    }

    public override void Update()
    {
        // Holds aren't judged strictly in the part in which the view turns, even with reduced effects.
        controller.strictHolds = songBeat is not (> 38 and < 92) && controller.strictHoldsSaved;
        // After a win in practice mode, leave the camera alone: it looks back at the path.
        if (lowVfx || IsRunOver) return;
        if (songBeat is > FirstBeat and < LastBeat) Turn();
        else if (isViewAltered) ResetView();
    }

    private void MoveViewAhead(float seconds)
    {
        Transform view = level.camy.Transform.Parent!;
        if (seconds > 0) view.MoveXTo(LookAheadDistance, seconds, Ease.InOutSine);
        else view.Position = view.Position with { X = LookAheadDistance };
    }

    public void RotateCam()
    {
        TweenGroup jerks = Tweens.Group();
        for (int i = 1; i <= 5; i++)
            jerks.Append(Tweens.To(() => camRotAux, value => camRotAux = value, TurnDeg * i, beats(1)).WithEase(Ease.OutCubic))
                .Wait(beats(i < 5 ? 0.5f : 0));
        jerks.WithTarget(level);
    }

    public void ResetView()
    {
        isViewAltered = false;
        scrVfxPlus.instance.camAngle = 0;
        level.camy.zoomSize = 1;
    }

    private void Turn()
    {
        isViewAltered = true;
        if (curPoiZoom < poiZoomBeats.Length && songBeat > poiZoomBeats[curPoiZoom])
            if (songBeat < poiZoomBeats[curPoiZoom++] + 1) Pulse();
        float uprightProgress = Motion.SmoothStep(songBeat, UprightStartBeat, LastBeat);
        scrVfxPlus.instance.camAngle = camRotAux * (1 - uprightProgress);
        level.camy.zoomSize = TurningZoom + uprightProgress * (1 - TurningZoom) + camPulseAux;
        level.camy.UpdateSize();
    }

    private void Pulse()
    {
        ((BossLevelScript)level).nights.FlareNet();
        camPulseAux = -0.08f;
        Tweens.To(() => camPulseAux, value => camPulseAux = value, 0, beats(0.5f)).WithEase(Ease.OutSine).WithTarget(level);
    }
}
