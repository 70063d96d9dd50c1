/*
 * Passes a tile's colour to its material, and its angles and collider to a separate mesh
 * component.
 */
namespace Tessaroon;

/// <summary>Draws a tile as a mesh; style, icon and outline are values of its material.</summary>
public sealed class FloorMeshRenderer : FloorRenderer
{
    public FloorMesh floorMesh = null!;
    public PolygonShape? polygonCollider;

    public override Color color
    {
        get => material.GetColor(scrFloor.ShaderProperty_Color);
        set
        {
            material.SetColor(scrFloor.ShaderProperty_Color, value);
            // Keeps cachedColor equal to the last colour set here; a colour written straight to
            // the material bypasses it.
            cachedColor = value;
        }
    }

    public override Sprite? sprite { get => null; set { } }

    public override void SetAngle(float entryAngle, float exitAngle)
    {
        // The mesh takes degrees: pi / 2 becomes 90.
        floorMesh._angle0 = entryAngle * Rotations.RadToDeg;
        floorMesh._angle1 = exitAngle * Rotations.RadToDeg;
    }

    public override void OnCreate()
    {
        base.OnCreate();
        floorMesh.polygonCollider = polygonCollider;
        renderer.SortingLayerName = "Floor";
    }
}
