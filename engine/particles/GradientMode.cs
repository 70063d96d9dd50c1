namespace Tessaroon.Engine;

/// <summary>How a gradient calculates the colours between its keys.</summary>
public enum GradientMode
{
    Blend,
    /// <summary>Each colour fills the range up to its key.</summary>
    Fixed,
    /// <summary>Blends colours as the eye perceives them, which avoids grey in the middle.</summary>
    PerceptualBlend,
}
