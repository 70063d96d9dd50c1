namespace Tessaroon;

/// <summary>One of the eight handles around an edited object.</summary>
[LateOrder(FrameOrders.LateHud)]
public sealed class TransformGizmo : EditorGizmo
{
    /// <summary>Counterclockwise from the right. Even values are sides, odd ones are corners.</summary>
    public enum GizmoPlacement { Right, TopRight, Top, TopLeft, Left, BottomLeft, Bottom, BottomRight }

    private const int SortingOrder = 30002;
    /// <summary>How far from the middle of the handle a press still grabs it, at a scale of 1.</summary>
    private const float GrabRadius = 0.11f;

    private static readonly Vector2[] PlacementMultipliers =
        [new(1, 0), new(1, 1), new(0, 1), new(-1, 1), new(-1, 0), new(-1, -1), new(0, -1), new(1, -1)];

    public TransformGizmoHolder holder = null!;
    public GizmoPlacement gizmoPlacement;
    public SpriteRenderer sprite = null!;

    public static TransformGizmo Make(Transform holder, GizmoPlacement placement)
    {
        var handle = new SceneObject(placement.ToString(), holder) { Layer = Layers.FrontDecorations }.Add<TransformGizmo>();
        handle.gizmoPlacement = placement;
        handle.sprite = handle.Object.Add<SpriteRenderer>();
        (handle.sprite.Fill, handle.sprite.Size) = (SpriteFill.Stretched, default);
        (handle.sprite.SortingLayerName, handle.sprite.SortingOrder) = ("Default", SortingOrder);
        return handle;
    }

    public override void Start() => startScale = 1.272727f;

    /// <summary>The vector from the middle of the object to the handle, in halves of the object's size.</summary>
    public Vector2 GetDirectionVector() => PlacementMultipliers[(int)gizmoPlacement];
    public bool IsSideGizmo() => (int)gizmoPlacement % 2 == 0;

    /// <param name="offset">Position relative to the handle, along the axes of its box.</param>
    public bool IsHitAt(Vector2 offset) => Math.Max(MathF.Abs(offset.X), MathF.Abs(offset.Y)) < GrabRadius * Transform.LocalScale.X;

    /// <summary>
    /// Changes the drawn size gradually. The bars at the left and right sides are upright, the others horizontal.
    /// </summary>
    public void ResizeTowards(Vector2 size, float unitsPerSecond)
    {
        if (IsSideGizmo() && GetDirectionVector().Y != 0) size = new Vector2(size.Y, size.X);
        Vector2 delta = size - sprite.Size;
        float step = unitsPerSecond * Time.RealDelta;
        sprite.Size = delta.Length() <= step ? size : sprite.Size + Vector2.Normalize(delta) * step;
        sprite.Enabled = sprite.Size.X > 0.01f;
    }
}
