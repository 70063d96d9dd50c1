namespace Tessaroon;

/// <summary>A key of the edited gradient, shown beside the strip. It can be selected, dragged and removed.</summary>
public sealed class GradientMarker : Component, IPointerTarget
{
    private static readonly Vector2 size = new(18, 25);

    /// <summary>The edge, which shows whether it is selected.</summary>
    public Image background = null!;
    public Image colorImage = null!;
    public Color color = Color.White;
    /// <summary>Whether this is a colour, below the strip, or an opacity, above it.</summary>
    public bool isColor;
    private float unclampedTime;

    /// <summary>Raised when the marker is pressed with the left button.</summary>
    public event Action? onClick;
    /// <summary>Raised when the marker is clicked with the right button.</summary>
    public event Action? onDelete;

    /// <summary>
    /// Position along the gradient, from 0 to 1. Keys in a file and typed positions of opacities may be outside; their markers
    /// are at the ends.
    /// </summary>
    public float time
    {
        get => unclampedTime;
        set
        {
            unclampedTime = value;
            RectTransform area = Object.RectTransform;
            area.AnchorMin = area.AnchorMax = new Vector2(Math.Clamp(value, 0, 1), 0.5f);
        }
    }

    /// <summary>Opacity, shown as a shade of grey: white is opaque.</summary>
    public float alpha { get => color.R; set => color = new Color(value, value, value); }

    public static GradientMarker Make(RectTransform row, bool isColor, float time)
    {
        RectTransform area = Widgets.Area(row, "Marker", new Vector2(0.5f), Vector2.Zero, size);
        // Flip the markers above the strip, so that all of them point at it.
        area.ScaleY(isColor ? 1 : -1);
        RectTransform inside = Widgets.StretchedArea(area, "Inside");
        var marker = new GradientMarker
        {
            background = Widgets.Icon(area, "gradient/marker", Color.White),
            colorImage = Widgets.Icon(inside, "gradient/marker-inside", Color.White),
            isColor = isColor,
        };
        marker.background.TakesPointer = true;
        area.Object.Add(marker);
        marker.time = time;
        return marker;
    }

    public void SetSelected(bool selected) => background.Color = selected ? Palette.Sky : Color.White;

    public void UpdateColor() => colorImage.Color = color.WithAlpha(1);

    public bool OnPointerDown(PointerEvent pointer)
    {
        if (pointer.Button == 0) onClick?.Invoke();
        return true;
    }

    public bool OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == 1) onDelete?.Invoke();
        return true;
    }
}
