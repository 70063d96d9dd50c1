namespace Tessaroon;

/// <summary>
/// Mouse input in the level view: what a press grabs, what a drag moves, and what a click selects. The right button aims a new
/// tile, the middle one moves the view.
/// </summary>
public sealed partial class scnEditor
{
    private const KeyCode PrimaryButton = KeyCode.Mouse0, SecondaryButton = KeyCode.Mouse1, MiddleButton = KeyCode.Mouse2;

    /// <summary>Whether the press counts as a drag, so that its release selects nothing.</summary>
    private bool dragging;
    /// <summary>Whether the pointer has moved since the press, if only by a pixel.</summary>
    private bool hasPointerMoved;
    private bool cancelDrag;
    /// <summary>Whether the editor has seen the current press. Presses on the pause menu or during play don't count.</summary>
    private bool isPressed;
    private PointerDownObjectType pointerDownObjectType = PointerDownObjectType.None;
    /// <summary>Pixel, world position and camera position from which a drag is measured, usually those of the press.</summary>
    private Vector2 mousePosition0, worldPositionAtDragStart;
    private Vector3 cameraPositionAtDragStart;
    /// <summary>The handle under the pointer, set by its <see cref="TransformGizmoHolder"/>.</summary>
    internal TransformGizmo? lastHoveredGizmo;
    private TransformGizmo? draggingGizmo;

    private static bool IsPointerOverUI => Interface.IsPointerTaken;

    /// <summary>Excludes the buttons around a tile, because event indicators are between them.</summary>
    private static bool IsPointerOverPanel =>
        Interface.UnderPointer is [.., { } top] && top.Object.GetInParents<Canvas>() is { IsInWorld: false };

    private void HandleMouseActions()
    {
        if (Input.Wheel != Vector2.Zero) ShowPropertyHelp(false);
        tileButtons.UpdateVisibleButtons(isAiming: freeAngleMode);
        if (!IsUIHandlingKeys && !popups.IsShowing && !QelInput.holdingAlt && !QelInput.holdingShift)
            topBar.ShowSpeed(QelInput.holdingControl);
        if (Input.WentUp(PrimaryButton) && (isPressed || Input.WentDown(PrimaryButton))) HandleRelease();
        isPressed &= Input.IsHeld(PrimaryButton);
        UpdateAiming();
        HandleMouseButtons();
    }

    /// <summary>Converts a movement in pixels to one in the world.</summary>
    private Vector2 ToWorldTravel(Vector2 pixels) => pixels * (2 * camera.HalfView.Y / Window.Height);

    /// <summary>How far the pointer has moved in the world since the press, by itself and with the view.</summary>
    private Vector2 PointerTravel => ToWorldTravel(Input.MousePosition - mousePosition0) + ViewTravel;

    /// <summary>How far the view has moved the pressed pixel in the world. Exactly zero while the view stands still.</summary>
    private Vector2 ViewTravel => camera.ScreenToWorld(mousePosition0).xy() - worldPositionAtDragStart;

    /// <summary>How far a decoration has moved since the press because it follows the view.</summary>
    internal Vector2 TravelWithView(scrDecoration decoration) => decoration.IsPlacedOnScreen
        ? ViewTravel
        : (camera.Transform.Position - cameraPositionAtDragStart).xy() * decoration.ParallaxFactor;

    private void HandleRelease()
    {
        // The pointer may have moved since the last frame. If frames are slow, the whole drag may have happened since then.
        if (dragging || (isPressed && Vector2.Distance(Input.MousePosition, mousePosition0) > Interface.DragThreshold)) UpdateDrag();
        if (dragging) DropDraggedObject();
        else if (!IsPointerOverUI && draggedEvIndicator == null)
        {
            if (freeAngleMode) CreateFloor(freeAngleDeg);
            else CycleObjectSelection();
        }
    }

    private void DropDraggedObject()
    {
        if (draggedEvIndicator.Exists()) DropEventIndicator(draggedEvIndicator);
        else if (pointerDownObjectType == PointerDownObjectType.Floor) EndTileDrag();
        else if (pointerDownObjectType == PointerDownObjectType.Decoration) EndDecorationDrag();
        pointerDownObjectType = PointerDownObjectType.None;
    }

    private void HandleMouseButtons()
    {
        // A drag with the middle button is measured from its own press, unless the left button is already held.
        if (Input.WentDown(MiddleButton) && !Input.IsHeld(PrimaryButton)) ResetDragOrigin();
        if (Input.WentUp(PrimaryButton))
        {
            ShowPropertyHelp(false);
            draggingGizmo.OrNull()?.holder.DragEnd();
            draggingGizmo = null;
            // If the middle button is still held, it moves the view from here on.
            ResetDragOrigin();
        }
        if (Input.WentDown(PrimaryButton)) HandlePress();
        else if (isPressed) UpdateDrag();
        else if (Input.IsHeld(MiddleButton))
        {
            if (!cancelDrag) DragCamera(DraggedCameraPosition());
        }
        else dragging = cancelDrag = false;
    }

    private void ResetDragOrigin()
    {
        mousePosition0 = Input.MousePosition;
        worldPositionAtDragStart = camera.ScreenToWorld(mousePosition0).xy();
        cameraPositionAtDragStart = camera.Transform.Position;
    }

    private void HandlePress()
    {
        isPressed = true;
        hasPointerMoved = false;
        // Stop the camera, so that the pressed object doesn't slide away from under the pointer.
        if (!IsPointerOverUI) Tweens.Kill(camera.Transform);
        pointerDownObjectType = PointerDownObjectType.None;
        draggedEvIndicator = null;
        // Fingers don't hover, so find the handle that is under the pointer now.
        decHandles.LateUpdate();
        // Ignore a handle that was hidden while the pointer was on it.
        draggingGizmo = lastHoveredGizmo.OrNull() is { Object.IsActive: true } handle ? handle : null;
        ResetDragOrigin();
        if (draggingGizmo != null)
        {
            draggingGizmo.holder.DragStart(draggingGizmo);
            DragDecorationsStart();
        }
        else
        {
            if (!IsPointerOverUI) StartObjectDrag();
            if (!IsPointerOverPanel && !freeAngleMode) DragEventIndicatorStart();
        }
        cancelDrag |= IsPointerOverUI || freeAngleMode;
        ClosePanelsNotUnderPointer();
    }

    /// <summary>
    /// Starts dragging tiles if Alt is held, otherwise decorations, but only selected ones. Other drags move the view, so it can
    /// be dragged from almost anywhere.
    /// </summary>
    private void StartObjectDrag()
    {
        IReadOnlyList<Component> found = ObjectsAtMouse();
        if (QelInput.holdingAlt)
        {
            if (found is [scrFloor floor, ..] && selectedFloors.Contains(floor)) DragTilesStart();
            return;
        }
        foreach (Component component in found)
        {
            if (component is not scrDecoration decoration || !selectedDecorations.Contains(decoration.sourceLevelEvent)) continue;
            DragDecorationsStart();
            return;
        }
    }

    private void UpdateDrag()
    {
        Vector2 pixels = Input.MousePosition - mousePosition0;
        // Zooming while the button is held doesn't count as a movement.
        hasPointerMoved |= pixels != Vector2.Zero;
        // Selected objects can be moved by a single pixel. Otherwise, the pointer may slip a little during a click.
        bool isDrag = pointerDownObjectType != PointerDownObjectType.None
            ? hasPointerMoved : pixels.Length() > Interface.DragThreshold;
        if ((cancelDrag || isDrag) && !freeAngleMode) dragging = true;
        if (!cancelDrag) Drag(hasPointerMoved ? PointerTravel : Vector2.Zero, pixels);
    }

    private void Drag(Vector2 travel, Vector2 pixels)
    {
        if (draggedEvIndicator.Exists()) DragEventIndicator(draggedEvIndicator, travel);
        else if (draggingGizmo.Exists()) draggingGizmo.holder.Drag(travel, pixels);
        else if (pointerDownObjectType == PointerDownObjectType.Floor) DragTiles(travel);
        else if (pointerDownObjectType == PointerDownObjectType.Decoration) DragDecorations(travel, ignoreModifiers: false);
        else if (travel != Vector2.Zero) DragCamera(DraggedCameraPosition());
        // Measure the drag from here, because keys may move the view before the pointer moves.
        else if (!hasPointerMoved) ResetDragOrigin();
    }

    /// <summary>The camera position that puts the pressed point under the pointer.</summary>
    private Vector3 DraggedCameraPosition() => camera.Transform.Position - PointerTravel.WithZ(0);

    private void DragCamera(Vector3 position)
    {
        Tweens.Kill(camera.Transform);
        camera.Transform.Position = position with { Z = scrCamera.CameraZ };
    }
}
