namespace Tessaroon;

/// <summary>
/// The base of the effects on the tiles of the windows level, which do nothing at low quality. After a start in the middle, those
/// of earlier tiles run as soon as the song begins, unless they override ScrubToTime.
/// </summary>
public abstract class WindowEffect : ffxPlusBase
{
    protected bool IsLowQuality => ctrl.visualQuality == VisualQuality.Low;

    public override void OnCreate()
    {
        base.OnCreate();
        hifiEffect = true;
    }

    public override void ScrubToTime(float t) { }
}
