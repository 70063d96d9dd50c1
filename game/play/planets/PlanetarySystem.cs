namespace Tessaroon;

/// <summary>The ring of two to eight planets that the player moves, and the hidden ones that wait to join it.</summary>
public partial class PlanetarySystem : QuorBase
{
    /// <summary>The highest planet count of the level.</summary>
    public int planetsUsed = 2;
    public scrPlanet planetRed = null!, planetBlue = null!;
    public scrPlanet planetGreen = null!, planetYellow = null!, planetPurple = null!, planetPink = null!, planetOrange = null!,
        planetCyan = null!;
    /// <summary>The active ring in its order: each planet's next one circles it when it is the pivot.</summary>
    public List<scrPlanet> planetList = [];
    public List<scrPlanet> allPlanets = [];
    /// <summary>The hidden ones; the first is the next to join.</summary>
    public List<scrPlanet> availablePlanets = [];
    /// <summary>The pivot.</summary>
    public scrPlanet chosenPlanet = null!;

    /// <summary>Called once by the controller, which needs the ring before anything else starts.</summary>
    public void Init()
    {
        planetGreen = MakeExtra("PlanetGreen");
        planetYellow = MakeExtra("PlanetYellow");
        planetPurple = MakeExtra("PlanetPurple");
        planetPink = MakeExtra("PlanetPink");
        planetOrange = MakeExtra("PlanetOrange");
        planetCyan = MakeExtra("PlanetCyan");
        availablePlanets = [planetGreen, planetYellow, planetPurple, planetPink, planetOrange, planetCyan];
        allPlanets = [planetRed, planetBlue, .. availablePlanets];
        planetList = [planetRed, planetBlue];
        Link();
        for (int i = 0; i < availablePlanets.Count; i++) Paint(availablePlanets[i], extraColors[i]);
        foreach (scrPlanet planet in availablePlanets) planet.Destroy(keepRing: false);
    }

    public override void Start()
    {
        if (isLevelEditor) return;
        planetRed.planetRenderer.LoadPlanetColor(isRed: true);
        planetBlue.planetRenderer.LoadPlanetColor(isRed: false);
    }

    /// <summary>The planet so many steps further in the ring.</summary>
    public scrPlanet GetMultiPlanet(int index, int steps) => planetList[scrMisc.ModInt(index + steps, planetList.Count)];

    /// <summary>Back to red and blue.</summary>
    public void ResetNumPlanets()
    {
        planetList = [planetRed, planetBlue];
        availablePlanets = allPlanets[2..];
        Link();
        foreach (scrPlanet planet in availablePlanets)
        {
            planet.Transform.Position = planetRed.Transform.Position;
            planet.Destroy(keepRing: false);
        }
    }

    /// <summary>
    /// Resizes the ring around the pivot, or around the planet that a scrub walks along; other counts than 2 to 8 are
    /// ignored.
    /// </summary>
    public void SetNumPlanets(int count, scrPlanet? scrubPivot = null)
    {
        if (count is < 2 or > 8) return;
        scrPlanet anchor = scrubPivot ?? chosenPlanet;
        if (count < planetList.Count) Shrink(count, anchor, isScrubbing: scrubPivot != null);
        if (count > planetList.Count) Grow(count, anchor);
        Link();
        if (!GCS.staticPlanetColors) ShareSpecialLook();
    }

    private scrPlanet MakeExtra(string name)
    {
        SceneObject copy = planetBlue.Object.Copy(planetRed.Transform.Parent, name);
        scrPlanet planet = copy.Get<scrPlanet>()!;
        planet.isExtra = true;
        return planet;
    }

    private void Link()
    {
        for (int i = 0; i < planetList.Count; i++)
        {
            scrPlanet planet = planetList[i];
            planet.planetIndex = i;
            planet.next = GetMultiPlanet(i, 1);
            planet.prev = GetMultiPlanet(i, -1);
        }
    }

    /// <summary>The planets behind the anchor go: with a small explosion in play, at once in a scrub.</summary>
    private void Shrink(int count, scrPlanet anchor, bool isScrubbing)
    {
        for (int i = planetList.Count - count; i > 0; i--)
        {
            scrPlanet planet = GetMultiPlanet(anchor.planetIndex, -i);
            planet.toDelete = true;
            if (isScrubbing) planet.Destroy(keepRing: false);
            else planet.Die(0.3f);
        }
        int place = 0;
        for (int i = planetList.Count - 1; i >= 0; i--)
        {
            scrPlanet planet = planetList[i];
            if (!planet.toDelete) continue;
            planet.toDelete = false;
            planetList.RemoveAt(i);
            availablePlanets.Insert(place++, planet);
        }
    }

    private void Grow(int count, scrPlanet anchor)
    {
        int index = anchor.planetIndex;
        while (planetList.Count < count)
        {
            scrPlanet planet = availablePlanets[0];
            availablePlanets.RemoveAt(0);
            planetList.Insert(index++, planet);
            planet.Revive();
            planet.ForgetOrbit();
            planet.Start();
            planet.Transform.Position = chosenPlanet.Transform.Position;
            planet.planetRenderer.ClearParticles();
            if (!GCS.staticPlanetColors) DressLikeOthers(planet);
        }
    }
}
