namespace Tessaroon;

/// <summary>
/// A dark plate behind those of its texts that are visible, which keeps them readable in front of the path and the planets. Must
/// come before the texts under the same parent.
/// </summary>
[LateOrder(FrameOrders.LateHud)]
public sealed class TextPlate : Component
{
    private const float Opacity = 0.9f;
    private static readonly Vector2 margin = new(22, 9);

    public Image plate = null!;
    public Text[] texts = [];
    /// <summary>False if there is usually nothing behind the texts.</summary>
    public bool isNeeded = true;

    public override void LateUpdate()
    {
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        float alpha = 0;
        foreach (Text text in isNeeded ? texts : [])
        {
            float opacity = text.Color.A * (text.Get<InterfaceGroup>()?.Alpha ?? 1);
            if (opacity <= 0 || text.Content.Length == 0 || !text.Enabled || !text.Object.IsActive) continue;
            Vector2 position = PositionOf(text.RectTransform);
            (Vector2 lower, Vector2 upper) = text.TextBounds;
            min = Vector2.Min(min, position + lower);
            max = Vector2.Max(max, position + upper);
            alpha = MathF.Max(alpha, opacity);
        }
        if (alpha > 0) SetPlate((min + max) / 2, max - min + 2 * margin, Palette.Ink.WithAlpha(Opacity * alpha));
        // Reset the plate, so that a new run starts in the same state as the first one.
        else if (plate.Enabled) SetPlate(Vector2.Zero, Vector2.Zero, Palette.Ink);
        plate.Enabled = alpha > 0;
    }

    private void SetPlate(Vector2 centre, Vector2 size, Color color)
    {
        plate.Color = color;
        plate.RectTransform.SizeDelta = size;
        plate.RectTransform.LocalPosition = new Vector3(centre, 0);
    }

    /// <summary>Position relative to the plate's parent. Some texts are children of others.</summary>
    private Vector2 PositionOf(Transform text)
    {
        Vector2 position = Vector2.Zero;
        for (Transform? current = text; current != null && current != Transform.Parent; current = current.Parent)
            position += current.LocalPosition.xy();
        return position;
    }
}
