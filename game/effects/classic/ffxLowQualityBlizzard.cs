namespace Tessaroon;

/// <summary>Stands for a blizzard where the player's settings leave none: the picture fades into its colour.</summary>
public sealed class ffxLowQualityBlizzard : ffxPlusBase
{
    public float crotchets;
    public Color color;

    public override void StartEffect()
    {
        if (ctrl.visualQuality == VisualQuality.Low && isOfficialLevel) scrFlash.FlashReverse(color, crotchets);
    }
}
