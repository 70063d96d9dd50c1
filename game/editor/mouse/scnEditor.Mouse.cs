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
    /// <summary>The editor has seen the press whose release it waits for; others belong to what lay in front of it.</summary>
    private bool isPressed;
    private PointerDownObjectType pointerDownObjectType = PointerDownObjectType.None;
    /// <summary>The pixel of the press, what lay there in the world, and the view.</summary>
    private Vector2 mousePosition0, placeAtDragStart;
    private Vector3 cameraPositionAtDragStart;
    /// <summary>Kept by the handles themselves.</summary>
    internal TransformGizmo? lastHoveredGizmo;
    private TransformGizmo? draggingGizmo;

    private static bool IsPointerOverUI => Interface.IsPointerOver;

    /// <summary>Not over the buttons around a tile, between which its marks stand.</summary>
    private static bool IsPointerOverPanel =>
        Interface.UnderPointer is [.., { } top] && top.Object.GetInParents<Canvas>() is { IsInWorld: false };

    public void HandleMouseActions()
    {
        if (Input.Wheel != Vector2.Zero) ShowPropertyHelp(false);
        tileButtons.ShowKeys(isAiming: freeAngleMode);
        if (!IsEditingText && !popups.IsShowing && !QelInput.holdingAlt && !QelInput.holdingShift)
            topBar.ShowSpeed(QelInput.holdingControl);
        if (Input.WentUp(Primary)) Release();
        isPressed &= Input.IsHeld(Primary);
        AimTile();
        FollowButtons();
    }

    /// <summary>Pixels on the screen as a way in the world.</summary>
    private Vector2 ToWorldTravel(Vector2 pixels) => pixels * (2 * camera.HalfView.Y / Window.Height);

    /// <summary>Since the press, in the world: by its own way on the screen and by the view's.</summary>
    private Vector2 PointerTravel => ToWorldTravel(Input.MousePosition - mousePosition0) + PressedPixelTravel;

    /// <summary>Exactly zero while the view stands still.</summary>
    private Vector2 PressedPixelTravel => camera.ScreenToWorld(mousePosition0).xy() - placeAtDragStart;

    /// <summary>How far a decoration went since the press because it goes along with the view.</summary>
    internal Vector2 TravelWithView(scrDecoration decoration) => decoration.IsOnScreen
        ? PressedPixelTravel
        : (camera.Transform.Position - cameraPositionAtDragStart).xy() * decoration.ShareOfCameraWay;

    private void Release()
    {
        // The pointer may have gone on since the last frame; where frames are slow, it may have come all its way.
        if (dragging || (isPressed && Vector2.Distance(Input.MousePosition, mousePosition0) > Interface.DragDistance)) Hold();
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
        else if (pointerDownObjectType == PointerDownObjectType.Decoration) EndDecorationDrag();
        pointerDownObjectType = PointerDownObjectType.None;
    }

    private void FollowButtons()
    {
        // What the other button drags counts from its own press.
        if (Input.WentDown(Middle) && !Input.IsHeld(Primary)) RememberPress();
        if (Input.WentUp(Primary))
        {
            ShowPropertyHelp(false);
            draggingGizmo.OrNull()?.holder.DragEnd();
            draggingGizmo = null;
            // From here on the middle button moves the view, if it is still held.
            RememberPress();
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
        placeAtDragStart = camera.ScreenToWorld(mousePosition0).xy();
        cameraPositionAtDragStart = camera.Transform.Position;
    }

    private void Press()
    {
        isPressed = true;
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
            if (!IsPointerOverPanel) DragEventIndicatorStart();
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
        // Who only zooms while the button is down moves nothing.
        bool hasMoved = dragging || pixels != Vector2.Zero;
        if (!cancelDrag) Drag(hasMoved ? PointerTravel : Vector2.Zero, pixels);
        if ((cancelDrag || hasMoved) && !freeAngleMode) dragging = true;
    }

    private void Drag(Vector2 travel, Vector2 pixels)
    {
        if (draggedEvIndicator.Exists()) DragEventIndicator(draggedEvIndicator, travel);
        else if (draggingGizmo.Exists()) draggingGizmo.holder.Drag(travel, pixels);
        else if (pointerDownObjectType == PointerDownObjectType.Floor) DragTiles(travel);
        else if (pointerDownObjectType == PointerDownObjectType.Decoration) DragDecorations(travel, ignoreModifiers: false);
        else if (travel != Vector2.Zero) DragCamera(ViewAtPointer());
        // Keys may move the view before the pointer does.
        else RememberPress();
    }

    /// <summary>From where the pressed place lies below the pointer.</summary>
    private Vector3 ViewAtPointer() => camera.Transform.Position - PointerTravel.WithZ(0);

    private void DragCamera(Vector3 place)
    {
        Tweens.Kill(camera.Transform);
        camera.Transform.Position = place with { Z = scrCamera.CameraZ };
    }
}
