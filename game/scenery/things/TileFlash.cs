namespace Tessaroon;

/// <summary>Makes its parent's sprite flash: draws a copy of it on top, with additive blending, and fades the copy out.</summary>
public sealed class TileFlash : Component
{
    /// <summary>How fast <see cref="time"/> runs down: by 0.02 in each frame at 60 frames a second.</summary>
    private const float TimeDecreasePerSecond = 1.2f;

    public float duration = 0.5f;
    public float time;
    public Color color = Color.White;
    private SpriteRenderer copy = null!;
    private static readonly Material additiveMaterial = new("Sprites/Added");

    public override void Start()
    {
        copy = Object.GetOrAdd<SpriteRenderer>();
        if (Transform.Parent?.Get<SpriteRenderer>() is { } original)
            (copy.Sprite, copy.SortingLayer, copy.SortingOrder) = (original.Sprite, original.SortingLayer, original.SortingOrder);
        copy.SharedMaterial = additiveMaterial;
        time = duration;
    }

    public override void Update()
    {
        if (time <= 0)
        {
            Object.Destroy();
            return;
        }
        time -= TimeDecreasePerSecond * Time.Delta;
        copy.Color = color.WithAlpha(MathF.Max(0, time / duration));
    }
}
