namespace Tessaroon;

/// <summary>The colours of the judgements. There is one set for the words in play and one for the interface.</summary>
public sealed class ColourSchemeHitMargin
{
    public Color colourTooEarly;
    public Color colourVeryEarly;
    public Color colourLittleEarly;
    public Color colourPerfect;
    public Color colourLittleLate;
    public Color colourVeryLate;
    public Color colourTooLate;
    public Color colourMultipress;
    public Color colourFail;

    public Color Of(HitMargin margin) => margin switch
    {
        HitMargin.TooEarly => colourTooEarly,
        HitMargin.VeryEarly => colourVeryEarly,
        HitMargin.EarlyPerfect => colourLittleEarly,
        HitMargin.LatePerfect => colourLittleLate,
        HitMargin.VeryLate => colourVeryLate,
        HitMargin.TooLate => colourTooLate,
        HitMargin.Multipress => colourMultipress,
        HitMargin.FailMiss or HitMargin.FailOverload or HitMargin.OverPress => colourFail,
        _ => colourPerfect,
    };
}
