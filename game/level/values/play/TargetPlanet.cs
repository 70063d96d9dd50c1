namespace Tessaroon;

/// <summary>The planets whose size an event changes.</summary>
public enum TargetPlanet
{
    RedPlanet,
    BluePlanet,
    GreenPlanet,
    All,
}
