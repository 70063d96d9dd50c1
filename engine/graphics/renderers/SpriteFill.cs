namespace Tessaroon.Engine;

/// <summary>How a sprite covers the size its renderer asks for.</summary>
public enum SpriteFill
{
    Simple,
    Stretched,
    Repeated,
}
