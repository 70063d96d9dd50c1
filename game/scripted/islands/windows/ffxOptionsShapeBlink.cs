namespace Tessaroon;

/// <summary>From its tile on, all windows in view show a cross twice a second, until they go dark or the scene ends.</summary>
public sealed class ffxOptionsShapeBlink : WindowEffect
{
    private const float BlinkSeconds = 0.5f;

    public scrOptionsWindows? opWinRef;

    public override void StartEffect()
    {
        if (IsLowQuality) return;
        opWinRef ??= scrOptionsWindows.opWinRef;
        Blink();
        Tweens.Call(BlinkSeconds / cond.song.Pitch, Blink).WithLoops(-1).OnPausableRealTime().WithTarget(this);
    }

    private void Blink() => opWinRef.OrNull()?.SetIcons(OptionsShape.Cross, staticTime: true);
}
