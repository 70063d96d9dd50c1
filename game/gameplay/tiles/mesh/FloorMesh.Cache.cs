namespace Tessaroon;

public sealed partial class FloorMesh
{
    /// <summary>All shapes built so far, for the life of the program.</summary>
    public static readonly Dictionary<string, MeshCache> cache = [];

    public const int defaultCurvaturePoints = 40;

    /// <summary>A shape that tiles share, with its outline for colliders.</summary>
    public sealed record MeshCache(Mesh mesh, Vector2[] polygon);
}
