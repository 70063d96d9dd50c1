/*
 * Applies the colours of a level event to the decoration's planet. SetUpPlanet sets the colour
 * type first, because SetPlanetColor and SetPlanetTailColor read it to decide whether they may
 * act, and revives the planet last. The planet has to exist before any of these methods runs.
 */
namespace Tessaroon;

/// <summary>The look of an object decoration that is a planet.</summary>
public sealed partial class scrObjectDecoration
{
    public PlanetDecorationColorType planetColorType;
    public Color planetTailColor = Color.White;

    public void SetPlanetColorType(PlanetDecorationColorType colorType)
    {
        planetColorType = colorType;
        if (colorType != PlanetDecorationColorType.Custom)
            planet!.SetColor(Enum.Parse<PlanetColor>(colorType.ToString()), isRed: true, skipSaving: true);
    }

    /// <summary>Unless forced, only a planet of custom colours takes it.</summary>
    public void SetPlanetColor(Color color, bool force = false)
    {
        if (!force && planetColorType != PlanetDecorationColorType.Custom) return;
        planet!.EnableCustomColor();
        planet.SetPlanetColor(color);
    }

    public void SetPlanetTailColor(Color color, bool force = false)
    {
        if (!force && planetColorType != PlanetDecorationColorType.Custom) return;
        planet!.SetTailColor(color);
        // Stored only after the check above, so a refused call leaves the earlier tail colour in
        // place.
        planetTailColor = color;
    }

    private void SetUpPlanet(LevelEvent ev)
    {
        SetPlanetColorType(ev.Get<PlanetDecorationColorType>("planetColorType"));
        SetPlanetColor(QelUtils.HexToColor(ev.GetString("planetColor")));
        SetPlanetTailColor(QelUtils.HexToColor(ev.GetString("planetTailColor")));
        planet!.Revive();
    }
}
