/*
 * Builds one flat mesh from overlapping shapes: a disc at each path point and a rectangle between
 * neighbouring points, so that the discs round the ends and fill the gaps at corners. Both helpers
 * append to the same two lists and count their indices from the length that the position list has
 * when they start.
 */
namespace Tessaroon;

/// <summary>
/// Creates the mesh of a band along a path, with round ends and corners. The demo uses it instead of real tiles.
/// </summary>
internal static class DemoPath
{
    private const int DiscCornerCount = 48;

    public static Mesh MakeMesh(Vector3[] path, float width)
    {
        var positions = new List<Vector3>();
        var triangles = new List<int>();
        for (int i = 0; i < path.Length; i++)
        {
            AddDisc(path[i], width / 2, positions, triangles);
            if (i > 0) AddBar(path[i - 1], path[i], width / 2, positions, triangles);
        }
        var mesh = new Mesh("Road") { Positions = [.. positions], Triangles = [.. triangles] };
        mesh.RecalculateBounds();
        mesh.Upload();
        return mesh;
    }

    private static void AddBar(Vector3 from, Vector3 to, float halfWidth, List<Vector3> positions, List<int> triangles)
    {
        // Neighbouring points must differ, because normalizing a zero vector gives NaN. For a step
        // along +X, across is (0, halfWidth), to the left.
        Vector3 along = Vector3.Normalize(to - from), across = new Vector3(-along.Y, along.X, 0) * halfWidth;
        int first = positions.Count;
        positions.AddRange([from - across, to - across, to + across, from + across]);
        triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
    }

    private static void AddDisc(Vector3 centre, float radius, List<Vector3> positions, List<int> triangles)
    {
        int first = positions.Count;
        for (int i = 0; i < DiscCornerCount; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / DiscCornerCount);
            positions.Add(centre + new Vector3(cos, sin, 0) * radius);
            // A fan around the first corner: (0, 1, 2), (0, 2, 3) and so on, 46 triangles for 48
            // corners.
            if (i > 1) triangles.AddRange([first, first + i - 1, first + i]);
        }
    }
}
