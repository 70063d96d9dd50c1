namespace Tessaroon.Engine.OpenGL;

/// <summary>What a batch does with a mask. Each mask is drawn into the stencil buffer with its own number.</summary>
internal readonly record struct MaskUse(MaskMode Mode, byte Number);
