namespace Tessaroon.Engine;

/// <summary>How colours between the keys of a gradient are found.</summary>
public enum GradientMode
{
    Blend,
    /// <summary>Each colour holds up to its key.</summary>
    Fixed,
    /// <summary>Mixed as the eye sees it, without the grey in the middle.</summary>
    PerceptualBlend,
}
