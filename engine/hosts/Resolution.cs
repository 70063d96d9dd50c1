namespace Tessaroon.Engine;

/// <summary>The size of a picture, usually a full-screen resolution that the display supports.</summary>
public readonly record struct Resolution(int Width, int Height, float RefreshRate);
