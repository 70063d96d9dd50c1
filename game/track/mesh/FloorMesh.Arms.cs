namespace Tessaroon;

/// <summary>
/// Passes the tile's arms to its shader. The mesh only says where to paint; edges, joints and ends are calculated from the arms,
/// so they are smooth at any size.
/// </summary>
public partial class FloorMesh
{
    private static readonly int armDirections = Shader.PropertyId("_Arms"), armSize = Shader.PropertyId("_ArmSize");

    private bool isFree0, isFree1;
    /// <summary>How far the mesh of each arm extends beyond the drawn arm.</summary>
    public float overlap;

    /// <summary>
    /// Sets which arms lead to no other tile and are left out. The path is round there: at its two ends, and where a hold crosses
    /// a gap.
    /// </summary>
    public void SetFreeEnds(bool arm0, bool arm1)
    {
        if (isFree0 == arm0 && isFree1 == arm1) return;
        (isFree0, isFree1) = (arm0, arm1);
        MarkChanged();
    }

    private void GiveArms()
    {
        Vector2 first = isFree0 || isSprite || isHexagon ? default : Utils.Add(default, angle0 * Rotations.DegToRad, 1);
        Vector2 second = isFree1 || isSprite || isHexagon ? default : Utils.Add(default, angle1 * Rotations.DegToRad, 1);
        Material material = Material;
        material.SetVector(armDirections, new Vector4(first, second.X, second.Y));
        material.SetVector(armSize, new Vector4(MathF.Max(length, width) - overlap, width, 0, 0));
    }
}
