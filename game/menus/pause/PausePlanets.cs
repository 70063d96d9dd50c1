namespace Tessaroon;

/// <summary>
/// The player's two planets, circling whatever has the focus. A separate camera draws them into a picture that is shown above the
/// menu.
/// </summary>
public sealed class PausePlanets : QuorBase
{
    /// <summary>Seconds between two changes of the planets' faces.</summary>
    private const float interval = 1;
    private const float MoveSeconds = 0.2f;

    public PlanetRenderer blue = null!, red = null!;
    /// <summary>In radians per second.</summary>
    public float speed = 2.4f;
    public float radius = 1.55f;
    public RectTransform rectTransform = null!;
    /// <summary>Set when the planets have a new target, until they start moving there.</summary>
    public bool clear;
    public bool instant, instantScale;
    public bool updatePosition;
    public float scale = 1;
    /// <summary>Units of the canvas per unit of the planets.</summary>
    public float scaleFactor = 20;
    /// <summary>Shape of the orbit: 4 is a rounded square, 2 a circle, 1 a diamond.</summary>
    public float pConstant = 4;
    public float lastTimeUpdate;

    public override void OnCreate() => rectTransform = Object.RectTransform;

    public override void Update()
    {
        double angle = -speed * Time.RealNow;
        var position = new Vector3(GetX(angle), GetY(angle), 0);
        blue.Transform.LocalPosition = position * radius;
        red.Transform.LocalPosition = -position * radius;
    }

    public override void LateUpdate()
    {
        if (clear) MoveToTarget();
        float now = (float)Time.RealNow, elapsed = now - lastTimeUpdate;
        if (elapsed <= interval) return;
        foreach (PlanetRenderer planet in (ReadOnlySpan<PlanetRenderer>)[blue, red])
        {
            planet.ChangeFace(pulse: true, unscaled: true);
            if (planet.scrCostume.OrNull() is { } costume) costume.updateOnPause = true;
        }
        lastTimeUpdate = now + elapsed % 1;
    }

    /// <param name="newScale">1 for the large buttons; 0 makes the planets disappear.</param>
    public void UpdateAnimation(Transform parent, float newScale, float newPConstant, bool instant, bool updatePosition)
    {
        // Nothing has changed, as often happens while a handle is being dragged.
        if (!instant && (rectTransform.Parent, scale, pConstant) == (parent, newScale, newPConstant)) return;
        blue.Object.SetActive(true);
        red.Object.SetActive(true);
        UpdateParticles(false);
        instantScale = instant || newScale == scale;
        scale = newScale;
        pConstant = newPConstant;
        this.instant = instant;
        this.updatePosition = updatePosition;
        // The running tween's next position would be relative to the old parent.
        Tweens.Kill(rectTransform);
        rectTransform.SetParent(parent);
        rectTransform.SiblingIndex = 0;
        clear = true;
    }

    /// <summary>Gives the planets the player's colours.</summary>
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
    public float GetX(double t) => (float)(Math.Sign(Math.Cos(t)) * SuperellipseCoordinate(Math.Cos(t), Math.Sin(t)));
    public float GetY(double t) => (float)(Math.Sign(Math.Sin(t)) * SuperellipseCoordinate(Math.Sin(t), Math.Cos(t)));

    private double SuperellipseCoordinate(double component, double otherComponent)
    {
        double power = Math.Pow(Math.Abs(component), pConstant);
        return Math.Pow(power / (power + Math.Pow(Math.Abs(otherComponent), pConstant)), 1 / pConstant);
    }

    private void MoveToTarget()
    {
        clear = false;
        rectTransform.ScaleTo(scale * scaleFactor, instantScale ? 0 : MoveSeconds).OnRealTime().StartNow();
        if (!updatePosition) return;
        rectTransform.SlideTo(Vector2.Zero, instant ? 0 : MoveSeconds).OnRealTime()
            .OnComplete(() => UpdateParticles(true)).StartNow();
    }

    private static void UpdatePlanet(PlanetRenderer planet, bool isRed)
    {
        planet.LoadPlanetColor(isRed);
        planet.deathExplosion.Object.SetActive(false);
        PauseTemplate.SetUpParticles(planet);
        PauseTemplate.ShowToPlanetsCamera(planet.Object);
    }

    private static void UpdateParticle(PlanetRenderer planet, bool show)
    {
        if (show) planet.PlayParticles();
        else planet.DisableParticles();
    }
}
