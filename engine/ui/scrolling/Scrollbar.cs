using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Shows which part of a <see cref="ScrollView"/> is in view and moves it up and down. It is there while not all of the
/// content can be seen. A press beside the handle brings it there.
/// </summary>
public sealed class Scrollbar : Control
{
    private float size = 1;
    [NotCopied] private ScrollView? view;
    [NotCopied] private float grip;

    public RectTransform Handle { get; set; } = null!;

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

    /// <summary>The share of its way that the handle has gone, from the top.</summary>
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

    internal void Show(ScrollView shown)
    {
        view = shown;
        float room = shown.Room.Y, whole = shown.Content.Size.Y;
        size = whole <= 0 ? 1 : Math.Clamp(1 - room / whole, 0, 1);
        Value = room <= 0 ? 0 : Math.Clamp(shown.Offset.Y / room, 0, 1);
        Object.SetActive(room > 0.5f);
        PlaceHandle();
        Resized?.Invoke();
    }

    private void Follow(PointerEvent pointer)
    {
        if (view == null || size >= 1) return;
        float share = Math.Clamp((PlaceOf(pointer) - grip) / (1 - size), 0, 1);
        view.Offset = view.Offset with { Y = share * view.Room.Y };
    }

    /// <summary>The share of the bar before the pointer.</summary>
    private float PlaceOf(PointerEvent pointer)
    {
        RectTransform rect = Object.RectTransform;
        return (rect.Max.Y - rect.ToLocal(new Vector3(pointer.WorldPosition, 0)).Y) / rect.Size.Y;
    }

    private void PlaceHandle()
    {
        float start = Value * (1 - size), end = start + size;
        (Handle.AnchorMin, Handle.AnchorMax) = (new Vector2(0, 1 - end), new Vector2(1, 1 - start));
        Handle.SizeDelta = Handle.AnchoredPosition = Vector2.Zero;
    }
}
