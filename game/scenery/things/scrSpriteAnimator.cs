/*
 * Adds elapsed time times `fps` to a fractional position, wraps it at the array's length, and
 * shows the sprite at its whole part.
 */
namespace Tessaroon;

/// <summary>Shows sprites one after the other, in a loop.</summary>
public sealed class scrSpriteAnimator : Component
{
    public float fps;
    public Sprite[] sprites = [];
    public SpriteRenderer spriteRenderer = null!;
    public double frame;

    public override void Start() => spriteRenderer = Get<SpriteRenderer>()!;

    public override void Update()
    {
        if (sprites.Length == 0) return;
        // With 4 sprites, 3.9 + 0.2 wraps to 0.1, so sprite 0 follows sprite 3.
        frame = (frame + Time.Delta * fps) % sprites.Length;
        spriteRenderer.Sprite = sprites[(int)frame];
    }
}
