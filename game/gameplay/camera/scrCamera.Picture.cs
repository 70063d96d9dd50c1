namespace Tessaroon;

/// <summary>Drawing through a texture shown on a quad, which also allows the low frame rate look.</summary>
public sealed partial class scrCamera
{
    public bool forceRTCam;
    public bool useRTCam;
    public RenderTexture? camRT;
    public bool enableCustomFPS;
    public float frameRate = 60;
    public bool lockCustomFrameUpdate;
    public double lastCustomFPSUpdate;
    public MeshRenderer? camQuadMesh;
    public MeshRenderer flashPlusRendererBg = null!;
    public MeshRenderer flashPlusRendererFg = null!;
    public SceneObject? quad;

    public bool camRTNeedsRecreation => camRT == null || camRT.Width != Window.Width || camRT.Height != Window.Height;

    public void SetupRTCam(bool enable) { } // declared only
    public void SetCustomFrameRate(bool enable, float framesPerSecond) { } // declared only
    public void UpdateCustomFrameRateScreen() { } // declared only
    public void CheckUpdateFrameRateScreen() { } // declared only
}
