namespace Tessaroon;

/// <summary>The kinds of decorations, each with a class of its own.</summary>
public enum DecorationType
{
    Image,
    Text,
    /// <summary>Ready-made scenery of built-in levels.</summary>
    Prefab,
    /// <summary>A copy of a tile or a planet.</summary>
    Object,
    Particle,
}
