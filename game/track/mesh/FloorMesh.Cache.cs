namespace Tessaroon;

public partial class FloorMesh
{
    public const int defaultCurvaturePoints = 40;

    private const int MaxShapesWithoutCleaning = 1000;

    /// <summary>The shapes of all tiles, and some that no tile has any more.</summary>
    public static readonly Dictionary<Shape, MeshCache> cache = [];
    private static int shapesAfterLastCleaning;

    /// <summary>
    /// Removes shapes that no tile has any more, if there may be many of them: a tile that bends has a new one in each frame.
    /// </summary>
    private static void RemoveUnusedShapes()
    {
        if (cache.Count <= Math.Max(MaxShapesWithoutCleaning, 2 * shapesAfterLastCleaning)) return;
        HashSet<Shape> used = [.. World.FindAll<FloorMesh>(includeInactive: true).Select(Shape.Of)];
        foreach (Shape shape in cache.Keys)
            if (!used.Contains(shape)) cache.Remove(shape);
        shapesAfterLastCleaning = cache.Count;
    }

    /// <summary>A shape that tiles share, with its outline for colliders.</summary>
    public sealed record MeshCache(Mesh mesh, Vector2[] polygon);

    /// <summary>
    /// Tiles with equal values have the same shape and share a mesh. The arms' directions are rounded to thousandths of a degree
    /// and sorted, so rounding errors and the direction of the path make no difference.
    /// </summary>
    public readonly record struct Shape(int LowArm, int HighArm, float Width, float Length, int CurvaturePoints, ShapeKind Kind)
    {
        private const int StepsPerDegree = 1000, FullTurn = 360 * StepsPerDegree;

        public static Shape Of(FloorMesh tile)
        {
            if (tile.isHexagon) return new Shape(0, 0, 0, tile.length, 0, ShapeKind.Hexagon);
            if (tile.isSprite) return new Shape(0, 0, 0, 0, 0, ShapeKind.Sprite);
            int arm0 = Steps(tile.angle0), arm1 = Steps(tile.angle1);
            return new Shape(Math.Min(arm0, arm1), Math.Max(arm0, arm1), tile.width, tile.length, tile.curvaturePoints,
                tile.useFInset2 ? ShapeKind.ArmsWithWiderInset : ShapeKind.Arms);
        }

        private static int Steps(float deg) =>
            float.IsFinite(deg) ? QelUtils.Mod((int)MathF.Round(deg % 360 * StepsPerDegree), FullTurn) : -1;
    }

    public enum ShapeKind
    {
        Arms,
        ArmsWithWiderInset,
        Sprite,
        Hexagon,
    }
}
