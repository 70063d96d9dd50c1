namespace Tessaroon;

/// <summary>
/// Resizes and rotates the selected picture or particle area with handles. The opposite side stays in place, or the pivot if Alt
/// is held; Shift keeps the proportions, and Control rotates.
/// </summary>
public sealed class DecoTransformGizmoHolder : TransformGizmoHolder
{
    private scrDecoration? currentDec;
    private LevelEvent currentDecEvent = null!;
    private bool rotationStarted;
    /// <summary>
    /// Angles at the start of a drag, in degrees: the level's value, the drawn rotation (a tile may add its own), and the
    /// direction of the pointer.
    /// </summary>
    private float angleStart, drawnAngleStart, pointerAngleStart;
    /// <summary>The side of the handle, and the vector from the opposite handle to it.</summary>
    private Vector2 direction, diagonal;
    /// <summary>The vector from the pivot to the middle, as a fraction of the size.</summary>
    private Vector2 pivotToMiddleFraction;

    public override void OnCreate()
    {
        foreach (TransformGizmo.GizmoPlacement placement in Enum.GetValues<TransformGizmo.GizmoPlacement>()) AddHandle(placement);
    }

    /// <summary>Puts the handles around the decoration of this event; null hides them.</summary>
    public void Setup(LevelEvent? levelEvent)
    {
        currentDec = levelEvent == null ? null : scrDecorationManager.GetDecoration(levelEvent).OrNull();
        if (levelEvent != null) currentDecEvent = levelEvent;
    }

    public override void LateUpdate()
    {
        // The drag doesn't end normally if play begins before the button is released.
        rotationStarted &= Input.IsHeld(KeyCode.Mouse0);
        UpdateGizmosVisibility();
        if (!HasEditableTarget) return;
        showRotateGizmos = rotationStarted || QelInput.holdingControl;
        foreach (TransformGizmo handle in Handles)
            handle.sprite.Sprite = showRotateGizmos ? GizmoPictures.Rotate : GizmoPictures.Scale;
        UpdateGizmosTransform(Middle, currentDec!.GetDecorationWorldSize(), DrawnAngleDeg);
    }

    public override void DragStart(TransformGizmo handle)
    {
        if (!HasEditableTarget) return;
        direction = handle.GetDirectionVector();
        angleStart = currentDecEvent.GetFloat("rotation");
        drawnAngleStart = DrawnAngleDeg;
        pointerAngleStart = PointerAngleDeg;
        currentDec!.scaleAtDragStart = currentDecEvent.GetVector2("scale") / 100;
        currentDec.sizeAtDragStart = currentDec.GetDecorationWorldSize();
        diagonal = (direction * currentDec.sizeAtDragStart).RotateDeg(drawnAngleStart);
        // The area of particles grows around its middle, wherever the pivot is.
        Vector2 fromPivot = currentDec is scrParticleDecoration ? default : Middle - currentDec.Transform.Position.xy();
        pivotToMiddleFraction = fromPivot.RotateDeg(-drawnAngleStart) / currentDec.sizeAtDragStart;
    }

    public override void Drag(Vector2 mouseTranslation, Vector2 mouseDelta)
    {
        if (!HasEditableTarget || (mouseDelta == Vector2.Zero && !editor.hasMovedDecorations)) return;
        rotationStarted |= QelInput.holdingControl;
        editor.SaveDragUndoStep();
        Vector2 travel = mouseTranslation - editor.TravelWithView(currentDec!);
        if (rotationStarted) RotateWithPointer();
        else Resize(QelInput.holdingShift ? SnapToDiagonal(travel) : travel);
    }

    public override void DragEnd()
    {
        rotationStarted = false;
        if (HasEditableTarget) editor.UpdateDecorationObject(currentDecEvent);
    }

    protected override void UpdateGizmosVisibility()
    {
        foreach (TransformGizmo handle in Handles) handle.Object.SetActive(HasEditableTarget && IsUsable(handle));
    }

    private bool HasEditableTarget =>
        isEditingLevel && !editor.lockPathEditing && currentDec is scrVisualDecoration or scrParticleDecoration
            && currentDec.Exists()
        && !currentDec.forceLock && !currentDecEvent.locked && !currentDecEvent.GetBool("lockScale")
        && editor.SelectionDecorationIsSingle() && editor.selectedDecorations[0] == currentDecEvent;

    /// <summary>
    /// Only corners rotate. A decoration that fully follows the camera along an axis can't be resized there, because it can't be
    /// moved to keep the opposite side in place.
    /// </summary>
    private bool IsUsable(TransformGizmo handle)
    {
        Vector2 side = handle.GetDirectionVector(), parallax = currentDec!.ParallaxFactor;
        return showRotateGizmos
            ? !handle.IsSideGizmo()
            : !(side.X != 0 && parallax.X == 1) && !(side.Y != 0 && parallax.Y == 1);
    }

    /// <summary>The middle of what is drawn. The pivot may be elsewhere.</summary>
    private Vector2 Middle => currentDec!.childTransform.Position.xy();
    private float DrawnAngleDeg => currentDec!.Transform.EulerDeg.Z;
    private float PointerAngleDeg =>
        (editor.camera.ScreenToWorld(Input.MousePosition).xy() - currentDec!.Transform.Position.xy()).FindAngleAtan2();

    private void RotateWithPointer()
    {
        float angleDeg = MathF.Round(angleStart + MathF.IEEERemainder(PointerAngleDeg - pointerAngleStart, 360), 2);
        currentDecEvent["rotation"] = angleDeg;
        currentDec!.SetRotation(angleDeg - currentDec.startRot);
        editor.levelEventsPanel.UpdatePropertyText(currentDecEvent, "rotation");
    }

    /// <summary>Changes a movement to one along the diagonal. Beyond the opposite handle, the picture is mirrored.</summary>
    private Vector2 SnapToDiagonal(Vector2 translation)
    {
        Vector2 toPointer = diagonal + translation;
        if (diagonal.Length() <= 1e-5f) return Vector2.Zero;
        float length = Vector2.Dot(diagonal, toPointer) < 0 ? -toPointer.Length() : toPointer.Length();
        return Vector2.Normalize(diagonal) * (length - diagonal.Length());
    }

    private void Resize(Vector2 translation)
    {
        scrDecoration decoration = currentDec!;
        Vector2 size = decoration.sizeAtDragStart, startScale = decoration.scaleAtDragStart;
        // With a size of 0, there is nothing to measure by. The scale can still be typed.
        if (size.X == 0 || size.Y == 0 || startScale.X == 0 || startScale.Y == 0) return;
        Vector2 growth = translation.RotateDeg(-drawnAngleStart) * direction;
        bool growsFromMiddle = QelInput.holdingAlt;
        Vector2 shiftFactor = growsFromMiddle ? Vector2.Zero : direction / 2 - pivotToMiddleFraction;
        editor.DragDecorations((growth * shiftFactor).RotateDeg(drawnAngleStart), ignoreModifiers: true);
        Vector2 scale = startScale * (Vector2.One + growth * (growsFromMiddle ? 2 : 1) / size);
        if (QelInput.holdingShift && direction.X == 0) scale.X = scale.Y * startScale.X / startScale.Y;
        if (QelInput.holdingShift && direction.Y == 0) scale.Y = scale.X * startScale.Y / startScale.X;
        if (!float.IsFinite(scale.X) || !float.IsFinite(scale.Y)) return;
        currentDecEvent["scale"] = new Vector2(MathF.Round(100 * scale.X, 3), MathF.Round(100 * scale.Y, 3));
        decoration.SetScale(scale);
        editor.levelEventsPanel.UpdatePropertyText(currentDecEvent, "scale");
    }
}
