using System.Globalization;

namespace Tessaroon;

/// <summary>Two numbers side by side, a start and an end. Calculations such as 1/4 can be typed.</summary>
public sealed class MinMaxControl : Component
{
    public float start, end, min, max;
    /// <summary>Whether both stay between the limits.</summary>
    public bool clamp;
    /// <summary>Whether the start is never above the end.</summary>
    public bool isRange;
    public int maxFloatingPoints = 2;
    public DraggableNumberInputField startInput = null!, endInput = null!;

    /// <summary>Raised after each change by the player, if both fields contain valid numbers.</summary>
    public event Action<(float Start, float End)>? onChange;

    public static MinMaxControl Make(RectTransform area, string unitKey = "")
    {
        var row = area.Add<Layout>();
        (row.FillsCrossAxis, row.Gap) = (true, KitStyle.Gap);
        var control = new MinMaxControl { startInput = MakeInput(area, unitKey), endInput = MakeInput(area, unitKey) };
        // Subscribe before anyone else does. OnCreate would be too late, because it waits until the object is active.
        control.Subscribe();
        return (MinMaxControl)area.Object.Add(control);
    }

    public override void OnCreate() => RefreshInput();

    private void Subscribe()
    {
        startInput.onDrag += () => ApplyInput(startInput, endInput);
        startInput.onEndEdit += _ => ApplyInput(startInput, endInput);
        endInput.onDrag += () => ApplyInput(endInput, startInput);
        endInput.onEndEdit += _ => ApplyInput(endInput, startInput);
    }

    /// <summary>Shows the current values and passes the limits on to both fields.</summary>
    public void RefreshInput()
    {
        UpdateInput(startInput, start);
        UpdateInput(endInput, end);
    }

    private static DraggableNumberInputField MakeInput(RectTransform row, string unitKey)
    {
        RectTransform area = SceneObject.MakeRect("Number", row).RectTransform;
        area.AnchorMax = Vector2.One;
        return DraggableNumberInputField.Make(area, unitKey);
    }

    private void UpdateInput(DraggableNumberInputField input, float value)
    {
        input.clamp = clamp;
        input.min = min;
        input.max = max;
        input.maxFloatingPoints = maxFloatingPoints;
        Write(input, value);
    }

    private void ApplyInput(DraggableNumberInputField edited, DraggableNumberInputField other)
    {
        if (Read(edited) is not { } value) return;
        Write(edited, value);
        if (Read(other) is not { } second) return;
        if (isRange) Write(other, edited == startInput ? MathF.Max(value, second) : MathF.Min(value, second));
        start = Read(startInput) ?? start;
        end = Read(endInput) ?? end;
        onChange?.Invoke((start, end));
    }

    private float? Read(DraggableNumberInputField input)
    {
        if (!Arithmetic.TryEvaluate(input.field.Value, out float value)) return null;
        return clamp ? Math.Clamp(value, min, MathF.Max(min, max)) : value;
    }

    private static void Write(DraggableNumberInputField input, float value) =>
        input.field.Value = value.ToString(CultureInfo.InvariantCulture);
}
