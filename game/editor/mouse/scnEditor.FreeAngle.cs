namespace Tessaroon;

/// <summary>Aiming the next tile with the pointer while the right button is held. A left click adds it.</summary>
public sealed partial class scnEditor
{
    private const float AimStepDeg = 15;

    private bool freeAngleMode;
    /// <summary>As in level files: counterclockwise from the right.</summary>
    private float freeAngleDeg;

    private void UpdateAiming()
    {
        bool canAim = SelectionIsSingle() && !isOldLevel && !lockPathEditing;
        bool wasAiming = freeAngleMode;
        freeAngleMode = canAim && Input.IsHeld(SecondaryButton) && (wasAiming || !IsPointerOverUI);
        // Put the tiles back after aiming, unless play has begun, which has already done so.
        if (wasAiming && !freeAngleMode && paused) ResetTilePreview();
        if (!freeAngleMode) return;
        scrFloor from = selectedFloors[0];
        Vector2 direction = (camera.ScreenToWorld(Input.MousePosition) - from.Transform.Position).xy();
        float bearingDeg = float.RadiansToDegrees(MathF.Atan2(direction.X, direction.Y));
        if (!QelInput.holdingShift) bearingDeg = AimStepDeg * MathF.Round(bearingDeg / AimStepDeg);
        freeAngleDeg = 90 - bearingDeg;
        PreviewAngle(from);
    }

    /// <summary>Turns the end of the selected tile in the aimed direction, and moves the rest of the path along.</summary>
    private void PreviewAngle(scrFloor from)
    {
        List<scrFloor> tiles = lm.listFloors;
        float freeAngle = float.DegreesToRadians(freeAngleDeg);
        from.floorRenderer.SetAngle(MathF.PI / 2 - (float)from.entryangle, freeAngle);
        if (from.seqID + 1 >= tiles.Count)
        {
            // The path usually has a round end here. Show the arm that points in the aimed direction.
            from.floorRenderer.SetHiddenArms(from.prevfloor is not { holdDistance: 0 }, false);
            return;
        }
        scrFloor next = tiles[from.seqID + 1];
        next.floorRenderer.SetAngle(freeAngle + MathF.PI, MathF.PI / 2 - (float)next.exitangle);
        var (sin, cos) = MathF.SinCos(freeAngle);
        Vector3 shift = controller.tileSize * new Vector3(cos, sin, 0) + from.startPos - next.startPos;
        for (int i = next.seqID; i < tiles.Count; i++)
            tiles[i].Transform.Position = shift + tiles[i].startPos + tiles[i].offsetPos;
    }
}
