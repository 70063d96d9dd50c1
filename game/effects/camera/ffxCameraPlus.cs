namespace Tessaroon;

/// <summary>
/// Moves, turns and zooms the camera: MoveCamera events, the level's start camera, free roam. It moves the camera's
/// parent, while the camera may go on following the planets inside it.
/// </summary>
public sealed partial class ffxCameraPlus : ffxPlusBase
{
    /// <summary>Shared by all camera moves: a new one lands the last one's.</summary>
    public static Tween? moveXTween, moveYTween, rotationTween, zoomTween;
    /// <summary>Old levels: a move that names nothing to be relative to starts from where the camera is.</summary>
    public static bool legacyRelativeTo;

    /// <summary>In world units; an axis that is not a number stays as it is.</summary>
    public Vector2 targetPos;
    public bool positionUsed = true;
    public float targetRot;
    public bool rotationUsed = true;
    public float targetZoom;
    public bool zoomUsed = true;
    public Transform camParent = null!;
    public CamMovementType movementType;
    public bool movementTypeUsed = true;
    public Vector3 floorPos;
    /// <summary>Runs even with the fewest visual effects.</summary>
    public bool dontDisable;
    /// <summary>Where the parent ends.</summary>
    public Vector2 finalPos;

    public bool movementTypeIsLastPosition =>
        movementType is CamMovementType.LastPosition or CamMovementType.LastPositionNoRotation;

    protected override IReadOnlyList<Tween?>? eventTweens => [moveXTween, moveYTween, rotationTween, zoomTween];

    /// <summary>One built-in level starts in the middle of long camera moves and wants them done.</summary>
    protected override bool LandsWhenPassed => currentLevel == "XO-X";

    private CamMovementType TypeInForce => movementTypeUsed ? movementType : cam.lastUsedMovementType;
    /// <summary>In an old level, what names nothing to be relative to takes nothing over from the move before.</summary>
    private bool isOldUnrelated => legacyRelativeTo && !movementTypeUsed;

    public override void OnCreate()
    {
        base.OnCreate();
        disableIfMinFx = !disableIfMaxFx && !dontDisable;
        if (disableIfMaxFx && ctrl.visualEffects == VisualEffects.Minimum) dontDisable = true;
        camParent = scnGame.instance.Exists() ? scnGame.instance.camParent : cam.Transform.Parent!;
        if (floor.Exists()) floorPos = floor.Transform.Position;
    }

    /// <summary>For a move that no level event made.</summary>
    public void ForceUpdateCamParent()
    {
        cam = scrCamera.instance;
        camParent = cam.Transform.Parent!;
        ctrl = scrController.instance;
        vfx = scrVfxPlus.instance;
    }

    public override void Decode(LevelEvent evnt)
    {
        duration = evnt.GetFloat("duration") * crotchet;
        targetPos = evnt.GetVector2("position") * ctrl.tileSize;
        targetRot = evnt.GetFloat("rotation");
        targetZoom = evnt.GetFloat("zoom") / 100;
        ease = evnt.Get<Ease>("ease");
        movementType = evnt.Get<CamMovementType>("relativeTo");
        positionUsed = !evnt.disabled["position"];
        rotationUsed = !evnt.disabled["rotation"];
        zoomUsed = !evnt.disabled["zoom"];
        movementTypeUsed = !evnt.disabled["relativeTo"];
        if (evnt.data.ContainsKey("dontDisable")) dontDisable = evnt.GetBool("dontDisable");
        if (evnt.data.ContainsKey("minVfxOnly")) disableIfMaxFx = evnt.GetBool("minVfxOnly");
    }

    public override void ScrubToTime(float t)
    {
        if (vfx.HasFewEffects ? !dontDisable : disableIfMaxFx)
        {
            triggered = true;
            return;
        }
        base.ScrubToTime(t);
        if (TypeInForce == CamMovementType.Player && endTime < t) cam.ViewObjectInstant(ctrl.chosenPlanet.Transform);
    }
}
