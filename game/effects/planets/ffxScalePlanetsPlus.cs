namespace Tessaroon;

/// <summary>Changes the size of the planets (ScalePlanets events).</summary>
public sealed class ffxScalePlanetsPlus : ffxPlusBase
{
    /// <summary>What <see cref="TargetPlanet.All"/> stands for.</summary>
    public static readonly List<TargetPlanet> targetPlanetValues = [TargetPlanet.RedPlanet, TargetPlanet.BluePlanet, TargetPlanet.GreenPlanet];

    public float targetScale = 1;
    public TargetPlanet targetPlanet;

    public void TweenPlanet(TargetPlanet target) { } // declared only
    public override void StartEffect() { } // declared only
}
