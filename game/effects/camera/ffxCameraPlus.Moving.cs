/*
 * Starts a camera move: lands the tweens it replaces, finds where the camera's parent must end,
 * then tweens position, angle and zoom. The last mode, tile and reference position stay on the
 * camera, so a move can depend on the one before it. FindEnd may itself shift the parent and
 * switch following on or off, so it has to run before MoveParent starts its tweens.
 */
namespace Tessaroon;

public sealed partial class ffxCameraPlus
{
    public override void StartEffect()
    {
        // Must come first: with the flag cleared, LandRunningMoves spares the omitted axis and
        // FindEnd leaves it NaN, so that MoveParent skips it.
        if (RepeatsLastMode()) movementTypeUsed = false;
        LandRunningMoves();
        AdjustDurationForHardbake();

        // Read after the landing, so that offsets count from where the replaced moves end, and
        // before FindEnd can shift the parent.
        Vector3 parentPos = camParent.Position;
        var parent2D = new Vector2(parentPos.X, parentPos.Y);
        // LastPosition adds the turn to the current angle: at 30, a targetRot of 15 ends at 45.
        // Otherwise it ends at 15.
        float baseRot = TypeInForce == CamMovementType.LastPosition && !isOldUnrelated ? vfx.camAngle : 0;
        finalPos = FindEnd(parentPos, parent2D);
        if (movementTypeUsed) cam.lastUsedMovementType = movementType;

        if (movementTypeUsed || positionUsed) MoveParent();
        if (rotationUsed || movementTypeUsed && movementTypeIsLastPosition)
            rotationTween = Run(() => vfx.camAngle, angle => vfx.camAngle = angle, baseRot + targetRot);
        if (zoomUsed) zoomTween = Run(() => cam.zoomSize, zoom => cam.zoomSize = zoom, targetZoom);
    }

    /// <summary>The same mode again, with an axis left out: that axis keeps what the move before gave it.</summary>
    private bool RepeatsLastMode() =>
        movementTypeUsed && movementType is CamMovementType.Player or CamMovementType.Tile
        && movementType == cam.lastUsedMovementType
        && positionUsed && (float.IsNaN(targetPos.X) || float.IsNaN(targetPos.Y))
        && (movementType != CamMovementType.Tile || floor.Exists() && floor.seqID == cam.lastTileCamFloor);

    private void LandRunningMoves()
    {
        if (positionUsed || movementTypeUsed)
        {
            if (!float.IsNaN(targetPos.X) || movementTypeUsed) moveXTween?.Kill(complete: true);
            if (!float.IsNaN(targetPos.Y) || movementTypeUsed) moveYTween?.Kill(complete: true);
        }
        if (rotationUsed || movementTypeUsed && movementTypeIsLastPosition) rotationTween?.Kill(complete: true);
        if (zoomUsed) zoomTween?.Kill(complete: true);
    }

    /// <summary>Where the parent goes; on the way the camera changes between following the planets and standing free.</summary>
    private Vector2 FindEnd(Vector3 parentPos, Vector2 parent2D)
    {
        Vector2 given = targetPos;
        if (movementTypeUsed) given = QelUtils.SetIfNaN(given, Vector2.Zero);
        // NaN survives the sum: (2, NaN) with the parent at (10, 5) gives (12, NaN).
        Vector2 fromHere = positionUsed ? given + parent2D : parent2D;
        if (isOldUnrelated) return fromHere;

        // Taken before the switch, whose Tile and Global cases overwrite
        // lastEventRelativePosition.
        Vector2 relative = positionUsed ? given : cam.lastEventRelativePosition - parent2D;
        switch (TypeInForce)
        {
            case CamMovementType.Player:
                if (!cam.followMode) FollowPlanets(parentPos);
                return relative;
            case CamMovementType.Tile:
                if (cam.followMode) StandFree();
                cam.lastEventRelativePosition = new Vector2(floorPos.X, floorPos.Y);
                if (floor.Exists()) cam.lastTileCamFloor = floor.seqID;
                return relative + cam.lastEventRelativePosition;
            case CamMovementType.Global:
                if (cam.followMode) StandFree();
                cam.lastEventRelativePosition = Vector2.Zero;
                return relative;
            default:
                return fromHere;
        }
    }

    /// <summary>The picture stands still; then the parent glides to its offset and the camera to the planets.</summary>
    private void FollowPlanets(Vector3 parentPos)
    {
        Vector3 pivot = ctrl.chosenPlanet.Transform.Position;
        camParent.Position = parentPos - pivot;
        // Set after the parent, which carries the camera along, and before the local position is
        // read. With an unturned, unscaled parent at X 10 and the pivot at 4, the parent goes to 6
        // and the camera's local X becomes 4.
        cam.Transform.Position = parentPos with { Z = parentPos.Z + scrCamera.CameraZ };
        cam.frompos = cam.Transform.LocalPosition;
        cam.topos = pivot with { Z = pivot.Z + scrCamera.CameraZ };
        cam.timer = 0;
        cam.followMode = true;
    }

    private void StandFree()
    {
        // Read before the parent moves, as that would carry the camera with it.
        Vector3 place = cam.Transform.Position;
        camParent.Position = place with { Z = place.Z - scrCamera.CameraZ };
        cam.SetToFreeMode();
    }

    private void MoveParent()
    {
        Transform parent = camParent;
        if (!float.IsNaN(finalPos.X)) moveXTween = Run(() => parent.Position.X, parent.MoveX, finalPos.X);
        if (!float.IsNaN(finalPos.Y)) moveYTween = Run(() => parent.Position.Y, parent.MoveY, finalPos.Y);
    }

    private Tween Run(Func<float> get, Action<float> set, float end) =>
        Tweens.To(get, set, end, duration).WithEase(ease).WithTarget(camParent).StartNow();
}
