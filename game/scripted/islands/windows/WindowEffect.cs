namespace Tessaroon;

/// <summary>
/// What the tiles of the windows level start by their time, at high quality. After a start behind it the scheduler catches up on it.
/// </summary>
public abstract class WindowEffect : ffxPlusBase
{
    protected bool IsLow => ctrl.visualQuality == VisualQuality.Low;

    public override void OnCreate()
    {
        base.OnCreate();
        hifiEffect = true;
    }

    public override void ScrubToTime(float t) { }
}
