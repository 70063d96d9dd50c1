namespace Tessaroon;

/// <summary>The ring of two to eight planets that the player moves, and the hidden planets that can join it.</summary>
public class PlanetarySystem : QuorBase
{
    /// <summary>The highest planet count of the level.</summary>
    public int planetsUsed = 2;
    public scrPlanet planetRed = null!, planetBlue = null!;
    public scrPlanet planetGreen = null!, planetYellow = null!, planetPurple = null!, planetPink = null!, planetOrange = null!,
        planetCyan = null!;
    /// <summary>The planets in the ring, in order. While a planet is the pivot, the next one orbits it.</summary>
    public List<scrPlanet> planetList = [];
    public List<scrPlanet> allPlanets = [];
    /// <summary>The planets that aren't in the ring; the first is the next to join.</summary>
    public List<scrPlanet> availablePlanets = [];
    /// <summary>The pivot.</summary>
    public scrPlanet chosenPlanet = null!;

    // Colours of the additional planets. They depend on the colours that the player chose for red and blue.
    private static readonly Color[] extraColors =
        [new(0.3f, 0.7f, 0), new(1, 0.8f, 0), new(0.7f, 0.1f, 1), new(1, 0.1f, 0.7f), new(1, 0.4f, 0.1f), new(0.1f, 0.8f, 0.9f)];

    private static readonly (Color Planet, Color Tail)[] nbColors =
    [
        (new(0.612f, 0.345f, 0.82f), Color.Black), (new(0.996f, 0.953f, 0.18f), Color.White),
        (new(0.5f, 0.5f, 0.5f), new(0.996f, 0.953f, 0.18f)), (Color.White, new(0.612f, 0.345f, 0.82f)),
    ];

    private static readonly (Color Planet, Color Tail)[] transColors =
    [
        (new(0.9568627f, 0.6431373f, 0.7098039f), Color.White), (new(0.3607843f, 0.7882353f, 0.9294118f), Color.White),
        (Color.White, Color.White), (Color.White, Color.White),
    ];

    /// <summary>Called once by the controller, which needs the ring before anything else starts.</summary>
    public void Init()
    {
        planetGreen = MakeExtraPlanet("PlanetGreen");
        planetYellow = MakeExtraPlanet("PlanetYellow");
        planetPurple = MakeExtraPlanet("PlanetPurple");
        planetPink = MakeExtraPlanet("PlanetPink");
        planetOrange = MakeExtraPlanet("PlanetOrange");
        planetCyan = MakeExtraPlanet("PlanetCyan");
        availablePlanets = [planetGreen, planetYellow, planetPurple, planetPink, planetOrange, planetCyan];
        allPlanets = [planetRed, planetBlue, .. availablePlanets];
        planetList = [planetRed, planetBlue];
        LinkPlanets();
        for (int i = 0; i < availablePlanets.Count; i++) SetColors(availablePlanets[i], extraColors[i]);
        foreach (scrPlanet planet in availablePlanets) planet.Destroy(keepRing: false);
    }

    public override void Start()
    {
        if (isLevelEditor) return;
        planetRed.planetRenderer.LoadPlanetColor(isRed: true);
        planetBlue.planetRenderer.LoadPlanetColor(isRed: false);
    }

    /// <summary>The planet <paramref name="steps"/> places after another in the ring.</summary>
    public scrPlanet GetMultiPlanet(int index, int steps) => planetList[scrMisc.ModInt(index + steps, planetList.Count)];

    /// <summary>Resets the ring to red and blue.</summary>
    public void ResetNumPlanets()
    {
        planetList = [planetRed, planetBlue];
        availablePlanets = allPlanets[2..];
        LinkPlanets();
        foreach (scrPlanet planet in availablePlanets)
        {
            planet.Transform.Position = planetRed.Transform.Position;
            planet.Destroy(keepRing: false);
        }
    }

    /// <summary>
    /// Changes the number of planets in the ring, but keeps the pivot, or <paramref name="scrubPivot"/> while scrubbing. Numbers
    /// other than 2 to 8 are ignored.
    /// </summary>
    public void SetNumPlanets(int count, scrPlanet? scrubPivot = null)
    {
        if (count is < 2 or > 8) return;
        scrPlanet pivot = scrubPivot ?? chosenPlanet;
        if (count < planetList.Count) ShrinkRing(count, pivot, isScrubbing: scrubPivot != null);
        if (count > planetList.Count) GrowRing(count, pivot);
        LinkPlanets();
        if (!GCS.staticPlanetColors) ShareSpecialLook();
    }

    private scrPlanet MakeExtraPlanet(string name)
    {
        SceneObject copy = planetBlue.Object.Copy(planetRed.Transform.Parent, name);
        scrPlanet planet = copy.Get<scrPlanet>()!;
        planet.isExtra = true;
        return planet;
    }

    private void LinkPlanets()
    {
        for (int i = 0; i < planetList.Count; i++)
        {
            scrPlanet planet = planetList[i];
            planet.planetIndex = i;
            planet.next = GetMultiPlanet(i, 1);
            planet.prev = GetMultiPlanet(i, -1);
        }
    }

    /// <summary>
    /// Removes the planets just before the pivot from the ring: with a small explosion in play, immediately while scrubbing.
    /// </summary>
    private void ShrinkRing(int count, scrPlanet pivot, bool isScrubbing)
    {
        for (int i = planetList.Count - count; i > 0; i--)
        {
            scrPlanet planet = GetMultiPlanet(pivot.planetIndex, -i);
            planet.toDelete = true;
            if (isScrubbing) planet.Destroy(keepRing: false);
            else planet.Die(0.3f);
        }
        int insertIndex = 0;
        for (int i = planetList.Count - 1; i >= 0; i--)
        {
            scrPlanet planet = planetList[i];
            if (!planet.toDelete) continue;
            planet.toDelete = false;
            planetList.RemoveAt(i);
            availablePlanets.Insert(insertIndex++, planet);
        }
    }

    private void GrowRing(int count, scrPlanet pivot)
    {
        int index = pivot.planetIndex;
        while (planetList.Count < count)
        {
            scrPlanet planet = availablePlanets[0];
            availablePlanets.RemoveAt(0);
            planetList.Insert(index++, planet);
            planet.Revive();
            planet.ResetOrbit();
            planet.Start();
            planet.Transform.Position = chosenPlanet.Transform.Position;
            planet.planetRenderer.ClearParticles();
            if (!GCS.staticPlanetColors) ApplyFaceOrCostume(planet);
        }
    }

    private IEnumerable<int> UsedExtraIndices => Enumerable.Range(2, Math.Max(0, planetsUsed - 2));

    public void ColorPlanets()
    {
        GCS.staticPlanetColors = false;
        planetRed.planetRenderer.LoadPlanetColor(isRed: true);
        planetBlue.planetRenderer.LoadPlanetColor(isRed: false);
        LinkPlanets();
        Color saved = Persistence.GetPlayerColor(true);
        Color red = scrMisc.PlayerColorToRealColor(saved),
            blue = scrMisc.PlayerColorToRealColor(Persistence.GetPlayerColor(false));
        if (red.IsNear(new Color(1, 0, 0)) && blue.IsNear(new Color(0, 0, 1)))
            for (int i = 2; i < allPlanets.Count; i++) SetColors(allPlanets[i], extraColors[i - 2]);
        else if (red.IsNear(blue)) ColorExtrasAlike(saved);
        else if (GCS.isTrans || GCS.isNB) ColorExtrasLikeFlag(GCS.isTrans ? transColors : nbColors, GCS.isTrans);
        else ColorExtrasBetween(red, blue);
    }

    private void ColorExtrasAlike(Color saved)
    {
        Color color = PlanetRenderer.ShownColor(saved);
        foreach (int i in UsedExtraIndices)
        {
            PlanetRenderer renderer = allPlanets[i].planetRenderer;
            if (!saved.IsNear(PlanetRenderer.goldColor)) SetColors(allPlanets[i], color);
            if (saved.IsNear(PlanetRenderer.rainbowColor)) renderer.SetRainbow(true);
            if (PlanetRenderer.FlagTailColor(saved) is { } tail) renderer.SetTailColor(tail);
        }
    }

    private void ColorExtrasLikeFlag((Color Planet, Color Tail)[] colors, bool isTrans)
    {
        foreach (int i in UsedExtraIndices)
        {
            int colorIndex = isTrans && i is 4 or 5 ? 9 - i : i;
            (Color planet, Color tail) = colors[colorIndex % 4];
            SetColors(allPlanets[i], planet, tail);
        }
    }

    /// <summary>
    /// Gives the additional planets colours between those of red and blue, the long way round the colour wheel, so that all
    /// differ.
    /// </summary>
    private void ColorExtrasBetween(Color red, Color blue)
    {
        var (start, end) = (red.ToHsv(), blue.ToHsv());
        float distance = MathF.Abs(end.Hue - start.Hue);
        bool startsAtLarger = distance < 1 - distance;
        if (start.Hue != end.Hue && startsAtLarger != start.Hue > end.Hue) (start, end) = (end, start);
        float hueSpan = (end.Hue < start.Hue ? end.Hue + 1 : end.Hue) - start.Hue;
        foreach (int i in UsedExtraIndices)
        {
            float t = (i - 1f) / (planetsUsed - 1);
            float saturation = start.Saturation + t * (end.Saturation - start.Saturation);
            SetColors(allPlanets[i],
                Color.FromHsv((start.Hue + hueSpan * t) % 1, saturation, start.Value + t * (end.Value - start.Value)));
        }
    }

    private static void SetColors(scrPlanet planet, Color color, Color? tail = null)
    {
        planet.planetRenderer.EnableCustomColor();
        planet.planetRenderer.SetPlanetColor(color);
        planet.planetRenderer.SetTailColor(tail ?? color);
    }

    /// <summary>If red and blue both have the gold, overseer or rainbow look, gives it to the whole ring.</summary>
    private void ShareSpecialLook()
    {
        Color saved = Persistence.GetPlayerColor(true);
        if (!saved.IsNear(Persistence.GetPlayerColor(false))) return;
        bool isGold = saved.IsNear(PlanetRenderer.goldColor), isOverseer = saved.IsNear(PlanetRenderer.overseerColor);
        bool isRainbow = saved.IsNear(PlanetRenderer.rainbowColor);
        foreach (scrPlanet planet in planetList)
        {
            PlanetRenderer renderer = planet.planetRenderer;
            if (isGold || isOverseer) renderer.DisableCustomColor(planet.isRed);
            if (isGold) renderer.SwitchToGold();
            if (isOverseer) renderer.SwitchToOverseer();
            if (isRainbow) renderer.SetRainbow(true);
        }
    }

    /// <summary>Gives a joining planet its face or costume; for additional planets, only if red and blue both have it.</summary>
    private void ApplyFaceOrCostume(scrPlanet planet)
    {
        bool IsEnabled(Func<bool, bool> getSetting) =>
            planet == planetRed ? getSetting(true) : planet == planetBlue ? getSetting(false) : getSetting(true) && getSetting(false);
        if (IsEnabled(Persistence.GetEmojiMode)) planet.planetRenderer.SetEmojiMode(true);
        if (IsEnabled(Persistence.GetCostumeMode)) planet.planetRenderer.ToggleCostume(true, planet == planetRed);
    }

    /// <summary>Starts the death animation. The callback is called half a second later, even if game time stands still.</summary>
    public void Die(DeathAnimation animation, Action? callback = null)
    {
        if (animation == DeathAnimation.Explode) Explode();
        else
        {
            scrPlanet pivot = chosenPlanet;
            if (GCS.playDeathSound) PlaySound(SfxSound.PlanetPreExplosion, 0.5f);
            Tween pull = Tweens.To(() => pivot.cosmeticRadius, value => pivot.cosmeticRadius = value, 0, 0.5f).WithTarget(pivot);
            if (animation == DeathAnimation.CrumbleAndExplode) pull.OnComplete(Explode);
        }
        if (callback != null) Tweens.Call(0.5f, callback).OnRealTime().WithTarget(this);
    }

    public void Explode()
    {
        scrFlash.Flash(Color.White.WithAlpha(0.3f));
        if (GCS.playDeathSound)
        {
            bool isNewBest = controller.endLevelInfo.newBestType == NewBestType.Jingle;
            PlaySound(isNewBest ? SfxSound.PlanetExplosionHighscore : SfxSound.PlanetExplosion, 0.5f);
        }
        if (GCS.playScream) PlaySound(SfxSound.Scream, 0.6f);
        foreach (scrPlanet planet in planetList) planet.Die();
    }

    private static void PlaySound(SfxSound sound, float volume) =>
        scrSfx.instance.PlaySfx(sound, MixerGroup.SfxParent, volume);

    public enum DeathAnimation
    {
        Explode = 0,
        CrumbleAndExplode = 1,
        Crumble = 2,
    }
}
