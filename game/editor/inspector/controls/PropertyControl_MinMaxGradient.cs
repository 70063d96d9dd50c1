/*
 * Shows a mode dropdown above rows for two colours and two gradients, and hides the rows that the
 * mode doesn't use. Show and SetValue copy an event's value into current and refresh the fields
 * from it. Edits go the other way: a picker's result replaces one part of current, and is stored
 * only if the encoded value differs. Choosing a mode fills in missing parts and stores directly.
 * The layout and the height are derived from current.mode, so current must be assigned before
 * SetUIMode runs.
 */
namespace Tessaroon;

/// <summary>Edits the colours of particles: a mode, and below it the one or two colours or gradients that it uses.</summary>
public sealed class PropertyControl_MinMaxGradient : PropertyControl
{
    private const float RowSpacing = KitStyle.ControlHeight + KitStyle.Gap;

    public ColorField color1 = null!, color2 = null!;
    public GradientField gradient1 = null!, gradient2 = null!;
    public TweakableDropdown modeField = null!;
    /// <summary>The value last shown or stored. Keeps unused colours, in case the player changes the mode back.</summary>
    private SerializedMinMaxGradient current;

    /// <summary>Depends on how many fields the mode uses.</summary>
    public override float Height => KitStyle.ControlHeight + RowSpacing * (UsesTwoValues ? 2 : 1);

    /// <summary>
    /// RandomColor isn't listed because it uses only the first gradient, so it needs one row below
    /// the mode, like Color and Gradient.
    /// </summary>
    private bool UsesTwoValues => current.mode is MinMaxGradientMode.TwoColors or MinMaxGradientMode.TwoGradients;
    private static SerializedGradient DefaultGradient => SerializedGradient.FromGradient(new Gradient());

    public override void Setup()
    {
        // Stacks the rows in the order in which they are created below: mode, colours, gradients.
        var column = Area.Add<Layout>();
        column.IsVertical = true;
        column.FillsCrossAxis = true;
        column.Gap = KitStyle.Gap;
        string[] modes = Enum.GetNames<MinMaxGradientMode>();
        modeField = TweakableDropdown.Make(MakeRow("Mode"), modes, "ParticleSystemGradientMode");
        modeField.visibleItemsCount = modes.Length;
        modeField.Setup();
        (color1, color2) = (MakeColor("Colour 1"), MakeColor("Colour 2"));
        (gradient1, gradient2) = (MakeGradient("Gradient 1"), MakeGradient("Gradient 2"));
        // The handlers read current when they run, not when they are attached, so an edit replaces
        // one part of the latest value and leaves the other three parts and the mode alone.
        color1.onChange += hex => StoreIfChanged(current with { color1 = KeepIfSameColor(current.color1, hex) });
        color2.onChange += hex => StoreIfChanged(current with { color2 = KeepIfSameColor(current.color2, hex) });
        gradient1.valueChanged += edited => StoreIfChanged(current with { gradient1 = SerializedGradient.FromGradient(edited) });
        gradient2.valueChanged += edited => StoreIfChanged(current with { gradient2 = SerializedGradient.FromGradient(edited) });
        modeField.onValueChanged = item => Choose(item!.value.ToEnum(MinMaxGradientMode.Color));
        selectables.AddRange([modeField.inputField, color1.field, color1.colorButton, color2.field, color2.colorButton,
            gradient1.popupButton, gradient2.popupButton]);
        // Sizes the row and hides unused fields even before a value has been shown.
        SetUIMode();
    }

    public override void Show(LevelEvent evnt) => SetValue(evnt.Get<SerializedMinMaxGradient>(propertyInfo.name));

    /// <summary>Shows a value without storing it.</summary>
    public void SetValue(SerializedMinMaxGradient value)
    {
        // Must come first, because SetUIMode and Refresh read current instead of taking the value
        // as a parameter.
        current = value;
        modeField.SelectValue(value.mode.ToString());
        SetUIMode();
        Refresh();
    }

    protected override void Write(LevelEvent evnt, object? value)
    {
        // Remembers what is being written, so that the next edit builds on it and StoreIfChanged
        // compares with it.
        current = (SerializedMinMaxGradient)value!;
        base.Write(evnt, value);
    }

    /// <summary>Changes the mode. Colours and gradients that it needs but the value lacks become white.</summary>
    private void Choose(MinMaxGradientMode mode)
    {
        // Works on a copy and fills only parts that are null. For example, going from Color to
        // TwoColors keeps color1, turns a null color2 white and doesn't touch the gradients.
        SerializedMinMaxGradient value = current with { mode = mode };
        string white = Color.White.ToHex(useAlpha: true);
        if (mode is MinMaxGradientMode.Color or MinMaxGradientMode.TwoColors) value.color1 ??= white;
        if (mode == MinMaxGradientMode.TwoColors) value.color2 ??= white;
        if (mode is MinMaxGradientMode.Gradient or MinMaxGradientMode.RandomColor or MinMaxGradientMode.TwoGradients)
            value.gradient1 ??= DefaultGradient;
        if (mode == MinMaxGradientMode.TwoGradients) value.gradient2 ??= DefaultGradient;
        // From here on current equals value, so StoreIfChanged would find no difference. That is
        // why this method ends with a direct call to Store.
        current = value;
        SetUIMode();
        Refresh();
        Store(value);
    }

    /// <summary>Stores the value if it has changed. The pickers report it whenever they close, changed or not.</summary>
    private void StoreIfChanged(SerializedMinMaxGradient value)
    {
        // Comparing the encoded forms compares the contents of the gradients, including one that
        // was just rebuilt by FromGradient.
        if (value.Encode() != current.Encode()) Store(value);
    }

    /// <summary>
    /// Returns the stored text if both texts mean the same colour. Otherwise a mere difference in
    /// spelling would make the encoded values differ, and closing the picker would count as a
    /// change.
    /// </summary>
    private static string KeepIfSameColor(string? stored, string hex) =>
        stored != null && QelUtils.HexToColor(stored) == QelUtils.HexToColor(hex) ? stored : hex;

    private void SetUIMode()
    {
        // Modes other than these two count as gradient modes, so RandomColor shows gradient1.
        bool hasColors = current.mode is MinMaxGradientMode.Color or MinMaxGradientMode.TwoColors;
        color1.Object.SetActive(hasColors);
        color2.Object.SetActive(hasColors && UsesTwoValues);
        gradient1.Object.SetActive(!hasColors);
        gradient2.Object.SetActive(!hasColors && UsesTwoValues);
        // Height depends on the mode: with TwoColors it is the mode's row plus two more, with
        // Color plus one. The size has to be set again after each change of mode.
        propertyTransform.SizeDelta = new Vector2(0, KitStyle.LabelHeight + Height);
    }

    /// <summary>Updates the fields. Those for which the value contains nothing stay as they are.</summary>
    private void Refresh()
    {
        if (!string.IsNullOrEmpty(current.color1)) color1.SetValue(current.color1);
        if (!string.IsNullOrEmpty(current.color2)) color2.SetValue(current.color2);
        if (current.gradient1 is { } first) ShowGradient(gradient1, first);
        if (current.gradient2 is { } second) ShowGradient(gradient2, second);
    }

    private static void ShowGradient(GradientField field, SerializedGradient stored)
    {
        field.value = stored.ToGradient();
        field.Apply();
    }

    private ColorField MakeColor(string name)
    {
        ColorField field = ColorField.Make(MakeRow(name), usesAlpha: true);
        // Both colour fields open the editor's one colour picker; the gradient fields likewise
        // share one gradient editor.
        field.colorPickerPopup = editor.colorPickerPopup;
        return field;
    }

    private GradientField MakeGradient(string name)
    {
        GradientField field = GradientField.Make(MakeRow(name));
        field.gradientEditor = editor.gradientEditorPopup;
        return field;
    }

    private RectTransform MakeRow(string name)
    {
        RectTransform row = SceneObject.MakeRect(name, Area).RectTransform;
        row.SizeDelta = new Vector2(0, KitStyle.ControlHeight);
        return row;
    }
}
