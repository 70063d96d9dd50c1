namespace Tessaroon.Engine;

/// <summary>How a sprite covers the size its renderer asks for.</summary>
public enum SpriteFill
{
    Simple,
    /// <summary>Only between the edges, where the sprite has a border.</summary>
    Stretched,
    Repeated,
}
