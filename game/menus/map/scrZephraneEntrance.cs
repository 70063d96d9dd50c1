/*
 * Decides once, on creation, whether the tile, its logo and its message are shown, and later plays
 * the way into the portal. Enter takes the planets and camera away from the normal controls,
 * starts the tweens and sets a timer for LoadStoryHub. Meanwhile Update places the orbiting planet
 * each frame from an angle, a radius and a speed, of which tweens change the last two. The scene
 * change follows the timer and a fade, not the end of those tweens.
 */
namespace Tessaroon;

/// <summary>
/// The tile of the world map that leads into the story expansion; entering draws the planets into the portal. Hidden from new
/// players, on April's joke map, and if the expansion is missing or outdated.
/// </summary>
public sealed class scrZephraneEntrance : QuorBase
{
    private const float IconAlpha = 0.45f;
    private const float FadeDelaySeconds = 1.34f, BlackSeconds = 0.15f;

    public scrPortalParticles portalParticles = null!;
    public SpriteRenderer logoEN = null!, logoCN = null!;
    /// <summary>Says why the expansion cannot be entered.</summary>
    public SceneObject disabledHolder = null!;
    public Text disabledHolderText = null!;
    public float sfxVolume = 1;

    private FloorRenderer floorRenderer = null!;
    private bool entering;
    /// <summary>
    /// The angle is in radians and the speed in radians per second. All three are set by Enter and
    /// unused before it.
    /// </summary>
    private float planetAngle, planetRadius, orbitSpeed;
    private Transform orbittingPlanet = null!;

    public override void OnCreate()
    {
        floorRenderer = Get<FloorRenderer>()!;
        bool isVisible = Persistence.GetOverallProgressStage() > 0 && !GCS.FOOL_JOKER;
        bool isPlayable = zephraneManager.installed && zephraneManager.upToDate;
        logoEN.Object.SetActive(isVisible && !QelString.isChinese);
        logoCN.Object.SetActive(isVisible && QelString.isChinese);
        disabledHolder.SetActive(isVisible && !isPlayable);
        disabledHolderText.Content =
            QelString.Get(zephraneManager.installed ? "levelSelect.dlc.incompatible" : "levelSelect.dlc.notInstalled");
        // A visible but unplayable expansion keeps its logo and message, and only this tile goes.
        // With isVisible false, those were switched off above as well.
        if (!isVisible || !isPlayable) Object.SetActive(false);
    }

    public override void Update()
    {
        // Copies the floor's alpha each frame, so the portal fades along with its tile.
        SetPortalAlpha(floorRenderer.color.A);
        if (!entering) return;
        planetAngle += Time.Delta * orbitSpeed;
        (float sin, float cos) = MathF.SinCos(planetAngle);
        // The orbit is centred on this tile, not on the other planet.
        orbittingPlanet.Position = new Vector3(Transform.Position.xy() + planetRadius * new Vector2(cos, sin), 0);
    }

    public void Enter()
    {
        entering = true;
        scrPlanet pivot = controller.chosenPlanet, other = pivot.other;
        // The chosen planet does the orbiting, but starts from its partner's radius and angle.
        orbittingPlanet = pivot.Transform;
        planetRadius = other.cosmeticRadius;
        planetAngle = other.cosmeticAngle;
        // At first, the planet orbits by a quarter turn per beat.
        orbitSpeed = MathF.PI / 2 / (float)conductor.crotchetAtStart;
        // From here Update and the tweens move the planets, so their own components are switched
        // off and the controller stops responding.
        pivot.Enabled = other.Enabled = false;
        controller.responsive = false;
        scrSfx.instance.PlaySfx(SfxSound.EnterZephrane, MixerGroup.InterfaceParent, sfxVolume);
        MoveCameraIn(controller.camy);
        PullPlanetsIn(pivot, other);
        // This must come after orbitSpeed is set only through PullPlanetsIn above; the timer
        // itself ignores the time scale and starts the fade before the two-second tweens end.
        Timer.Add(this, LoadStoryHub, FadeDelaySeconds, ignoreTimeScale: true);
    }

    private void SetPortalAlpha(float alpha)
    {
        portalParticles.glowSprite?.SetAlpha(alpha);
        portalParticles.cap?.SetAlpha(alpha);
        // The icon stays fainter than the rest: at alpha 0.5 it gets 0.45 * 0.5 = 0.225.
        if (portalParticles.icon is { } icon) icon.Color = portalParticles.color.WithAlpha(IconAlpha * alpha);
        portalParticles.ps?.Material.SetColor("_Color", new Color(0.5f, 0.5f, 0.5f, alpha));
    }

    private void MoveCameraIn(scrCamera camera)
    {
        // Without followMode, the map's ZoomToFitBalloons returns early and does not compete with
        // the zoom below.
        camera.followMode = camera.isMoveTweening = false;
        Transform cameraTransform = camera.Transform;
        Tweens.To(() => cameraTransform.Position, cameraTransform.MoveXY, Transform.Position, 0.5f).WithEase(Ease.OutSine)
            .WithTarget(cameraTransform);
        // Zooms to 0.5 by 0.5 s, holds until 1 s and reaches 0.025 at 2 s, just as the orbit's
        // radius reaches 0.
        Tweens.Group()
            .Append(ZoomTo(0.5f, 0.5f).WithEase(Ease.OutSine))
            .Wait(0.5f)
            .Append(ZoomTo(0.025f, 1).WithEase(Ease.InBack))
            .WithTarget(camera);

        Tween ZoomTo(float size, float seconds) =>
            Tweens.To(() => camera.zoomSize, zoom => camera.zoomSize = zoom, size, seconds);
    }

    private void PullPlanetsIn(scrPlanet pivot, scrPlanet other)
    {
        FadeOut(other.planetRenderer.ring);
        // Both logos are faded, so the language does not matter here.
        FadeOut(logoEN);
        FadeOut(logoCN);
        Shrink(other.Transform, 0.5f).WithEase(Ease.InExpo);
        Shrink(pivot.Transform, 1).WithEase(Ease.InSine).WithDelay(1);
        Tweens.To(() => planetRadius, radius => planetRadius = radius, 0, 2).WithEase(Ease.InSine).WithTarget(this);
        // The target is computed once, here, so Enter must have set orbitSpeed already. At 0.5 s
        // per beat it rises from about 3.14 to 25.1, which is two turns per beat.
        Tweens.To(() => orbitSpeed, speed => orbitSpeed = speed, 8 * orbitSpeed, 2).WithEase(Ease.Linear).WithTarget(this);
    }

    /// <summary>
    /// Needs the map's cutscene controller. The scene is chosen only after the fade and a short
    /// wait, and before loading starts.
    /// </summary>
    private void LoadStoryHub() => levelSelect.cutsceneController!.FadeOut(true).OnComplete(() => Timer.Add(
        this, static () =>
        {
            GCS.sceneToLoad = scrController.GetPemmelMenuToGoTo();
            scrController.StartLoadingScene(WipeDirection.StartsFromRight);
        },
        BlackSeconds, ignoreTimeScale: true));

    private static void FadeOut(SpriteRenderer renderer) =>
        Tweens.To(() => renderer.Color, color => renderer.Color = color, renderer.Color.WithAlpha(0), 0.5f).WithTarget(renderer);

    private static Tween Shrink(Transform planet, float seconds) =>
        Tweens.To(() => planet.LocalScale, scale => planet.LocalScale = scale, Vector3.Zero, seconds).WithTarget(planet);
}
