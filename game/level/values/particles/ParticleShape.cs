namespace Tessaroon;

/// <summary>The area in which particles are born.</summary>
public enum ParticleShape
{
    Rectangle,
    Circle,
}
