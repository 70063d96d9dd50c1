namespace Tessaroon;

/// <summary>Moves, turns and zooms the camera (MoveCamera events, the level's start camera, free roam).</summary>
public sealed class ffxCameraPlus : ffxPlusBase
{
    public static Tween? moveXTween, moveYTween, rotationTween, zoomTween;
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
    public Vector2 finalPos;

    public bool movementTypeIsLastPosition => movementType is CamMovementType.LastPosition or CamMovementType.LastPositionNoRotation;

    protected override IReadOnlyList<Tween?>? eventTweens => [moveXTween, moveYTween, rotationTween, zoomTween];

    /// <summary>For a move that no level event made.</summary>
    public void ForceUpdateCamParent() { } // declared only

    public override void StartEffect() { } // declared only
}
