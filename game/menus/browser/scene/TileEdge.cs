namespace Tessaroon;

/// <summary>What a tile of the browser's column tells by its edge.</summary>
/// <param name="IsDashed">Nothing to play.</param>
/// <param name="HasRing">A planet can stand there.</param>
/// <param name="HasPile">More lies behind it, as in a folder.</param>
internal readonly record struct TileEdge(Color Color, bool IsDashed = false, bool HasRing = true, bool HasPile = false);
