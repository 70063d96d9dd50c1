namespace Tessaroon;

/// <summary>
/// Lets ghosts or bats appear near its tile, except with reduced effects or low quality. They disappear on their own.
/// </summary>
public sealed class ffxJolvGhosts : ffxPlusBase
{
    private const float RingScale = 1.8f, RingTurnDeg = 250;

    public SceneObject ghostRing = null!, ghostPopup = null!, ghostPopupLeft = null!;
    public SceneObject batPlanetMimic = null!, batPlanetMimicMoving = null!, batMimicBlue = null!, batMimicRed = null!;
    /// <summary>"ring", "popup", "popupL", "mimic", "mimicM" or "mimicP".</summary>
    public string templateType = "ring";
    public float xOffset, yOffset;

    public override void OnCreate()
    {
        base.OnCreate();
        hifiEffect = true;
    }

    public override void StartEffect()
    {
        if (Persistence.prefersReducedMotion) return;
        switch (templateType)
        {
            case "popup": Spawn(ghostPopup); break;
            case "popupL": Spawn(ghostPopupLeft); break;
            case "mimic": Spawn(batPlanetMimic); break;
            case "mimicM": Spawn(batPlanetMimicMoving); break;
            case "mimicP":
                Spawn(batMimicBlue);
                Spawn(batMimicRed);
                break;
            default: OpenRing(Spawn(ghostRing)); break;
        }
    }

    /// <summary>Runs that begin later don't show them.</summary>
    public override void ScrubToTime(float t) => triggered |= startTime <= t;

    private SceneObject Spawn(SceneObject template)
    {
        SceneObject figure = template.Copy(active: false);
        figure.Transform.Position = new Vector3(x + xOffset, y + yOffset, 0);
        figure.Transform.LocalEulerDeg = Transform.LocalEulerDeg;
        figure.SetActive(true);
        return figure;
    }

    private void OpenRing(SceneObject ring)
    {
        // A faster song leaves less time to see the ring, so it stays longer.
        float timeScale = cond.song.Pitch;
        Transform ringTransform = ring.Transform;
        SpriteRenderer ringRenderer = ring.Get<SpriteRenderer>()!;
        ringTransform.LocalScale = Vector3.Zero;
        ringRenderer.Color = ringRenderer.Color.WithAlpha(0);
        ringTransform.ScaleTo(new Vector3(RingScale, RingScale, 0), 2 * timeScale, Ease.OutExpo).OnComplete(() => ring.Destroy());
        ringTransform.TurnBy(RingTurnDeg, timeScale, Ease.OutSine);
        ringRenderer.FadeTo(1, timeScale / 3, Ease.Linear);
        ringRenderer.FadeTo(0, 0.25f * timeScale, Ease.Linear).WithDelay(0.5f * timeScale);
    }
}
