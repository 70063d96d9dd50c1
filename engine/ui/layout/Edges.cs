namespace Tessaroon.Engine;

/// <summary>Space along the four sides of a rectangle, in units of the canvas.</summary>
public readonly record struct Edges(float Left, float Right, float Top, float Bottom)
{
    public Edges(float all) : this(all, all, all, all) { }
    public Edges(float sides, float ends) : this(sides, sides, ends, ends) { }
}
