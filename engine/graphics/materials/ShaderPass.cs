namespace Tessaroon.Engine;

/// <summary>One of a shader's programs, as text.</summary>
internal sealed record ShaderPass(BlendMode Blend, string Vertex, string Fragment);
