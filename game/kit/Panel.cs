namespace Tessaroon;

/// <summary>
/// Adds labelled controls below each other, in the order of the calls. Labels are given as keys of texts. The parent of a control
/// is its row; deactivating the row leaves no gap.
/// </summary>
public sealed class Panel
{
    /// <summary>The column that contains the rows and grows with them.</summary>
    public RectTransform Content { get; }

    /// <summary>Width of the labels to the left of the controls; 0 puts labels above them.</summary>
    public float LabelWidth { get; init; }

    public Panel(RectTransform content)
    {
        Content = content;
        var column = content.Add<Layout>();
        column.IsVertical = column.FillsAcross = column.FitsHeight = true;
    }

    /// <summary>Creates a panel with a title and, below it, rows that scroll if they don't fit.</summary>
    /// <param name="margin">Space on both sides of the rows; the scrollbar is in the right one.</param>
    public static Panel Make(RectTransform area, string titleKey, float margin = 44, float labelWidth = 0)
    {
        const float titleHeight = 56;
        KitLook.PanelPlate(area);
        RectTransform strip = SceneObject.Rect("Title", area).RectTransform;
        (strip.AnchorMin, strip.AnchorMax, strip.Pivot) = (Vector2.UnitY, Vector2.One, Vector2.One);
        strip.SizeDelta = new Vector2(0, titleHeight);
        Text title = KitLook.Writing(strip, "Text", TextAlign.Left, KitLook.TitleSize, margin);
        (title.Font, title.Content) = (Font.Bold, QelString.Get(titleKey));
        RectTransform body = Widgets.Filling(area, "Rows");
        body.OffsetMax = new Vector2(0, -titleHeight);
        body.OffsetMin = new Vector2(0, KitLook.Gap);
        var panel = new Panel(SmoothScrollRect.Make(body).scrollRect.Content) { LabelWidth = labelWidth };
        panel.Content.Get<Layout>()!.Padding = new Edges(margin, margin, 0, KitLook.Gap);
        return panel;
    }

    public Text Heading(string key)
    {
        Text text = KitLook.Writing(AddRow(key, KitLook.ControlHeight), "Text", TextAlign.Left, KitLook.TitleSize, 0);
        (text.Font, text.Content) = (Font.Bold, QelString.Get(key));
        return text;
    }

    /// <summary>A remark, whose row is as high as its lines.</summary>
    public Text Note(string key)
    {
        RectTransform row = AddRow(key, 0);
        Text text = Widgets.Label(row, KitLook.LabelSize, TextAlign.TopLeft, Font.Regular);
        (text.Color, text.FitsHeight, text.Content) = (Palette.Dim, true, QelString.Get(key));
        return text;
    }

    /// <summary>
    /// Adds a labelled row and returns the area for its control. Call it directly for controls that have no method here.
    /// </summary>
    public RectTransform Row(string key, float height = KitLook.ControlHeight)
    {
        bool isBeside = LabelWidth > 0;
        RectTransform row = AddRow(key, isBeside ? height + 2 * KitLook.Gap : height + KitLook.LabelHeight);
        RectTransform label = SceneObject.Rect("Label", row).RectTransform;
        (label.AnchorMin, label.AnchorMax, label.Pivot) = (Vector2.UnitY, isBeside ? Vector2.UnitY : Vector2.One, Vector2.UnitY);
        label.SizeDelta = new Vector2(LabelWidth, isBeside ? height + 2 * KitLook.Gap : KitLook.LabelHeight);
        Text text = Widgets.Label(label, KitLook.LabelSize, TextAlign.Left, Font.SemiBold);
        (text.Color, text.Wraps, text.Content) = (Palette.Dim, isBeside, QelString.Get(key));
        RectTransform control = SceneObject.Rect("Control", row).RectTransform;
        (control.AnchorMin, control.AnchorMax, control.Pivot) = (Vector2.Zero, Vector2.UnitX, Vector2.UnitX);
        control.SizeDelta = new Vector2(-LabelWidth, height);
        control.AnchoredPosition = new Vector2(0, isBeside ? KitLook.Gap : 0);
        return control;
    }

    public Button Button(string key, bool isAccent = false)
    {
        RectTransform row = AddRow(key, KitLook.ControlHeight + KitLook.Gap);
        RectTransform area = SceneObject.Rect("Control", row).RectTransform;
        (area.AnchorMin, area.AnchorMax, area.Pivot) = (Vector2.Zero, Vector2.UnitX, Vector2.Zero);
        area.SizeDelta = new Vector2(0, KitLook.ControlHeight);
        return Widgets.TextButton(area, QelString.Get(key), isAccent);
    }

    public TextField Field(string key, string unitKey = "", int lines = 1) =>
        KitFields.Make(Row(key, KitLook.ControlHeight + (lines - 1) * KitFields.LineHeight), unitKey, lines > 1);
    public DraggableNumberInputField Number(string key, string unitKey = "") =>
        DraggableNumberInputField.Make(Row(key), unitKey);
    public MinMaxControl Range(string key, string unitKey = "") => MinMaxControl.Make(Row(key), unitKey);
    public NumberSlider Slider(string key, float least, float most, float step = 0, string unitKey = "") =>
        NumberSlider.Make(Row(key), least, most, step, unitKey);
    public Switch Switch(string key) => Tessaroon.Switch.Make(Row(key));
    public Tabs Choice(string key, params string[] optionKeys) => Tabs.Make(Row(key), optionKeys);
    public TweakableDropdown Dropdown(string key, IEnumerable<string> values, string enumType = "") =>
        TweakableDropdown.Make(Row(key), values, enumType);
    public ColorField Colour(string key, bool usesAlpha = false) => ColorField.Make(Row(key), usesAlpha);
    public ProgressBar Progress(string key) => ProgressBar.Make(Row(key));

    private RectTransform AddRow(string name, float height)
    {
        RectTransform row = SceneObject.Rect(name, Content).RectTransform;
        row.SizeDelta = new Vector2(0, height);
        return row;
    }
}
