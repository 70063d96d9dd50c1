namespace Tessaroon;

/// <summary>Flat figures that effects scatter around the path; the numbers are those of the shader "Shapes/Figure".</summary>
public enum Figure
{
    Diamond,
    Circle,
    Heart,
    Butterfly,
}
