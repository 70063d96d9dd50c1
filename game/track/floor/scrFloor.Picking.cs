namespace Tessaroon;

/// <summary>Which tile the editor's pointer is on.</summary>
public sealed partial class scrFloor
{
    /// <summary>Within the tile's own outline.</summary>
    internal bool IsClickedAt(Vector2 point)
    {
        FloorMesh mesh = floorRenderer;
        mesh.GenerateCollider();
        if (!mesh.polygonCollider.Exists()) return false;
        bool isHit = mesh.polygonCollider.Contains(point);
        mesh.polygonCollider.Enabled = false;
        return isHit;
    }
}
