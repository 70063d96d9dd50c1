using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Selects a value between two limits by dragging a handle along a line, or by keys.</summary>
public sealed class Slider : Control
{
    private float value, least, most = 1, step;

    /// <summary>
    /// The handle's centre moves from one end of its parent to the other. Make the parent shorter than the line to keep the whole
    /// handle on the line.
    /// </summary>
    public RectTransform Handle { get; set; } = null!;
    /// <summary>The part of the line up to the handle.</summary>
    public RectTransform? Filling { get; set; }

    /// <summary>Raised when the player moves the slider, not when code sets the value.</summary>
    public event Action<float>? Changed;
    /// <summary>Raised when the player releases the pointer or uses a key: time to save the value.</summary>
    public event Action<float>? Settled;

    public float Least { get => least; set => Change(ref least, value); }
    public float Most { get => most; set => Change(ref most, value); }
    /// <summary>Distance between possible values; 0 allows any value.</summary>
    public float Step { get => step; set => Change(ref step, value); }
    public float Value { get => value; set => Change(ref this.value, Rounded(value)); }

    public override void OnEnable()
    {
        base.OnEnable();
        PlaceHandle();
    }

    public override bool OnPointerDown(PointerEvent pointer)
    {
        if (!base.OnPointerDown(pointer) || !IsInteractable) return false;
        Follow(pointer);
        return true;
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        base.OnPointerUp(pointer);
        if (IsInteractable) Settled?.Invoke(value);
    }

    public override bool OnDragBegin(PointerEvent pointer) => pointer.Button == 0 && IsInteractable;
    public override void OnDrag(PointerEvent pointer) => Follow(pointer);

    public override bool OnStep(Vector2 direction)
    {
        if (direction.X == 0) return false;
        Move(value + MathF.Sign(direction.X) * (step > 0 ? step : (most - least) / 20));
        Settled?.Invoke(value);
        return true;
    }

    private void Follow(PointerEvent pointer)
    {
        var rect = (RectTransform)Handle.Parent!;
        float place = rect.ToLocal(new Vector3(pointer.WorldPosition, 0)).X - rect.Min.X;
        Move(least + Math.Clamp(place / rect.Size.X, 0, 1) * (most - least));
    }

    /// <summary>Changes the value as if the player had done it.</summary>
    public void Move(float to)
    {
        float before = value;
        Value = to;
        if (value != before) Changed?.Invoke(value);
    }

    private float Rounded(float raw)
    {
        if (step > 0) raw = least + MathF.Round((raw - least) / step) * step;
        return Math.Clamp(raw, least, MathF.Max(least, most));
    }

    private void PlaceHandle()
    {
        float share = most > least ? (value - least) / (most - least) : 0;
        if (Handle != null) (Handle.AnchorMin, Handle.AnchorMax) = (new Vector2(share, 0.5f), new Vector2(share, 0.5f));
        if (Filling != null) Filling.AnchorMax = Filling.AnchorMax with { X = share };
    }

    private void Change(ref float field, float to)
    {
        if (field == to) return;
        field = to;
        PlaceHandle();
    }
}
