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
        if (fadeTime <= 0) background.ClearColor = color;
        else Tweens.To(() => background.ClearColor, value => background.ClearColor = value, color, fadeTime)
            .WithTarget(background);
    }
}
