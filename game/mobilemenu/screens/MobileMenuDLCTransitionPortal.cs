namespace Tessaroon;

/// <summary>
/// The portal above the title. Moving up to it leads into the story, or back from it. While other screens are between the title
/// and the portal, it can't be entered and moves away from the view.
/// </summary>
[LateOrder(FrameOrders.LateCameraFollowers)]
public sealed class MobileMenuDLCTransitionPortal : QuorBase
{
    private const float CyclesPerSecond = 0.25f, PulseSpeed = 1.4f, RiseFactor = 1.25f;
    private const float MinGlowAlpha = 0.05f, GlowAlphaRange = 0.35f, CentreBrightness = 0.7f, CentreAlpha = 0.9f;

    /// <summary>The visible part, which moves independently of the screen.</summary>
    public Transform portalContainer = null!;
    public MobileMenuDLCTransitionScreen screen = null!;
    /// <summary>Particles for the main menu and for the story.</summary>
    public ParticleSystem portalParticlesZephrane = null!, portalParticlesKorvex = null!;
    public SpriteRenderer portalGlow = null!, portalGlowCenter = null!;
    public Gradient portalGradient = null!;
    public MobileMenuScreen? titleScreen;

    private static bool IsVisible => Persistence.GetOverallProgressStage() > 0;

    public static void EnterPortal(bool entersStory) =>
        controller.PortalTravelAction(entersStory ? Portal.PemmelDLCMap : Portal.PemmelDLCMapExit);

    /// <summary>The first title screen below the portal.</summary>
    public MobileMenuScreen? FindTitleScreen()
    {
        for (MobileMenuGroup? group = GroupBelow(screen.parentGroup); group != null; group = GroupBelow(group))
            if (group.visibleScreens.Find(static each => each is MobileMenuTitleScreen) is { } title) return title;
        return null;
    }

    public MobileMenuScreen? FindScreenBelow() => GroupBelow(screen.parentGroup)?[0];

    public override void Start()
    {
        titleScreen = FindTitleScreen();
        if (!IsVisible) portalGlow.Transform.Parent!.Object.SetActive(false);
        else if (Scenes.Loaded[0].Name == GCNS.sceneLevelSelectMobile) portalParticlesZephrane.Play();
        else portalParticlesKorvex.Play();
    }

    public override void Update()
    {
        if (!IsVisible) return;
        Color color = portalGradient.Evaluate((float)(Time.Now * CyclesPerSecond % 1));
        float pulse = QelUtils.NormalizedSin((float)(Time.Now * PulseSpeed));
        portalGlow.Color = color.WithAlpha(MinGlowAlpha + GlowAlphaRange * pulse);
        portalGlowCenter.Color = (color * CentreBrightness).WithAlpha(CentreAlpha);
    }

    public override void LateUpdate()
    {
        // Without a title below, the portal can't be entered, and there is nothing to place it by.
        bool isDirectlyAboveTitle = titleScreen != null && FindScreenBelow() == titleScreen;
        screen.parentGroup.inaccessible = !isDirectlyAboveTitle;
        if (titleScreen?.transform.OrNull() is not { } title) return;
        float titleY = title.Position.Y, cameraY = scrCamera.instance.Transform.Position.Y;
        portalContainer.MoveY(isDirectlyAboveTitle ? titleY : titleY + (MathF.Max(cameraY, titleY) - titleY) * RiseFactor);
    }

    private static MobileMenuGroup? GroupBelow(MobileMenuGroup group) => group.linkedGroup.GetValueOrDefault(MoveDirection.Down);
}
