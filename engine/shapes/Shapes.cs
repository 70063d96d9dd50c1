using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Asks which shapes lie somewhere. Answers come in order of creation, into lists that callers reuse.</summary>
public static class Shapes
{
    public static void At(Vector2 point, List<Shape> results, int layerMask = -1) => results.Clear();
    public static void InCircle(Vector2 centre, float radius, List<Shape> results, int layerMask = -1) => results.Clear();
    public static void Overlapping(Shape shape, List<Shape> results, int layerMask = -1) => results.Clear();
}
