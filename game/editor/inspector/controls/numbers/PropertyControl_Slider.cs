namespace Tessaroon;

/// <summary>
/// Edits a number with a slider and a text field. Dragging the slider only updates the level when the drag ends.
/// </summary>
public sealed class PropertyControl_Slider : PropertyControl
{
    private const float FieldWidth = 76, Gap = 16, FineStepsPerUnit = 1000;

    public PropertyControl_Text inputField = null!;
    public Slider slider = null!;
    private bool draggingSlider;

    public event Action<string>? onEndEdit { add => inputField.onEndEdit += value; remove => inputField.onEndEdit -= value; }

    public override string text
    {
        get => inputField.text;
        set
        {
            inputField.text = value;
            UpdateSliderFromField();
        }
    }

    public override void Setup()
    {
        RectTransform box = Widgets.Area(
            Area, "Number", new Vector2(1, 0.5f), Vector2.Zero, new Vector2(FieldWidth, KitStyle.ControlHeight));
        inputField = (PropertyControl_Text)box.Object.Add(new PropertyControl_Text
        {
            propertyInfo = propertyInfo, propertiesPanel = propertiesPanel, propertyTransform = propertyTransform,
            parentControl = this,
        });
        inputField.Setup();
        RectTransform line = Widgets.StretchedArea(Area, "Line");
        line.OffsetMax = new Vector2(-FieldWidth - Gap, 0);
        bool isInt = propertyInfo.type == PropertyType.Int;
        slider = KitSliders.Make(line, isInt ? propertyInfo.int_min : propertyInfo.float_min, isInt ? propertyInfo.int_max
            : propertyInfo.float_max);
        slider.Changed += OnSliderChanged;
        slider.ChangeCompleted += _ => OnChangeCompleted();
        selectables.AddRange([.. inputField.selectables, slider]);
    }

    /// <summary>Moves the slider to the number in the field. The handle is red if the number is out of range.</summary>
    public void UpdateSliderFromField()
    {
        if (!PropertyTexts.TryParseNumber(inputField.inputField.Value, out double number)) return;
        slider.Value = (float)number;
        slider.Graphic!.Color = number < slider.Min || number > slider.Max ? Palette.Coral : Color.White;
    }

    /// <summary>Rounds a dragged value to a whole number or, for fractional properties with Shift held, to thousandths.</summary>
    private void OnSliderChanged(float value)
    {
        draggingSlider = true;
        slider.Value = QelInput.holdingShift && propertyInfo.type == PropertyType.Float
            ? MathF.Round(value * FineStepsPerUnit) / FineStepsPerUnit : MathF.Round(value);
        inputField.text = PropertyTexts.Of(slider.Value);
    }

    private void OnChangeCompleted()
    {
        if (draggingSlider) inputField.Commit();
        draggingSlider = false;
    }
}
