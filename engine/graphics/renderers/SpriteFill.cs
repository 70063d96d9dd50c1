namespace Tessaroon.Engine;

/// <summary>How a sprite fills <see cref="SpriteRenderer.Size"/>. Simple ignores that and keeps the sprite's own size.</summary>
public enum SpriteFill
{
    Simple,
    /// <summary>If the sprite has a border, its edges keep their width.</summary>
    Stretched,
    Repeated,
}
