/*
 * Gives the base class a mesh's box in the world and one shared fallback material.
 */
namespace Tessaroon.Engine;

/// <summary>Draws a mesh at its object's place.</summary>
public class MeshRenderer : Renderer
{
    private static readonly Material usual = new("Sprites/Default");

    public Mesh? Mesh { get; set; }

    /// <summary>
    /// Without a mesh, a box of zero size is moved.
    /// </summary>
    public override Bounds Bounds => (Mesh?.Bounds ?? default).MovedBy(Transform.LocalToWorld);

    protected override Material UsualMaterial => usual;
}
