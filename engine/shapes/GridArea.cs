using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>A block of the grid's cells, both ends included.</summary>
internal readonly record struct GridArea(int Left, int Bottom, int Right, int Top)
{
    /// <summary>In units of the world: about the room of a few tiles.</summary>
    private const float CellSize = 4;

    public static readonly GridArea Nowhere = new(0, 0, -1, -1);

    /// <summary>Too wide to be worth entering cell by cell.</summary>
    public bool IsLarge => ((long)Right - Left + 1) * ((long)Top - Bottom + 1) > 64;

    public static GridArea Of(Vector2 min, Vector2 max) => new(Cell(min.X), Cell(min.Y), Cell(max.X), Cell(max.Y));

    private static int Cell(float place) => (int)Math.Clamp(MathF.Floor(place / CellSize), -1e9f, 1e9f);
}
