namespace Tessaroon.Engine;

/// <summary>The area in which particles are born, around the position of their system.</summary>
public enum EmitterShape
{
    Point,
    /// <summary>As wide and high as the shape's scale.</summary>
    Rectangle,
    /// <summary>Anywhere inside the radius, within the arc.</summary>
    Circle,
}
