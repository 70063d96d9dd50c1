namespace Tessaroon;

/// <summary>Draws a tile as a picture that fills it, whatever its angles.</summary>
public sealed class FloorSpriteRenderer : FloorRenderer
{
    private static readonly int surfaceTextureId = Shader.PropertyId("_TileTex"), partId = Shader.PropertyId("_TilePart");
    private static readonly int drawsSpriteId = Shader.PropertyId("_Sprite");

    private Sprite? currentSprite;

    public override Sprite? sprite
    {
        get => currentSprite;
        set
        {
            if (value == null || ReferenceEquals(value, currentSprite)) return;
            currentSprite = value;
            Material.SetTexture(surfaceTextureId, value.Texture);
            Material.SetVector(partId, UvRectOf(value));
        }
    }

    public override void SetAngle(float entryAngle, float exitAngle) { }

    public override void OnCreate()
    {
        base.OnCreate();
        isSprite = true;
        Material.SetInt(drawsSpriteId, 1);
    }

    /// <summary>Lower left corner and size of the sprite, as shares of its texture.</summary>
    internal static Vector4 UvRectOf(Sprite sprite)
    {
        var texture = new Vector2(sprite.Texture.Width, sprite.Texture.Height);
        Vector2 min = sprite.Min / texture, size = sprite.SizeInPixels / texture;
        return new Vector4(min.X, min.Y, size.X, size.Y);
    }
}
