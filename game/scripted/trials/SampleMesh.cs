/*
 * Builds a flat ring from an inner and an outer circle of points joined by two triangles per side.
 * OnCreate attaches the still empty mesh, and Update refills it every frame, so changes to the
 * public fields show at once. Positions, triangles and texture coordinates all rely on the inner
 * circle coming first.
 */
namespace Tessaroon;

/// <summary>A ring made of two circles: the simplest mesh for the round end of a tile.</summary>
public sealed class SampleMesh : Component
{
    public int circleSides = 20;
    public float outerRadius = 1, innerRadius = 0.4f;
    private readonly Mesh ring = new("Ring");

    public override void OnCreate() => Object.Add<MeshRenderer>().Mesh = ring;

    public override void Update()
    {
        ring.Positions = [.. Circle(innerRadius), .. Circle(outerRadius)];
        ring.Triangles = [.. Enumerable.Range(0, circleSides).SelectMany(SideTriangles)];
        // The second coordinate runs from 0 at the inner edge to 1 at the outer edge.
        ring.Uv = [.. Enumerable.Range(0, 2 * circleSides).Select(point => new Vector2(0.5f, point < circleSides ? 0 : 1))];
        ring.RecalculateBounds();
        ring.Upload();
    }

    private IEnumerable<Vector3> Circle(float radius) => Enumerable.Range(0, circleSides).Select(side =>
    {
        (float sin, float cos) = MathF.SinCos(2 * MathF.PI * side / circleSides);
        return radius * new Vector3(cos, sin, 0);
    });

    private int[] SideTriangles(int side)
    {
        // Wraps around so that the last side closes the ring.
        int next = (side + 1) % circleSides;
        // Both triangles wind the same way. With 20 sides, side 0 gives 0, 21, 20 and 0, 1, 21.
        return [side, circleSides + next, circleSides + side, side, next, circleSides + next];
    }
}
