namespace Tessaroon;

/// <summary>The shape of the area in which particles appear.</summary>
public enum ParticleShape
{
    Rectangle,
    Circle,
}
