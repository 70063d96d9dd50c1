namespace Tessaroon;

/// <summary>Which of a world's pictures a passed tile takes.</summary>
public enum TileOverrideStyle
{
    RandomChoice,
    /// <summary>The first two, in turns from tile to tile and from beat to beat.</summary>
    Checkerboard,
    JustFirstOne,
}
