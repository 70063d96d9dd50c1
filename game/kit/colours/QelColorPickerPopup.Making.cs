/*
 * Builds the popup's object tree and connects its parts. Make creates an inactive root with an
 * arrow and a panel, then fills the panel's column line by line: picker, opacity slider,
 * hexadecimal field with swatch, and the four channels. The helpers add their controls to a row
 * from Line and return what the popup stores in its fields. The order of calls matters twice: it
 * sets the order of the lines, and the opacity slider needs the finished picker.
 */
namespace Tessaroon;

/// <summary>How the picker is put together.</summary>
public sealed partial class QelColorPickerPopup
{
    /// <summary>
    /// Inner is the panel's width without its margins, 300 - 2 * 16 = 268. The picker's line uses
    /// it up: 228 + 12 + 28 = 268. Change these together.
    /// </summary>
    private const float Margin = 16, Gap = 12, Inner = 268, SquareWidth = 228, HueWidth = 28, SquareHeight = 176;

    public static QelColorPickerPopup Make(Transform parent)
    {
        // A point without size at the top centre of the parent. The arrow and the panel are placed
        // relative to it, so moving the root moves both.
        RectTransform root = SceneObject.Rect("ColorPickerPopup", parent).RectTransform;
        (root.AnchorMin, root.AnchorMax, root.SizeDelta) = (new Vector2(0.5f, 1), new Vector2(0.5f, 1), Vector2.Zero);
        // Inactive before the parts are added, so the popup stays hidden while it is put together.
        root.Object.SetActive(false);
        root.Add<Canvas>().SortingOrder = 600;
        RectTransform arrow = Widgets.Area(root, "Arrow", new Vector2(0.5f), Vector2.Zero, new Vector2(30));
        Widgets.Icon(arrow, "arrow-right", Palette.Line);
        RectTransform panel = Widgets.Area(root, "Panel", new Vector2(0.5f), Vector2.Zero, new Vector2(300, 332));
        KitLook.PanelPlate(panel);
        var column = panel.Add<Layout>();
        (column.IsVertical, column.Padding, column.Gap) = (true, new Edges(Margin), Gap);

        var popup = new QelColorPickerPopup { panel = panel, arrow = arrow };
        popup.cuiColorPicker = MakePicker(Line(panel, SquareHeight));
        popup.alphaSlider = MakeAlpha(Line(panel, 16), popup.cuiColorPicker);
        RectTransform hexLine = Line(panel, KitLook.ControlHeight);
        popup.hexColor = MakeHex(hexLine);
        popup.swatch = MakeSwatch(hexLine);
        RectTransform channels = Line(panel, KitLook.ControlHeight);
        (popup.rInput, popup.gInput) = (MakeChannel(channels, "R"), MakeChannel(channels, "G"));
        (popup.bInput, popup.aInput) = (MakeChannel(channels, "B"), MakeChannel(channels, "A"));
        popup.alphaInputField = popup.aInput.Object;
        // Added last, when the fields set here have their values.
        root.Object.Add(popup);
        return popup;
    }

    private static RectTransform Line(RectTransform panel, float height)
    {
        RectTransform line = SceneObject.Rect("Line", panel).RectTransform;
        line.SizeDelta = new Vector2(Inner, height);
        var row = line.Add<Layout>();
        (row.Gap, row.FillsAcross) = (8, true);
        return line;
    }

    private static CUIColorPicker MakePicker(RectTransform line)
    {
        // Replaces the 8 that Line sets, because the widths are calculated with this gap.
        line.Get<Layout>()!.Gap = Gap;
        RectTransform square = SceneObject.Rect("Square", line).RectTransform, hue = SceneObject.Rect("Hue", line).RectTransform;
        (square.SizeDelta, hue.SizeDelta) = (new Vector2(SquareWidth, 0), new Vector2(HueWidth, 0));
        // CUIColorPicker gets the RawImage of both areas without a null check when it sets a
        // colour, so they must exist by then.
        square.Add<RawImage>();
        hue.Add<RawImage>();
        return (CUIColorPicker)line.Object.Add(new CUIColorPicker
        {
            satvalGO = square, hueGO = hue,
            satvalKnob = Ring(square, new Vector2(18), 9), hueKnob = Ring(hue, new Vector2(36, 12), 6),
        });
    }

    private static RectTransform Ring(RectTransform parent, Vector2 size, float corner)
    {
        RectTransform ring = Widgets.Area(parent, "Knob", new Vector2(0.5f), Vector2.Zero, size);
        // Only the border is visible, so the colour under the knob shows through its middle.
        Image image = Widgets.Plate(ring, Engine.Color.Clear, corner);
        (image.BorderWidth, image.BorderColor, image.TakesPointer) = (3, Engine.Color.White, false);
        return ring;
    }

    private static SceneObject MakeAlpha(RectTransform line, CUIColorPicker picker)
    {
        // Line adds a layout for rows of controls. Here the slider takes the line itself, so the
        // layout goes before the slider's parts are made.
        line.Get<Layout>()!.Remove(atOnce: true);
        Slider slider = KitSliders.Make(line, 0, 1);
        Image background = slider.Filling!.Get<Image>()!;
        // The link runs both ways: the picker sets the slider when it is enabled, and the slider
        // reads and writes the picker's colour.
        picker.alphaSlider = (AlphaSlider)line.Object.Add(
            new AlphaSlider { cuiColorPicker = picker, slider = slider, backgroundImage = background });
        return line.Object;
    }

    private static TextField MakeHex(RectTransform line)
    {
        RectTransform area = SceneObject.Rect("Hex", line).RectTransform;
        area.SizeDelta = new Vector2(96, 0);
        TextField field = KitFields.Make(area);
        field.Accepts = char.IsAsciiHexDigit;
        return field;
    }

    private static Image MakeSwatch(RectTransform line)
    {
        RectTransform area = SceneObject.Rect("Swatch", line).RectTransform;
        area.AnchorMax = Vector2.One;
        return Widgets.Plate(area, Engine.Color.White, KitLook.Corner);
    }

    private static TextField MakeChannel(RectTransform line, string letter)
    {
        RectTransform area = SceneObject.Rect(letter, line).RectTransform;
        // Four fields and three gaps fill the line: 4 * 61 + 3 * 8 = 268.
        area.SizeDelta = new Vector2(61, 0);
        TextField field = KitFields.Make(area);
        field.CharacterLimit = 3;
        Text unit = KitFields.AddUnit(field, "");
        unit.Content = letter;
        unit.RectTransform.SizeDelta = new Vector2(-12, 0);
        return field;
    }
}
