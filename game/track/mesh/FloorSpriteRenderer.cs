namespace Tessaroon;

/// <summary>Draws a tile as a picture that fills it, whatever its angles.</summary>
public sealed class FloorSpriteRenderer : FloorRenderer
{
    private static readonly int surface = Shader.PropertyId("_TileTex"), part = Shader.PropertyId("_TilePart");
    private static readonly int drawsSprite = Shader.PropertyId("_Sprite");

    private Sprite? picture;

    public override Sprite? sprite
    {
        get => picture;
        set
        {
            if (value == null || ReferenceEquals(value, picture)) return;
            picture = value;
            Material.SetTexture(surface, value.Texture);
            Material.SetVector(part, PartOfTexture(value));
        }
    }

    public override void SetAngle(float entryAngle, float exitAngle) { }

    public override void OnCreate()
    {
        base.OnCreate();
        isSprite = true;
        Material.SetInt(drawsSprite, 1);
    }

    /// <summary>Lower left corner and size of the sprite, as shares of its texture.</summary>
    internal static Vector4 PartOfTexture(Sprite sprite)
    {
        var texture = new Vector2(sprite.Texture.Width, sprite.Texture.Height);
        Vector2 min = sprite.Min / texture, size = sprite.PixelSize / texture;
        return new Vector4(min.X, min.Y, size.X, size.Y);
    }
}
