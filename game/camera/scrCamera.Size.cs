namespace Tessaroon;

/// <summary>How much the camera shows: the pulse of landings and the zooms.</summary>
public sealed partial class scrCamera
{
    private const float FailSize = 100;
    private const float FailZoomSeconds = 10;
    /// <summary>At 4:3 and narrower; at 16:9 and wider the usual size is enough.</summary>
    private const float NarrowSize = 6.7f, WideRatio = 16f / 9, NarrowRatio = 4f / 3;

    public bool isPulsingOnHit = true;
    public bool isSizeTweening = true;
    public bool isZoomingOut;
    /// <summary>What the camera comes back to after a pulse.</summary>
    public float camsizenormal = DefaultCameraOrthoSize;
    public float tosize, fromsize;
    public float sizeTweenTime = 1;
    public float userSizeMultiplier = 1;
    /// <summary>Set by level events; 0 switches the camera off.</summary>
    public float zoomSize = 1;
    public float pulsemagnitude = 0.2f;
    public float pulsedur = 1;
    public float pulsetimer;

    /// <summary>The planets have landed.</summary>
    public void Pulse()
    {
        if (controller.visualEffects == VisualEffects.Minimum) return;
        if (scnGame.instance.Exists() && !scnGame.instance.levelData.pulseCamOnLandingFloor) return;
        setCamSizeLerp(camsizenormal - pulsemagnitude, camsizenormal, pulsedur);
    }

    /// <summary>The run has failed.</summary>
    public void ZoomOut()
    {
        if (GCS.DisableAllZooming) return;
        setCamSizeLerp(fromsize, FailSize, FailZoomSeconds);
        isZoomingOut = true;
    }

    /// <summary>Narrow screens show more above and below, so that nothing is cut off at the sides. Maps and hubs ask for it each frame.</summary>
    public void FitNarrowScreen()
    {
        float narrowness = Numbers.Clamp01((WideRatio - Window.Aspect) / (WideRatio - NarrowRatio));
        float size = DefaultCameraOrthoSize + narrowness * (NarrowSize - DefaultCameraOrthoSize);
        if (size != camsizenormal) tosize = size;
        camsizenormal = BGcam.Size = Bgcamstatic.Size = size;
    }

    public void setCamSizeInstant(float size) => fromsize = tosize = size;

    /// <summary>From the present size; -999 seconds keep the length of the last change.</summary>
    public void setCamSizeSmooth(float size, float seconds)
    {
        setCamSizeLerp(camobj.Size, size, seconds == -999 ? sizeTweenTime : seconds);
        camsizenormal = size;
    }

    public void setCamSizeLerp(float from, float to, float seconds)
    {
        fromsize = from;
        tosize = to;
        sizeTweenTime = seconds;
        pulsetimer = 0;
    }

    public void setNewCamSizeNormal(float size, bool smooth)
    {
        if (smooth) setCamSizeSmooth(size, -999);
        else setCamSizeInstant(size);
        camsizenormal = size;
    }

    public void UpdateSize()
    {
        if (!isSizeTweening || !controller.Exists()) return;
        if (!controller.paused) pulsetimer += Time.Delta;
        camobj.Enabled = zoomSize != 0;
        if (zoomSize == 0) return;
        float size = fromsize + (tosize - fromsize) * Progress(pulsetimer, sizeTweenTime);
        camobj.Size = zoomSize * size * userSizeMultiplier;
        // Scenery with perspective keeps its distance while the road is zoomed.
        if (BGcam.Exists()) BGcam.Size = BGcam.HasPerspective ? DefaultCameraOrthoSize : camobj.Size;
    }
}
