namespace Tessaroon;

/// <summary>One of the eight handles around an edited object.</summary>
[LateOrder(FrameOrders.LateHud)]
public sealed class TransformGizmo : EditorGizmo, IPointerTarget
{
    /// <summary>Counterclockwise from the right; the even ones are sides, the others corners.</summary>
    public enum GizmoPlacement { Right, TopRight, Top, TopLeft, Left, BottomLeft, Bottom, BottomRight }

    private static readonly Vector2[] PlacementMultipliers =
        [new(1, 0), new(1, 1), new(0, 1), new(-1, 1), new(-1, 0), new(-1, -1), new(0, -1), new(1, -1)];

    public TransformGizmoHolder holder = null!;
    public GizmoPlacement gizmoPlacement;
    public SpriteRenderer? sprite;

    public override void Start() => startScale = 1.272727f;

    /// <summary>From the middle of the object to the handle, in halves of its size.</summary>
    public Vector2 GetDirectionVector() => PlacementMultipliers[(int)gizmoPlacement];
    public bool IsSideGizmo() => (int)gizmoPlacement % 2 == 0;

    public void OnPointerEnter(PointerEvent pointer)
    {
        if (!QelEditorUtils.MouseOnScreenEdge) editor.lastHoveredGizmo = this;
    }

    public void OnPointerExit(PointerEvent pointer) => editor.lastHoveredGizmo = null;
}
