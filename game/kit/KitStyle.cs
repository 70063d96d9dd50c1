namespace Tessaroon;

/// <summary>Sizes, in units of the canvas, and colours that the controls of the kit share.</summary>
public static class KitStyle
{
    /// <summary>Heights of a label and of the control below it. Together they are the usual height of a row.</summary>
    public const float LabelHeight = 32, ControlHeight = 36;
    public const float Gap = 8, CornerRadius = 8, PanelCornerRadius = 12, BorderWidth = 1.5f;
    /// <summary>Usual distance between the edge of a control and its text.</summary>
    public const float Inset = 12;
    public const float TitleSize = 19, TextSize = 16, LabelSize = 15, UnitSize = 14;
    /// <summary>The smallest size to which long texts shrink to fit.</summary>
    public const float MinTextSize = 10;

    /// <summary>Colours for graphics that are coloured themselves, such as a switch that is on.</summary>
    public static readonly ControlColors TintColors = Widgets.ButtonColors with
    {
        Normal = Color.White,
        Highlighted = new Color(1.15f, 1.15f, 1.15f),
        Pressed = new Color(0.8f, 0.8f, 0.8f),
        Selected = Color.White,
        Disabled = Palette.Off,
        LabelPressed = Color.White,
    };

    /// <summary>Colours for the selected one of several options: white, with dark text.</summary>
    public static readonly ControlColors SelectedOptionColors = Widgets.ButtonColors with
    {
        Normal = Color.White,
        Highlighted = Color.White,
        Pressed = Palette.Dim,
        Selected = Color.White,
        Disabled = Palette.Dim,
        LabelPressed = Color.White,
    };

    /// <summary>Colours for unselected options. The background is only visible while pointed at or pressed.</summary>
    public static readonly ControlColors FlatButtonColors = Widgets.ButtonColors with
    {
        Normal = Palette.Line.WithAlpha(0),
        Highlighted = Palette.Line,
        Pressed = Color.Hex("20234A"),
        Selected = Palette.Line.WithAlpha(0),
        Disabled = Palette.Line.WithAlpha(0),
    };

    public static Image PanelBackground(RectTransform area)
    {
        Image plate = Widgets.Plate(area, Palette.Panel, PanelCornerRadius);
        (plate.BorderWidth, plate.BorderColor) = (BorderWidth, Palette.Line);
        return plate;
    }

    /// <summary>The text of a control, which fills the area except for an inset on both sides.</summary>
    public static Text ControlText(Transform parent, string name, TextAlign align, float size = TextSize, float inset = Inset)
    {
        RectTransform area = Widgets.StretchedArea(parent, name);
        area.SizeDelta = new Vector2(-2 * inset, 0);
        Text text = Widgets.Label(area, size, align, Font.SemiBold);
        text.Wraps = false;
        return text;
    }
}
