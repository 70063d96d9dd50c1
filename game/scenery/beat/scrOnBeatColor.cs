namespace Tessaroon;

/// <summary>Makes an image light up on each beat.</summary>
public sealed class scrOnBeatColor : QuorBase
{
    public Image image = null!;
    public Color colorOn, colorOff;
    /// <summary>Seconds until the image has faded to <see cref="colorOff"/>.</summary>
    public float transitionDuration;

    public override void OnBeat()
    {
        Tweens.Kill(image);
        image.Color = colorOn;
        image.ColorTo(colorOff, transitionDuration).OnRealTime();
    }
}
