namespace Tessaroon;

/// <summary>Lets the sprite above it flash: a copy that adds its light and fades away.</summary>
public sealed class TileFlash : Component
{
    /// <summary>Seconds of fading in a second, as it was made for.</summary>
    private const float Pace = 1.2f;

    public float duration = 0.5f;
    public float time;
    public Color color = Color.White;
    private SpriteRenderer copy = null!;
    private static readonly Material added = new("Sprites/Added");

    public override void Start()
    {
        copy = Object.GetOrAdd<SpriteRenderer>();
        if (Transform.Parent?.Get<SpriteRenderer>() is { } original)
            (copy.Sprite, copy.SortingLayer, copy.SortingOrder) = (original.Sprite, original.SortingLayer, original.SortingOrder);
        copy.SharedMaterial = added;
        time = duration;
    }

    public override void Update()
    {
        if (time <= 0)
        {
            Object.Destroy();
            return;
        }
        time -= Pace * Time.Delta;
        copy.Color = color.WithAlpha(MathF.Max(0, time / duration));
    }
}
