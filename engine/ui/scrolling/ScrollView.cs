using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Shows a part of its content in a window, which needs a <see cref="Clip"/>. The wheel, drags and <see cref="Offset"/> scroll
/// it, which raises <see cref="Moved"/>. <see cref="ScrollViews"/> updates it once per frame.
/// </summary>
public class ScrollView : Component, IPointerTarget
{
    [NotCopied] private Vector2 seenOffset = new(float.NaN), seenRoom;
    [NotCopied] private Vector2 grip;

    /// <summary>What is scrolled. Its upper left corner must be anchored to that of the window.</summary>
    public RectTransform Content { get; set; } = null!;
    /// <summary>The window; the view's own rectangle unless set.</summary>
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
    /// Raised before the frame is drawn if <see cref="Offset"/> or <see cref="Room"/> has changed, or the view was activated.
    /// </summary>
    public event Action? Moved;

    [field: NotCopied] public bool IsDragging { get; private set; }

    /// <summary>How far the view is scrolled to the right and down, between 0 and <see cref="Room"/>.</summary>
    public Vector2 Offset
    {
        get => new(-Content.AnchoredPosition.X, Content.AnchoredPosition.Y);
        set
        {
            Vector2 within = Vector2.Clamp(value, Vector2.Zero, Room);
            Vector2 place = Content.AnchoredPosition;
            if (IsHorizontal) place.X = -within.X;
            if (IsVertical) place.Y = within.Y;
            Content.AnchoredPosition = place;
        }
    }

    /// <summary>1 at the top of the content, 0 at its bottom; 1 when all of it is in view.</summary>
    public float VerticalPosition
    {
        get => Room.Y <= 0 ? 1 : 1 - Offset.Y / Room.Y;
        set => Offset = Offset with { Y = (1 - value) * Room.Y };
    }

    /// <summary>How far the view can be scrolled.</summary>
    public Vector2 Room => Vector2.Max(Content.Size - Window.Size, Vector2.Zero);

    public RectTransform Window => Viewport ?? Object.RectTransform;

    /// <summary>Scrolls just far enough to show a part of the content, given by its distance from the top.</summary>
    public void Show(float top, float height)
    {
        float offset = Offset.Y;
        if (top < offset) offset = top;
        else if (top + height > offset + Window.Size.Y) offset = top + height - Window.Size.Y;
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
        grip = Offset - PlaceOf(pointer);
        return true;
    }

    void IPointerTarget.OnDrag(PointerEvent pointer) => Offset = grip + PlaceOf(pointer);
    void IPointerTarget.OnDragEnd(PointerEvent pointer) => IsDragging = false;

    internal override void AwakeChanged()
    {
        Interface.ScrollViews.Track(this, IsAwake);
        seenOffset = new Vector2(float.NaN);
    }

    /// <summary>Updates the scrollbar and raises <see cref="Moved"/> if anything has changed. Returns whether it has.</summary>
    internal bool Follow()
    {
        if (Content == null) return false;
        Vector2 room = Room;
        if (room == seenRoom && Offset == seenOffset) return false;
        Offset = Offset;
        (seenRoom, seenOffset) = (room, Offset);
        VerticalBar?.Show(this);
        Moved?.Invoke();
        return true;
    }

    /// <summary>
    /// Position of the pointer in the window, counted to the left and upwards: dragging that way increases <see cref="Offset"/>.
    /// </summary>
    private Vector2 PlaceOf(PointerEvent pointer)
    {
        Vector3 place = Window.ToLocal(new Vector3(pointer.WorldPosition, 0));
        return new Vector2(-place.X, place.Y);
    }
}
