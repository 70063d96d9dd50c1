using System.Collections;

namespace Tessaroon;

/// <summary>The one door to the pause menu: takes a picture of the game, blurs it and opens the menu over it.</summary>
public sealed class TakeScreenshot : QuorBase
{
    private const int Width = 352, Reduction = 4;
    private static readonly int spread = Shader.PropertyId("_Spread");

    public int iterations = 2;
    /// <summary>How much further apart each pass looks, in pixels.</summary>
    public float blurSpread = 0.6f;
    /// <summary>In the window's shape, or it would be blurred further one way than the other. Used again for every pause.</summary>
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

    /// <summary>The menu opens at the end of this frame, once there is something to take a picture of.</summary>
    public void ShowPauseMenu(bool goToSettings = false) => StartRoutine(Open(goToSettings));

    /// <summary>A window that changes its shape during the pause shows a part of the picture, not all of it stretched.</summary>
    public override void Update()
    {
        if (blurredTexture == null || controller.OrNull()?.pauseMenu.OrNull()?.background is not { } background) return;
        float shape = (float)Window.Width / Window.Height, pictureShape = (float)blurredTexture.Width / blurredTexture.Height;
        var shown = new Vector2(Math.Min(1, shape / pictureShape), Math.Min(1, pictureShape / shape));
        background.UvMin = (Vector2.One - shown) / 2;
        background.UvMax = background.UvMin + shown;
    }

    public override void OnDestroy() => blurredTexture?.Destroy();

    private IEnumerator Open(bool goToSettings)
    {
        yield return Wait.EndOfFrame;
        PauseMenu menu = controller.pauseMenu!;
        // The game may have gone on in the same frame.
        if (!menu.Exists() || !controller.paused) yield break;
        if (Drawing.IsPossible && Enabled) Blur();
        menu.Show(0);
        (menu.background.Texture, menu.background.Enabled) = (blurredTexture, blurredTexture != null);
        if (goToSettings) menu.ShowSettingsMenu();
    }

    /// <summary>In few pixels, so that a pause costs little.</summary>
    private void Blur()
    {
        int height = Math.Max(Reduction, Width * Window.Height / Window.Width);
        if (blurredTexture?.Height != height)
        {
            blurredTexture?.Destroy();
            blurredTexture = new RenderTexture(Width, height, "Pause Background");
        }
        RenderTexture screen = Drawing.Rent(Window.Width, Window.Height);
        RenderTexture small = Drawing.Rent(Width / Reduction, height / Reduction);
        RenderTexture other = Drawing.Rent(Width / Reduction, height / Reduction);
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
        mat.SetFloat(spread, pixels);
        Drawing.Blit(source, destination, mat);
    }
}
