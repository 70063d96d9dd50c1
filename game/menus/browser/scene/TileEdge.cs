namespace Tessaroon;

/// <summary>The look of a tile's edge in the browser's column.</summary>
/// <param name="IsDashed">Whether the edge is dashed, as for levels that can't be played.</param>
/// <param name="HasRing">Whether there is a ring in which the planet can stand.</param>
/// <param name="IsStacked">Whether a second plate is visible behind the tile, as for folders.</param>
internal readonly record struct TileEdge(Color Color, bool IsDashed = false, bool HasRing = true, bool IsStacked = false);
