namespace Tessaroon;

/// <summary>Camera movements for play, scripts and free roam.</summary>
public partial class scrController
{
    /// <summary>Whether the pivot is on a menu tile that moves in this frame.</summary>
    public bool moving;

    public void MoveCameraToTile(scrFloor floor, scrFloor from, float seconds, Ease ease, float zoom)
    {
        Vector3 offset = floor.Transform.Position - from.Transform.Position;
        MoveCamera(currFloor!.Object.Add<ffxCameraPlus>(), CamMovementType.Tile, offset, seconds, ease, zoom);
    }

    public void MoveCameraToObject(SceneObject target, float seconds, Ease ease, float zoom) =>
        MoveCamera(GetCameraMoveWithoutTile(), CamMovementType.Tile, target.Transform.Position, seconds, ease, zoom);

    public void MoveCameraToPlayer(float seconds, Ease ease, float zoom) =>
        MoveCamera(GetCameraMoveWithoutTile(), CamMovementType.Player, Vector3.Zero, seconds, ease, zoom);

    /// <summary>
    /// Moves the camera to a position, turns it upright, and zooms to show this height above and below the position.
    /// </summary>
    public void MoveCameraToPosition(Vector2 position, float halfHeight, float seconds) =>
        MoveCamera(GetCameraMoveWithoutTile(), CamMovementType.Tile, new Vector3(position, 0), seconds, Ease.InOutSine,
            halfHeight / scrCamera.DefaultCameraOrthoSize, isUpright: true);

    /// <summary>Switches clearing of the background off or on again. Without it, everything that moves leaves a trail.</summary>
    public void EnableHallOfMirrors(bool on)
    {
        homEnabled = on;
        camy.Bgcamstatic.Clear = on ? ClearMode.DepthOnly : ClearMode.Color;
    }

    /// <summary>Does nothing with reduced effects.</summary>
    public void ScreenShake(float duration, float strength)
    {
        if (visualEffects == VisualEffects.Minimum) return;
        Tweens.Shake(() => camy.shake, value => camy.shake = value, duration, new Vector3(strength), shakes: 100);
    }

    internal void AimCameraAtPivot()
    {
        // Leave out the hold offset, because the camera adds it itself.
        if (camy.followMode) camy.topos = (chosenPlanet.Transform.Position - camy.holdOffset) with { Z = camy.Transform.Position.Z };
    }

    private ffxCameraPlus GetCameraMoveWithoutTile()
    {
        ffxCameraPlus move = Object.GetOrAdd<ffxCameraPlus>();
        move.floorPos = Vector3.Zero;
        move.ForceUpdateCamParent();
        return move;
    }

    private void MoveCamera(ffxCameraPlus move, CamMovementType relativeTo, Vector3 target, float seconds, Ease ease, float zoom,
        bool isUpright = false)
    {
        // If the view is to be upright, turn to the nearest upright angle, so that full turns made by the level aren't undone.
        float angle = move.vfx.camAngle;
        move.movementType = relativeTo;
        move.targetPos = new Vector2(target.X, target.Y);
        move.targetRot = isUpright ? 360 * MathF.Round(angle / 360) : angle;
        move.targetZoom = zoom > 0 ? zoom : camy.zoomSize;
        move.duration = seconds;
        move.ease = ease;
        move.StartEffect();
    }
}
