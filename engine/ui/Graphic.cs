using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Something visible of the interface, drawn in its rectangle in order of the hierarchy.</summary>
public abstract class Graphic : Component
{
    public Color Color { get; set; } = Color.White;
    /// <summary>Whether the pointer meets it; off lets clicks through.</summary>
    public bool TakesPointer { get; set; } = true;
    public Material? Material { get; set; }
    public RectTransform RectTransform => Object.RectTransform;

    /// <summary>What a button adds to the colour to show its state.</summary>
    internal Color Tint { get; set; } = Color.White;

    /// <summary>What it covers in its own space, for culling and for the pointer.</summary>
    internal virtual (Vector2 Min, Vector2 Max) Extent => (RectTransform.Min, RectTransform.Max);

    internal virtual bool IsHit(Vector2 localPoint) => RectTransform.ContainsLocal(localPoint);

    /// <param name="alpha">Of the groups above.</param>
    internal abstract void Write(QuadList quads, float alpha);

    private protected Color Shaded(float alpha)
    {
        Color color = Color * Tint;
        return color.WithAlpha(color.A * alpha);
    }
}
