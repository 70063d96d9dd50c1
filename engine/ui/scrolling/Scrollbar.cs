using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Shows which part of a <see cref="ScrollView"/> is in view and moves it. A press beside the handle brings it there.
/// </summary>
public sealed class Scrollbar : Control
{
    private float size = 1;
    [NotCopied] private ScrollView? view;
    [NotCopied] private int axis;
    [NotCopied] private float grip;

    public RectTransform Handle { get; set; } = null!;
    /// <summary>Not to be seen while all of the content is.</summary>
    public bool HidesWhenFull { get; set; } = true;

    /// <summary>The view has set the handle's size; who wants another one sets it now.</summary>
    public event Action? Resized;

    /// <summary>The handle's share of the bar.</summary>
    public float Size
    {
        get => size;
        set
        {
            if (size == value) return;
            size = value;
            PlaceHandle();
        }
    }

    /// <summary>The share of its way that the handle has gone, from the top or the left.</summary>
    [field: NotCopied] public float Value { get; private set; }

    public Scrollbar() => TakesFocus = false;

    public override void OnEnable()
    {
        base.OnEnable();
        PlaceHandle();
    }

    public override bool OnPointerDown(PointerEvent pointer)
    {
        if (!base.OnPointerDown(pointer) || !IsInteractable) return false;
        float place = PlaceOf(pointer), start = Value * (1 - size);
        grip = place >= start && place <= start + size ? place - start : size / 2;
        Follow(pointer);
        return true;
    }

    public override bool OnDragBegin(PointerEvent pointer) => pointer.Button == 0 && IsInteractable;
    public override void OnDrag(PointerEvent pointer) => Follow(pointer);

    internal void Show(ScrollView shown, int shownAxis)
    {
        (view, axis) = (shown, shownAxis);
        float room = shown.Room[axis], whole = shown.Content.Size[axis];
        size = whole <= 0 ? 1 : Math.Clamp(1 - room / whole, 0, 1);
        Value = room <= 0 ? 0 : Math.Clamp(shown.Offset[axis] / room, 0, 1);
        if (HidesWhenFull) Object.SetActive(room > 0.5f);
        PlaceHandle();
        Resized?.Invoke();
    }

    private void Follow(PointerEvent pointer)
    {
        if (view == null || size >= 1) return;
        float share = Math.Clamp((PlaceOf(pointer) - grip) / (1 - size), 0, 1);
        Vector2 offset = view.Offset;
        offset[axis] = share * view.Room[axis];
        view.Offset = offset;
    }

    /// <summary>The share of the bar before the pointer.</summary>
    private float PlaceOf(PointerEvent pointer)
    {
        RectTransform rect = Object.RectTransform;
        Vector3 place = rect.ToLocal(new Vector3(pointer.WorldPosition, 0));
        Vector2 share = (new Vector2(place.X, place.Y) - rect.Min) / rect.Size;
        return axis == 0 ? share.X : 1 - share.Y;
    }

    private void PlaceHandle()
    {
        float start = Value * (1 - size), end = start + size;
        Handle.AnchorMin = axis == 0 ? new Vector2(start, 0) : new Vector2(0, 1 - end);
        Handle.AnchorMax = axis == 0 ? new Vector2(end, 1) : new Vector2(1, 1 - start);
        Handle.SizeDelta = Handle.AnchoredPosition = Vector2.Zero;
    }
}
