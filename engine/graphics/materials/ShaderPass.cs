namespace Tessaroon.Engine;

/// <summary>The source of one pass of a shader.</summary>
internal sealed record ShaderPass(BlendMode Blend, string Vertex, string Fragment);
