namespace Tessaroon;

/// <summary>
/// Moves, turns and zooms the camera, for example for MoveCamera events, the level's initial camera settings and free roam.
/// Movements apply to the camera's parent, so that the camera itself can keep following the planets.
/// </summary>
public sealed class ffxCameraPlus : ffxPlusBase
{
    /// <summary>Shared by all camera moves. A new one first completes the running tweens that it replaces.</summary>
    public static Tween? moveXTween, moveYTween, rotationTween, zoomTween;
    /// <summary>Whether a move without a <see cref="movementType"/> starts from the current position, as in old levels.</summary>
    public static bool legacyRelativeTo;

    /// <summary>
    /// In world units. An axis that is NaN isn't moved. If the effect sets <see cref="movementType"/>, NaN counts as 0, except in
    /// the cases of <see cref="KeepsOmittedAxis"/>.
    /// </summary>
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
    /// <summary>
    /// Whether the effect also runs with reduced effects in scenes without a level file. In level files, all camera moves do.
    /// </summary>
    public bool dontDisable;
    /// <summary>Whether the effect does nothing while the camera follows the planets.</summary>
    public bool isSkippedWhileFollowing;
    /// <summary>Target position of the parent.</summary>
    public Vector2 finalPos;

    public bool movementTypeIsLastPosition =>
        movementType is CamMovementType.LastPosition or CamMovementType.LastPositionNoRotation;

    protected override IReadOnlyList<Tween?>? eventTweens => [moveXTween, moveYTween, rotationTween, zoomTween];

    /// <summary>True for one built-in level: a start in the middle completes all camera moves begun by then.</summary>
    protected override bool CompletesOnSeek => currentLevel == "XO-X";

    private CamMovementType EffectiveMovementType => movementTypeUsed ? movementType : cam.lastUsedMovementType;
    /// <summary>
    /// Whether this is a move of an old level without a <see cref="movementType"/>. It ignores the type of the previous move.
    /// </summary>
    private bool isLegacyWithoutMovementType => legacyRelativeTo && !movementTypeUsed;

    public override void OnCreate()
    {
        base.OnCreate();
        disableIfMinFx = !disableIfMaxFx && !dontDisable;
        if (disableIfMaxFx && ctrl.visualEffects == VisualEffects.Minimum) dontDisable = true;
        camParent = scnGame.instance.Exists() ? scnGame.instance.camParent : cam.Transform.Parent!;
        if (floor.Exists()) floorPos = floor.Transform.Position;
    }

    /// <summary>Finds camera and controller for a move that isn't on a tile.</summary>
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
    }

    public override void ScrubToTime(float t)
    {
        if (vfx.HasReducedEffects ? !dontDisable : disableIfMaxFx)
        {
            triggered = true;
            return;
        }
        base.ScrubToTime(t);
        if (EffectiveMovementType == CamMovementType.Player && endTime < t) cam.ViewObjectInstant(ctrl.chosenPlanet.Transform);
    }

    public override void StartEffect()
    {
        if (isSkippedWhileFollowing && cam.followMode) return;
        if (KeepsOmittedAxis()) movementTypeUsed = false;
        CompleteRunningMoves();
        AdjustDurationForHardbake();

        Vector3 parentPos = camParent.Position;
        var parent2D = new Vector2(parentPos.X, parentPos.Y);
        float baseRot = EffectiveMovementType == CamMovementType.LastPosition && !isLegacyWithoutMovementType ? vfx.camAngle : 0;
        finalPos = SetFollowModeAndFindTarget(parentPos, parent2D);
        if (movementTypeUsed) cam.lastUsedMovementType = movementType;

        if (movementTypeUsed || positionUsed) MoveParent();
        if (rotationUsed || movementTypeUsed && movementTypeIsLastPosition)
            rotationTween = StartTween(() => vfx.camAngle, angle => vfx.camAngle = angle, baseRot + targetRot);
        if (zoomUsed) zoomTween = StartTween(() => cam.zoomSize, zoom => cam.zoomSize = zoom, targetZoom);
    }

    /// <summary>
    /// Whether the effect repeats the type of the previous move (Player, or Tile with the same tile) but leaves out an axis of
    /// the position. That axis then keeps its value.
    /// </summary>
    private bool KeepsOmittedAxis() =>
        movementTypeUsed && movementType is CamMovementType.Player or CamMovementType.Tile
        && movementType == cam.lastUsedMovementType
        && positionUsed && (float.IsNaN(targetPos.X) || float.IsNaN(targetPos.Y))
        && (movementType != CamMovementType.Tile || floor.Exists() && floor.seqID == cam.lastTileCamFloor);

    private void CompleteRunningMoves()
    {
        if (positionUsed || movementTypeUsed)
        {
            if (!float.IsNaN(targetPos.X) || movementTypeUsed) moveXTween?.Kill(complete: true);
            if (!float.IsNaN(targetPos.Y) || movementTypeUsed) moveYTween?.Kill(complete: true);
        }
        if (rotationUsed || movementTypeUsed && movementTypeIsLastPosition) rotationTween?.Kill(complete: true);
        if (zoomUsed) zoomTween?.Kill(complete: true);
    }

    /// <summary>
    /// Returns the target position of the parent. Also makes the camera follow the planets, or stop following them, if the type
    /// requires it.
    /// </summary>
    private Vector2 SetFollowModeAndFindTarget(Vector3 parentPos, Vector2 parent2D)
    {
        Vector2 offset = targetPos;
        if (movementTypeUsed) offset = QelUtils.SetIfNaN(offset, Vector2.Zero);
        Vector2 movedParentPos = positionUsed ? offset + parent2D : parent2D;
        if (isLegacyWithoutMovementType) return movedParentPos;

        Vector2 relative = positionUsed ? offset : cam.lastEventRelativePosition - parent2D;
        switch (EffectiveMovementType)
        {
            case CamMovementType.Player:
                if (!cam.followMode) FollowPlanets(parentPos);
                return relative;
            case CamMovementType.Tile:
                if (cam.followMode) StopFollowingPlanets();
                cam.lastEventRelativePosition = new Vector2(floorPos.X, floorPos.Y);
                if (floor.Exists()) cam.lastTileCamFloor = floor.seqID;
                return relative + cam.lastEventRelativePosition;
            case CamMovementType.Global:
                if (cam.followMode) StopFollowingPlanets();
                cam.lastEventRelativePosition = Vector2.Zero;
                return relative;
            default:
                return movedParentPos;
        }
    }

    /// <summary>
    /// Starts to follow the planets without a jump in the picture: the parent then glides to its offset, and the camera to the
    /// planets.
    /// </summary>
    private void FollowPlanets(Vector3 parentPos)
    {
        Vector3 pivot = ctrl.chosenPlanet.Transform.Position;
        camParent.Position = parentPos - pivot;
        cam.Transform.Position = parentPos with { Z = parentPos.Z + scrCamera.CameraZ };
        cam.frompos = cam.Transform.LocalPosition;
        cam.topos = pivot with { Z = pivot.Z + scrCamera.CameraZ };
        cam.timer = 0;
        cam.followMode = true;
    }

    private void StopFollowingPlanets()
    {
        Vector3 position = cam.Transform.Position;
        camParent.Position = position with { Z = position.Z - scrCamera.CameraZ };
        cam.SetToFreeMode();
    }

    private void MoveParent()
    {
        Transform parent = camParent;
        if (!float.IsNaN(finalPos.X)) moveXTween = StartTween(() => parent.Position.X, parent.MoveX, finalPos.X);
        if (!float.IsNaN(finalPos.Y)) moveYTween = StartTween(() => parent.Position.Y, parent.MoveY, finalPos.Y);
    }

    private Tween StartTween(Func<float> get, Action<float> set, float end) =>
        Tweens.To(get, set, end, duration).WithEase(ease).WithTarget(camParent).StartNow();
}
