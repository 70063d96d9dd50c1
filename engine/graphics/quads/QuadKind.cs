namespace Tessaroon.Engine;

/// <summary>How the interface's shader draws a quad.</summary>
internal enum QuadKind
{
    /// <summary>Texture times colour.</summary>
    Picture,
    /// <summary>
    /// The texture's opacity is the distance to the glyph's edge: 0.5 on the edge, more inside. Shape: distance at which the
    /// glyph begins, softness of its edge, then the same distance of a glyph to be drawn over this one, and how much to leave out
    /// below that.
    /// </summary>
    Glyph,
    /// <summary>
    /// No texture. Uv: offset from the centre. Shape: half width, half height, corner radius, width of the ring (0 fills the
    /// box).
    /// </summary>
    Box,
}
