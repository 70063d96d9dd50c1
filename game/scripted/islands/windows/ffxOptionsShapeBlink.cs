namespace Tessaroon;

/// <summary>From its tile on, all windows in view show a cross twice a second, until they go dark or the scene ends.</summary>
public sealed class ffxOptionsShapeBlink : WindowEffect
{
    private const float Seconds = 0.5f;

    public scrOptionsWindows? opWinRef;

    public override void StartEffect()
    {
        if (IsLow) return;
        opWinRef ??= scrOptionsWindows.opWinRef;
        Blink();
        Tweens.Call(Seconds / cond.song.Pitch, Blink).WithLoops(-1).OnUnpausedTime().WithTarget(this);
    }

    private void Blink() => opWinRef.OrNull()?.SetIcons(OptionsShape.Cross, staticTime: true);
}
