namespace Tessaroon;

/// <summary>Shows a shape on all windows in view, which fades for as long as the next tile lasts.</summary>
public sealed class ffxSetOptionsIcons : WindowEffect
{
    public scrOptionsWindows? opWinRef;
    public OptionsShape shape;

    public override void StartEffect()
    {
        if (IsLow) return;
        opWinRef ??= scrOptionsWindows.opWinRef;
        opWinRef?.SetIcons(shape, staticTime: false);
    }
}
