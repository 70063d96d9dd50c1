namespace Tessaroon;

/// <summary>
/// The player's two planets, circling whatever has the focus. They are drawn by a camera of their own, whose picture lies over
/// the menu.
/// </summary>
public sealed class PausePlanets : QuorBase
{
    /// <summary>Seconds between two faces.</summary>
    private const float interval = 1;
    private const float GlideSeconds = 0.2f;

    public PlanetRenderer blue = null!, red = null!;
    /// <summary>Radians a second.</summary>
    public float speed = 2.4f;
    public float radius = 1.55f;
    public RectTransform rectTransform = null!;
    /// <summary>There is a new thing to circle.</summary>
    public bool clear;
    public bool instant, instantScale;
    public bool updatePosition;
    public float scale = 1;
    /// <summary>Units of the canvas for one of the planets' own.</summary>
    public float scaleFactor = 20;
    /// <summary>4 leads around a rounded square, 1 around a diamond.</summary>
    public float pConstant = 4;
    public float lastTimeUpdate;

    public override void OnCreate() => rectTransform = Object.RectTransform;

    public override void Update()
    {
        double angle = -speed * Time.RealNow;
        var place = new Vector3(GetX(angle), GetY(angle), 0);
        blue.Transform.LocalPosition = place * radius;
        red.Transform.LocalPosition = -place * radius;
    }

    public override void LateUpdate()
    {
        if (clear) GoToFocus();
        float now = (float)Time.RealNow, passed = now - lastTimeUpdate;
        if (passed <= interval) return;
        foreach (PlanetRenderer planet in (ReadOnlySpan<PlanetRenderer>)[blue, red])
        {
            planet.ChangeFace(pulse: true, unscaled: true);
            if (planet.scrCostume.OrNull() is { } costume) costume.updateOnPause = true;
        }
        lastTimeUpdate = now + passed % 1;
    }

    /// <param name="newScale">1 for the large buttons; 0 lets the planets vanish.</param>
    public void UpdateAnimation(Transform parent, float newScale, float newPConstant, bool instant, bool updatePosition)
    {
        // A handle that is dragged asks in every frame.
        if (!instant && (rectTransform.Parent, scale, pConstant) == (parent, newScale, newPConstant)) return;
        blue.Object.SetActive(true);
        red.Object.SetActive(true);
        UpdateParticles(false);
        instantScale = instant || newScale == scale;
        (scale, pConstant, this.instant, this.updatePosition) = (newScale, newPConstant, instant, updatePosition);
        rectTransform.SetParent(parent);
        rectTransform.SiblingIndex = 0;
        clear = true;
    }

    /// <summary>Takes over the player's colours.</summary>
    public void UpdatePlanets()
    {
        UpdatePlanet(blue, isRed: false);
        UpdatePlanet(red, isRed: true);
    }

    public void UpdateParticles(bool show)
    {
        UpdateParticle(blue, show);
        UpdateParticle(red, show);
    }

    /// <summary>A point of the curve |x|^p + |y|^p = 1 in the direction of an angle.</summary>
    public float GetX(double t) => (float)(Math.Sign(Math.Cos(t)) * Share(Math.Cos(t), Math.Sin(t)));
    public float GetY(double t) => (float)(Math.Sign(Math.Sin(t)) * Share(Math.Sin(t), Math.Cos(t)));

    private double Share(double along, double across)
    {
        double power = Math.Pow(Math.Abs(along), pConstant);
        return Math.Pow(power / (power + Math.Pow(Math.Abs(across), pConstant)), 1 / pConstant);
    }

    private void GoToFocus()
    {
        clear = false;
        Tweens.Kill(rectTransform);
        rectTransform.ScaleTo(scale * scaleFactor, instantScale ? 0 : GlideSeconds).OnRealTime();
        if (!updatePosition) return;
        rectTransform.SlideTo(Vector2.Zero, instant ? 0 : GlideSeconds).OnRealTime().OnComplete(() => UpdateParticles(true));
    }

    private static void UpdatePlanet(PlanetRenderer planet, bool isRed)
    {
        planet.LoadPlanetColor(isRed);
        planet.deathExplosion.Object.SetActive(false);
        PauseTemplate.ShowToPlanetsCamera(planet.Object);
    }

    private static void UpdateParticle(PlanetRenderer planet, bool show)
    {
        if (show) planet.PlayParticles();
        else planet.DisableParticles();
    }
}
