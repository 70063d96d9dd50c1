namespace Tessaroon;

/// <summary>Finds out whether the editor's pointer is on the tile.</summary>
public sealed partial class scrFloor
{
    internal bool ContainsPoint(Vector2 point)
    {
        FloorMesh mesh = floorRenderer;
        mesh.GenerateCollider();
        if (!mesh.polygonCollider.Exists()) return false;
        bool isHit = mesh.polygonCollider.Contains(point);
        mesh.polygonCollider.Enabled = false;
        return isHit;
    }
}
