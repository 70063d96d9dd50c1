namespace Tessaroon;

/// <summary>How the tile answers a landing and the beat: glow, colour, and lit pictures where a level has them.</summary>
public sealed partial class scrFloor
{
    public SpriteRenderer? topGlow; // declared only
    public SpriteRenderer? bottomGlow;
    public bool disableGlow;
    public float glowMultiplier = 1;
    public Color[]? arrColorsBottomGlow;
    public bool hasLit;
    /// <summary>The look is locked: no random colours, no answer to the beat.</summary>
    public bool dontChangeMySprite;
    public bool customSpriteRange;
    public int minLitSprite;
    public int maxLitSprite;
    public int randomNumberForLitAndGlow;

    public void LightUp(HitMargin hitmargin) { } // declared only

    public void SetToRandomColor() { } // declared only

    public override void OnBeat() { } // declared only
}
