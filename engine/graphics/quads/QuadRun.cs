namespace Tessaroon.Engine;

/// <summary>Consecutive quads for one draw call. Without a material, their renderer's or the interface's is used.</summary>
internal readonly record struct QuadRun(int FirstQuad, int Count, Texture? Texture, Material? Material);
