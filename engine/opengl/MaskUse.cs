namespace Tessaroon.Engine.OpenGL;

/// <summary>What a batch has to do with a mask: each mask is drawn into the stencil with a number of its own.</summary>
internal readonly record struct MaskUse(MaskStep Step, byte Number);
