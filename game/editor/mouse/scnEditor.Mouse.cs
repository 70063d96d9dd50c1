namespace Tessaroon;

/// <summary>
/// The mouse in the level: what a press takes hold of, what its travel moves, and what a click without travel selects. The
/// right button aims a new tile, the middle one moves the view.
/// </summary>
public sealed partial class scnEditor
{
    private const KeyCode Primary = KeyCode.Mouse0, Secondary = KeyCode.Mouse1, Middle = KeyCode.Mouse2;

    /// <summary>The press has moved, so its release selects nothing.</summary>
    public bool dragging;
    private bool cancelDrag;
    private PointerDownObjectType pointerDownObjectType = PointerDownObjectType.None;
    private Vector2 mousePosition0;
    private Vector3 cameraPositionAtDragStart;
    /// <summary>Kept by the handles themselves.</summary>
    internal TransformGizmo? lastHoveredGizmo;
    private TransformGizmo? draggingGizmo;

    private static bool IsPointerOverUI => Interface.IsPointerOver;

    public void HandleMouseActions()
    {
        if (Input.Wheel != Vector2.Zero) ShowPropertyHelp(false);
        tileButtons.ShowKeys(isAiming: freeAngleMode);
        if (!IsEditingText && !popups.IsShowing && !QelInput.holdingAlt && !QelInput.holdingShift)
            topBar.ShowSpeed(QelInput.holdingControl);
        if (Input.WentUp(Primary)) Release();
        AimTile();
        FollowButtons();
    }

    /// <summary>Pixels on the screen as a way in the world.</summary>
    private Vector2 ToWorldTravel(Vector2 pixels) => pixels * (2 * camera.HalfView.Y / Window.Height);

    private void Release()
    {
        if (dragging) DropWhatIsHeld();
        else if (!IsPointerOverUI && draggedEvIndicator == null)
        {
            if (freeAngleMode) CreateFloor(freeAngleDeg);
            else CycleObjectSelection();
        }
    }

    private void DropWhatIsHeld()
    {
        if (draggedEvIndicator.Exists()) DropEventIndicator(draggedEvIndicator);
        else if (pointerDownObjectType == PointerDownObjectType.Floor) EndTileDrag();
        else if (pointerDownObjectType == PointerDownObjectType.Decoration) levelEventsPanel.ShowCommonValues();
        pointerDownObjectType = PointerDownObjectType.None;
    }

    private void FollowButtons()
    {
        if (Input.WentDown(Middle)) RememberPress();
        if (Input.WentUp(Primary))
        {
            ShowPropertyHelp(false);
            draggingGizmo.OrNull()?.holder.DragEnd();
            draggingGizmo = null;
        }
        if (Input.WentDown(Primary)) Press();
        else if (Input.IsHeld(Primary)) Hold();
        else if (Input.IsHeld(Middle))
        {
            if (!cancelDrag) DragCamera(ViewAtPointer());
        }
        else dragging = cancelDrag = false;
    }

    private void RememberPress()
    {
        mousePosition0 = Input.MousePosition;
        cameraPositionAtDragStart = camera.Transform.Position;
    }

    private void Press()
    {
        // What is taken hold of must not slide away below the pointer.
        if (!IsPointerOverUI) Tweens.Kill(camera.Transform);
        pointerDownObjectType = PointerDownObjectType.None;
        draggedEvIndicator = null;
        draggingGizmo = lastHoveredGizmo.OrNull();
        RememberPress();
        if (draggingGizmo != null)
        {
            draggingGizmo.holder.DragStart(draggingGizmo);
            DragDecorationsStart();
        }
        else
        {
            if (!IsPointerOverUI) TakeHold();
            DragEventIndicatorStart();
        }
        cancelDrag |= IsPointerOverUI || freeAngleMode;
        CloseFloatingPanels();
    }

    /// <summary>Alt moves tiles; without it only what is selected moves, so that one can look around from anywhere.</summary>
    private void TakeHold()
    {
        IReadOnlyList<Component> found = ObjectsAtMouse();
        if (QelInput.holdingAlt)
        {
            if (found is [scrFloor floor, ..] && selectedFloors.Contains(floor)) DragTilesStart();
            return;
        }
        foreach (Component thing in found)
        {
            if (thing is not scrDecoration decoration || !selectedDecorations.Contains(decoration.sourceLevelEvent)) continue;
            DragDecorationsStart();
            return;
        }
    }

    private void Hold()
    {
        Vector2 pixels = Input.MousePosition - mousePosition0;
        Vector2 travel = ToWorldTravel(pixels);
        if (!cancelDrag) Drag(travel, pixels);
        if ((cancelDrag || pixels != Vector2.Zero) && !freeAngleMode) dragging = true;
    }

    private void Drag(Vector2 travel, Vector2 pixels)
    {
        if (draggedEvIndicator.Exists()) DragEventIndicator(draggedEvIndicator, travel);
        else if (draggingGizmo.Exists()) draggingGizmo.holder.Drag(travel, pixels);
        else if (pointerDownObjectType == PointerDownObjectType.Floor) DragTiles(travel);
        else if (pointerDownObjectType == PointerDownObjectType.Decoration) DragDecorations(travel, ignoreModifiers: false);
        else if (pixels != Vector2.Zero) DragCamera(ViewAtPointer());
    }

    private Vector3 ViewAtPointer() =>
        cameraPositionAtDragStart - ToWorldTravel(Input.MousePosition - mousePosition0).WithZ(0);

    private void DragCamera(Vector3 place)
    {
        Tweens.Kill(camera.Transform);
        camera.Transform.Position = place with { Z = scrCamera.CameraZ };
    }
}
