using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Base of everything visible in the interface, drawn in its rectangle in the order of the hierarchy.</summary>
public abstract class Graphic : Component
{
    public Color Color { get; set; } = Color.White;
    /// <summary>Whether the graphic takes the pointer; otherwise clicks pass through.</summary>
    public bool TakesPointer { get; set; } = true;
    public Material? Material { get; set; }
    public RectTransform RectTransform => Object.RectTransform;

    /// <summary>Multiplied with the colour, to show the state of a control.</summary>
    internal Color Tint { get; set; } = Color.White;

    /// <summary>The area that the graphic covers, in its own space.</summary>
    internal virtual (Vector2 Min, Vector2 Max) Extent => (RectTransform.Min, RectTransform.Max);

    internal virtual bool IsHit(Vector2 localPoint) => RectTransform.ContainsLocal(localPoint);

    /// <param name="alpha">Combined opacity of the groups that contain the graphic.</param>
    internal abstract void Write(QuadList quads, float alpha);

    private protected Color TintedColor(float alpha)
    {
        Color color = Color * Tint;
        return color.WithAlpha(color.A * alpha);
    }
}
