namespace Tessaroon.Engine;

/// <summary>Neighbouring quads for one draw call. Without a material the interface's own shader draws them.</summary>
internal readonly record struct QuadRun(int FirstQuad, int Count, Texture? Texture, Material? Material);
