namespace Tessaroon;

/// <summary>Icon, number, glows, texture and size of a tile, where they differ from the default.</summary>
internal sealed class TileAppearance
{
    public Sprite? Icon, IconOutline;
    public float IconScale = 1, IconSpriteScale = 1;
    public bool IsSpeedIconGray, IsSwirlRed;
    public scrLetterPress? Number;
    public SpriteRenderer? TopGlow, BottomGlow;
    public Color[]? BottomGlowColors;
    public float LengthMult = 1, WidthMult = 1;
    public Texture? CustomTexture;
    public float CustomTextureScale = 1;
}
