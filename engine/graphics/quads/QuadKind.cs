namespace Tessaroon.Engine;

/// <summary>
/// How the interface's shader draws a quad, and what <see cref="QuadVertex.Uv"/> and <see cref="QuadVertex.Shape"/> contain.
/// </summary>
internal enum QuadKind
{
    /// <summary>Texture times colour.</summary>
    Picture,
    /// <summary>
    /// The texture's opacity is the distance to the glyph's edge: 0.5 on the edge, more inside. Shape: the distance at which the
    /// glyph begins, the softness of its edge, the distance at which another glyph drawn over this one begins, and how much of
    /// this one to leave out beneath that glyph.
    /// </summary>
    Glyph,
    /// <summary>
    /// No texture. Uv: offset from the centre. Shape: half width, half height, corner radius, width of the ring (0 fills the
    /// box).
    /// </summary>
    Box,
}
