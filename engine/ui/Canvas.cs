using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// The root of a part of the interface. On the screen it is scaled from a reference size; in the world it is an object
/// like others and sorts with them.
/// </summary>
public sealed class Canvas : Renderer, IQuadSource
{
    private static readonly Material usual = new("Sprites/Default");

    public bool IsInWorld { get; set; }
    public Vector2 ReferenceSize { get; set; } = new(1280, 720);
    /// <summary>0 keeps the reference width, 1 the reference height, between them a mixture.</summary>
    public float MatchHeight { get; set; } = 1;

    public override Bounds Bounds => default;
    protected override Material UsualMaterial => usual;
    internal override bool IsSeenByCameras => IsInWorld;

    void IQuadSource.WriteQuads(QuadList quads) { }
}
