namespace Tessaroon;

public sealed partial class scrCamera
{
    public bool isPulsingOnHit = true;
    public bool isSizeTweening = true;
    public bool isZoomingOut;
    public float camsizenormal = DefaultCameraOrthoSize;
    public float tosize, fromsize;
    public float sizeTweenTime = 1;
    public float userSizeMultiplier = 1;
    /// <summary>Set by level events; 0 switches the camera off.</summary>
    public float zoomSize = 1;
    public float pulsemagnitude = 0.2f;
    public float pulsedur = 1;
    public float pulsetimer;

    public void Pulse() { } // declared only
    /// <summary>The run has failed.</summary>
    public void ZoomOut() { } // declared only
    public void setCamSizeInstant(float size) { } // declared only
    public void setCamSizeSmooth(float size, float seconds) { } // declared only
    public void setCamSizeLerp(float from, float to, float seconds) { } // declared only
    public void setNewCamSizeNormal(float size, bool smooth) { } // declared only
}
