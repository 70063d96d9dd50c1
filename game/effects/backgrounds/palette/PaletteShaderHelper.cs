namespace Tessaroon;

/// <summary>
/// Sets how a sprite of a palette background blends with what is behind it. Only the resulting brightness matters, because the
/// palette replaces all colours.
/// </summary>
public sealed class PaletteShaderHelper : Component
{
    public bool additiveBlend;
    /// <summary>Replaces what is behind the sprite, even where the sprite is transparent.</summary>
    public bool noBlend;

    public override void OnCreate()
    {
        if (Get<SpriteRenderer>() is { } sprite)
            sprite.Material.Shader = Shader.Find(noBlend ? "Sprites/Solid" : additiveBlend ? "Sprites/Added" : "Sprites/Default");
    }
}
