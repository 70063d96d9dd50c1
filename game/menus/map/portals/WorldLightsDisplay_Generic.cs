namespace Tessaroon;

/// <summary>Lights with fixed positions.</summary>
public sealed class WorldLightsDisplay_Generic : WorldLightsDisplay;
