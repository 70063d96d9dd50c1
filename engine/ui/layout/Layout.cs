using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Arranges the active children in a row, or in a column from top to bottom. Children whose anchors stretch in that direction
/// share the remaining space; others keep their size or take that of their content. Anchors and pivots are not changed.
/// <see cref="LayoutList"/> calls it before drawing, only when something has changed.
/// </summary>
public sealed class Layout : Component
{
    private bool isVertical, isReversed, fillsAcross, fitsWidth, fitsHeight;
    private float gap;
    private Edges padding;
    private TextAlign align;
    [NotCopied] private Vector2 content = Vector2.Zero, arrangedFor = new(-1);
    [NotCopied] private bool isChanged;

    /// <summary>Index in the list of active layouts.</summary>
    [NotCopied] internal int Slot = -1;

    public bool IsVertical { get => isVertical; set => Change(ref isVertical, value); }
    /// <summary>The first child comes last.</summary>
    public bool IsReversed { get => isReversed; set => Change(ref isReversed, value); }
    public float Gap { get => gap; set => Change(ref gap, value); }
    public Edges Padding { get => padding; set => Change(ref padding, value); }
    /// <summary>Alignment of the children if there is space left.</summary>
    public TextAlign Align { get => align; set => Change(ref align, value); }
    /// <summary>Whether the children are as wide as the column, or as high as the row.</summary>
    public bool FillsAcross { get => fillsAcross; set => Change(ref fillsAcross, value); }
    /// <summary>Whether the layout's own rectangle takes the size of its content.</summary>
    public bool FitsWidth { get => fitsWidth; set => Change(ref fitsWidth, value); }
    public bool FitsHeight { get => fitsHeight; set => Change(ref fitsHeight, value); }

    /// <summary>The layout that places this one.</summary>
    internal Layout? Outer => (Transform.Parent as RectTransform)?.Layout;
    internal bool IsStale => isChanged || arrangedFor != Object.RectTransform.Size;

    /// <summary>Updates the layout now, for code that needs positions or sizes before the frame is drawn.</summary>
    public void Arrange()
    {
        Layout outermost = this;
        while (outermost.Outer is { } outer) outermost = outer;
        LayoutList.Guard(outermost, static layout => layout.ArrangeAll());
    }

    internal void MarkChanged()
    {
        for (Layout? at = this; at is { isChanged: false }; at = at.Outer) at.isChanged = true;
    }

    internal override void AwakeChanged()
    {
        Object.RectTransform.Layout = IsAwake ? this : null;
        Interface.Layouts.Track(this, IsAwake);
        isChanged = false;
        if (IsAwake) MarkChanged();
        else Outer?.MarkChanged();
    }

    /// <summary>
    /// Calculates widths first, because the height of wrapped text depends on them. Inner layouts are measured before the outer
    /// ones, but placed after them.
    /// </summary>
    private void ArrangeAll()
    {
        for (int axis = 0; axis < 2; axis++)
        {
            Measure(axis);
            if (Fits(axis)) LayoutMath.Resize(Object.RectTransform, axis, content[axis]);
            Place(axis);
        }
    }

    private bool Fits(int axis) => axis == 0 ? fitsWidth : fitsHeight;
    private bool IsAlong(int axis) => axis == (isVertical ? 1 : 0);
    private float Leading(int axis) => axis == 0 ? padding.Left : padding.Bottom;
    private float Trailing(int axis) => axis == 0 ? padding.Right : padding.Top;

    private void Measure(int axis)
    {
        float sum = 0, largest = 0;
        int count = 0;
        IReadOnlyList<Transform> children = Transform.Children;
        for (int i = 0; i < children.Count; i++)
        {
            if (!children[i].Object.ActiveSelf || children[i] is not RectTransform child) continue;
            child.Layout?.Measure(axis);
            float size = SizeOf(child, axis);
            sum += size;
            largest = MathF.Max(largest, size);
            count++;
        }
        float inner = IsAlong(axis) ? sum + gap * Math.Max(count - 1, 0) : largest;
        content[axis] = inner + Leading(axis) + Trailing(axis);
    }

    private static float SizeOf(RectTransform child, int axis)
    {
        if (child.Layout is { } layout && (layout.Fits(axis) || LayoutMath.IsStretched(child, axis))) return layout.content[axis];
        if (child.Object.Get<Text>() is { } text && text.Fits(axis)) return text.ContentSize(axis);
        return LayoutMath.IsStretched(child, axis) ? 0 : child.SizeDelta[axis];
    }

    private void Place(int axis)
    {
        float size = Object.RectTransform.Size[axis], room = size - Leading(axis) - Trailing(axis);
        if (IsAlong(axis)) PlaceAlong(axis, size, room);
        else PlaceAcross(axis, size, room);
        arrangedFor[axis] = size;
        if (axis == 1) isChanged = false;
    }

    private void PlaceAcross(int axis, float size, float room)
    {
        IReadOnlyList<Transform> children = Transform.Children;
        for (int i = 0; i < children.Count; i++)
        {
            if (!children[i].Object.ActiveSelf || children[i] is not RectTransform child) continue;
            float breadth = fillsAcross || LayoutMath.IsStretched(child, axis) ? MathF.Max(room, 0) : SizeOf(child, axis);
            LayoutMath.Place(child, axis, Leading(axis) + (room - breadth) * LayoutMath.ShareBefore(align, axis), breadth, size);
            child.Layout?.Place(axis);
        }
    }

    private void PlaceAlong(int axis, float size, float room)
    {
        (float free, int stretched) = FreeRoom(axis, room);
        // Columns run downwards, but the axis points upwards.
        bool isBackwards = isReversed != isVertical;
        float share = LayoutMath.ShareBefore(align, axis), loose = stretched > 0 ? 0 : free;
        float at = isBackwards ? Trailing(axis) + loose * (1 - share) : Leading(axis) + loose * share;
        IReadOnlyList<Transform> children = Transform.Children;
        for (int i = 0; i < children.Count; i++)
        {
            if (!children[i].Object.ActiveSelf || children[i] is not RectTransform child) continue;
            float length = LayoutMath.IsStretched(child, axis) ? MathF.Max(free / stretched, 0) : SizeOf(child, axis);
            LayoutMath.Place(child, axis, isBackwards ? size - at - length : at, length, size);
            at += length + gap;
            child.Layout?.Place(axis);
        }
    }

    /// <summary>The space that children with a size of their own leave, and the number of children that share it.</summary>
    private (float Free, int Stretched) FreeRoom(int axis, float room)
    {
        int count = 0, stretched = 0;
        IReadOnlyList<Transform> children = Transform.Children;
        for (int i = 0; i < children.Count; i++)
        {
            if (!children[i].Object.ActiveSelf || children[i] is not RectTransform child) continue;
            count++;
            if (LayoutMath.IsStretched(child, axis)) stretched++;
            else room -= SizeOf(child, axis);
        }
        return (room - gap * Math.Max(count - 1, 0), stretched);
    }

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkChanged();
    }
}
