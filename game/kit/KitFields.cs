namespace Tessaroon;

/// <summary>
/// Text fields in the style of the kit: a plate that has a border while focused, and optionally a unit at its end.
/// </summary>
public static class KitFields
{
    /// <summary>Additional height for each further line of a field.</summary>
    public const float LineHeight = 25;

    public static TextField Make(RectTransform area, string unitKey = "", bool isMultiline = false)
    {
        Image plate = Widgets.Plate(area, Color.White, KitStyle.CornerRadius);
        TextField field = TextField.Make(area, Font.SemiBold, KitStyle.TextSize, isMultiline, KitStyle.Inset);
        field.Graphic = plate;
        field.Label = field.TextComponent;
        field.Colors = Widgets.ButtonColors;
        field.Placeholder.Color = Palette.Dim;
        if (unitKey.Length > 0) AddUnit(field, unitKey);
        return field;
    }

    public static Text AddUnit(TextField field, string unitKey)
    {
        Text unit = KitStyle.ControlText(field.Transform, "Unit", TextAlign.Right, KitStyle.UnitSize);
        (unit.Color, unit.Content) = (Palette.Dim, QelString.Get(unitKey));
        field.StateChanged += state => unit.Color = state == ControlState.Disabled ? Palette.Off : Palette.Dim;
        unit.HidesWhenCrowdedBy = field.TextComponent;
        return unit;
    }
}
