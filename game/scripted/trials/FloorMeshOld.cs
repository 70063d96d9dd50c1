/*
 * Shapes a tile by turning and scaling three ready-made parts instead of building a mesh.
 * PathGeneratorOld creates the parts, fills in the fields and then calls UpdateMesh, which ends
 * with UpdateMaterial. A later change to a field shows only after one of these two is called
 * again.
 */
namespace Tessaroon;

/// <summary>A tile in the style of an early version: a round middle with an arm to each side.</summary>
public sealed class FloorMeshOld : Component
{
    private const int FrontSortingOrder = 1001;

    public Transform circle = null!, start = null!, end = null!;
    /// <summary>Renderers of the three parts.</summary>
    public MeshRenderer[] renderers = [];
    /// <summary>In degrees.</summary>
    public float startAngle, endAngle;
    public float border, width, length, height = 1;
    public int index;
    public Material material = null!;

    public void UpdateMesh()
    {
        foreach ((Transform arm, float angleDeg) in (ReadOnlySpan<(Transform, float)>)[(start, startAngle), (end, endAngle)])
        {
            arm.LocalEulerDeg = new Vector3(0, 0, angleDeg);
            // Half the border is left off each arm, so facing arms of two tiles leave one whole
            // border between them: 1.5 / 2 - 0.05 / 2 = 0.725.
            ScaleXY(arm, length / 2 - border / 2, width);
        }
        // The disc's outline lies in its local XZ plane, so its width goes into X and Z.
        ScaleXZ(circle, width, width);
        ScaleXZ(Transform, 1, height);
        UpdateMaterial();
    }

    public void UpdateMaterial()
    {
        // Earlier tiles are drawn in front: index 0 gets 1001, index 3 gets 995.
        foreach (MeshRenderer part in renderers) (part.SharedMaterial, part.SortingOrder) = (material, FrontSortingOrder - 2 * index);
    }

    public static void ScaleXY(Transform part, float x, float y) => part.LocalScale = part.LocalScale with { X = x, Y = y };
    public static void ScaleXZ(Transform part, float x, float z) => part.LocalScale = part.LocalScale with { X = x, Z = z };
}
