namespace Tessaroon;

/// <summary>The tile's colour and the patterns that change it over time and along the path.</summary>
public sealed partial class scrFloor
{
    private TilePattern pattern = TilePattern.None;

    public Color specialColor1 => pattern.Color1;
    public Color specialColor2 => pattern.Color2;
    public TrackColorType specialColorType => pattern.Type;
    /// <summary>Duration of one cycle of the pattern, in seconds.</summary>
    public float specialAnimDuration => pattern.AnimDuration;
    private TrackColorPulse specialColorPulse => pattern.Pulse;
    public float specialTimeOffset;

    /// <summary>
    /// Sets the colour pattern. Single colours and stripes fade in; if <paramref name="startOfColorChange"/> is -1, the tile
    /// keeps its present colour instead. Other patterns start immediately.
    /// </summary>
    public void ColorFloor(TrackColorType colorType, Color color1, Color color2, float animDuration, TrackColorPulse pulseType,
        float pulseLength, int startOfColorChange, float duration, Ease ease)
    {
        pattern = new TilePattern(color1, color2, colorType, animDuration, pulseType).Deduplicate();
        if (colorType is TrackColorType.Single or TrackColorType.Stripes)
        {
            if (startOfColorChange == -1) return;
            TweenColor(
                colorType == TrackColorType.Single || IsEvenStripe(startOfColorChange) ? color1 : color2, duration, ease, 0);
        }
        else
        {
            SetColor(Color.White);
            floorRenderer.color = colorType == TrackColorType.Rainbow ? WithHue(color1, 0, floorRenderer.color.A) : color1;
        }
        specialTimeOffset = pulseType switch
        {
            TrackColorPulse.Forward => (1 - seqID % pulseLength / pulseLength) * animDuration,
            TrackColorPulse.Backward => seqID % pulseLength / pulseLength * animDuration,
            _ => 0,
        };
        if (!freeroam || freeroamGenerated) return;
        foreach (scrFloor cell in freeroamFloors)
            cell.ColorFloor(colorType, color1, color2, animDuration, pulseType, pulseLength, startOfColorChange, 0, Ease.Linear);
    }

    /// <summary>
    /// Fades from the colour at the time of the call, even after a delay. Without duration and delay, the colour is set
    /// immediately and the result is null.
    /// </summary>
    public Tween? TweenColor(Color color, float duration, Ease ease, float delay)
    {
        if (duration <= 0 && delay <= 0)
        {
            motion.Value.Tweens?.Remove(TweenType.Color);
            SetColor(color);
            return null;
        }
        Color current = floorRenderer.color;
        Tween tween = Tweens.To(() => current, SetColor, color, duration).WithEase(ease).WithDelay(delay).WithTarget(this);
        moveTweens[TweenType.Color] = tween;
        return tween;
    }

    /// <summary>
    /// Sets the colour of the tile, and of the field that opens on it, if any. The colour also returns when the editor's
    /// highlight ends.
    /// </summary>
    public void SetColor(Color color)
    {
        floorRenderer.color = color;
        floorRenderer.deselectedColor = color;
        if (!freeroam || freeroamGenerated) return;
        foreach (scrFloor cell in freeroamFloors) cell.SetColor(floorRenderer.color);
    }

    public void SetTileColor(Color color) => floorRenderer.color = color;

    private bool IsEvenStripe(int start) =>
        (freeroamGenerated ? freeroamPosition.x + freeroamPosition.y : start - seqID) % 2 == 0;

    private void AnimateColor()
    {
        if (specialColorType < TrackColorType.Glow) return;
        float time = (float)Time.RealNow + specialTimeOffset, cycleSeconds = specialAnimDuration;
        switch (specialColorType)
        {
            case TrackColorType.Glow:
                floorRenderer.color = MixPatternColors((1 - MathF.Cos(time / cycleSeconds * 2 * MathF.PI)) * 0.5f);
                break;
            case TrackColorType.Blink:
                floorRenderer.color = MixPatternColors(time % cycleSeconds / cycleSeconds);
                break;
            case TrackColorType.Switch:
                floorRenderer.color = time % cycleSeconds < cycleSeconds * 0.5f ? specialColor1 : specialColor2;
                break;
            case TrackColorType.Rainbow:
                floorRenderer.color = WithHue(floorRenderer.color, time / cycleSeconds % 1, floorRenderer.color.A);
                break;
            case TrackColorType.Volume:
                UpdateVolumeColor();
                break;
        }
    }

    /// <summary>
    /// Colours the tile by the loudness of the song. With a pulse, each tile does so with its own delay, and the colour runs
    /// along the path.
    /// </summary>
    private void UpdateVolumeColor()
    {
        if (scrVfxPlus.instance.OrNull()?.vTrackerFloat is not { } tracker) return;
        floorRenderer.color = MixPatternColors(specialColorPulse == TrackColorPulse.None
            ? tracker.output : tracker.OutputSecondsAgo(specialAnimDuration - specialTimeOffset));
    }

    /// <summary>
    /// Mixes the two colours of the pattern. The first colour is used if the fraction isn't a number, for example because a glow
    /// has a duration of 0.
    /// </summary>
    private Color MixPatternColors(float fraction) =>
        Color.Mix(specialColor1, specialColor2, float.IsNaN(fraction) ? 0 : Numbers.Clamp01(fraction));

    private static Color WithHue(Color color, float hue, float alpha)
    {
        (_, float saturation, float value) = color.ToHsv();
        return Color.FromHsv(float.IsFinite(hue) ? hue : 0, saturation, value, alpha);
    }
}
