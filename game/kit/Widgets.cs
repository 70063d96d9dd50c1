namespace Tessaroon;

/// <summary>The basic parts of the interface's screens, in a common style.</summary>
public static class Widgets
{
    /// <summary>Smallest fraction of its font size to which a caption shrinks, so that it stays readable.</summary>
    private const float MinFontScale = 0.6f;

    /// <summary>For buttons and fields, whose graphic is white and multiplied with these colours.</summary>
    public static readonly ControlColors ButtonColors = new()
    {
        Normal = Palette.Field,
        Highlighted = Palette.Line,
        Pressed = Color.Hex("20234A"),
        Selected = Palette.Field,
        Disabled = Color.Hex("22254A"),
        LabelPressed = Palette.Dim,
        LabelDisabled = Palette.Off,
        BorderWidth = 1.5f,
        FocusBorder = Palette.Sky,
    };

    public static readonly ControlColors AccentColors = ButtonColors with
    {
        Normal = Palette.Coral,
        Highlighted = Color.Hex("FF7C76"),
        Pressed = Color.Hex("D9453F"),
        Selected = Palette.Coral,
        LabelPressed = Color.White,
        FocusBorder = Color.White,
    };

    /// <summary>A rectangle pinned to a point of its parent: (0, 0) is the lower left corner, (1, 1) the upper right.</summary>
    public static RectTransform Area(Transform parent, string name, Vector2 anchor, Vector2 position, Vector2 size)
    {
        RectTransform rect = SceneObject.MakeRect(name, parent).RectTransform;
        rect.Pin(anchor, position, size);
        return rect;
    }

    /// <summary>A rectangle that fills its parent except for a margin.</summary>
    public static RectTransform StretchedArea(Transform parent, string name, float margin = 0)
    {
        RectTransform rect = SceneObject.MakeRect(name, parent).RectTransform;
        rect.Stretch(margin);
        return rect;
    }

    public static Text Label(RectTransform area, float size, TextAlign align, Font? font = null)
    {
        var text = area.Add<Text>();
        text.Font = font ?? Font.Bold;
        text.Size = size;
        text.Align = align;
        text.TakesPointer = false;
        return text;
    }

    /// <summary>A text that shrinks to fit its own <see cref="Area"/>.</summary>
    public static Text Caption(Transform parent, string name, Vector2 anchor, Vector2 position, Vector2 size, float fontSize,
        TextAlign align = TextAlign.Centre, Font? font = null)
    {
        Text text = Label(Area(parent, name, anchor, position, size), fontSize, align, font);
        text.MinFontSize = MinFontScale * fontSize;
        return text;
    }

    public static Image Icon(RectTransform area, string name, Color color)
    {
        var image = area.Add<Image>();
        image.Sprite = Icons.Load(name);
        image.Color = color;
        image.TakesPointer = false;
        return image;
    }

    public static Image Plate(RectTransform area, Color color, float cornerRadius = 8)
    {
        var image = area.Add<Image>();
        image.Color = color;
        image.CornerRadius = cornerRadius;
        return image;
    }

    /// <summary>A round-cornered plate with an icon on it.</summary>
    public static Button IconButton(RectTransform area, string icon, float inset = 4)
    {
        Image plate = Plate(area, Color.White);
        RectTransform inner = StretchedArea(area, "Icon", inset);
        Icon(inner, icon, Color.White).KeepsAspect = true;
        var button = area.Add<Button>();
        button.Graphic = plate;
        button.Colors = ButtonColors;
        return button;
    }

    /// <summary>
    /// Gives an icon button a name that appears when the pointer rests on it. The name of a switch can depend on its state.
    /// </summary>
    /// <param name="isBeside">Whether to show the name to the left or right, for buttons in a column.</param>
    public static Button WithTooltip(this Button button, Func<string> name, string shortcut = "", bool isBeside = false)
    {
        button.Object.Add(new TooltipTrigger { GetText = name, Shortcut = shortcut, IsBeside = isBeside });
        return button;
    }

    public static Button WithTooltip(this Button button, string key, string shortcut = "", bool isBeside = false) =>
        button.WithTooltip(() => QelString.Get(key), shortcut, isBeside);

    /// <summary>Changes the text of a text button.</summary>
    public static void SetText(this Button button, string text) => ((Text)button.Label!).Content = text;

    /// <summary>A button with a text. The accent colour is for the most important one of several.</summary>
    public static Button TextButton(RectTransform area, string text, bool isAccent = false)
    {
        Image plate = Plate(area, Color.White, 10);
        RectTransform inner = StretchedArea(area, "Text", 8);
        Text label = Label(inner, 16, TextAlign.Centre);
        label.Content = text;
        label.MinFontSize = KitStyle.MinTextSize;
        var button = area.Add<Button>();
        button.Graphic = plate;
        button.Label = label;
        button.Colors = isAccent ? AccentColors : ButtonColors;
        return button;
    }
}
