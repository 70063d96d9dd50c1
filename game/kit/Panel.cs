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
        column.IsVertical = column.FillsCrossAxis = column.HasAutoHeight = true;
    }

    /// <summary>Creates a panel with a title and, below it, rows that scroll if they don't fit.</summary>
    /// <param name="margin">Space on both sides of the rows; the scrollbar is in the right one.</param>
    public static Panel Make(RectTransform area, string titleKey, float margin = 44, float labelWidth = 0)
    {
        const float titleHeight = 56;
        KitStyle.PanelBackground(area);
        RectTransform titleArea = SceneObject.MakeRect("Title", area).RectTransform;
        titleArea.AnchorMin = Vector2.UnitY;
        titleArea.AnchorMax = Vector2.One;
        titleArea.Pivot = Vector2.One;
        titleArea.SizeDelta = new Vector2(0, titleHeight);
        Text title = KitStyle.ControlText(titleArea, "Text", TextAlign.Left, KitStyle.TitleSize, margin);
        (title.Font, title.Content) = (Font.Bold, QelString.Get(titleKey));
        RectTransform body = Widgets.StretchedArea(area, "Rows");
        body.OffsetMax = new Vector2(0, -titleHeight);
        body.OffsetMin = new Vector2(0, KitStyle.Gap);
        var panel = new Panel(SmoothScrollRect.Make(body).scrollRect.Content) { LabelWidth = labelWidth };
        panel.Content.Get<Layout>()!.Padding = new Edges(margin, margin, 0, KitStyle.Gap);
        return panel;
    }

    public Text Heading(string key)
    {
        Text text = KitStyle.ControlText(AddRow(key, KitStyle.ControlHeight), "Text", TextAlign.Left, KitStyle.TitleSize, 0);
        (text.Font, text.Content) = (Font.Bold, QelString.Get(key));
        return text;
    }

    /// <summary>A remark, whose row is as high as its lines.</summary>
    public Text Note(string key)
    {
        RectTransform row = AddRow(key, 0);
        Text text = Widgets.Label(row, KitStyle.LabelSize, TextAlign.TopLeft, Font.Regular);
        text.Color = Palette.Dim;
        text.HasAutoHeight = true;
        text.Content = QelString.Get(key);
        return text;
    }

    /// <summary>
    /// Adds a labelled row and returns the area for its control. Call it directly for controls that have no method here.
    /// </summary>
    public RectTransform Row(string key, float height = KitStyle.ControlHeight)
    {
        bool isBeside = LabelWidth > 0;
        RectTransform row = AddRow(key, isBeside ? height + 2 * KitStyle.Gap : height + KitStyle.LabelHeight);
        RectTransform label = SceneObject.MakeRect("Label", row).RectTransform;
        label.AnchorMin = Vector2.UnitY;
        label.AnchorMax = isBeside ? Vector2.UnitY : Vector2.One;
        label.Pivot = Vector2.UnitY;
        label.SizeDelta = new Vector2(LabelWidth, isBeside ? height + 2 * KitStyle.Gap : KitStyle.LabelHeight);
        Text text = Widgets.Label(label, KitStyle.LabelSize, TextAlign.Left, Font.SemiBold);
        text.Color = Palette.Dim;
        text.Wraps = isBeside;
        text.Content = QelString.Get(key);
        RectTransform control = SceneObject.MakeRect("Control", row).RectTransform;
        control.AnchorMin = Vector2.Zero;
        control.AnchorMax = Vector2.UnitX;
        control.Pivot = Vector2.UnitX;
        control.SizeDelta = new Vector2(-LabelWidth, height);
        control.AnchoredPosition = new Vector2(0, isBeside ? KitStyle.Gap : 0);
        return control;
    }

    public Button Button(string key, bool isAccent = false)
    {
        RectTransform row = AddRow(key, KitStyle.ControlHeight + KitStyle.Gap);
        RectTransform area = SceneObject.MakeRect("Control", row).RectTransform;
        area.AnchorMin = Vector2.Zero;
        area.AnchorMax = Vector2.UnitX;
        area.Pivot = Vector2.Zero;
        area.SizeDelta = new Vector2(0, KitStyle.ControlHeight);
        return Widgets.TextButton(area, QelString.Get(key), isAccent);
    }

    public TextField Field(string key, string unitKey = "", int lines = 1) =>
        KitFields.Make(Row(key, KitStyle.ControlHeight + (lines - 1) * KitFields.LineHeight), unitKey, lines > 1);
    public DraggableNumberInputField Number(string key, string unitKey = "") =>
        DraggableNumberInputField.Make(Row(key), unitKey);
    public MinMaxControl Range(string key, string unitKey = "") => MinMaxControl.Make(Row(key), unitKey);
    public NumberSlider Slider(string key, float min, float max, float step = 0, string unitKey = "") =>
        NumberSlider.Make(Row(key), min, max, step, unitKey);
    public Switch Switch(string key) => Tessaroon.Switch.Make(Row(key));
    public Tabs Choice(string key, params string[] optionKeys) => Tabs.Make(Row(key), optionKeys);
    public TweakableDropdown Dropdown(string key, IEnumerable<string> values, string enumType = "") =>
        TweakableDropdown.Make(Row(key), values, enumType);
    public ColorField Colour(string key, bool usesAlpha = false) => ColorField.Make(Row(key), usesAlpha);
    public ProgressBar Progress(string key) => ProgressBar.Make(Row(key));

    private RectTransform AddRow(string name, float height)
    {
        RectTransform row = SceneObject.MakeRect(name, Content).RectTransform;
        row.SizeDelta = new Vector2(0, height);
        return row;
    }
}
