namespace Tessaroon;

/// <summary>Icon, number, lights and pictures of a tile that has them.</summary>
internal sealed class TileLook
{
    public Sprite? Icon, IconOutline;
    public float IconScale = 1, IconSpriteScale = 1;
    public bool IsSpeedIconGray, IsSwirlRed;
    public scrLetterPress? Number;
    public SpriteRenderer? BottomGlow;
    public Color[]? BottomGlowColors;
    public Texture? CustomTexture;
    public float CustomTextureScale = 1;
}
