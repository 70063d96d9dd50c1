namespace Tessaroon;

/// <summary>How an image decoration mixes with what is behind it.</summary>
public enum DecorationBlendMode
{
    None,
    Screen,
    LinearDodge,
    Overlay,
    SoftLight,
    Difference,
    Multiply,
}
