namespace Tessaroon;

/// <summary>
/// Shows a shape on all windows in view, which fades out in the time that the planets will spend on the next tile.
/// </summary>
public sealed class ffxSetOptionsIcons : WindowEffect
{
    public scrOptionsWindows? opWinRef;
    public OptionsShape shape;

    public override void StartEffect()
    {
        if (IsLowQuality) return;
        opWinRef ??= scrOptionsWindows.opWinRef;
        opWinRef?.SetIcons(shape, staticTime: false);
    }
}
