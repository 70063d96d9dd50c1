/*
 * Places a mesh in the world through its object's transform; assigning a different mesh marks the
 * renderer as changed.
 */
namespace Tessaroon.Engine;

/// <summary>Draws a mesh at its object's position.</summary>
public class MeshRenderer : Renderer
{
    private static readonly Material defaultMaterial = new("Sprites/Default");

    private Mesh? mesh;
    [NotCopied] internal object? DeviceCopy;

    public Mesh? Mesh { get => mesh; set => SetField(ref mesh, value); }

    public override Bounds Bounds => (Mesh?.Bounds ?? default).TransformedBy(Transform.LocalToWorld);

    /// <summary>
    /// Mixes in the bounds version because new bounds on a shared mesh don't pass through this
    /// renderer's setters.
    /// </summary>
    internal override int AssetVersion => HashCode.Combine(RenderQueue, Mesh?.BoundsVersion);

    protected override Material DefaultMaterial => defaultMaterial;
}
