namespace Tessaroon.Engine.OpenGL;

internal enum MaskMode
{
    None,
    /// <summary>Draws the mask into the stencil buffer, where it isn't visible.</summary>
    Draw,
    KeepInside,
    KeepOutside,
}
