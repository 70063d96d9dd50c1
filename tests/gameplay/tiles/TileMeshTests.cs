/*
 * Checks the geometry that FloorMesh generates for a tile with two arms, each given by an angle in
 * degrees. One test pins a right angle vertex by vertex; others sweep whole-degree turns for holes
 * and spikes, check that very thin tiles are empty, and check that equal tiles share a mesh. Tile
 * only fills in the fields, so a mesh is read after UpdateMesh, which Build calls, or after the
 * static UpdateAllRequired. Covers and Side test points against the triangles in the plane of Uv2.
 */
using System.Numerics;
using Tessaroon.Engine;
using Tessaroon.Tests.Engine;

namespace Tessaroon.Tests;

public class TileMeshTests : EngineTest
{
    [Fact]
    public void A_right_angle_has_the_expected_rings_depths_and_shadows()
    {
        // The arms point left (180°) and up (90°), so the inner corner is at (-1, 1) and the outer
        // one, near (1, -1), is rounded. With three curve points, that arc has its centre at
        // (0.85, -0.85) and radius 0.15, and its middle point lies at 45°, hence the factor c.
        Mesh mesh = Build(180, 90, width: 1, length: 2, curvaturePoints: 3);

        float c = MathF.Sqrt(0.5f);
        Vector2[] expected =
        [
            new(-1, 2), new(-1, 1), new(-2, 1), new(-2, -1),
            new(0.85f, -1), new(0.85f + 0.15f * c, -0.85f - 0.15f * c), new(1, -0.85f), new(1, 2),
            new(-0.85f, 1.85f), new(-0.85f, 0.85f), new(-1.85f, 0.85f),
            new(-1.85f, -0.85f), new(0.85f, -0.85f), new(0.85f, 1.85f),
            new(0, 1), new(0, 0), new(-1, 0), new(-1, 0), new(0, 0), new(0, 1),
            new(-2, -1.11f), new(0.85f, -1.11f), new(0.85f + 0.26f * c, -0.85f - 0.26f * c), new(1.11f, -0.85f), new(1.11f, 2),
            new(-2, -1), new(0.85f, -1), new(0.85f + 0.15f * c, -0.85f - 0.15f * c), new(1, -0.85f), new(1, 2),
            new(-1.11f, 2), new(-1.11f, 1.11f), new(-2, 1.11f), new(-1, 2), new(-1, 1), new(-2, 1),
        ];
        Assert.Equal(expected.Length, mesh.Positions.Length);
        for (int i = 0; i < expected.Length; i++)
            Assert.True((expected[i] - mesh.Uv2[i]).Length() < 1e-4f, $"vertex {i}: {mesh.Uv2[i]}");
        Assert.Equal(38 * 3, mesh.Triangles.Length);
        // The first strip joins the outline (from vertex 0) to the ring 0.15 further in (from
        // vertex 8), so its triangles alternate between the two rings.
        Assert.Equal([0, 8, 1, 1, 8, 9, 1, 9, 2], mesh.Triangles[..9]);
        // Uv.Y tells the rings apart: 1 on the outline, 0.85 just inside it, 0 on the centre line
        // and 2 at the far edge of the shadow, 0.11 outside the outline. The eight runs add up to
        // the 36 vertices above.
        Assert.Equal(
            Enumerable.Repeat(1f, 8).Concat(Enumerable.Repeat(0.85f, 6)).Concat(Enumerable.Repeat(0f, 6))
                .Concat(Enumerable.Repeat(2f, 5))
                .Concat(Enumerable.Repeat(1f, 5)).Concat(Enumerable.Repeat(2f, 3)).Concat(Enumerable.Repeat(1f, 3)),
            mesh.Uv.Select(uv => MathF.Round(uv.Y, 4)));
    }

    /// <summary>
    /// Builds tiles that turn in every direction, in both shapes and as midspins. The face must cover both arms.
    /// </summary>
    [Theory]
    [InlineData(0.4125f, 0.75f, 40)]
    [InlineData(0.413f, 0.5f, 40)]
    [InlineData(0.413f, 0.5f, 3)]
    [InlineData(0.2f, 0.8f, 40)]
    [InlineData(0.4125f, 0.375f, 40)]
    public void Tile_meshes_have_no_holes_or_spikes_at_any_angle(float width, float length, int curvaturePoints)
    {
        for (int turn = 0; turn < 360; turn++)
        {
            Mesh mesh = Build(180, turn, width, length, curvaturePoints);
            Assert.NotEmpty(mesh.Triangles);
            Assert.All(mesh.Uv, uv => Assert.InRange(uv.Y, -0.001f, 2.001f));
            // The far corner of an arm is the hypotenuse of length and width from the centre, and
            // 0.12 leaves room for the shadow. For 0.75 by 0.4125 that is about 0.98, so a point
            // beyond about 1.46 counts as a spike.
            float reach = new Vector2(length, width).Length() + 0.12f;
            Assert.All(mesh.Uv2, point => Assert.True(point.Length() <= 1.5f * reach, $"{turn} degrees: a spike to {point}"));
            bool isUTurn = turn == 180;
            if (isUTurn)
            {
                Assert.All(mesh.Triangles.Chunk(3), corners => Assert.True(
                    Side(mesh.Uv2[corners[0]], mesh.Uv2[corners[1]], mesh.Uv2[corners[2]]) < 1e-6f, "a triangle is turned over"));
                // Both arms point left here, so the samples below never reach the right side. This
                // point lies there, about 0.85 widths from the centre.
                Assert.True(Covers(mesh, new Vector2(0.6f) * width), "the round back is cut off");
            }
            // Samples each arm at ten distances and six offsets across. They stop just short of
            // the edges, where rounding could decide the result.
            foreach (float arm in new[] { MathF.PI, turn * MathF.PI / 180 })
                for (float along = 0.02f; along < 1; along += 0.1f)
                    for (float across = -0.95f; across < 1; across += 0.38f)
                    {
                        Vector2 direction = new(MathF.Cos(arm), MathF.Sin(arm));
                        Vector2 point = direction * along * length + new Vector2(-direction.Y, direction.X) * across * width;
                        Assert.True(Covers(mesh, point), $"{turn} degrees: a hole at {point}");
                    }
        }
    }

    [Fact]
    public void Tiles_that_are_too_thin_to_see_have_an_empty_mesh()
    {
        for (int turn = 0; turn < 360; turn++) Assert.Empty(Build(33.3f, 33.3f + turn, 0.00001f, 0.75f, 8).Triangles);
    }

    [Fact]
    public void Equal_tiles_share_a_mesh_and_invalid_ones_have_an_empty_one()
    {
        // The second tile has the same arms as the first in reverse order: 450° is 90° after a
        // full turn, and 360.00001f rounds to 360, which is 0°.
        FloorMesh first = Tile(0, 90, 0.4f, 0.5f, 40), second = Tile(450, 360.00001f, 0.4f, 0.5f, 40),
            other = Tile(0, 91, 0.4f, 0.5f, 40);
        FloorMesh flat = Tile(0, 90, 0, 0.5f, 40), broken = Tile(float.NaN, 90, 0.4f, 0.5f, 40);
        FloorMesh small = Tile(0, 0, 0.4f, 0.5f, 40), large = Tile(0, 0, 0.4f, 0.8f, 40);
        // The hexagons differ only in length, so a mesh shared without regard to length would give
        // one of them the wrong height below.
        small._isHexagon = large._isHexagon = true;
        FloorMesh.UpdateAllRequired();

        Assert.Same(first.Mesh, second.Mesh);
        Assert.NotSame(first.Mesh, other.Mesh);
        Assert.Empty(flat.Mesh!.Triangles);
        Assert.Empty(broken.Mesh!.Triangles);
        Assert.Equal(0.8f, large.Mesh!.Positions.Max(point => point.Y) - 0.11f, 4);
        Assert.Equal(0.5f, small.Mesh!.Positions.Max(point => point.Y) - 0.11f, 4);
    }

    private static Mesh Build(float angle0, float angle1, float width, float length, int curvaturePoints)
    {
        FloorMesh tile = Tile(angle0, angle1, width, length, curvaturePoints);
        tile.UpdateMesh();
        return tile.Mesh!;
    }

    private static FloorMesh Tile(float angle0, float angle1, float width, float length, int curvaturePoints)
    {
        var tile = new SceneObject("tile").Add<FloorMesh>();
        (tile.angle0, tile.angle1, tile.width, tile.length, tile.curvaturePoints) = (angle0, angle1, width, length,
            curvaturePoints);
        return tile;
    }

    /// <summary>
    /// Tells whether a triangle of the face contains the point, edges included, by comparing the
    /// point's side of the three edges. Either winding is accepted, so triangles that are turned
    /// over need the separate check for U-turns.
    /// </summary>
    private static bool Covers(Mesh mesh, Vector2 point)
    {
        for (int i = 0; i < mesh.Triangles.Length; i += 3)
        {
            int a = mesh.Triangles[i], b = mesh.Triangles[i + 1], c = mesh.Triangles[i + 2];
            // A corner above 1 belongs to the shadow, which must not hide a hole in the face.
            if (mesh.Uv[a].Y > 1 || mesh.Uv[b].Y > 1 || mesh.Uv[c].Y > 1) continue;
            float ab = Side(mesh.Uv2[a], mesh.Uv2[b], point), bc = Side(mesh.Uv2[b], mesh.Uv2[c], point),
                ca = Side(mesh.Uv2[c], mesh.Uv2[a], point);
            if (ab >= -1e-6f && bc >= -1e-6f && ca >= -1e-6f || ab <= 1e-6f && bc <= 1e-6f && ca <= 1e-6f) return true;
        }
        return false;
    }

    /// <summary>
    /// Twice the signed area of the triangle: its sign gives the side of the line on which the
    /// point lies, and it is 0 on the line itself.
    /// </summary>
    private static float Side(Vector2 from, Vector2 to, Vector2 point) => FloorMesh.Determinant(to - from, point - from);
}
