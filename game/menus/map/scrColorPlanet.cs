/*
 * Sets up the tile's look when created, cycles the floor's colour if it is the rainbow tile, and
 * recolours a planet when its effect starts.
 */
namespace Tessaroon;

/// <summary>A tile of a changing room that gives the arriving planet its colour. The colour is saved.</summary>
public sealed class scrColorPlanet : ffxPlusBase
{
    private const float RainbowSeconds = 5;

    public PlanetColor planetColor;

    public override void OnCreate()
    {
        base.OnCreate();
        floor.dontChangeMySprite = true;
        floor.topGlow.Color = Color.Clear;
        if (floor.bottomGlow.Exists()) floor.bottomGlow.Color = Color.Clear;
    }

    public override void Start()
    {
        if (planetColor != PlanetColor.Rainbow) return;
        // Runs on real time, so a changed time scale does not slow the cycle.
        TweenHelpers.DORainbow(() => floor.floorRenderer.color, color => floor.floorRenderer.color = color, RainbowSeconds,
            ease: Ease.InOutSine).OnRealTime().WithTarget(this);
    }

    public override void StartEffect()
    {
        // The planet to colour is the partner of the controller's chosen planet, not the chosen
        // one itself.
        scrPlanet arrived = ctrl.chosenPlanet.other;
        arrived.planetRenderer.SetColor(planetColor, arrived.isRed);
        scrLogoText.instance.OrNull()?.UpdateColors();
    }
}
