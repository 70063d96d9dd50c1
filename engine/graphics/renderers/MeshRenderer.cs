namespace Tessaroon.Engine;

/// <summary>Draws a mesh at its object's place.</summary>
public class MeshRenderer : Renderer
{
    private static readonly Material usual = new("Sprites/Default");

    private Mesh? mesh;
    [NotCopied] internal object? DeviceCopy;

    public Mesh? Mesh { get => mesh; set => Change(ref mesh, value); }

    public override Bounds Bounds => (Mesh?.Bounds ?? default).MovedBy(Transform.LocalToWorld);

    internal override int PartsVersion => HashCode.Combine(RenderQueue, Mesh?.BoundsVersion);

    protected override Material UsualMaterial => usual;
}
