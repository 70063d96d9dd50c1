using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Arranges the active children in a row, or in a column from top to bottom. Children whose anchors stretch in that direction
/// share the remaining space; others keep their size or take that of their content. Anchors and pivots are not changed.
/// <see cref="LayoutList"/> calls it before drawing, only when something has changed.
/// </summary>
public sealed class Layout : Component
{
    private bool isVertical, isReversed, fillsCrossAxis, hasAutoWidth, hasAutoHeight;
    private float gap;
    private Edges padding;
    private TextAlign align;
    [NotCopied] private Vector2 contentSize = Vector2.Zero, arrangedSize = new(-1);
    [NotCopied] private bool isChanged;

    /// <summary>Index in the list of active layouts.</summary>
    [NotCopied] internal int Slot = -1;

    public bool IsVertical { get => isVertical; set => SetField(ref isVertical, value); }
    /// <summary>The first child comes last.</summary>
    public bool IsReversed { get => isReversed; set => SetField(ref isReversed, value); }
    public float Gap { get => gap; set => SetField(ref gap, value); }
    public Edges Padding { get => padding; set => SetField(ref padding, value); }
    /// <summary>Alignment of the children if there is space left.</summary>
    public TextAlign Align { get => align; set => SetField(ref align, value); }
    /// <summary>Whether the children are as wide as the column, or as high as the row.</summary>
    public bool FillsCrossAxis { get => fillsCrossAxis; set => SetField(ref fillsCrossAxis, value); }
    /// <summary>Whether the layout's own rectangle takes the size of its content.</summary>
    public bool HasAutoWidth { get => hasAutoWidth; set => SetField(ref hasAutoWidth, value); }
    public bool HasAutoHeight { get => hasAutoHeight; set => SetField(ref hasAutoHeight, value); }

    /// <summary>The layout that places this one.</summary>
    internal Layout? ParentLayout => (Transform.Parent as RectTransform)?.Layout;
    internal bool NeedsArranging => isChanged || arrangedSize != Object.RectTransform.Size;

    /// <summary>Updates the layout now, for code that needs positions or sizes before the frame is drawn.</summary>
    public void Arrange()
    {
        Layout outermost = this;
        while (outermost.ParentLayout is { } outer) outermost = outer;
        LayoutList.SuppressChanges(outermost, static layout => layout.ArrangeTree());
    }

    internal void MarkChanged()
    {
        for (Layout? at = this; at is { isChanged: false }; at = at.ParentLayout) at.isChanged = true;
    }

    internal override void AwakeChanged()
    {
        Object.RectTransform.Layout = IsAwake ? this : null;
        Interface.Layouts.Track(this, IsAwake);
        isChanged = false;
        if (IsAwake) MarkChanged();
        else ParentLayout?.MarkChanged();
    }

    /// <summary>
    /// Calculates widths first, because the height of wrapped text depends on them. Inner layouts are measured before the outer
    /// ones, but placed after them.
    /// </summary>
    private void ArrangeTree()
    {
        for (int axis = 0; axis < 2; axis++)
        {
            Measure(axis);
            if (HasAutoSize(axis)) LayoutMath.Resize(Object.RectTransform, axis, contentSize[axis]);
            Place(axis);
        }
    }

    private bool HasAutoSize(int axis) => axis == 0 ? hasAutoWidth : hasAutoHeight;
    private bool IsMainAxis(int axis) => axis == (isVertical ? 1 : 0);
    private float PaddingBefore(int axis) => axis == 0 ? padding.Left : padding.Bottom;
    private float PaddingAfter(int axis) => axis == 0 ? padding.Right : padding.Top;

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
        float inner = IsMainAxis(axis) ? sum + gap * Math.Max(count - 1, 0) : largest;
        contentSize[axis] = inner + PaddingBefore(axis) + PaddingAfter(axis);
    }

    private static float SizeOf(RectTransform child, int axis)
    {
        if (child.Layout is { } layout && (layout.HasAutoSize(axis) || LayoutMath.IsStretched(child, axis))) return layout.contentSize[axis];
        if (child.Object.Get<Text>() is { } text && text.HasAutoSize(axis)) return text.ContentSize(axis);
        return LayoutMath.IsStretched(child, axis) ? 0 : child.SizeDelta[axis];
    }

    private void Place(int axis)
    {
        float size = Object.RectTransform.Size[axis], available = size - PaddingBefore(axis) - PaddingAfter(axis);
        if (IsMainAxis(axis)) PlaceOnMainAxis(axis, size, available);
        else PlaceOnCrossAxis(axis, size, available);
        arrangedSize[axis] = size;
        if (axis == 1) isChanged = false;
    }

    private void PlaceOnCrossAxis(int axis, float size, float available)
    {
        IReadOnlyList<Transform> children = Transform.Children;
        for (int i = 0; i < children.Count; i++)
        {
            if (!children[i].Object.ActiveSelf || children[i] is not RectTransform child) continue;
            float breadth = fillsCrossAxis || LayoutMath.IsStretched(child, axis) ? MathF.Max(available, 0) : SizeOf(child, axis);
            LayoutMath.Place(child, axis, PaddingBefore(axis) + (available - breadth) * LayoutMath.FractionBefore(align, axis), breadth, size);
            child.Layout?.Place(axis);
        }
    }

    private void PlaceOnMainAxis(int axis, float size, float available)
    {
        (float free, int stretched) = FreeSpace(axis, available);
        // Columns run downwards, but the axis points upwards.
        bool isBackwards = isReversed != isVertical;
        float fraction = LayoutMath.FractionBefore(align, axis), unused = stretched > 0 ? 0 : free;
        float at = isBackwards ? PaddingAfter(axis) + unused * (1 - fraction) : PaddingBefore(axis) + unused * fraction;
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
    private (float Free, int Stretched) FreeSpace(int axis, float available)
    {
        int count = 0, stretched = 0;
        IReadOnlyList<Transform> children = Transform.Children;
        for (int i = 0; i < children.Count; i++)
        {
            if (!children[i].Object.ActiveSelf || children[i] is not RectTransform child) continue;
            count++;
            if (LayoutMath.IsStretched(child, axis)) stretched++;
            else available -= SizeOf(child, axis);
        }
        return (available - gap * Math.Max(count - 1, 0), stretched);
    }

    private void SetField<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkChanged();
    }
}
