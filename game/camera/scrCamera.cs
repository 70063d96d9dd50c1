namespace Tessaroon;

/// <summary>
/// The game's camera: glides after the planets, pulses when they land and zooms out when the run fails. Level events move
/// its parent; what happens here is relative to that.
/// </summary>
[FrameOrder(FrameOrders.Camera)]
[LateOrder(FrameOrders.LatePicture)]
public sealed partial class scrCamera : QuorBase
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
    /// <summary>A scene with depth: the camera keeps the distance it starts with.</summary>
    public bool is3D;
    /// <summary>Follows the planets; off, level events place it.</summary>
    public bool followMode = true;
    /// <summary>A game scene exists: effects turn the camera, not its own timer.</summary>
    public bool editorRotation;

    public override void OnCreate()
    {
        instance = this;
        camobj = Get<Camera>()!;
        if (is3D) offset = Transform.LocalPosition with { Z = 0 };
        camQuadMesh = quad.OrNull()?.Get<MeshRenderer>();
        if (forceRTCam) SetupRTCam(true);
    }

    public override void Start() => BeginScene();

    public override void Update()
    {
        RecreatePictureIfNeeded();
        if (!(scnGame.instance.Exists() && controller.paused && followMode)) MoveAndTurn();
        UpdateSize();
    }

    public override void LateUpdate() => CheckUpdateFrameRateScreen();

    /// <summary>Lets scenery go along with the view: its places then count from the middle of the screen.</summary>
    public void Carry(Transform scenery)
    {
        scenery.SetParent(Transform, keepWorldPosition: false);
        scenery.LocalPosition = new Vector3(0, 0, -CameraZ);
    }

    /// <summary>Back to the start of a level.</summary>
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
        BeginScene();
    }

    private void BeginScene()
    {
        topos = frompos = Transform.LocalPosition - (is3D ? offset + holdOffset : Vector3.Zero);
        if (GCS.lofiVersion) Object.Child("BgController")?.SetActive(true);
        if (!GCS.lofiVersion || calibrationScreen) tocol = camobj.ClearColor;
        tosize = camsizenormal;
        if (scnGame.instance.Exists()) editorRotation = true;
        camobj.LayerMask |= 1 << DecorationLayer;
    }

    private void MoveAndTurn()
    {
        if (QelC.debug) HandleDebugKeys();
        if (!GCS.d_freeroam)
        {
            camspeed = GlideSeconds();
            timer += Time.Delta;
            PinToPositionState();
            if (isMoveTweening || controller.gameworld) Glide();
        }
        if (!editorRotation) Turn();
        FadeBackground();
    }

    /// <summary>How far a fade of some length has come; one without length is over at once.</summary>
    private static float Progress(float seconds, float duration) => duration <= 0 ? 1 : Numbers.Clamp01(seconds / duration);
}
