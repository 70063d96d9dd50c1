namespace Tessaroon;

/// <summary>
/// The game's camera. It follows the planets and pulses when they land. Level events move its parent, and positions here are
/// relative to that.
/// </summary>
[FrameOrder(FrameOrders.Camera)]
[LateOrder(FrameOrders.LateRendering)]
public sealed class scrCamera : QuorBase
{
    public const float DefaultCameraOrthoSize = 5;
    public const float CameraZ = -10;
    /// <summary>The layer of decorations in front of the path.</summary>
    private const int DecorationLayer = 7;

    public static scrCamera instance = null!;

    public Camera camobj = null!;
    public Camera BGcam = null!;
    public Camera Bgcamstatic = null!;
    public Camera Overlaycam = null!;
    public Camera? PausePlanetsCam;
    public bool calibrationScreen;
    /// <summary>Whether the camera keeps the offset with which it starts; for scenes with depth.</summary>
    public bool is3D;
    /// <summary>Whether the camera follows the planets; otherwise level events or scripts place it.</summary>
    public bool followMode = true;
    /// <summary>Whether effects rotate the camera, as in the game scene, instead of <see cref="Turn"/>.</summary>
    public bool editorRotation;

    // The background colour and its fades.
    public Color fromcol = Color.Clear, tocol = Color.Clear, col = Color.Clear;
    public float coltimer, coldur;

    // Keys for looking around a level in debug mode.
    private const float DebugMoveStep = 0.1f;
    private const float DebugZoomStep = 0.3f;

    // Following the planets, in positions relative to the camera's parent.

    /// <summary>
    /// Glides over a longer distance are faster if <see cref="followMovingPlatforms"/> is set. Their speed increases up to twice
    /// this distance.
    /// </summary>
    private const float SpeedUpDistance = 5;

    public bool isMoveTweening = true;
    /// <summary>Whether the camera keeps following between presses, and glides faster to distant targets.</summary>
    public bool followMovingPlatforms;
    /// <summary>Seconds since the glide began.</summary>
    public float timer;
    public Vector3 topos, pos, frompos;
    /// <summary>Duration of a glide in seconds.</summary>
    public float camspeed;
    public bool speedAffectedByBPMChanges;
    public bool speedAffectedBySpeedTrial = true;
    public bool lockedSpeed;
    public Vector3 offset, holdOffset;
    public Vector3 shake;
    /// <summary>Reference point of the last camera event that was relative to a tile or the origin.</summary>
    public Vector2 lastEventRelativePosition;
    public CamMovementType lastUsedMovementType;
    public int lastTileCamFloor;

    // Drawing to a texture that is shown on a quad. This also makes it possible to imitate a low frame rate.
    private RenderTexture? frozenFrame;

    public bool useRTCam;
    /// <summary>
    /// The texture to which the background and main cameras draw if <see cref="useRTCam"/> is set; as large as the picture in the
    /// window.
    /// </summary>
    public RenderTexture? camRT;
    public bool enableCustomFPS;
    public float frameRate = 60;
    /// <summary>
    /// Skips the next update at the custom frame rate, for code that has already updated the picture. Never set at present.
    /// </summary>
    public bool lockCustomFrameUpdate;
    public double lastCustomFPSUpdate;
    public MeshRenderer? camQuadMesh;
    public MeshRenderer flashPlusRendererBg = null!;
    public MeshRenderer flashPlusRendererFg = null!;
    public SceneObject? quad;

    // Menu scenes hold the camera on the part of the map on which the player walks.
    public int positionStateInt;

    // Rotation by tiles and built-in scenes. In the game scene, level events rotate the camera instead.
    public float rottimer;
    public float rotdur = 5;
    /// <summary>In degrees.</summary>
    public float torot, fromrot, rot;

    // Size of the view: pulses on landings, and zooms.
    private const float FailZoomSize = 100;
    private const float FailZoomSeconds = 10;
    /// <summary>Size of the view at 4:3 and narrower. At 16:9 and wider, the usual size is enough.</summary>
    private const float NarrowScreenSize = 6.7f, WideAspect = 16f / 9, NarrowAspect = 4f / 3;

    public bool isPulsingOnHit = true;
    public bool isSizeTweening = true;
    public bool isZoomingOut;
    /// <summary>Size of the view to which the camera returns after a pulse.</summary>
    public float camsizenormal = DefaultCameraOrthoSize;
    public float tosize, fromsize;
    public float sizeTweenTime = 1;
    public float userSizeMultiplier = 1;
    /// <summary>Factor on the size of the view, set by level events and scripts; 0 switches the camera off.</summary>
    public float zoomSize = 1;
    public float pulsemagnitude = 0.2f;
    public float pulsedur = 1;
    public float pulsetimer;

    public override void OnCreate()
    {
        instance = this;
        camobj = Get<Camera>()!;
        if (is3D) offset = Transform.LocalPosition with { Z = 0 };
        camQuadMesh = quad.OrNull()?.Get<MeshRenderer>();
    }

    public override void Start() => InitializeForScene();

    public override void Update()
    {
        RecreateRenderTextureIfNeeded();
        if (!(scnGame.instance.Exists() && controller.paused && followMode)) UpdateMovementAndBackground();
        if (isSizeTweening && controller.Exists() && !controller.paused) pulsetimer += Time.Delta;
        UpdateSize();
    }

    public override void LateUpdate() => CheckUpdateFrameRateScreen();

    /// <summary>Attaches scenery to the camera, so that its positions are relative to the middle of the screen.</summary>
    public void Attach(Transform scenery)
    {
        scenery.SetParent(Transform, keepWorldPosition: false);
        scenery.LocalPosition = new Vector3(0, 0, -CameraZ);
    }

    /// <summary>Resets the camera for a new run.</summary>
    public void Rewind()
    {
        isPulsingOnHit = isSizeTweening = isMoveTweening = true;
        isZoomingOut = calibrationScreen = false;
        topos = pos = frompos = Vector3.Zero;
        fromcol = tocol = col = Color.Clear;
        pulsemagnitude = 0.1f;
        pulsedur = coldur = 1;
        rotdur = 5;
        camsizenormal = fromsize = DefaultCameraOrthoSize;
        timer = coltimer = rottimer = pulsetimer = camspeed = torot = fromrot = rot = 0;
        Transform.LocalPosition = new Vector3(0, 0, CameraZ);
        InitializeForScene();
    }

    private void InitializeForScene()
    {
        topos = frompos = Transform.LocalPosition - (is3D ? offset + holdOffset : Vector3.Zero);
        if (GCS.lofiVersion) Object.FindChild("BgController")?.SetActive(true);
        if (!GCS.lofiVersion || calibrationScreen) tocol = camobj.ClearColor;
        tosize = camsizenormal;
        if (scnGame.instance.Exists()) editorRotation = true;
        camobj.LayerMask |= 1 << DecorationLayer;
    }

    private void UpdateMovementAndBackground()
    {
        if (QelC.debug) HandleDebugKeys();
        if (!GCS.d_freeroam)
        {
            camspeed = GlideSeconds();
            timer += Time.Delta;
            PinTargetToPositionState();
            if (isMoveTweening || controller.gameworld) Glide();
        }
        if (!editorRotation) Turn();
        FadeBackground();
    }

    /// <summary>Progress of a transition, 0 to 1. Without a duration, it is over at once.</summary>
    private static float Progress(float seconds, float duration) => duration <= 0 ? 1 : Numbers.Clamp01(seconds / duration);

    /// <summary>Fades the background from a colour (white when none is given) to that of the colour scheme.</summary>
    public void FlashBg(Color? from = null)
    {
        fromcol = from ?? Color.White;
        tocol = scrVfx.instance.currentColourScheme.colourBg;
        coltimer = 0;
    }

    public void SetBgColour()
    {
        tocol = scrVfx.instance.currentColourScheme.colourBg;
        coltimer = coldur;
    }

    private void FadeBackground()
    {
        coltimer += Time.Delta;
        col = fromcol + (tocol - fromcol) * Progress(coltimer, coldur);
        camobj.ClearColor = col;
    }

    private void HandleDebugKeys()
    {
        if (Input.WentDown(KeyCode.Tab)) ViewObjectInstant(controller.chosenPlanet.Transform);
        if (Input.WentDown(KeyCode.W)) GCS.d_freeroam = !GCS.d_freeroam;
        float step = Input.IsShiftHeld ? 4 * DebugMoveStep : DebugMoveStep;
        if (GCS.d_freeroam) Transform.LocalPosition += new Vector3(ArrowKeyDirection() * step, 0);
        float zoom = Axis(KeyCode.Minus, KeyCode.Equals) * DebugZoomStep;
        if (zoom != 0) setNewCamSizeNormal(camobj.Size + zoom, smooth: false);
    }

    private static Vector2 ArrowKeyDirection() =>
        new(Axis(KeyCode.LeftArrow, KeyCode.RightArrow), Axis(KeyCode.DownArrow, KeyCode.UpArrow));

    private static float Axis(KeyCode negativeKey, KeyCode positiveKey) => (Input.IsHeld(positiveKey) ? 1 : 0) - (Input.IsHeld(negativeKey) ? 1 : 0);

    public void Refocus(Transform thing) => Refocus(thing.Position);

    public void Refocus(Vector3 point)
    {
        frompos = pos;
        topos = point with { Z = CameraZ };
        timer = 0;
    }

    /// <summary>Moves the glide along with a platform that carries the planets, so that they stay put on the screen.</summary>
    public void ShiftGlide(Vector3 delta)
    {
        frompos += delta;
        topos += delta;
    }

    public void ViewObjectInstant(Transform thing, bool includeOffset = false) =>
        JumpTo(thing.Position, includeOffset || is3D ? offset + holdOffset : Vector3.Zero);

    public void ViewVectorInstant(Vector2 point, bool includeOffset = false) =>
        JumpTo(new Vector3(point, 0), includeOffset || is3D ? offset : Vector3.Zero);

    /// <summary>Stops following the planets. From now on, level events or scripts place the camera.</summary>
    public void SetToFreeMode()
    {
        topos = pos = frompos = Transform.LocalPosition = new Vector3(0, 0, CameraZ);
        followMode = false;
    }

    public void SetXOffset(float x) => offset.X = x;
    public void SetYOffset(float y) => offset.Y = y;
    public void SetHoldOffset(Vector3 vector) => holdOffset = vector;
    public void SetHoldXOffset(float x) => holdOffset.X = x;
    public void SetHoldYOffset(float y) => holdOffset.Y = y;

    private void JumpTo(Vector3 point, Vector3 shift)
    {
        topos = point with { Z = CameraZ };
        frompos = pos = Transform.LocalPosition = (point + shift) with { Z = CameraZ };
    }

    private float GlideSeconds()
    {
        if (scnGame.instance.Exists()) return (float)(60 / (conductor.song.Pitch * conductor.bpm * controller.speed) * 2);
        if (lockedSpeed) return camspeed;
        double seconds = conductor.crotchetAtStart * 2;
        if (speedAffectedByBPMChanges) seconds /= controller.speed;
        if (speedAffectedBySpeedTrial) seconds /= GCS.currentSpeedTrial;
        return (float)seconds;
    }

    private void Glide()
    {
        float seconds = camspeed;
        if (followMovingPlatforms)
        {
            float distance = Vector3.Distance(frompos, topos);
            seconds /= 1 + 0.5f * Numbers.Clamp01((distance - SpeedUpDistance) / SpeedUpDistance);
        }
        pos = frompos + (topos + offset + holdOffset - frompos) * Progress(timer, seconds);
        Transform.LocalPosition = pos + shake with { Z = 0 };
    }

    public bool camRTNeedsRecreation => !camRT.Exists() || camRT.Width != Window.Width || camRT.Height != Window.Height;

    /// <summary>
    /// Makes the cameras draw to a texture or directly to the screen. Only levels with certain effects need the texture, which
    /// takes much time and memory at high resolutions.
    /// </summary>
    public void SetupRTCam(bool enable)
    {
        useRTCam = enable;
        if (!enable) camRT?.Destroy();
        else if (camRTNeedsRecreation) RecreateRenderTexture();
        SetCameraTargets();
        Overlaycam.Object.SetActive(enable);
        quad.OrNull()?.SetActive(enable);
    }

    public void SetCustomFrameRate(bool enable, float framesPerSecond)
    {
        enableCustomFPS = enable;
        frameRate = framesPerSecond;
        frozenFrame?.Destroy();
        frozenFrame = null;
        if (enable && camRT.Exists())
        {
            frozenFrame = new RenderTexture(camRT.Width, camRT.Height, "Frozen picture");
            UpdateCustomFrameRateScreen();
        }
        ShowOnQuad(frozenFrame ?? camRT);
    }

    public void UpdateCustomFrameRateScreen()
    {
        if (!camRT.Exists() || frozenFrame == null) return;
        lastCustomFPSUpdate = Time.Now;
        Drawing.Render(Bgcamstatic);
        Drawing.Render(BGcam);
        Drawing.Render(camobj);
        Drawing.Blit(camRT, frozenFrame);
    }

    public void CheckUpdateFrameRateScreen()
    {
        if (lockCustomFrameUpdate) lockCustomFrameUpdate = false;
        else if (enableCustomFPS && Time.Now - lastCustomFPSUpdate >= 1 / frameRate) UpdateCustomFrameRateScreen();
    }

    public override void OnDestroy()
    {
        camRT?.Destroy();
        frozenFrame?.Destroy();
    }

    private void RecreateRenderTextureIfNeeded()
    {
        if (!useRTCam || !camRTNeedsRecreation) return;
        RecreateRenderTexture();
        SetCameraTargets();
    }

    private void RecreateRenderTexture()
    {
        camRT?.Destroy();
        camRT = new RenderTexture(Window.Width, Window.Height, "Game picture");
        // With a HallOfMirrors event, no camera clears it.
        Drawing.Clear(camRT, Bgcamstatic.ClearColor);
        float height = 2 * Overlaycam.Size;
        if (quad.Exists()) quad.Transform.LocalScale = new Vector3(height * Window.Aspect, height, 1);
        if (!enableCustomFPS) ShowOnQuad(camRT);
    }

    private void SetCameraTargets() => Bgcamstatic.Target = BGcam.Target = camobj.Target = useRTCam ? camRT : null;

    private void ShowOnQuad(Texture? picture) => camQuadMesh.OrNull()?.Material.SetTexture("_MainTex", picture);

    public PositionState positionState
    {
        get => (PositionState)positionStateInt;
        set => positionStateInt = (int)value;
    }

    public void SetPositionState(PositionState state) => positionState = state;

    private void PinTargetToPositionState()
    {
        if (!followMode || positionState is PositionState.None or PositionState.ChangingRoom2) return;
        if (positionState == PositionState.HopGem && Persistence.unlockedXF) positionState = PositionState.Origin;
        (float? x, float? y) = PinnedTarget(positionState);
        topos = new Vector3(x ?? topos.X, y ?? topos.Y, CameraZ);
    }

    /// <summary>The coordinates that a state fixes. Along the other axes, the camera keeps following the planets.</summary>
    private static (float? X, float? Y) PinnedTarget(PositionState state) => state switch
    {
        PositionState.Origin => (0, 0),
        PositionState.Levels => (null, -2),
        PositionState.DLC => (null, -12),
        PositionState.Xtra => (-9, 13),
        PositionState.HopGem => (0, 3),
        PositionState.ChangingRoom => (0, null),
        PositionState.XtraIsland => (0, 11),
        PositionState.CLS => (-5.5f, null),
        PositionState.CrownIsland => (0, 24.5f),
        PositionState.LyrrixIsland => (-25, 24),
        PositionState.CLSIntro => (0, 1.6f),
        PositionState.ExitPemmelWorld => (8, -4),
        PositionState.ToPemmelWorld => (8, null),
        PositionState.PemmelMenu0TopLane => (null, 3),
        PositionState.PemmelMenu0BottomLane => (null, -10),
        PositionState.PemmelMenu1TopLane => (null, 15),
        PositionState.PemmelMenu2TopLane => (null, 5),
        PositionState.PemmelMenu2BottomLane => (null, -11),
        PositionState.PemmelMenu3TopLane => (null, 5),
        PositionState.PemmelMenu3BottomLane => (null, -5),
        PositionState.ZephraneCredits => (42, 1.5f),
        _ => (null, null),
    };

    /// <summary>Rotates the camera further by an angle.</summary>
    public void RotateSmooth(float angleDeg) => SetRotAngleLerp(rot, torot + angleDeg, rotdur);

    public void SetRotAngleLerp(float from, float to, float seconds)
    {
        fromrot = from;
        torot = to;
        rotdur = seconds;
        rottimer = 0;
    }

    private void Turn()
    {
        rottimer += Time.Delta;
        rot = fromrot + (torot - fromrot) * Progress(rottimer, rotdur);
        Transform.EulerDeg = Transform.EulerDeg with { Z = rot };
    }

    /// <summary>Zooms in briefly when the planets have landed, unless the player or the level has switched this off.</summary>
    public void Pulse()
    {
        if (controller.visualEffects == VisualEffects.Minimum) return;
        if (scnGame.instance.Exists() && !scnGame.instance.levelData.pulseCamOnLandingFloor) return;
        setCamSizeLerp(camsizenormal - pulsemagnitude, camsizenormal, pulsedur);
    }

    /// <summary>Zooms out slowly after a fail, unless <see cref="GCS.DisableAllZooming"/> is set, as it is by default.</summary>
    public void ZoomOut()
    {
        if (GCS.DisableAllZooming) return;
        setCamSizeLerp(fromsize, FailZoomSize, FailZoomSeconds);
        isZoomingOut = true;
    }

    /// <summary>Enlarges the view on narrow screens, to cut nothing off at the sides. Maps and hubs call it each frame.</summary>
    public void FitNarrowScreen()
    {
        float narrowness = Numbers.Clamp01((WideAspect - Window.Aspect) / (WideAspect - NarrowAspect));
        float size = DefaultCameraOrthoSize + narrowness * (NarrowScreenSize - DefaultCameraOrthoSize);
        if (size != camsizenormal) tosize = size;
        camsizenormal = BGcam.Size = Bgcamstatic.Size = size;
    }

    public void setCamSizeInstant(float size) => fromsize = tosize = size;

    /// <summary>Changes the size from the current one. With -999 seconds, this takes as long as the last change.</summary>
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

    /// <summary>
    /// Applies <see cref="zoomSize"/> and the running pulse to the view. Scripts that set the zoom in each frame call this as
    /// well, because the camera has already been updated by then.
    /// </summary>
    public void UpdateSize()
    {
        if (!isSizeTweening || !controller.Exists()) return;
        camobj.Enabled = zoomSize != 0;
        if (zoomSize == 0) return;
        float size = fromsize + (tosize - fromsize) * Progress(pulsetimer, sizeTweenTime);
        camobj.Size = zoomSize * size * userSizeMultiplier;
        // Scenery with perspective isn't zoomed together with the path.
        if (BGcam.Exists()) BGcam.Size = BGcam.HasPerspective ? DefaultCameraOrthoSize : camobj.Size;
    }
}
