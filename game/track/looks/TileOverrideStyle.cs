namespace Tessaroon;

/// <summary>Which of a world's own tile pictures a lit tile takes.</summary>
public enum TileOverrideStyle
{
    RandomChoice,
    Checkerboard,
    JustFirstOne,
}
