namespace Tessaroon.Engine;

/// <summary>A renderer that draws itself as quads in the world, such as a canvas or a particle system.</summary>
internal interface IQuadSource
{
    void WriteQuads(QuadList quads);
}
