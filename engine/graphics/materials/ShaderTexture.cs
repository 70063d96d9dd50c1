namespace Tessaroon.Engine;

/// <summary>A texture that a shader reads.</summary>
/// <param name="Default">Name of the plain colour that replaces a missing texture, or "behind".</param>
/// <param name="IsRepeated">Whether the texture repeats beyond its edges, whatever its own settings.</param>
internal readonly record struct ShaderTexture(string Name, int Id, string Default, bool IsRepeated)
{
    /// <summary>Whether the texture is the picture drawn so far.</summary>
    public bool IsBackground => Default == "behind";
}
