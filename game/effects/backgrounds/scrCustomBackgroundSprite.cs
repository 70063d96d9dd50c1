namespace Tessaroon;

/// <summary>The level's background picture. It is kept here but not drawn yet.</summary>
public sealed class scrCustomBackgroundSprite : QuorBase
{
    public TextureManager.CustomSprite? baseSprite;

    public void SetBaseSprite(TextureManager.CustomSprite? sprite) => baseSprite = sprite;
}
