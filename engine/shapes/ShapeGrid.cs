/*
 * Files each shape under every cell that its box touches, or in one common list if its area is
 * large, and notes that area in shape.Area. AddOrUpdate and Remove find the old lists by this note
 * alone, so the Area of a stored shape must match the lists it is in.
 */
namespace Tessaroon.Engine;

/// <summary>Sorts shapes into large cells, so that most queries only check shapes nearby and very large ones.</summary>
internal sealed class ShapeGrid
{
    private readonly Dictionary<(int X, int Y), List<Shape>> cells = [];
    private readonly List<Shape> largeShapes = [];
    /// <summary>
    /// Goes up with each query, so that a shape met again in a second cell is known by its
    /// LastQueryNumber.
    /// </summary>
    private int queryNumber;

    public void AddOrUpdate(Shape shape)
    {
        (System.Numerics.Vector2 min, System.Numerics.Vector2 max) = shape.Box;
        GridArea area = GridArea.Of(min, max);
        if (area == shape.Area) return;
        // Must come before the new area is noted, because Remove looks in the lists of the old
        // one.
        Remove(shape);
        shape.Area = area;
        if (area.IsLarge)
        {
            largeShapes.Add(shape);
            return;
        }
        // Both ends count: Left 1, Right 2 and Bottom = Top = 0 give the cells (1, 0) and (2, 0).
        for (int y = area.Bottom; y <= area.Top; y++)
        {
            for (int x = area.Left; x <= area.Right; x++)
            {
                if (!cells.TryGetValue((x, y), out List<Shape>? cell)) cells[(x, y)] = cell = [];
                cell.Add(shape);
            }
        }
    }

    public void Remove(Shape shape)
    {
        GridArea area = shape.Area;
        shape.Area = GridArea.Empty;
        if (area.IsLarge)
        {
            largeShapes.Remove(shape);
            return;
        }
        for (int y = area.Bottom; y <= area.Top; y++)
            for (int x = area.Left; x <= area.Right; x++)
                if (cells.TryGetValue((x, y), out List<Shape>? cell)) cell.Remove(shape);
    }

    /// <summary>Collects all shapes that may be in the area, each once, in no particular order.</summary>
    public void Collect(GridArea area, List<Shape> results)
    {
        queryNumber++;
        Collect(largeShapes, results);
        if (area.IsLarge)
        {
            // Visits the cells that exist instead of the area's coordinates, so shapes outside the
            // area may be among the results.
            foreach (List<Shape> cell in cells.Values) Collect(cell, results);
            return;
        }
        for (int y = area.Bottom; y <= area.Top; y++)
            for (int x = area.Left; x <= area.Right; x++)
                if (cells.TryGetValue((x, y), out List<Shape>? cell)) Collect(cell, results);
    }

    /// <summary>
    /// The shapes keep their Area; Shapes.Add sets it to Empty before one is stored anew.
    /// </summary>
    public void Clear()
    {
        cells.Clear();
        largeShapes.Clear();
    }

    private void Collect(List<Shape> cell, List<Shape> results)
    {
        foreach (Shape shape in cell)
        {
            if (shape.LastQueryNumber == queryNumber) continue;
            shape.LastQueryNumber = queryNumber;
            results.Add(shape);
        }
    }
}
