namespace Tessaroon;

/// <summary>Bends the picture into a tunnel.</summary>
public sealed class PolarScreen() : ScreenShader("Korvex/PolarScreen");
