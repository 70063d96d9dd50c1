namespace Tessaroon.Engine;

/// <summary>A size that the display can show full screen.</summary>
public readonly record struct Resolution(int Width, int Height, float RefreshRate);
