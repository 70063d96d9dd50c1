using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Shows which part of a <see cref="ScrollView"/> is in view, and scrolls it up and down. Hidden while all of the content is
/// visible. A press beside the handle moves it there.
/// </summary>
public sealed class Scrollbar : Control
{
    private float size = 1;
    [NotCopied] private ScrollView? view;
    [NotCopied] private float grip;

    public RectTransform Handle { get; set; } = null!;

    /// <summary>Raised when the view has set the handle's size; handlers can change it.</summary>
    public event Action? Resized;

    /// <summary>Length of the handle, as a share of the bar.</summary>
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

    /// <summary>Position of the handle, from 0 at the top to 1 at the bottom.</summary>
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

    /// <summary>Distance of the pointer from the top of the bar, as a share of its length.</summary>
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
