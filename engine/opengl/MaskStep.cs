namespace Tessaroon.Engine.OpenGL;

internal enum MaskStep
{
    None,
    /// <summary>The mask itself, which nobody sees.</summary>
    Draw,
    KeepInside,
    KeepOutside,
}
