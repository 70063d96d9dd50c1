namespace Tessaroon;

/// <summary>Lights that stay where they hang.</summary>
public sealed class WorldLightsDisplay_Generic : WorldLightsDisplay;
