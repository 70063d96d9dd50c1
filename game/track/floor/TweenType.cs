namespace Tessaroon;

/// <summary>
/// What a running tween changes on a tile or decoration. A new tween usually replaces a running one of the same type.
/// </summary>
public enum TweenType
{
    Position,
    PositionX,
    PositionY,
    PivotX,
    PivotY,
    Rotation,
    Scale,
    ScaleX,
    ScaleY,
    Color,
    Opacity,
    Parallax,
    ParallaxOffsetX,
    ParallaxOffsetY,
    Glow,
    MaxParticles,
    ParticleLifetime,
    ParticleSize,
    ParticleRotation,
    ParticleVelocityX,
    ParticleVelocityY,
    ParticleRadius,
    ParticleEmissionRate,
    ParticleSimulationSpeed,
    ParticleArc,
}
