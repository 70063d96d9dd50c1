namespace Tessaroon;

/// <summary>Flat shapes that effects show around the path. The values match those in the shader "Shapes/Figure".</summary>
public enum Figure
{
    Diamond,
    Circle,
    Heart,
    Butterfly,
}
