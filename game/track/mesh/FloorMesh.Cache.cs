namespace Tessaroon;

public partial class FloorMesh
{
    public const int defaultCurvaturePoints = 40;

    /// <summary>All shapes built so far, for the life of the program.</summary>
    public static readonly Dictionary<Shape, MeshCache> cache = [];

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
