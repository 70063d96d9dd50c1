using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Shows a part of its content through a clipped window. The wheel and drags move it, and code does by <see cref="Offset"/>;
/// what follows it listens to <see cref="Moved"/>. <see cref="ScrollViews"/> keeps it in step once a frame.
/// </summary>
public class ScrollView : Component, IPointerTarget
{
    [NotCopied] private Vector2 seenOffset = new(float.NaN), seenRoom;
    [NotCopied] private Vector2 grip;

    /// <summary>What moves. Its upper left corner must hang on that of the window.</summary>
    public RectTransform Content { get; set; } = null!;
    /// <summary>The window; the view's own rectangle unless set.</summary>
    public RectTransform? Viewport { get; set; }
    public Scrollbar? VerticalBar { get; set; }
    public bool IsVertical { get; set; } = true;
    public bool IsHorizontal { get; set; }
    /// <summary>Units of the canvas for each notch, at once; 0 leaves the wheel to others.</summary>
    public float WheelStep { get; set; } = 40;
    /// <summary>The content can be taken anywhere and dragged.</summary>
    public bool IsDraggable { get; set; } = true;

    /// <summary>Raised when it or its content has moved or changed its size, before the frame is drawn.</summary>
    public event Action? Moved;

    [field: NotCopied] public bool IsDragging { get; private set; }

    /// <summary>How far the content has moved: towards its end and its bottom. Kept within what there is to see.</summary>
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

    /// <summary>How far it can be moved.</summary>
    public Vector2 Room => Vector2.Max(Content.Size - Window.Size, Vector2.Zero);

    public RectTransform Window => Viewport ?? Object.RectTransform;

    /// <summary>Moves just so far that a part of the content, given from its top, is in view.</summary>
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

    /// <summary>Answers whether anything had changed since the last time.</summary>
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

    /// <summary>In the window, in the directions of <see cref="Offset"/>.</summary>
    private Vector2 PlaceOf(PointerEvent pointer)
    {
        Vector3 place = Window.ToLocal(new Vector3(pointer.WorldPosition, 0));
        return new Vector2(-place.X, place.Y);
    }
}
