using System.Globalization;

namespace Tessaroon;

/// <summary>A slider with a field beside it, in which a number or a calculation can be typed.</summary>
public sealed class NumberSlider : Component
{
    private const float FieldWidth = 76, Gap = 16;

    public Slider Slider { get; private set; } = null!;
    public TextField Field { get; private set; } = null!;

    /// <summary>Raised when the player drags or types.</summary>
    public event Action<float>? Changed;

    public float Value
    {
        get => Slider.Value;
        set
        {
            Slider.Value = value;
            UpdateField();
        }
    }

    public bool IsInteractable
    {
        get => Slider.IsInteractable;
        set => Slider.IsInteractable = Field.IsInteractable = value;
    }

    public static NumberSlider Make(RectTransform area, float min, float max, float step = 0, string unitKey = "")
    {
        RectTransform sliderArea = Widgets.StretchedArea(area, "Slide");
        sliderArea.OffsetMax = new Vector2(-FieldWidth - Gap, 0);
        var size = new Vector2(FieldWidth, KitStyle.ControlHeight);
        RectTransform box = Widgets.Area(area, "Number", new Vector2(1, 0.5f), Vector2.Zero, size);
        var number = new NumberSlider { Slider = KitSliders.Make(sliderArea, min, max, step), Field = KitFields.Make(box, unitKey) };
        number.UpdateField();
        return (NumberSlider)area.Object.Add(number);
    }

    public override void OnCreate()
    {
        Slider.Changed += value =>
        {
            UpdateField();
            Changed?.Invoke(value);
        };
        Field.ChangeCompleted += ApplyTyped;
    }

    /// <summary>Applies the typed value. If it is not a number, the old one stays.</summary>
    private void ApplyTyped(string typed)
    {
        if (Arithmetic.TryEvaluate(typed, out float value)) Slider.SetAndNotify(value);
        UpdateField();
    }

    private void UpdateField() => Field.Value = Slider.Value.ToString("0.##", CultureInfo.InvariantCulture);
}
