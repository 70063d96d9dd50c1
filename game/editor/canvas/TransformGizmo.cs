namespace Tessaroon;

/// <summary>One of the eight handles around an edited object, or the one at the edge of a panel.</summary>
[LateOrder(FrameOrders.LateHud)]
public sealed class TransformGizmo : EditorGizmo
{
    /// <summary>Counterclockwise from the right; the even ones are sides, the others corners.</summary>
    public enum GizmoPlacement { Right, TopRight, Top, TopLeft, Left, BottomLeft, Bottom, BottomRight }

    private const int AbovePivot = 30002;
    /// <summary>How far beside the drawn handle a press still takes it, in its own units.</summary>
    private const float Reach = 0.11f;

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
        (handle.sprite.SortingLayerName, handle.sprite.SortingOrder) = ("Default", AbovePivot);
        return handle;
    }

    public override void Start() => startScale = 1.272727f;

    /// <summary>From the middle of the object to the handle, in halves of its size.</summary>
    public Vector2 GetDirectionVector() => PlacementMultipliers[(int)gizmoPlacement];
    public bool IsSideGizmo() => (int)gizmoPlacement % 2 == 0;

    /// <param name="way">From the handle, in the directions of its box.</param>
    public bool IsAt(Vector2 way) => Math.Max(MathF.Abs(way.X), MathF.Abs(way.Y)) < Reach * Transform.LocalScale.X;

    /// <summary>Goes towards a size; bars stand upright at the left and right sides.</summary>
    public void Grow(Vector2 size, float unitsPerSecond)
    {
        if (IsSideGizmo() && GetDirectionVector().Y != 0) size = new Vector2(size.Y, size.X);
        Vector2 way = size - sprite.Size;
        float step = unitsPerSecond * Time.RealDelta;
        sprite.Size = way.Length() <= step ? size : sprite.Size + Vector2.Normalize(way) * step;
        sprite.Enabled = sprite.Size.X > 0.01f;
    }
}
