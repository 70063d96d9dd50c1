using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// A rectangle of the interface. Its corners are attached to two anchors, given as fractions of the parent's rectangle. The pivot
/// is the point that is positioned, and about which the rectangle is rotated and scaled.
/// </summary>
public sealed class RectTransform : Transform
{
    private Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f);
    private Vector2 anchoredPosition, sizeDelta = new(100);
    private float depth;

    public Vector2 AnchorMin { get => anchorMin; set => SetSizeField(ref anchorMin, value); }
    public Vector2 AnchorMax { get => anchorMax; set => SetSizeField(ref anchorMax, value); }
    public Vector2 Pivot { get => pivot; set => SetField(ref pivot, value); }
    /// <summary>Position of the pivot relative to its reference point between the anchors.</summary>
    public Vector2 AnchoredPosition { get => anchoredPosition; set => SetField(ref anchoredPosition, value); }
    /// <summary>The size minus the distance between the anchors; the size itself if they coincide.</summary>
    public Vector2 SizeDelta { get => sizeDelta; set => SetSizeField(ref sizeDelta, value); }

    public Vector2 Size => ParentSize * (anchorMax - anchorMin) + sizeDelta;

    /// <summary>The lower left corner, relative to the pivot.</summary>
    public Vector2 Min => -pivot * Size;
    public Vector2 Max => Min + Size;

    /// <summary>Distance of the left and bottom edges from their anchors.</summary>
    public Vector2 OffsetMin
    {
        get => anchoredPosition - sizeDelta * pivot;
        set
        {
            Vector2 change = value - OffsetMin;
            SizeDelta -= change;
            AnchoredPosition += change * (Vector2.One - pivot);
        }
    }

    /// <summary>Distance of the right and top edges from their anchors.</summary>
    public Vector2 OffsetMax
    {
        get => anchoredPosition + sizeDelta * (Vector2.One - pivot);
        set
        {
            Vector2 change = value - OffsetMax;
            SizeDelta += change;
            AnchoredPosition += change * pivot;
        }
    }

    /// <summary>The active layout on this object, if there is one.</summary>
    [field: NotCopied] internal Layout? Layout { get; set; }

    public override Vector3 LocalPosition
    {
        get => new(AnchorPoint + anchoredPosition, depth);
        set
        {
            depth = value.Z;
            SetField(ref anchoredPosition, new Vector2(value.X, value.Y) - AnchorPoint);
            MarkMoved();
        }
    }

    /// <summary>Fills the parent, with the same margin on every side.</summary>
    public void Stretch(float margin = 0)
    {
        AnchorMin = Vector2.Zero;
        AnchorMax = Vector2.One;
        SizeDelta = new Vector2(-2 * margin);
        AnchoredPosition = Vector2.Zero;
    }

    /// <summary>Puts both anchors and the pivot at the same point: (0, 0) is bottom left, (1, 1) top right.</summary>
    public void Pin(Vector2 point, Vector2 position, Vector2 size)
    {
        AnchorMin = AnchorMax = Pivot = point;
        AnchoredPosition = position;
        SizeDelta = size;
    }

    /// <summary>Left and bottom edges count as inside, right and top edges as outside.</summary>
    public bool ContainsLocal(Vector2 point)
    {
        Vector2 min = Min, max = Max;
        return point.X >= min.X && point.Y >= min.Y && point.X < max.X && point.Y < max.Y;
    }

    /// <summary>Converts a position in the world to the rectangle's plane, in its own units.</summary>
    internal Vector2 ProjectToLocal(Vector3 world)
    {
        Matrix4x4 toWorld = LocalToWorld;
        Vector3 right = new(toWorld.M11, toWorld.M12, toWorld.M13), up = new(toWorld.M21, toWorld.M22, toWorld.M23);
        Vector3 offset = world - toWorld.Translation;
        float width = right.LengthSquared(), height = up.LengthSquared(), slant = Vector3.Dot(right, up);
        float alongRight = Vector3.Dot(offset, right), alongUp = Vector3.Dot(offset, up), area = width * height - slant * slant;
        // A rectangle that is scaled to nothing contains no position.
        if (area <= 0) return new Vector2(float.NaN);
        return new Vector2(alongRight * height - alongUp * slant, alongUp * width - alongRight * slant) / area;
    }

    private Vector2 ParentSize => (Parent as RectTransform)?.Size ?? Vector2.Zero;

    private Vector2 AnchorPoint
    {
        get
        {
            if (Parent is not RectTransform parent) return Vector2.Zero;
            Vector2 anchor = anchorMin + (anchorMax - anchorMin) * pivot;
            return parent.Size * (anchor - parent.pivot);
        }
    }

    internal override void ChildrenChanged() => LayoutList.ChildrenChanged(Layout);

    private void SetSizeField(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        SetField(ref field, value);
        if (Parent is RectTransform parent) LayoutList.ChildrenChanged(parent.Layout);
    }

    private void SetField(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        MarkMoved();
    }
}
