namespace Tessaroon.Engine;

/// <summary>What a camera wipes before it draws.</summary>
public enum ClearMode
{
    Color,
    DepthOnly,
    Nothing,
}
