/*
 * Sets or fades the clear colour of the static background camera.
 */
namespace Tessaroon;

/// <summary>Changes the colour behind everything else.</summary>
public sealed class ffxBgColor : ffxPlusBase
{
    public Color color;
    /// <summary>In seconds.</summary>
    public float fadeTime;

    public override void StartEffect()
    {
        Camera background = cam.Bgcamstatic;
        // The alpha of the given colour is ignored.
        Color opaque = color.WithAlpha(1);
        // Zero or negative time applies the colour at once, without a tween.
        if (fadeTime <= 0) background.ClearColor = opaque;
        else Tweens.To(() => background.ClearColor, value => background.ClearColor = value, opaque, fadeTime)
            .WithTarget(background);
    }
}
