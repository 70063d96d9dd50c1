namespace Tessaroon.Engine;

/// <summary>A full-screen resolution that the display supports.</summary>
public readonly record struct Resolution(int Width, int Height, float RefreshRate);
