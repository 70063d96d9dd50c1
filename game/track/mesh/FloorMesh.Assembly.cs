namespace Tessaroon;

/// <summary>
/// Turns the polygons into a mesh. The first set of texture coordinates contains the depth (except in sprites): 0 on the arms'
/// centre lines, 1 on the edge, 2 at the end of the shadow. The second one is the position on the tile.
/// </summary>
public partial class FloorMesh
{
    /// <summary>Marks the end of an open band, which isn't connected to anything.</summary>
    private const int OpenEnd = 10001;
    /// <summary>
    /// Connects a point to the last one of its own ring instead of the next ring. That is the point to which a cut spike shrinks;
    /// <see cref="CloseCutSpike"/> fills the space around it.
    /// </summary>
    private const int ConnectedToOwnRing = -1;

    private static readonly List<Vector2> vertices = [];
    private static readonly List<float> depths = [];
    private static readonly List<int> meshIndices = [];

    /// <summary>
    /// Builds the tile's mesh and caches it for all tiles of the same shape. The mesh is empty if the tile has no area, or a
    /// coordinate that isn't finite.
    /// </summary>
    private MeshCache GenerateMesh()
    {
        vertices.Clear();
        depths.Clear();
        meshIndices.Clear();
        if (isHexagon) AssembleHexagon();
        else if (isSprite) AssembleSprite();
        else if (halfWidth > 0) AssembleArms();
        if (!vertices.TrueForAll(static point => float.IsFinite(point.X) && float.IsFinite(point.Y)))
        {
            vertices.Clear();
            meshIndices.Clear();
        }
        return cache[Shape.Of(this)] = new MeshCache(ToMesh(), GetOutline());
    }

    private void AssembleArms()
    {
        float depth = 1;
        AddRing(mainPolygon0, depth);
        AddRing(mainPolygon1, depth -= insetDistance0 / width);
        AddRing(mainPolygon2, depth -= insetDistance1 / width);
        AddRing(mainPolygon3, depth - insetDistance2 / width);
        int ring1 = mainPolygon0.Count, ring2 = ring1 + mainPolygon1.Count;
        KnitTriangles(mainPolygon0, mainPolygon0Conn, mainPolygon1.Count, 0);
        KnitTriangles(mainPolygon1, mainPolygon1Conn, mainPolygon2.Count, ring1);
        if (pathOverlaps && !cornerRaysIntersectBeforeSpikes) CloseCutSpike(ring1, ring2);
        KnitTriangles(mainPolygon2, mainPolygon2Conn, mainPolygon3.Count, ring2);
        AddShadow(cwShadowPolygon0, cwShadowPolygon1, cwShadowPolygonConn);
        int innerShadow = vertices.Count;
        AddShadow(ccwShadowPolygon0, ccwShadowPolygon1, ccwShadowPolygonConn);
        if (diamondShadowOuterVertexDistance <= 0) return;
        depths[innerShadow] = depths[innerShadow + 2] = 1;
        depths[innerShadow + 1] = 2 - diamondShadowOuterVertexDistance;
    }

    private static void AddRing(List<Vector2> points, float depth)
    {
        vertices.AddRange(points);
        for (int i = 0; i < points.Count; i++) depths.Add(depth);
    }

    private static void AddShadow(List<Vector2> outerEdge, List<Vector2> tileEdge, List<int> connections)
    {
        int start = vertices.Count;
        AddRing(outerEdge, 2);
        AddRing(tileEdge, 1);
        KnitTriangles(outerEdge, connections, tileEdge.Count, start);
    }

    /// <summary>Fills the space between the second and the third ring around the point to which a cut spike shrinks.</summary>
    private static void CloseCutSpike(int ring1, int ring2)
    {
        int hub = ring2 - 1, end = ring2 + mainPolygon2.Count;
        Utils.AddMany(meshIndices, hub, end - 1, ring2, hub, ring2, ring1);
        for (int i = 1; i <= 3; i++) Utils.AddMany(meshIndices, hub, end - i - 1, end - i);
    }

    /// <summary>Fills the space between a ring and the next inner one, whose vertices follow in the list.</summary>
    private static void KnitTriangles(List<Vector2> polygon, List<int> connections, int insetPolygonCount, int offset)
    {
        int count = polygon.Count, inner = offset + count;
        for (int i = 0; i < connections.Count && i < count; i++)
        {
            int connection = connections[i];
            if (connection >= OpenEnd) continue;
            int next = (i + 1) % count;
            Utils.AddMany(meshIndices, offset + i, inner + connection, offset + next);
            int nextConnection = connections[(i + 1) % connections.Count];
            if (nextConnection != connection && nextConnection >= 0)
                Utils.AddMany(meshIndices, offset + next, inner + connection, inner + (connection + 1) % insetPolygonCount);
        }
    }

    private static void AssembleSprite()
    {
        Utils.AddMany(
            vertices, new Vector2(0.5f, 0.5f), new Vector2(-0.5f, 0.5f), new Vector2(-0.5f, -0.5f), new Vector2(0.5f, -0.5f));
        Utils.AddMany(meshIndices, 0, 2, 1, 0, 3, 2);
    }

    private void AssembleHexagon()
    {
        var face = new List<Vector2>();
        var centre = new List<Vector2>();
        var shadow = new List<Vector2>();
        for (int i = 0; i < 6; i++)
        {
            float angle = i * MathF.PI / 3 + angle90;
            face.Add(Utils.Add(default, angle, length));
            centre.Add(default);
            shadow.Add(Utils.Add(default, angle, length + shadowWidth));
        }
        List<int> oneToOne = [0, 1, 2, 3, 4, 5];
        AddRing(face, 1);
        AddRing(centre, 0);
        KnitTriangles(face, oneToOne, 6, 0);
        AddRing(face, 1);
        AddRing(shadow, 2);
        KnitTriangles(shadow, oneToOne, 6, 12);
    }

    private Mesh ToMesh()
    {
        var mesh = new Mesh("tile")
        {
            Positions = vertices.Select(static point => new Vector3(point, 0)).ToArray(),
            Uv = isSprite
                ? vertices.ToArray()
                : depths.Select(static depth => new Vector2(0.5f, depth)).Take(vertices.Count).ToArray(),
            Uv2 = vertices.ToArray(),
            Colors = Enumerable.Repeat(Color.White, vertices.Count).ToArray(),
            Triangles = meshIndices.ToArray(),
        };
        mesh.RecalculateBounds();
        mesh.Upload();
        return mesh;
    }

    private Vector2[] GetOutline() =>
        vertices.Count == 0 ? [] : isSprite || isHexagon ? vertices.Take(isSprite ? 4 : 6).ToArray() : mainPolygon0.ToArray();
}
