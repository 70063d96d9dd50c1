namespace Tessaroon;

/// <summary>Edits a colour, which can be typed or picked.</summary>
public sealed class PropertyControl_Color : PropertyControl
{
    public ColorField colorField = null!;

    public override string text { get => colorField.value; set => colorField.value = value; }

    public override void Setup()
    {
        colorField = ColorField.Make(Area, propertyInfo.color_usesAlpha);
        colorField.colorPickerPopup = editor.colorPickerPopup;
        if (propertyInfo.value_default is string { Length: > 0 } defaultColor) colorField.defaultValue = defaultColor;
        // The picker reports its colour when it closes, even if it hasn't changed.
        colorField.onChange += hex =>
        {
            bool isSame = EditedEvent?[propertyInfo.name] is string stored && QelUtils.HexToColor(stored) == QelUtils.HexToColor(hex);
            if (!isSame) Store(hex);
        };
        selectables.AddRange([colorField.field, colorField.colorButton]);
    }

    public override void ValidateInput() => colorField.value = colorField.value;
}
