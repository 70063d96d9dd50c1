using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Places rectangles along one axis of their parent (0 to the right, 1 upwards) without touching the other.</summary>
internal static class LayoutMath
{
    public static bool IsStretched(RectTransform rect, int axis) => rect.AnchorMin[axis] != rect.AnchorMax[axis];

    /// <summary>The fraction of the free space that is left of, or below, content with this alignment.</summary>
    public static float FractionBefore(TextAlign align, int axis) =>
        axis == 0 ? (int)align % 3 / 2f : 1 - (int)align / 3 / 2f;

    /// <param name="start">Distance from the parent's left or lower edge.</param>
    public static void Place(RectTransform rect, int axis, float start, float length, float parentLength)
    {
        float anchorMin = rect.AnchorMin[axis], anchorMax = rect.AnchorMax[axis], pivot = rect.Pivot[axis];
        Vector2 size = rect.SizeDelta, position = rect.AnchoredPosition;
        size[axis] = length - parentLength * (anchorMax - anchorMin);
        position[axis] = start + pivot * length - parentLength * (anchorMin + (anchorMax - anchorMin) * pivot);
        rect.SizeDelta = size;
        rect.AnchoredPosition = position;
    }

    public static void Resize(RectTransform rect, int axis, float length)
    {
        Vector2 size = rect.SizeDelta;
        size[axis] += length - rect.Size[axis];
        rect.SizeDelta = size;
    }
}
