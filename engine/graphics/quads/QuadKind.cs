namespace Tessaroon.Engine;

/// <summary>What the interface's shader makes of a quad.</summary>
internal enum QuadKind
{
    /// <summary>Texture times colour.</summary>
    Picture,
    /// <summary>
    /// The texture's opacity is a distance to the glyph's edge: 0.5 on it, more inside. Shape: the distance to fill from, the
    /// width of the soft edge.
    /// </summary>
    Glyph,
    /// <summary>
    /// No texture. Uv: place from the middle. Shape: half width, half height, corner radius, width of the ring (0 fills the
    /// box).
    /// </summary>
    Box,
}
