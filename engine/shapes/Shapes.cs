using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Collision queries on shapes. Results are in order of creation, in lists that callers can reuse.</summary>
public static class Shapes
{
    private static readonly ShapeGrid grid = new();
    /// <summary>
    /// Objects whose shapes must be updated in the grid before the next query, which in the editor may not come for hours.
    /// </summary>
    private static readonly HashSet<Transform> moved = [];
    private static readonly Comparison<Shape> byAge = static (a, b) => a.Id.CompareTo(b.Id);

    public static void At(Vector2 point, List<Shape> results, int layerMask = -1) => InCircle(point, 0, results, layerMask);

    public static void InCircle(Vector2 centre, float radius, List<Shape> results, int layerMask = -1)
    {
        Collect(centre - new Vector2(radius), centre + new Vector2(radius), results);
        int keptCount = 0;
        for (int i = 0; i < results.Count; i++)
            if (IsInLayers(results[i], layerMask) && results[i].TouchesCircle(centre, radius)) results[keptCount++] = results[i];
        TrimAndSort(results, keptCount);
    }

    /// <summary>The shape itself isn't included in the results.</summary>
    public static void Overlapping(Shape shape, List<Shape> results, int layerMask = -1)
    {
        (Vector2 min, Vector2 max) = shape.Box;
        Collect(min, max, results);
        int keptCount = 0;
        for (int i = 0; i < results.Count; i++)
            if (results[i] != shape && IsInLayers(results[i], layerMask) && results[i].DistanceTo(shape) <= 0)
                results[keptCount++] = results[i];
        TrimAndSort(results, keptCount);
    }

    internal static void Add(Shape shape)
    {
        shape.Area = GridArea.Empty;
        MarkMoved(shape.Transform);
    }

    internal static void Remove(Shape shape) => grid.Remove(shape);

    /// <summary>Updates the object's shapes in the grid before the next query.</summary>
    internal static void MarkMoved(Transform transform)
    {
        transform.NotifiesShapes = false;
        moved.Add(transform);
    }

    /// <summary>Called when an object is destroyed, so that it isn't kept in memory.</summary>
    internal static void UnmarkMoved(Transform transform)
    {
        transform.NotifiesShapes = false;
        moved.Remove(transform);
    }

    internal static void Clear()
    {
        grid.Clear();
        moved.Clear();
    }

    private static void Collect(Vector2 min, Vector2 max, List<Shape> results)
    {
        foreach (Transform transform in moved)
        {
            ReadOnlySpan<Component> components = transform.Object.Components;
            for (int i = 0; i < components.Length; i++)
            {
                if (components[i] is not Shape { IsAwake: true } shape) continue;
                grid.AddOrUpdate(shape);
                transform.NotifiesShapes = true;
            }
        }
        moved.Clear();
        results.Clear();
        grid.Collect(GridArea.Of(min, max), results);
    }

    private static bool IsInLayers(Shape shape, int layerMask) => (layerMask & 1 << shape.Object.Layer) != 0;

    private static void TrimAndSort(List<Shape> results, int keptCount)
    {
        results.RemoveRange(keptCount, results.Count - keptCount);
        if (keptCount > 1) results.Sort(byAge);
    }
}
