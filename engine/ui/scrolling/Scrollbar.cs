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
    [NotCopied] private float grabOffset;

    public RectTransform Handle { get; set; } = null!;

    /// <summary>Raised when the view has set the handle's size; handlers can change it.</summary>
    public event Action? UpdatedFromView;

    /// <summary>Length of the handle, as a fraction of the bar.</summary>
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
        float position = PointerFraction(pointer), start = Value * (1 - size);
        grabOffset = position >= start && position <= start + size ? position - start : size / 2;
        MoveToPointer(pointer);
        return true;
    }

    public override bool OnDragBegin(PointerEvent pointer) => pointer.Button == 0 && IsInteractable;
    public override void OnDrag(PointerEvent pointer) => MoveToPointer(pointer);

    internal void UpdateFrom(ScrollView source)
    {
        view = source;
        float maxOffset = source.MaxOffset.Y, contentHeight = source.Content.Size.Y;
        size = contentHeight <= 0 ? 1 : Math.Clamp(1 - maxOffset / contentHeight, 0, 1);
        Value = maxOffset <= 0 ? 0 : Math.Clamp(source.Offset.Y / maxOffset, 0, 1);
        Object.SetActive(maxOffset > 0.5f);
        PlaceHandle();
        UpdatedFromView?.Invoke();
    }

    private void MoveToPointer(PointerEvent pointer)
    {
        if (view == null || size >= 1) return;
        float fraction = Math.Clamp((PointerFraction(pointer) - grabOffset) / (1 - size), 0, 1);
        view.Offset = view.Offset with { Y = fraction * view.MaxOffset.Y };
    }

    /// <summary>Distance of the pointer from the top of the bar, as a fraction of its length.</summary>
    private float PointerFraction(PointerEvent pointer)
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
