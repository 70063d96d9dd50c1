using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Shows a part of its content in a viewport, which needs a <see cref="Clip"/>. The wheel, drags and <see cref="Offset"/> scroll
/// it, which raises <see cref="Moved"/>. <see cref="ScrollViews"/> updates it once per frame.
/// </summary>
public class ScrollView : Component, IPointerTarget
{
    [NotCopied] private Vector2 lastOffset = new(float.NaN), lastMaxOffset;
    [NotCopied] private Vector2 dragOffset;

    /// <summary>What is scrolled. Its upper left corner must be anchored to that of the viewport.</summary>
    public RectTransform Content { get; set; } = null!;
    /// <summary>Null for the view's own rectangle.</summary>
    public RectTransform? Viewport { get; set; }
    public Scrollbar? VerticalBar { get; set; }
    public bool IsVertical { get; set; } = true;
    public bool IsHorizontal { get; set; }
    /// <summary>
    /// How far each notch of the wheel scrolls, in units of the canvas; 0 leaves the wheel to other components.
    /// </summary>
    public float WheelStep { get; set; } = 40;
    /// <summary>Whether the view can be scrolled by dragging its content.</summary>
    public bool IsDraggable { get; set; } = true;

    /// <summary>
    /// Raised before the frame is drawn if <see cref="Offset"/> or <see cref="MaxOffset"/> has changed, or the view was
    /// activated.
    /// </summary>
    public event Action? Moved;

    [field: NotCopied] public bool IsDragging { get; private set; }

    /// <summary>How far the view is scrolled to the right and down, between 0 and <see cref="MaxOffset"/>.</summary>
    public Vector2 Offset
    {
        get => new(-Content.AnchoredPosition.X, Content.AnchoredPosition.Y);
        set
        {
            Vector2 clamped = Vector2.Clamp(value, Vector2.Zero, MaxOffset);
            Vector2 position = Content.AnchoredPosition;
            if (IsHorizontal) position.X = -clamped.X;
            if (IsVertical) position.Y = clamped.Y;
            Content.AnchoredPosition = position;
        }
    }

    /// <summary>1 at the top of the content, 0 at its bottom; 1 when all of it is in view.</summary>
    public float VerticalNormalizedPosition
    {
        get => MaxOffset.Y <= 0 ? 1 : 1 - Offset.Y / MaxOffset.Y;
        set => Offset = Offset with { Y = (1 - value) * MaxOffset.Y };
    }

    /// <summary>How far the view can be scrolled.</summary>
    public Vector2 MaxOffset => Vector2.Max(Content.Size - ActualViewport.Size, Vector2.Zero);

    public RectTransform ActualViewport => Viewport ?? Object.RectTransform;

    /// <summary>Scrolls just far enough to show a part of the content, given by its distance from the top.</summary>
    public void ScrollIntoView(float top, float height)
    {
        float offset = Offset.Y;
        if (top < offset) offset = top;
        else if (top + height > offset + ActualViewport.Size.Y) offset = top + height - ActualViewport.Size.Y;
        Offset = Offset with { Y = offset };
    }

    public virtual bool OnWheel(PointerEvent pointer)
    {
        if (WheelStep <= 0) return false;
        Offset -= new Vector2(pointer.Wheel.X, pointer.Wheel.Y) * WheelStep;
        return true;
    }

    bool IPointerTarget.OnDragBegin(PointerEvent pointer)
    {
        if (!IsDraggable || pointer.Button != 0) return false;
        IsDragging = true;
        dragOffset = Offset - DragPosition(pointer);
        return true;
    }

    void IPointerTarget.OnDrag(PointerEvent pointer) => Offset = dragOffset + DragPosition(pointer);
    void IPointerTarget.OnDragEnd(PointerEvent pointer) => IsDragging = false;

    internal override void AwakeChanged()
    {
        Interface.ScrollViews.Track(this, IsAwake);
        lastOffset = new Vector2(float.NaN);
    }

    /// <summary>Updates the scrollbar and raises <see cref="Moved"/> if anything has changed. Returns whether it has.</summary>
    internal bool HandleChanges()
    {
        if (Content == null) return false;
        Vector2 maxOffset = MaxOffset;
        if (maxOffset == lastMaxOffset && Offset == lastOffset) return false;
        Offset = Offset;
        (lastMaxOffset, lastOffset) = (maxOffset, Offset);
        VerticalBar?.UpdateFrom(this);
        Moved?.Invoke();
        return true;
    }

    /// <summary>
    /// Position of the pointer in the viewport, counted to the left and upwards: dragging that way increases
    /// <see cref="Offset"/>.
    /// </summary>
    private Vector2 DragPosition(PointerEvent pointer)
    {
        Vector3 position = ActualViewport.ToLocal(new Vector3(pointer.WorldPosition, 0));
        return new Vector2(-position.X, position.Y);
    }
}
