namespace Tessaroon;

/// <summary>How a passed tile chooses one of the world's pictures.</summary>
public enum TileOverrideStyle
{
    RandomChoice,
    /// <summary>The first two pictures alternate from tile to tile and from beat to beat.</summary>
    Checkerboard,
    JustFirstOne,
}
