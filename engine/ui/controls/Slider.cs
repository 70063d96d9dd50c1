using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Selects a value between two limits by dragging a handle along a line, or by keys.</summary>
public sealed class Slider : Control
{
    private float value, min, max = 1, step;

    /// <summary>
    /// The handle's centre moves from one end of its parent to the other. Make the parent shorter than the line to keep the whole
    /// handle on the line.
    /// </summary>
    public RectTransform Handle { get; set; } = null!;
    /// <summary>The part of the line up to the handle.</summary>
    public RectTransform? Fill { get; set; }

    /// <summary>Raised when the player moves the slider, not when code sets the value.</summary>
    public event Action<float>? Changed;
    /// <summary>Raised when the player releases the pointer or uses a key: time to save the value.</summary>
    public event Action<float>? ChangeCompleted;

    public float Min { get => min; set => SetField(ref min, value); }
    public float Max { get => max; set => SetField(ref max, value); }
    /// <summary>Distance between possible values; 0 allows any value.</summary>
    public float Step { get => step; set => SetField(ref step, value); }
    public float Value { get => value; set => SetField(ref this.value, Snap(value)); }

    public override void OnEnable()
    {
        base.OnEnable();
        PlaceHandle();
    }

    public override bool OnPointerDown(PointerEvent pointer)
    {
        if (!base.OnPointerDown(pointer) || !IsInteractable) return false;
        MoveToPointer(pointer);
        return true;
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        base.OnPointerUp(pointer);
        if (IsInteractable) ChangeCompleted?.Invoke(value);
    }

    public override bool OnDragBegin(PointerEvent pointer) => pointer.Button == 0 && IsInteractable;
    public override void OnDrag(PointerEvent pointer) => MoveToPointer(pointer);

    public override bool OnNavigate(Vector2 direction)
    {
        if (direction.X == 0) return false;
        SetAndNotify(value + MathF.Sign(direction.X) * (step > 0 ? step : (max - min) / 20));
        ChangeCompleted?.Invoke(value);
        return true;
    }

    private void MoveToPointer(PointerEvent pointer)
    {
        var rect = (RectTransform)Handle.Parent!;
        float position = rect.ToLocal(new Vector3(pointer.WorldPosition, 0)).X - rect.Min.X;
        SetAndNotify(min + Math.Clamp(position / rect.Size.X, 0, 1) * (max - min));
    }

    /// <summary>Changes the value as if the player had done it.</summary>
    public void SetAndNotify(float to)
    {
        float previous = value;
        Value = to;
        if (value != previous) Changed?.Invoke(value);
    }

    private float Snap(float raw)
    {
        if (step > 0) raw = min + MathF.Round((raw - min) / step) * step;
        return Math.Clamp(raw, min, MathF.Max(min, max));
    }

    private void PlaceHandle()
    {
        float fraction = max > min ? (value - min) / (max - min) : 0;
        if (Handle != null) (Handle.AnchorMin, Handle.AnchorMax) = (new Vector2(fraction, 0.5f), new Vector2(fraction, 0.5f));
        if (Fill != null) Fill.AnchorMax = Fill.AnchorMax with { X = fraction };
    }

    private void SetField(ref float field, float to)
    {
        if (field == to) return;
        field = to;
        PlaceHandle();
    }
}
