/*
 * Copies the tile's fields to its transforms and renderers on every update, so other code only has
 * to set the fields, and angles or scales written straight to the transforms are soon overwritten.
 */
namespace Tessaroon;

/// <summary>The tile of some scripted levels: a round joint and two bars that are turned and stretched.</summary>
public sealed class FloorMeshOld : Component
{
    public Transform circle = null!;
    public Transform start = null!;
    public Transform end = null!;
    public MeshRenderer[] renderers = [];
    public float startAngle;
    public float endAngle;
    public float border;
    public float width;
    public float length;
    public float height = 1;
    public int index;
    public Material? material;

    public override void Update() => UpdateMesh();

    public void UpdateMesh()
    {
        start.LocalEulerDeg = new Vector3(0, 0, startAngle);
        end.LocalEulerDeg = new Vector3(0, 0, endAngle);
        // Each bar gets half the length less half the border: length 3 and border 0.5 give 1.25.
        float bar = length / 2 - border / 2;
        ScaleXY(start, bar, width);
        ScaleXY(end, bar, width);
        ScaleXZ(circle, width, width);
        ScaleXZ(Transform, 1, height);
        UpdateMaterial();
    }

    public void UpdateMaterial()
    {
        // Needs at least three renderers, or the indexing throws.
        for (int i = 0; i < 3; i++)
        {
            renderers[i].SharedMaterial = material;
            // A higher index sorts lower, in steps of two: index 0 gets 1001, index 3 gets 995.
            renderers[i].SortingOrder = 1001 - 2 * index;
        }
    }

    public static void ScaleXY(Transform transform, float x, float y) =>
        transform.LocalScale = transform.LocalScale with { X = x, Y = y };
    public static void ScaleXZ(Transform transform, float x, float z) =>
        transform.LocalScale = transform.LocalScale with { X = x, Z = z };
}
