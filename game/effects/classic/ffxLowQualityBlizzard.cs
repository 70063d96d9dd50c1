namespace Tessaroon;

/// <summary>Replaces a blizzard in the game's own levels at low visual quality: fades the picture to its colour.</summary>
public sealed class ffxLowQualityBlizzard : ffxPlusBase
{
    public float crotchets;
    public Color color;

    public override void StartEffect()
    {
        if (ctrl.visualQuality == VisualQuality.Low && isOfficialLevel) scrFlash.FlashReverse(color, crotchets);
    }
}
