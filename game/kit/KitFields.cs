namespace Tessaroon;

/// <summary>
/// Text fields in the look of the kit: a plate that has a border while focused, and optionally a unit at its end.
/// </summary>
public static class KitFields
{
    /// <summary>Additional height for each further line of a field.</summary>
    public const float LineHeight = 25;

    public static TextField Make(RectTransform area, string unitKey = "", bool isMultiline = false)
    {
        Image plate = Widgets.Plate(area, Color.White, KitLook.Corner);
        TextField field = TextField.Make(area, Font.SemiBold, KitLook.TextSize, isMultiline, KitLook.Inset);
        (field.Graphic, field.Label, field.Colors) = (plate, field.Letters, Widgets.ButtonColors);
        field.Placeholder.Color = Palette.Dim;
        if (unitKey.Length > 0) AddUnit(field, unitKey);
        return field;
    }

    public static Text AddUnit(TextField field, string unitKey)
    {
        Text unit = KitLook.Writing(field.Transform, "Unit", TextAlign.Right, KitLook.UnitSize);
        (unit.Color, unit.Content) = (Palette.Dim, QelString.Get(unitKey));
        field.StateChanged += state => unit.Color = state == ControlState.Disabled ? Palette.Off : Palette.Dim;
        unit.GivesWayTo = field.Letters;
        return unit;
    }
}
