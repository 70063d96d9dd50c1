namespace Tessaroon;

/// <summary>Changes the colours, the title and the closing texts of the in-game display (SetDefaultText events).</summary>
public sealed class ffxSetDefaultText : ffxPlusBase
{
    public override void StartEffect() { } // declared only

    /// <summary>Lets all texts of the display follow the colour scheme again.</summary>
    public static void UpdateHudTexts() { } // declared only
}
