namespace Tessaroon;

/// <summary>Decides how a sprite of a palette background is laid over what is behind it: palettes know brightness only.</summary>
public sealed class PaletteShaderHelper : Component
{
    /// <summary>Adds its light.</summary>
    public bool additiveBlend;
    /// <summary>Covers all, also where it is clear.</summary>
    public bool noBlend;

    public override void OnCreate()
    {
        if (Get<SpriteRenderer>() is { } sprite)
            sprite.Material.Shader = Shader.Find(noBlend ? "Sprites/Solid" : additiveBlend ? "Sprites/Added" : "Sprites/Default");
    }
}
