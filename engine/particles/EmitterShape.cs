namespace Tessaroon.Engine;

/// <summary>Where particles are born, around the place of their system.</summary>
public enum EmitterShape
{
    Point,
    /// <summary>As wide and high as the shape's scale.</summary>
    Rectangle,
    /// <summary>Anywhere inside the radius, within the arc.</summary>
    Circle,
}
