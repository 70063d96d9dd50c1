/*
 * Builds a single mesh of concentric rings once, in the static initialiser, and shares it through
 * the property. Make sizes the arrays for all rings, AddRing fills each ring's own range, and only
 * then are the bounds computed and the data uploaded.
 */
namespace Tessaroon;

/// <summary>The orbits in the default background, as rings that the shader "Scenery/Orbits" draws as thin lines.</summary>
internal static class OrbitMesh
{
    private const int RingCount = 13;
    /// <summary>Enough for round rings on screens up to 4320 pixels high: the straight sides don't cut into the lines.</summary>
    private const int SegmentsPerRing = 192;
    private const float FirstRadius = 1.67f;
    private const float RadiusStep = 1.64f;

    public static Mesh Mesh { get; } = Make();

    private static Mesh Make()
    {
        const int count = 2 * SegmentsPerRing * RingCount;
        var mesh = new Mesh("Orbits")
        {
            Positions = new Vector3[count], Uv = new Vector2[count], Uv2 = new Vector2[count], Triangles = new int[3 * count],
        };
        for (int ring = 0; ring < RingCount; ring++) AddRing(mesh, ring);
        mesh.RecalculateBounds();
        mesh.Upload();
        return mesh;
    }

    private static void AddRing(Mesh mesh, int ring)
    {
        const int count = 2 * SegmentsPerRing;
        // Opacity falls from 0.055 to 0.007 at ring 12; a fifteenth ring would get a negative
        // value.
        float radius = FirstRadius + ring * RadiusStep, halfWidth = ring % 2 == 1 ? 0.014f : 0.008f, opacity = 0.055f - 0.004f * ring;
        int first = ring * count;
        for (int i = 0; i < count; i += 2)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / count);
            for (int side = 0; side < 2; side++)
            {
                int vertex = first + i + side;
                // Both vertices of a pair share this point, so the triangles have no area here;
                // only the side (-1 or 1) in Uv2 tells them apart.
                mesh.Positions[vertex] = radius * new Vector3(cos, sin, 0);
                mesh.Uv[vertex] = new Vector2(radius, halfWidth);
                mesh.Uv2[vertex] = new Vector2(2 * side - 1, opacity);
            }
            // The remainder closes the ring: after i = 382 comes pair 0 again.
            int inner = first + i, nextInner = first + (i + 2) % count;
            int[] corners = [inner, inner + 1, nextInner + 1, inner, nextInner + 1, nextInner];
            corners.CopyTo(mesh.Triangles, 3 * inner);
        }
    }
}
