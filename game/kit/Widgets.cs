namespace Tessaroon;

/// <summary>The parts that every screen of the interface is put together from, in one look.</summary>
public static class Widgets
{
    /// <summary>Of the size of letters: below it, being read counts for more than the whole text.</summary>
    private const float SmallestShare = 0.6f;

    /// <summary>A button's graphic is white and takes these.</summary>
    public static readonly ControlColors ButtonColors = new()
    {
        Normal = Palette.Field,
        Highlighted = Palette.Line,
        Pressed = Color.Hex("20234A"),
        Selected = Palette.Field,
        Disabled = Color.Hex("22254A"),
        LabelPressed = Palette.Dim,
        LabelDisabled = Palette.Off,
        EdgeWidth = 1.5f,
        FocusEdge = Palette.Sky,
    };

    public static readonly ControlColors AccentColors = ButtonColors with
    {
        Normal = Palette.Coral,
        Highlighted = Color.Hex("FF7C76"),
        Pressed = Color.Hex("D9453F"),
        Selected = Palette.Coral,
        LabelPressed = Color.White,
        FocusEdge = Color.White,
    };

    /// <summary>A rectangle pinned to a point of its parent: (0, 0) is the lower left corner, (1, 1) the upper right.</summary>
    public static RectTransform Area(Transform parent, string name, Vector2 pin, Vector2 place, Vector2 size)
    {
        RectTransform rect = SceneObject.Rect(name, parent).RectTransform;
        rect.Pin(pin, place, size);
        return rect;
    }

    /// <summary>Fills its parent but for a margin.</summary>
    public static RectTransform Filling(Transform parent, string name, float margin = 0)
    {
        RectTransform rect = SceneObject.Rect(name, parent).RectTransform;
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

    /// <summary>A text in an <see cref="Area"/> of its own; written smaller where it has not enough room.</summary>
    public static Text Caption(Transform parent, string name, Vector2 pin, Vector2 place, Vector2 room, float letters,
        TextAlign align = TextAlign.Centre, Font? font = null)
    {
        Text text = Label(Area(parent, name, pin, place, room), letters, align, font);
        text.SmallestSize = SmallestShare * letters;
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
        RectTransform inner = Filling(area, "Icon", inset);
        Icon(inner, icon, Color.White).KeepsAspect = true;
        var button = area.Add<Button>();
        button.Graphic = plate;
        button.Colors = ButtonColors;
        return button;
    }

    /// <summary>For a button that shows only a picture. One that switches something says what is now.</summary>
    /// <param name="keys">What does the same on the keyboard.</param>
    /// <param name="isBeside">For buttons that stand in a column.</param>
    public static Button Named(this Button button, Func<string> name, string keys = "", bool isBeside = false)
    {
        button.Object.Add(new PictureName { Words = name, Keys = keys, IsBeside = isBeside });
        return button;
    }

    public static Button Named(this Button button, string key, string keys = "", bool isBeside = false) =>
        button.Named(() => QelString.Get(key), keys, isBeside);

    /// <summary>Gives a text button other words.</summary>
    public static void Relabel(this Button button, string text) => ((Text)button.Label!).Content = text;

    /// <summary>The one that leads on has the accent.</summary>
    public static Button TextButton(RectTransform area, string text, bool isAccent = false)
    {
        Image plate = Plate(area, Color.White, 10);
        RectTransform inner = Filling(area, "Text", 8);
        Text label = Label(inner, 16, TextAlign.Centre);
        label.Content = text;
        label.SmallestSize = KitLook.SmallestSize;
        var button = area.Add<Button>();
        button.Graphic = plate;
        button.Label = label;
        button.Colors = isAccent ? AccentColors : ButtonColors;
        return button;
    }
}
