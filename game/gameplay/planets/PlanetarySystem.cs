namespace Tessaroon;

/// <summary>The ring of two to eight planets that the player moves, and the hidden ones that wait to join it.</summary>
public partial class PlanetarySystem : QuorBase
{
    public enum DeathAnimation
    {
        Explode = 0,
        CrumbleAndExplode = 1,
        Crumble = 2,
    }

    /// <summary>The highest planet count of the level.</summary>
    public int planetsUsed = 2;
    public scrPlanet planetRed = null!, planetBlue = null!;
    public scrPlanet planetGreen = null!, planetYellow = null!, planetPurple = null!, planetPink = null!, planetOrange = null!, planetCyan = null!;
    /// <summary>The active ring in its order.</summary>
    public List<scrPlanet> planetList = [];
    public List<scrPlanet> allPlanets = [];
    public List<scrPlanet> availablePlanets = [];
    /// <summary>The pivot.</summary>
    public scrPlanet chosenPlanet = null!;

    public void Init() { } // declared only
    public scrPlanet GetMultiPlanet(int index, int steps) => null!; // declared only
    public void ResetNumPlanets() { } // declared only
    /// <summary>Resizes the ring around the pivot, or around the planet that a scrub walks along.</summary>
    public void SetNumPlanets(int count, scrPlanet? scrubPivot = null) { } // declared only
    public void ColorPlanets() { } // declared only
    public void Die(DeathAnimation animation, Action? callback = null) { } // declared only
    public void Explode() { } // declared only
}
