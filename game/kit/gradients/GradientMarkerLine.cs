namespace Tessaroon;

/// <summary>A row of markers beside the strip. A press between them adds one.</summary>
public sealed class GradientMarkerLine : Component, IPointerTarget
{
    public event Action<PointerEvent>? onClick;

    public static GradientMarkerLine Make(RectTransform area)
    {
        Widgets.Plate(area, Color.Clear, 0);
        return area.Add<GradientMarkerLine>();
    }

    public bool OnPointerDown(PointerEvent pointer)
    {
        onClick?.Invoke(pointer);
        return true;
    }
}
