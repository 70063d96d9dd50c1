namespace Tessaroon;

/// <summary>
/// Shows how triangles join an outer and an inner outline. The left and right arrow keys remove and add a triangle.
/// </summary>
public sealed class WeldingTest : Component
{
    private static readonly Vector2[] outerPoints =
        [new(1, 1), new(0, 1.5f), new(-1, 1), new(-1, 0), new(-1, -2.5f), new(-0.75f, -2), new(0.75f, -2), new(1, -2.5f)];
    private static readonly Vector2[] innerPoints = [new(0.5f, 0.5f), new(-0.5f, 0.5f), new(-0.5f, -0.5f), new(0.5f, -0.5f)];
    /// <summary>For each outer point, the index of the inner point to which it is joined.</summary>
    private static readonly int[] outerConn = [0, 0, 1, 1, 1, 2, 2, 3];

    public int trianglesCount;
    public readonly Mesh mesh = new("Welded");

    public override void OnCreate()
    {
        Object.Add<MeshRenderer>().Mesh = mesh;
        CreateTriangles();
    }

    public override void Update()
    {
        int step = (Input.WentDown(KeyCode.RightArrow) ? 1 : 0) - (Input.WentDown(KeyCode.LeftArrow) ? 1 : 0);
        if (step == 0) return;
        trianglesCount = Math.Max(0, trianglesCount + step);
        CreateTriangles();
    }

    public void CreateTriangles()
    {
        List<int[]> triangles = [];
        int outer = outerPoints.Length;
        for (int i = 0; i < outer; i++)
        {
            int next = (i + 1) % outer, joined = outerConn[i];
            triangles.Add([i, next, outer + joined]);
            if (outerConn[next] != joined) triangles.Add([next, outer + joined, outer + (joined + 1) % innerPoints.Length]);
        }
        List<int[]> shown = triangles[..Math.Min(trianglesCount, triangles.Count)];
        if (shown.Count > 0) Log.Message(string.Join(", ", shown[^1]));
        mesh.Positions = [.. outerPoints.Concat(innerPoints).Select(static point => new Vector3(point, 0))];
        mesh.Triangles = [.. shown.SelectMany(static triangle => triangle)];
        mesh.RecalculateBounds();
        mesh.Upload();
    }
}
