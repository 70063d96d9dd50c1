using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>A block of the grid's cells, both ends included.</summary>
internal readonly record struct GridArea(int Left, int Bottom, int Right, int Top)
{
    /// <summary>In world units: about the size of a few tiles.</summary>
    private const float CellSize = 4;

    public static readonly GridArea Empty = new(0, 0, -1, -1);

    /// <summary>Whether the area has too many cells to add a shape to each of them.</summary>
    public bool IsLarge => ((long)Right - Left + 1) * ((long)Top - Bottom + 1) > 64;

    public static GridArea Of(Vector2 min, Vector2 max) => new(CellAt(min.X), CellAt(min.Y), CellAt(max.X), CellAt(max.Y));

    private static int CellAt(float coordinate) => (int)Math.Clamp(MathF.Floor(coordinate / CellSize), -1e9f, 1e9f);
}
