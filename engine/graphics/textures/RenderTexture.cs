namespace Tessaroon.Engine;

/// <summary>A picture that cameras and effects draw into. Short-lived ones come from <see cref="Drawing.Rent"/>.</summary>
public sealed class RenderTexture(int width, int height, string name = "", bool hasDepth = true, bool isHalfFloat = false)
    : Texture(width, height, name)
{
    public bool HasDepth { get; } = hasDepth;
    public bool IsHalfFloat { get; } = isHalfFloat;
}
