namespace Tessaroon.Engine;

/// <summary>A sprite stretched over its rectangle; without a sprite a plain colour, with corners as round as asked.</summary>
public sealed class Image : Graphic
{
    public Sprite? Sprite { get; set; }
    public bool KeepsAspect { get; set; }
    /// <summary>In units of the canvas; only without a sprite.</summary>
    public float CornerRadius { get; set; }
    public float BorderWidth { get; set; }
    public Color BorderColor { get; set; }
}
