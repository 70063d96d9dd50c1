namespace Tessaroon;

/// <summary>
/// A dark plate under whichever of some texts are shown, so that no road and no planet runs through their letters. Stands
/// before them on the same parent.
/// </summary>
[LateOrder(FrameOrders.LateHud)]
public sealed class TextPlate : Component
{
    private const float Opacity = 0.9f;
    private static readonly Vector2 margin = new(22, 9);

    public Image plate = null!;
    public Text[] texts = [];
    /// <summary>False where nothing runs behind the texts.</summary>
    public bool isNeeded = true;

    public override void LateUpdate()
    {
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        float alpha = 0;
        foreach (Text text in isNeeded ? texts : [])
        {
            float opacity = text.Color.A * (text.Get<InterfaceGroup>()?.Alpha ?? 1);
            if (opacity <= 0 || text.Content.Length == 0 || !text.Enabled || !text.Object.IsActive) continue;
            Vector2 place = PlaceOf(text.RectTransform);
            (Vector2 lower, Vector2 upper) = text.LetterBounds;
            min = Vector2.Min(min, place + lower);
            max = Vector2.Max(max, place + upper);
            alpha = MathF.Max(alpha, opacity);
        }
        if (alpha > 0) Place((min + max) / 2, max - min + 2 * margin, Palette.Ink.WithAlpha(Opacity * alpha));
        // A new run finds it as the first one did.
        else if (plate.Enabled) Place(Vector2.Zero, Vector2.Zero, Palette.Ink);
        plate.Enabled = alpha > 0;
    }

    private void Place(Vector2 centre, Vector2 size, Color color)
    {
        plate.Color = color;
        plate.RectTransform.SizeDelta = size;
        plate.RectTransform.LocalPosition = new Vector3(centre, 0);
    }

    /// <summary>Some texts hang on another.</summary>
    private Vector2 PlaceOf(Transform text)
    {
        Vector2 place = Vector2.Zero;
        for (Transform? at = text; at != null && at != Transform.Parent; at = at.Parent) place += at.LocalPosition.xy();
        return place;
    }
}
