namespace Tessaroon;

/// <summary>Shared by both kinds of rows of bars: the colours of a flash, and how much overload raises the bars.</summary>
internal static class BarFlashes
{
    public static (Color Start, Color End) FlashColorsFor(scrBackgroundBars.BarStatus status)
    {
        ColourScheme scheme = scrVfx.instance.currentColourScheme;
        return (status switch
        {
            scrBackgroundBars.BarStatus.miss => scheme.colourBarsMiss,
            scrBackgroundBars.BarStatus.hit => scheme.colourBarsHit,
            _ => Color.Clear,
        }, scheme.colourBarsIdle);
    }

    public static float OverloadHeightBoost => 10 * (scrController.instance.OrNull()?.failbar.overloadCounter ?? 0);
}
