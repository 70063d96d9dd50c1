using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Draws a sprite at its object's position.</summary>
public class SpriteRenderer : Renderer
{
    private static readonly Material defaultMaterial = new("Sprites/Default");

    private Sprite? sprite;
    private SpriteFill fill;
    private Vector2 size = Vector2.One;

    /// <summary>
    /// Always the latest version of a frame: if its drawing has changed while the game was running, setting the old frame shows
    /// the new one.
    /// </summary>
    public Sprite? Sprite { get => sprite; set => SetField(ref sprite, Content.LatestVersionOf(value)); }
    public Color Color { get; set; } = Color.White;
    public bool FlipX { get; set; }
    public bool FlipY { get; set; }
    public SpriteFill Fill { get => fill; set => SetField(ref fill, value); }
    /// <summary>In world units; ignored if the fill is simple.</summary>
    public Vector2 Size { get => size; set => SetField(ref size, value); }

    /// <summary>If this renderer is a mask, the next sprite that belongs to the same mask.</summary>
    public SpriteRenderer? NextMask { get; set; }

    /// <summary>The drawn rectangle in the object's own space.</summary>
    public (Vector2 Min, Vector2 Max) LocalRect
    {
        get
        {
            if (Sprite == null) return default;
            Vector2 size = Fill == SpriteFill.Simple ? Sprite.Size : Size;
            Vector2 min = -size * Sprite.Pivot;
            return (min, min + size);
        }
    }

    public override Bounds Bounds
    {
        get
        {
            (Vector2 min, Vector2 max) = LocalRect;
            return new Bounds(new Vector3(min, 0), new Vector3(max, 0)).TransformedBy(Transform.LocalToWorld);
        }
    }

    protected override Material DefaultMaterial => defaultMaterial;

    /// <summary>Whether the sprite is so transparent that drawing it wouldn't change a picture with 8 bits per colour.</summary>
    internal bool IsTooFaint => Color.A < 1 / 512f && DrawnMaterial.Shader == defaultMaterial.Shader;

    internal bool IsNineSliced => Fill == SpriteFill.Stretched && Sprite!.Border != Vector4.Zero;

    /// <summary>False where the picture is transparent, if that is known.</summary>
    internal override bool IsHit(Vector3 position)
    {
        if (Sprite == null || Color.A <= 0) return false;
        Vector3 local = Transform.ToLocal(position);
        (Vector2 min, Vector2 max) = LocalRect;
        var point = new Vector2(local.X, local.Y);
        if (point.X < min.X || point.Y < min.Y || point.X >= max.X || point.Y >= max.Y) return false;
        if (FlipX) point.X = min.X + max.X - point.X;
        if (FlipY) point.Y = min.Y + max.Y - point.Y;
        if (IsNineSliced) return Sprite.IsVisibleAt(new NineSlice(Sprite, min, max, 1 / Sprite.PixelsPerUnit).PixelAt(point));
        Vector2 spriteUv = Fill == SpriteFill.Repeated ? (point - min) / Sprite.Size : (point - min) / (max - min);
        return Sprite.IsVisibleAt(Sprite.Min + new Vector2(spriteUv.X % 1, spriteUv.Y % 1) * Sprite.SizeInPixels);
    }
}
