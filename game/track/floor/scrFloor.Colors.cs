namespace Tessaroon;

/// <summary>The tile's colour and the patterns that change it over time and along the path.</summary>
public sealed partial class scrFloor
{
    private TilePattern pattern = TilePattern.None;

    public Color specialColor1 => pattern.Color1;
    public Color specialColor2 => pattern.Color2;
    public TrackColorType specialColorType => pattern.Type;
    /// <summary>Seconds of one round of the pattern.</summary>
    public float specialAnimDuration => pattern.AnimDuration;
    public TrackColorPulse specialColorPulse => pattern.Pulse;
    public float specialTimeOffset;

    /// <summary>Takes on a colour pattern. Plain colours and stripes fade in; the others run from now on.</summary>
    public void ColorFloor(TrackColorType colorType, Color color1, Color color2, float animDuration, TrackColorPulse pulseType,
        float pulseLength, int startOfColorChange, float duration, Ease ease)
    {
        pattern = new TilePattern(color1, color2, colorType, animDuration, pulseType).Shared();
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
    /// Starts from the colour at this moment, also after a delay. Without a time it is there at once, and there is no tween.
    /// </summary>
    public Tween? TweenColor(Color color, float duration, Ease ease, float delay)
    {
        if (duration <= 0 && delay <= 0)
        {
            motion.Now.Tweens?.Remove(TweenType.Color);
            SetColor(color);
            return null;
        }
        Color current = floorRenderer.color;
        Tween tween = Tweens.To(() => current, SetColor, color, duration).WithEase(ease).WithDelay(delay).WithTarget(this);
        moveTweens[TweenType.Color] = tween;
        return tween;
    }

    /// <summary>The colour of the tile, also when the editor's highlight is off, and of the field that opens on it.</summary>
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
        float time = (float)Time.RealNow + specialTimeOffset, round = specialAnimDuration;
        switch (specialColorType)
        {
            case TrackColorType.Glow:
                floorRenderer.color = MixSpecial((1 - MathF.Cos(time / round * 2 * MathF.PI)) * 0.5f);
                break;
            case TrackColorType.Blink:
                floorRenderer.color = MixSpecial(time % round / round);
                break;
            case TrackColorType.Switch:
                floorRenderer.color = time % round < round * 0.5f ? specialColor1 : specialColor2;
                break;
            case TrackColorType.Rainbow:
                floorRenderer.color = WithHue(floorRenderer.color, time / round % 1, floorRenderer.color.A);
                break;
            case TrackColorType.Volume:
                FollowVolume();
                break;
        }
    }

    /// <summary>With a pulse the tiles further on show the loudness a little later.</summary>
    private void FollowVolume()
    {
        if (scrVfxPlus.instance.OrNull()?.vTrackerFloat is not { } tracker) return;
        floorRenderer.color = MixSpecial(specialColorPulse == TrackColorPulse.None
            ? tracker.output : tracker.OutputBefore(specialAnimDuration - specialTimeOffset));
    }

    /// <summary>A round without length stays at the first colour.</summary>
    private Color MixSpecial(float share) =>
        Color.Mix(specialColor1, specialColor2, float.IsNaN(share) ? 0 : Numbers.Clamp01(share));

    private static Color WithHue(Color color, float hue, float alpha)
    {
        (_, float saturation, float value) = color.ToHsv();
        return Color.FromHsv(float.IsFinite(hue) ? hue : 0, saturation, value, alpha);
    }
}
