/*
 * Start slides the level name in. Each frame, Update derives from the controller's state and the
 * countdown text which banners should show, and ShowLevelName and ShowCountdown start a slide only
 * when that differs from their remembered flag. LightUpFloor is static and reaches the scene
 * through instance, which OnCreate sets. It uses one tile number for both path and
 * pathGenerator.floors, so the two lists must stay in step.
 */
namespace Tessaroon;

/// <summary>
/// Runs the showcase mode: slides banners in and out with their texts, and lights up other paths along with the real one.
/// </summary>
public sealed class WendrelManager : QuorBase
{
    private const float BannerShownX = -4, SlideSeconds = 0.2f;
    /// <summary>Number of the tile on which the scenery changes its colour.</summary>
    private const int ClimaxTile = 33;
    private static readonly Color grey = new(0.5f, 0.5f, 0.5f);
    private static readonly Vector3 pulse = new(1, 1.6139f, 1);

    public Image levelNameBackground = null!, countdownBackground = null!;
    public List<SpriteRenderer> lavaFloors = [];
    public Color greenLava = Palette.Mint;
    public List<scrFloor> path = [];
    public PathGeneratorOld pathGenerator = null!;
    /// <summary>Material of lit tiles on the old-style path.</summary>
    public Material floorGlow = null!;
    public Font font = Font.Bold;
    private bool levelNameShowing, countdownShowing;

    public static WendrelManager? instance { get; private set; }

    public override void OnCreate()
    {
        instance = this;
        GCS.wendrel = true;
        QelString.showcaseFont = font;
    }

    public override void Start() => ShowLevelName(true);

    public override void Update()
    {
        // Only ever hides the name, so it doesn't return if the state goes back to Start.
        if (controller.currentState != States.Start) ShowLevelName(false);
        ShowCountdown(uiController.txtCountdown.Content != "");
        if (Input.WentDown(KeyCode.Alpha1)) DoFancyEffect();
    }

    public void ShowLevelName(bool show)
    {
        // Update asks every frame; without this check the slide would restart each time.
        if (show == levelNameShowing) return;
        Slide(levelNameBackground, levelNameShowing = show);
        if (show) return;
        // Read before the grey is set, because it is where the fade ends. Alpha is kept, so only
        // the hue flashes.
        Color defaultColor = levelNameBackground.Color;
        levelNameBackground.Color = grey.WithAlpha(defaultColor.A);
        levelNameBackground.ColorTo(defaultColor, SlideSeconds).WithEase(Ease.OutQuad).OnPausableRealTime();
    }

    public void ShowCountdown(bool show)
    {
        if (show != countdownShowing) Slide(countdownBackground, countdownShowing = show);
    }

    public void DoFancyEffect()
    {
        scrFlash.FlashEx(Color.White, Color.Clear, 0.3f);
        foreach (SpriteRenderer lava in lavaFloors) lava.Color = greenLava;
    }

    /// <summary>Called when the planets land on this tile of the real path.</summary>
    public static void LightUpFloor(int tile)
    {
        // Tiles outside the path are ignored, so the climax needs a path of at least 34 tiles.
        if (!instance.Exists() || tile < 0 || tile >= instance.path.Count) return;
        scrFloor floor = instance.path[tile];
        floor.LightUp(HitMargin.Perfect);
        FloorMeshOld oldFloor = instance.pathGenerator.floors[tile];
        oldFloor.material = instance.floorGlow;
        oldFloor.UpdateMaterial();
        // Two loops there and back take 0.1 seconds and end at the scale they began with.
        foreach (Transform transform in (ReadOnlySpan<Transform>)[floor.Transform, oldFloor.Transform])
            transform.ScaleTo(pulse, 0.05f).WithLoops(2, LoopKind.Yoyo);
        if (tile == ClimaxTile) instance.DoFancyEffect();
    }

    private static void Slide(Image banner, bool isShown)
    {
        RectTransform rect = banner.RectTransform;
        // Hidden means shifted by the banner's own width: one 300 wide moves between 300 and -4.
        float hiddenX = rect.Size.X;
        // Stops a slide still under way, found by the target set below, so a reversal continues
        // from the current position.
        Tweens.Kill(rect);
        Tweens.To(() => rect.AnchoredPosition.X, x => rect.AnchoredPosition = rect.AnchoredPosition with { X = x },
            isShown ? BannerShownX : hiddenX, SlideSeconds).OnPausableRealTime().WithTarget(rect);
    }
}
