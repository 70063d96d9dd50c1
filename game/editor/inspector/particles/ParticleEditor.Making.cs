/*
 * Builds the window and its live preview. OnCreate lays out a body of 600 by 600 with a title
 * strip, an area for the pages, a picture of the running particles and the buttons that control
 * them. The particles are not inside the window: they fly under an object of the world that also
 * carries a camera, and the window shows the texture into which that camera draws. OnEnable and
 * OnDisable therefore switch the camera's object along with the window, and OnDestroy releases the
 * texture. OnCreate has to run before these, since MakePreview sets the camera that they use.
 */
namespace Tessaroon;

/// <summary>How the window is put together: fields on the left, the running particles on the right.</summary>
public sealed partial class ParticleEditor
{
    private const float Margin = 24, ToolSize = 32, TabsLeft = 196;
    /// <summary>Half the height of what is seen, in units of the world: enough for usual speeds and lifetimes.</summary>
    private const float PreviewSize = 8;
    private static readonly Vector2 size = new(600, 600), previewSize = new(228, 450);

    public RectTransform tabButtonContainer = null!, tabsContainer = null!;
    public Text titleText = null!;
    public Button playPauseButton = null!, stopButton = null!, resetButton = null!, closeButton = null!;
    public Image playPauseButtonImage = null!;
    private RectTransform body = null!;
    private Image shade = null!;
    private Camera previewCamera = null!;

    public override void OnCreate()
    {
        base.OnCreate();
        shade = Widgets.Plate(Object.RectTransform, Color.Clear, 0);
        // Needed before the Make methods below, which attach their areas to it.
        body = Widgets.Area(Transform, "Body", new Vector2(0.5f), Vector2.Zero, size);
        KitLook.PanelPlate(body);
        MakeTitle();
        tabsContainer = SceneObject.Rect("Tabs", body).RectTransform;
        tabsContainer.Stretch();
        (tabsContainer.OffsetMin, tabsContainer.OffsetMax) =
            (new Vector2(0, KitLook.Gap), new Vector2(InspectorLook.Width - size.X, -InspectorLook.TitleHeight));
        MakePreview();
        MakePlayButtons();
    }

    public override void OnEnable() => previewCamera.Object.SetActive(true);
    /// <summary>
    /// The camera is not a child of the window, so it may already be gone when the window is
    /// disabled during teardown.
    /// </summary>
    public override void OnDisable() => previewCamera.OrNull()?.Object.SetActive(false);
    public override void OnDestroy() => previewCamera.Target!.Destroy();

    private void MakeTitle()
    {
        RectTransform strip =
            Widgets.Area(body, "Title", new Vector2(0, 1), Vector2.Zero, new Vector2(size.X, InspectorLook.TitleHeight));
        titleText = KitLook.Writing(strip, "Text", TextAlign.Left, KitLook.TitleSize, InspectorLook.LeftMargin);
        (titleText.Font, titleText.SmallestSize) = (Font.Bold, 12);
        // Counted back from the right edge of the strip. The text ends one gap before the tab
        // buttons, at 196 minus the gap from the left.
        titleText.RectTransform.OffsetMax = new Vector2(TabsLeft - KitLook.Gap - size.X, 0);
        tabButtonContainer = Widgets.Area(strip, "Tab Buttons", new Vector2(0, 0.5f), new Vector2(TabsLeft, 0), new Vector2(150, 40));
        (tabButtonContainer.Add<Layout>().Gap, tabButtonContainer.Get<Layout>()!.FillsAcross) = (KitLook.Gap, true);
        closeButton = InspectorLook.IconButton(
            Widgets.Area(strip, "Close", new Vector2(1, 0.5f), new Vector2(-Margin, 0), new Vector2(ToolSize)), "cross");
        closeButton.Clicked += editor.HideParticleEditor;
    }

    /// <summary>The particles fly in the world, where only a camera of their own sees them.</summary>
    private void MakePreview()
    {
        previewDec = DecorationTemplates.Particles(new SceneObject("Particle preview").Transform);
        previewDec.particleSystem.Object.Layer = Layers.ParticlePreview;
        previewDec.particleSystem.IsOnRealTime = true;
        // The camera sits on the object that holds the decoration, so switching this object off
        // also stops the preview particles.
        previewCamera = previewDec.Transform.Parent!.Object.Add<Camera>();
        (previewCamera.Size, previewCamera.ClearColor, previewCamera.LayerMask) =
            (PreviewSize, Palette.Ink, Layers.Mask(Layers.ParticlePreview));
        // Two pixels per unit of the area, so 456 by 900. The shared ratio of 228 to 450 keeps the
        // picture undistorted.
        previewCamera.Target = new RenderTexture(2 * (int)previewSize.X, 2 * (int)previewSize.Y, "Particle preview");
        RectTransform area = OnRight("Preview", InspectorLook.TitleHeight + KitLook.Gap, previewSize.Y);
        area.Add<RawImage>().Texture = previewCamera.Target;
    }

    private void MakePlayButtons()
    {
        // The preview ends at the title height plus one gap plus 450, so the row starts two gaps
        // below it.
        RectTransform row = OnRight(
            "Play buttons", InspectorLook.TitleHeight + previewSize.Y + 3 * KitLook.Gap, KitLook.ControlHeight + 2);
        (row.Add<Layout>().Gap, row.Get<Layout>()!.FillsAcross) = (KitLook.Gap, true);
        playPauseButton = AddButton(row, "pause", () =>
        {
            if (IsPlaying) previewDec.particleSystem.Pause();
            else previewDec.particleSystem.Play();
        });
        playPauseButtonImage = playPauseButton.Object.Child("Icon")!.Get<Image>()!;
        stopButton = AddButton(row, "stop", () =>
        {
            // Stopping the emission leaves flying particles in place, so they are removed
            // separately.
            previewDec.particleSystem.StopEmitting();
            Clear();
        });
        resetButton = AddButton(row, "reset", Clear);
    }

    private void Clear()
    {
        // Emission and pause are left as they are: when used for a reset, a playing preview goes
        // on from time 0.
        previewDec.particleSystem.Clear();
        previewDec.particleSystem.Time = 0;
    }

    /// <summary>
    /// Measured from the top right corner of the body, hence the negative offsets to the left and
    /// down.
    /// </summary>
    private RectTransform OnRight(string name, float below, float height) =>
        Widgets.Area(body, name, Vector2.One, new Vector2(-Margin, -below), new Vector2(previewSize.X, height));

    private static Button AddButton(RectTransform row, string icon, Action action)
    {
        RectTransform place = SceneObject.Rect(icon, row).RectTransform;
        place.AnchorMax = Vector2.One;
        Button button = InspectorLook.IconButton(place, "editor/inspector/" + icon);
        button.Clicked += action;
        return button;
    }
}
