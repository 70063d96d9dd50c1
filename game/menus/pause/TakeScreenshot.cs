using System.Collections;

namespace Tessaroon;

/// <summary>Opens the pause menu. Takes a picture of the game first, blurs it and shows it behind the menu.</summary>
public sealed class TakeScreenshot : QuorBase
{
    private const int TextureWidth = 352, DownsampleFactor = 4;
    private static readonly int spreadId = Shader.PropertyId("_Spread");

    public int iterations = 2;
    /// <summary>
    /// By how many pixels the sampling distance grows with each pass. The first pass, which shrinks the picture, has its own
    /// distance.
    /// </summary>
    public float blurSpread = 0.6f;
    /// <summary>
    /// The blurred picture, usually reused for later pauses. It has the window's aspect ratio, or the blur would be stronger in
    /// one direction.
    /// </summary>
    public RenderTexture? blurredTexture;
    public Material mat = null!;

    public override void OnCreate()
    {
        if (GCS.lofiVersion && !isMobile)
        {
            Enabled = false;
            return;
        }
        mat = new Material("Screen/ConeTap");
    }

    /// <summary>Opens the menu at the end of this frame, once there is a picture to take.</summary>
    public void ShowPauseMenu(bool goToSettings = false) => StartRoutine(OpenMenuAfterFrame(goToSettings));

    /// <summary>Crops the picture if the window's aspect ratio changes during the pause, instead of distorting it.</summary>
    public override void Update()
    {
        if (blurredTexture == null || controller.OrNull()?.pauseMenu.OrNull()?.background is not { } background) return;
        float shape = (float)Window.Width / Window.Height, pictureShape = (float)blurredTexture.Width / blurredTexture.Height;
        var visibleFraction = new Vector2(Math.Min(1, shape / pictureShape), Math.Min(1, pictureShape / shape));
        background.UvMin = (Vector2.One - visibleFraction) / 2;
        background.UvMax = background.UvMin + visibleFraction;
    }

    public override void OnDestroy() => blurredTexture?.Destroy();

    private IEnumerator OpenMenuAfterFrame(bool goToSettings)
    {
        yield return Wait.EndOfFrame;
        PauseMenu menu = controller.pauseMenu!;
        // The game may have been continued in the same frame.
        if (!menu.Exists() || !controller.paused) yield break;
        if (Drawing.HasDevice && Enabled) Blur();
        menu.Show(0);
        (menu.background.Texture, menu.background.Enabled) = (blurredTexture, blurredTexture != null);
        if (goToSettings) menu.ShowSettingsMenu();
    }

    /// <summary>Works at a low resolution, so that pausing is fast.</summary>
    private void Blur()
    {
        int height = Math.Max(DownsampleFactor, TextureWidth * Window.Height / Window.Width);
        if (blurredTexture?.Height != height)
        {
            blurredTexture?.Destroy();
            blurredTexture = new RenderTexture(TextureWidth, height, "Pause Background");
        }
        RenderTexture screen = Drawing.Rent(Window.Width, Window.Height);
        RenderTexture small = Drawing.Rent(TextureWidth / DownsampleFactor, height / DownsampleFactor);
        RenderTexture other = Drawing.Rent(TextureWidth / DownsampleFactor, height / DownsampleFactor);
        Drawing.CopyScreen(screen);
        BlurInto(screen, small, 1);
        for (int i = 0; i < iterations; i++)
        {
            BlurInto(small, other, blurSpread * i + 0.5f);
            Drawing.Blit(other, small);
        }
        Drawing.Blit(small, blurredTexture);
        Drawing.Return(other);
        Drawing.Return(small);
        Drawing.Return(screen);
    }

    private void BlurInto(RenderTexture source, RenderTexture destination, float pixels)
    {
        mat.SetFloat(spreadId, pixels);
        Drawing.Blit(source, destination, mat);
    }
}
