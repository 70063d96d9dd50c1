namespace Tessaroon;

/// <summary>
/// Passes the tile's arms to its shader. The mesh only says where to paint; edges, joints and ends are calculated from the arms,
/// so they are smooth at any size.
/// </summary>
public partial class FloorMesh
{
    private static readonly int armDirectionsId = Shader.PropertyId("_Arms"), armSizeId = Shader.PropertyId("_ArmSize");

    private bool hidesArm0, hidesArm1;
    /// <summary>How far the mesh of each arm extends beyond the drawn arm.</summary>
    public float overlap;

    /// <summary>
    /// Sets which arms lead to no other tile and are left out. The path is round there: at its two ends, and where a hold crosses
    /// a gap.
    /// </summary>
    public void SetHiddenArms(bool arm0, bool arm1)
    {
        if (hidesArm0 == arm0 && hidesArm1 == arm1) return;
        (hidesArm0, hidesArm1) = (arm0, arm1);
        MarkChanged();
    }

    private void ApplyArms()
    {
        Vector2 first = hidesArm0 || isSprite || isHexagon ? default : Utils.Add(default, angle0 * Rotations.DegToRad, 1);
        Vector2 second = hidesArm1 || isSprite || isHexagon ? default : Utils.Add(default, angle1 * Rotations.DegToRad, 1);
        Material material = Material;
        material.SetVector(armDirectionsId, new Vector4(first, second.X, second.Y));
        material.SetVector(armSizeId, new Vector4(MathF.Max(length, width) - overlap, width, 0, 0));
    }
}
