namespace Tessaroon.Engine;

/// <summary>Something visible of the interface, drawn in its rectangle in order of the hierarchy.</summary>
public abstract class Graphic : Component
{
    public Color Color { get; set; } = Color.White;
    /// <summary>Whether the pointer meets it; off lets clicks through.</summary>
    public bool TakesPointer { get; set; } = true;
    public Material? Material { get; set; }
    public RectTransform RectTransform => Object.RectTransform;
}
