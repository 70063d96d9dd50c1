namespace Tessaroon.Engine;

/// <summary>What a texture shows beyond its edges.</summary>
public enum WrapMode
{
    Clamp,
    Repeat,
}
