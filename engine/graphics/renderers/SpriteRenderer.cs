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
    /// <summary>In units of the world; counts unless the fill is simple.</summary>
    public Vector2 Size { get => size; set => Change(ref size, value); }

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
}
