/*
 * Lets the cameras draw into a texture of the window's size, which a quad then shows. SetupRTCam
 * creates it and has to come before SetCustomFrameRate, which makes its frozen copy only if camRT
 * exists. With that copy, the quad shows the frozen picture, and CheckUpdateFrameRateScreen renews
 * it whenever its interval has passed. This component owns both textures and destroys them when it
 * replaces them or is itself destroyed.
 */
namespace Tessaroon;

/// <summary>Drawing through a texture shown on a quad, which also allows the look of a low frame rate.</summary>
public sealed partial class scrCamera
{
    private RenderTexture? frozenPicture;

    public bool forceRTCam;
    public bool useRTCam;
    /// <summary>What the background and main cameras draw into; as large as the screen.</summary>
    public RenderTexture? camRT;
    public bool enableCustomFPS;
    public float frameRate = 60;
    /// <summary>Whoever has drawn this frame already sets it.</summary>
    public bool lockCustomFrameUpdate;
    public double lastCustomFPSUpdate;
    public MeshRenderer? camQuadMesh;
    public MeshRenderer flashPlusRendererBg = null!;
    public MeshRenderer flashPlusRendererFg = null!;
    public SceneObject? quad;

    public bool camRTNeedsRecreation => !camRT.Exists() || camRT.Width != Window.Width || camRT.Height != Window.Height;

    /// <summary>
    /// Switching off keeps the texture, so switching on again at the same window size reuses it.
    /// </summary>
    public void SetupRTCam(bool enable)
    {
        useRTCam = enable;
        if (enable && camRTNeedsRecreation) RecreatePicture();
        RouteCameras();
        Overlaycam.Object.SetActive(enable);
        quad.OrNull()?.SetActive(enable);
    }

    public void SetCustomFrameRate(bool enable, float framesPerSecond)
    {
        enableCustomFPS = enable;
        frameRate = framesPerSecond;
        frozenPicture?.Destroy();
        frozenPicture = null;
        if (enable && camRT.Exists())
        {
            frozenPicture = new RenderTexture(camRT.Width, camRT.Height, "Frozen picture");
            UpdateCustomFrameRateScreen();
        }
        // Without a frozen picture, the quad goes back to showing camRT live.
        ShowOnQuad(frozenPicture ?? camRT);
    }

    public void UpdateCustomFrameRateScreen()
    {
        if (!camRT.Exists() || frozenPicture == null) return;
        lastCustomFPSUpdate = Time.Now;
        // The backgrounds are rendered before the main camera, which draws over them; only the
        // finished picture is copied.
        Drawing.Render(Bgcamstatic);
        Drawing.Render(BGcam);
        Drawing.Render(camobj);
        Drawing.Blit(camRT, frozenPicture);
    }

    public void CheckUpdateFrameRateScreen()
    {
        // The lock skips a single check. At a frame rate of 20, a new picture is due after 0.05
        // seconds.
        if (lockCustomFrameUpdate) lockCustomFrameUpdate = false;
        else if (enableCustomFPS && Time.Now - lastCustomFPSUpdate >= 1 / frameRate) UpdateCustomFrameRateScreen();
    }

    public override void OnDestroy()
    {
        camRT?.Destroy();
        frozenPicture?.Destroy();
    }

    private void RecreatePictureIfNeeded()
    {
        if (!useRTCam || !camRTNeedsRecreation) return;
        RecreatePicture();
        // The cameras still point to the destroyed texture until they are routed again.
        RouteCameras();
    }

    private void RecreatePicture()
    {
        camRT?.Destroy();
        camRT = new RenderTexture(Window.Width, Window.Height, "Game picture");
        // The size of a camera is half the height it shows, so a size of 5 at 16:9 makes the quad
        // about 17.8 by 10.
        float height = 2 * Overlaycam.Size;
        if (quad.Exists()) quad.Transform.LocalScale = new Vector3(height * Window.Aspect, height, 1);
        if (!enableCustomFPS) ShowOnQuad(camRT);
    }

    private void RouteCameras() => Bgcamstatic.Target = BGcam.Target = camobj.Target = useRTCam ? camRT : null;

    private void ShowOnQuad(Texture? picture) => camQuadMesh.OrNull()?.Material.SetTexture("_MainTex", picture);
}
