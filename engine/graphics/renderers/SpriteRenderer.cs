using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Draws a sprite at its object's place.</summary>
public class SpriteRenderer : Renderer
{
    private static readonly Material usual = new("Sprites/Default");

    private Sprite? sprite;
    private SpriteFill fill;
    private Vector2 size = Vector2.One;

    public Sprite? Sprite { get => sprite; set => Change(ref sprite, value); }
    public Color Color { get; set; } = Color.White;
    public bool FlipX { get; set; }
    public bool FlipY { get; set; }
    public SpriteFill Fill { get => fill; set => Change(ref fill, value); }
    /// <summary>In world units; ignored if the fill is simple.</summary>
    public Vector2 Size { get => size; set => Change(ref size, value); }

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
            return new Bounds(new Vector3(min, 0), new Vector3(max, 0)).MovedBy(Transform.LocalToWorld);
        }
    }

    protected override Material UsualMaterial => usual;

    internal bool IsInNineParts => Fill == SpriteFill.Stretched && Sprite!.Border != Vector4.Zero;

    /// <summary>False where the picture is transparent, if that is known.</summary>
    internal override bool IsHit(Vector3 place)
    {
        if (Sprite == null || Color.A <= 0) return false;
        Vector3 local = Transform.ToLocal(place);
        (Vector2 min, Vector2 max) = LocalRect;
        var at = new Vector2(local.X, local.Y);
        if (at.X < min.X || at.Y < min.Y || at.X >= max.X || at.Y >= max.Y) return false;
        if (FlipX) at.X = min.X + max.X - at.X;
        if (FlipY) at.Y = min.Y + max.Y - at.Y;
        if (IsInNineParts) return Sprite.IsOpaqueAt(new NineParts(Sprite, min, max, 1 / Sprite.PixelsPerUnit).PixelAt(at));
        Vector2 share = Fill == SpriteFill.Repeated ? (at - min) / Sprite.Size : (at - min) / (max - min);
        return Sprite.IsOpaqueAt(Sprite.Min + new Vector2(share.X % 1, share.Y % 1) * Sprite.PixelSize);
    }
}
