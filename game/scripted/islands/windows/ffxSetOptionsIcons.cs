namespace Tessaroon;

/// <summary>All windows show a shape for as long as the coming tile.</summary>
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
