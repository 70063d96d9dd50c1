namespace Tessaroon.Engine;

/// <summary>What a camera clears before it draws.</summary>
public enum ClearMode
{
    Color,
    DepthOnly,
    Nothing,
}
