namespace Tessaroon;

/// <summary>
/// The handles around an edited object: visible corners, and sides that show a bar under the pointer. Derived classes define what
/// a drag does.
/// </summary>
[LateOrder(FrameOrders.LateHud + 1)]
public abstract class TransformGizmoHolder : QuorBase
{
    private const float GizmoSpriteSize = 0.15f, GizmoOpenedHeightMultiplier = 2.25f, EnlargeAnimTime = 0.075f,
        HandleSizeMult = 0.883f;

    /// <summary>Whether the handles rotate the object. Then they don't grow under the pointer.</summary>
    public bool showRotateGizmos;

    protected List<TransformGizmo> Handles { get; } = [];

    public abstract void DragStart(TransformGizmo handle);
    /// <param name="mouseTranslation">Movement in the world since the drag began.</param>
    /// <param name="mouseDelta">Movement of the pointer since then, in pixels.</param>
    public abstract void Drag(Vector2 mouseTranslation, Vector2 mouseDelta);
    public abstract void DragEnd();

    protected virtual void UpdateGizmosVisibility()
    {
        foreach (TransformGizmo handle in Handles) handle.Object.SetActive(true);
    }

    protected void AddHandle(TransformGizmo.GizmoPlacement placement)
    {
        TransformGizmo handle = TransformGizmo.Make(Transform, placement);
        handle.holder = this;
        Handles.Add(handle);
    }

    /// <summary>Positions the handles around a rotated box, and finds the one under the pointer.</summary>
    protected void UpdateGizmosTransform(Vector2 middle, Vector2 worldSize, float rotationDeg)
    {
        Quaternion rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(rotationDeg));
        Vector3 pointer = editor.camera.ScreenToWorld(Input.MousePosition);
        Vector2 pointerInBox = (pointer.xy() - middle).RotateDeg(-rotationDeg);
        // The size of mirrored objects is negative.
        Vector2 halfSize = Vector2.Abs(worldSize) / 2;
        TransformGizmo? hovered = null;
        foreach (TransformGizmo handle in Handles)
        {
            Vector2 side = handle.GetDirectionVector(), positionInBox = worldSize / 2 * side;
            // The bar of a side follows the pointer along this side.
            if (side.X == 0) positionInBox.X = Math.Clamp(pointerInBox.X, -halfSize.X, halfSize.X);
            if (side.Y == 0) positionInBox.Y = Math.Clamp(pointerInBox.Y, -halfSize.Y, halfSize.Y);
            handle.Transform.Position = new Vector3(middle + positionInBox.RotateDeg(rotationDeg), 0);
            handle.Transform.LocalRotation = rotation;
            bool takesPrecedence = hovered == null || hovered.IsSideGizmo();
            if (handle.Object.ActiveSelf && takesPrecedence && handle.IsHitAt(pointerInBox - positionInBox)) hovered = handle;
        }
        UpdateHover(hovered);
        foreach (TransformGizmo handle in Handles) HandleAnimation(handle);
    }

    protected void HandleAnimation(TransformGizmo handle)
    {
        bool isOpen = editor.lastHoveredGizmo == handle && !showRotateGizmos;
        var cornerSize = new Vector2(GizmoSpriteSize, GizmoSpriteSize * HandleSizeMult);
        Vector2 openSize = cornerSize with { Y = cornerSize.Y * GizmoOpenedHeightMultiplier }, restingSize = handle.IsSideGizmo() ? default
            : cornerSize;
        // A corner grows in both directions, to the same area as a bar.
        if (!handle.IsSideGizmo()) openSize = cornerSize * MathF.Sqrt(GizmoOpenedHeightMultiplier);
        handle.ResizeTowards(isOpen ? openSize : restingSize, (openSize - restingSize).Length() / EnlargeAnimTime);
    }

    private void UpdateHover(TransformGizmo? handle)
    {
        if (Input.IsHeld(KeyCode.Mouse0) && !Input.WentDown(KeyCode.Mouse0)) return;
        if (Interface.IsPointerTaken || QelEditorUtils.MouseOnScreenEdge) handle = null;
        if (handle != null || editor.lastHoveredGizmo.OrNull()?.holder == this) editor.lastHoveredGizmo = handle;
    }
}
