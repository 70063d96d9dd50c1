namespace Tessaroon.Engine;

/// <summary>A picture that a shader takes from its material.</summary>
/// <param name="Default">The plain colour that stands in for a missing one.</param>
/// <param name="IsRepeated">Goes on beyond its edges, whatever the texture itself says.</param>
internal readonly record struct ShaderTexture(string Name, int Id, string Default, bool IsRepeated)
{
    /// <summary>Holds what has been drawn before.</summary>
    public bool IsBehind => Default == "behind";
}
