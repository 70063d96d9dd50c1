/*
 * Derives the look of the additional planets from the two saved player colours. ColorPlanets loads
 * red and blue, then picks one of four schemes: fixed colours, the same colour, a flag palette or
 * a blend; each of them applies its colours through Paint. ShareSpecialLook and DressLikeOthers
 * instead deal with planets in the ring, copying a gold, overseer or rainbow look, a face or a
 * costume.
 */
namespace Tessaroon;

/// <summary>The colours of the planets beyond red and blue: they follow the two that the player chose.</summary>
public partial class PlanetarySystem
{
    /// <summary>
    /// Entry i belongs to allPlanets[i + 2], so six entries serve a list of at most eight planets.
    /// </summary>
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

    /// <summary>
    /// Indices into allPlanets, not planetList: planetsUsed 5 gives 2, 3 and 4. The Max keeps Range
    /// from throwing when planetsUsed is below 2.
    /// </summary>
    private IEnumerable<int> ExtrasInUse => Enumerable.Range(2, Math.Max(0, planetsUsed - 2));

    public void ColorPlanets()
    {
        // While this is true, SetNumPlanets skips ShareSpecialLook.
        GCS.staticPlanetColors = false;
        planetRed.planetRenderer.LoadPlanetColor(isRed: true);
        planetBlue.planetRenderer.LoadPlanetColor(isRed: false);
        Link();
        Color saved = Persistence.GetPlayerColor(true);
        Color red = scrMisc.PlayerColorToRealColor(saved),
            blue = scrMisc.PlayerColorToRealColor(Persistence.GetPlayerColor(false));
        // The order decides: plain red and blue come first, and two equal colours win over a flag.
        // This branch paints all extras, even those beyond planetsUsed.
        if (red.IsNear(new Color(1, 0, 0)) && blue.IsNear(new Color(0, 0, 1)))
            for (int i = 2; i < allPlanets.Count; i++) Paint(allPlanets[i], extraColors[i - 2]);
        else if (red.IsNear(blue)) PaintAlike(saved, red);
        else if (GCS.isTrans || GCS.isNB) PaintFlag(GCS.isTrans ? transColors : nbColors, GCS.isTrans);
        else Blend(red, blue);
    }

    private void PaintAlike(Color saved, Color color)
    {
        foreach (int i in ExtrasInUse)
        {
            PlanetRenderer renderer = allPlanets[i].planetRenderer;
            // Gold gets no custom colour. The rainbow and flag tail must come after Paint, which
            // would overwrite the tail.
            if (!saved.IsNear(PlanetRenderer.goldColor)) Paint(allPlanets[i], color);
            if (saved.IsNear(PlanetRenderer.rainbowColor)) renderer.SetRainbow(true);
            if (PlanetRenderer.FlagTail(saved) is { } tail) renderer.SetTailColor(tail);
        }
    }

    private void PaintFlag((Color Planet, Color Tail)[] colors, bool isTrans)
    {
        foreach (int i in ExtrasInUse)
        {
            // Swaps 4 and 5 for the trans palette, so planet 4 takes entry 5 % 4 = 1 and planet 5
            // takes entry 0.
            int place = isTrans && i is 4 or 5 ? 9 - i : i;
            (Color planet, Color tail) = colors[place % 4];
            Paint(allPlanets[i], planet, tail);
        }
    }

    /// <summary>Colours between the two chosen ones, the long way round the colour circle so that all differ.</summary>
    private void Blend(Color red, Color blue)
    {
        var (start, end) = (red.ToHsv(), blue.ToHsv());
        float distance = MathF.Abs(end.Hue - start.Hue);
        bool startsAtLarger = distance < 1 - distance;
        // Hue is a circle of length 1. Starting at the larger hue when the two are close makes the
        // span wrap past 1: 0.1 and 0.3 become start 0.3, end 0.1 and span 0.8. Equal hues give
        // span 0, leaving only saturation and value to vary.
        if (start.Hue != end.Hue && startsAtLarger != start.Hue > end.Hue) (start, end) = (end, start);
        float span = (end.Hue < start.Hue ? end.Hue + 1 : end.Hue) - start.Hue;
        foreach (int i in ExtrasInUse)
        {
            // Stays strictly between 0 and 1, so no extra repeats an end point: with four planets,
            // t is 1/3 and 2/3. The loop is empty below three planets, so the divisor is never
            // zero here.
            float t = (i - 1f) / (planetsUsed - 1);
            float saturation = start.Saturation + t * (end.Saturation - start.Saturation);
            Paint(allPlanets[i],
                Color.FromHsv((start.Hue + span * t) % 1, saturation, start.Value + t * (end.Value - start.Value)));
        }
    }

    private static void Paint(scrPlanet planet, Color color, Color? tail = null)
    {
        planet.planetRenderer.EnableCustomColor();
        planet.planetRenderer.SetPlanetColor(color);
        planet.planetRenderer.SetTailColor(tail ?? color);
    }

    /// <summary>When both players' planets have the same special look, the whole ring has it.</summary>
    private void ShareSpecialLook()
    {
        Color saved = Persistence.GetPlayerColor(true);
        // Compares the raw saved values, since the special looks are recognised by them.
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

    /// <summary>A planet that joins has the face or costume that both, or its own of the two, have.</summary>
    private void DressLikeOthers(scrPlanet planet)
    {
        bool Wears(Func<bool, bool> saved) =>
            planet == planetRed ? saved(true) : planet == planetBlue ? saved(false) : saved(true) && saved(false);
        // Only switches a face or costume on; a false setting leaves the planet as it is.
        if (Wears(Persistence.GetEmojiMode)) planet.planetRenderer.SetEmojiMode(true);
        if (Wears(Persistence.GetCostumeMode)) planet.planetRenderer.ToggleCostume(true, planet == planetRed);
    }
}
