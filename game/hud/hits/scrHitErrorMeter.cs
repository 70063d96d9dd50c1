namespace Tessaroon;

/// <summary>
/// The timing meter at the bottom of the screen, with a tick for each press and a needle for the running average of those within
/// the hit window. The edge of the widest hit window is at 60 degrees of the meter. Early presses have positive angles and are on
/// the left. Ticks and needle are animated without tweens, so that a press allocates no memory.
/// </summary>
public sealed class scrHitErrorMeter : Component
{
    private const float EdgeDeg = 60;
    private const float UnitsPerDeg = -2.5f;
    /// <summary>Edge of the perfect window on the meter, except on fast tiles, which are judged by time.</summary>
    private const float DefaultPerfectDeg = 30;
    /// <summary>Moves ticks and needle from the top of the arc down to the straight meter.</summary>
    private const float StraightY = -62;
    private const float NeedleSeconds = 0.25f, FadeSeconds = 0.2f;

    public int tickCacheSize = 60;
    public SceneObject curvedMeter = null!;
    public SceneObject straightMeter = null!;
    public SceneObject tickTemplate = null!;
    public RectTransform wrapperRectTransform = null!;
    public Image? handImage;
    /// <summary>Marks the perfect window on the straight meter.</summary>
    public RectTransform perfectBar = null!;
    /// <summary>The strokes of the curved meter's arc.</summary>
    public List<(Image Image, float AngleDeg)> strokes = null!;
    public Vector2 pos = new(0.5f, 0.03f);
    public float meterScale = 1;
    /// <summary>How far each hit moves the average towards itself, 0 to 1.</summary>
    public float sensitivity = 0.2f;
    /// <summary>Seconds until a tick has faded.</summary>
    public float tickLife = 3;
    public ErrorMeterShape meterShape = ErrorMeterShape.Curved;
    public float averageAngle;
    public List<Image> cachedTickImages = [];
    public int tickIndex;

    private float[] tickAges = [];
    private InterfaceGroup group = null!;
    private float needleStartAngleDeg, needleAngleDeg, needleTimer = NeedleSeconds;

    public override void OnCreate()
    {
        tickAges = new float[tickCacheSize];
        group = wrapperRectTransform.Add<InterfaceGroup>();
        group.Alpha = 0;
        for (int i = 0; i < tickCacheSize; i++)
            cachedTickImages.Add(tickTemplate.Copy(wrapperRectTransform, "Tick").Get<Image>()!);
        UpdateLayout(ErrorMeterSize.Normal, ErrorMeterShape.Straight);
    }

    public void UpdateLayout(ErrorMeterSize size, ErrorMeterShape shape)
    {
        (float y, meterScale) = size switch
        {
            ErrorMeterSize.Small => (-30, 0.75f),
            ErrorMeterSize.Normal => (-48, 1),
            ErrorMeterSize.Large => (-71, 1.5f),
            ErrorMeterSize.ExtraLarge => (-94, 2),
            _ => (wrapperRectTransform.AnchoredPosition.Y, meterScale),
        };
        if (shape != meterShape)
        {
            meterShape = shape;
            Reset();
            straightMeter.SetActive(shape == ErrorMeterShape.Straight);
            curvedMeter.SetActive(shape == ErrorMeterShape.Curved);
        }
        wrapperRectTransform.AnchorMin = wrapperRectTransform.AnchorMax = wrapperRectTransform.Pivot = pos;
        wrapperRectTransform.AnchoredPosition = new Vector2(0, y);
        wrapperRectTransform.LocalScale = new Vector3(meterScale);
    }

    public void Reset()
    {
        for (int i = 0; i < cachedTickImages.Count; i++)
        {
            HideTick(i);
            PositionOnMeter(cachedTickImages[i].RectTransform, 0, Vector2.Zero);
        }
        averageAngle = needleStartAngleDeg = needleAngleDeg = 0;
        needleTimer = NeedleSeconds;
        PositionNeedle();
        ShowPerfectWindow(DefaultPerfectDeg);
    }

    /// <param name="angleDiff">How far the planet is past its target, in radians; positive if late.</param>
    public void AddHit(float angleDiff, float marginScale = 1)
    {
        if (!scrConductor.instance.Exists())
        {
            Log.Message("Conductor was null!");
            return;
        }
        ShowPerfectWindow((float)(EdgeDeg * BoundaryDeg(HitMarginGeneral.Pure, 1) / BoundaryDeg(HitMarginGeneral.Counted, 1)));
        float counted = (float)BoundaryDeg(HitMarginGeneral.Counted, marginScale);
        float angleDeg = angleDiff * -Rotations.RadToDeg * (EdgeDeg / counted);
        // Misses are placed just beyond the ends, at random distances, so that they don't cover each other.
        if (MathF.Abs(angleDeg) > EdgeDeg) angleDeg = MathF.CopySign(EdgeDeg + 0.0001f + 3 * Chance.Fraction, angleDeg);
        else MoveNeedleTowards(angleDeg);
        if (meterShape == ErrorMeterShape.Straight) DrawStraightTick(angleDeg);
        else DrawCurvedTick(angleDeg);
    }

    public void DrawCurvedTick(float angle) => DrawTick(angle, angle, Vector2.Zero);

    public void DrawStraightTick(float angle) => DrawTick(angle, 0, new Vector2(angle * UnitsPerDeg, StraightY));

    /// <summary>
    /// The judgement's colour for an error in degrees of the meter. Unlike the angles of ticks and needle, early errors are
    /// negative here.
    /// </summary>
    public Color CalculateTickColor(float angle, float marginScale)
    {
        double toMeter = EdgeDeg / BoundaryDeg(HitMarginGeneral.Counted, marginScale);
        double perfect = BoundaryDeg(HitMarginGeneral.Perfect, marginScale) * toMeter;
        double pure = BoundaryDeg(HitMarginGeneral.Pure, marginScale) * toMeter;
        ColourSchemeHitMargin colours = QelConstants.data.hitMarginColoursUI;
        if (angle < -EdgeDeg) return colours.colourTooEarly;
        if (angle < -perfect) return colours.colourVeryEarly;
        if (angle < -pure) return colours.colourLittleEarly;
        if (angle <= pure) return colours.colourPerfect;
        if (angle <= perfect) return colours.colourLittleLate;
        return angle <= EdgeDeg ? colours.colourVeryLate : colours.colourTooLate;
    }

    public override void Update()
    {
        UpdateVisibility();
        for (int i = 0; i < cachedTickImages.Count; i++)
        {
            Image tick = cachedTickImages[i];
            if (!tick.Enabled) continue;
            tickAges[i] += Time.Delta;
            float ageFraction = tickAges[i] / tickLife;
            if (ageFraction >= 1) HideTick(i);
            else tick.Color = tick.Color.WithAlpha(1 - ageFraction * ageFraction);
        }
        if (needleTimer >= NeedleSeconds) return;
        needleTimer = MathF.Min(needleTimer + Time.Delta, NeedleSeconds);
        needleAngleDeg = Eases.Between(needleStartAngleDeg, averageAngle, needleTimer / NeedleSeconds, Ease.OutCubic);
        PositionNeedle();
    }

    /// <summary>
    /// Hides the meter while something else needs its place: the request for a press, the results after a win, or the editor's
    /// buttons.
    /// </summary>
    private void UpdateVisibility()
    {
        bool shouldHide = QuorBase.isEditingLevel || scrController.instance.currentState == States.Won
            || scrUIController.instance is { txtPressToStart.Content.Length: > 0 };
        float change = Time.RealDelta / FadeSeconds;
        group.Alpha = Numbers.Clamp01(group.Alpha + (shouldHide ? -change : change));
    }

    /// <summary>Marks the part of the meter in which a press on this tile would be perfect.</summary>
    private void ShowPerfectWindow(float halfAngleDeg)
    {
        perfectBar.SizeDelta = perfectBar.SizeDelta with { X = -2 * UnitsPerDeg * halfAngleDeg };
        foreach ((Image stroke, float angleDeg) in strokes)
            stroke.Color = MathF.Abs(angleDeg) <= halfAngleDeg ? Palette.Mint.WithAlpha(0.6f) : Color.White.WithAlpha(0.2f);
    }

    private void MoveNeedleTowards(float angleDeg)
    {
        averageAngle += (angleDeg - averageAngle) * Numbers.Clamp01(sensitivity);
        needleStartAngleDeg = needleAngleDeg;
        needleTimer = 0;
    }

    private void PositionNeedle()
    {
        if (handImage is not { } hand) return;
        if (meterShape == ErrorMeterShape.Straight)
            PositionOnMeter(hand.RectTransform, 0, new Vector2(needleAngleDeg * UnitsPerDeg, StraightY));
        else PositionOnMeter(hand.RectTransform, needleAngleDeg, Vector2.Zero);
    }

    private void DrawTick(float angleDeg, float rotationDeg, Vector2 position)
    {
        Image tick = cachedTickImages[tickIndex];
        PositionOnMeter(tick.RectTransform, rotationDeg, position);
        tick.Enabled = true;
        tick.Color = CalculateTickColor(-angleDeg, 1);
        tickAges[tickIndex] = 0;
        tickIndex = tickIndex.IncrementWrap(tickCacheSize);
    }

    private void HideTick(int index)
    {
        cachedTickImages[index].Enabled = false;
        cachedTickImages[index].Color = Color.Clear;
    }

    private static void PositionOnMeter(RectTransform rect, float rotationDeg, Vector2 position)
    {
        rect.LocalEulerDeg = new Vector3(0, 0, rotationDeg);
        rect.AnchoredPosition = position;
    }

    private static double BoundaryDeg(HitMarginGeneral kind, float marginScale)
    {
        scrConductor conductor = scrConductor.instance!;
        return scrMisc.GetAdjustedAngleBoundaryInDeg(
            kind, scrController.instance.speed * conductor.bpm, conductor.song.Pitch, marginScale);
    }
}
