/*
 * Lays out one row and switches it between on and off. Make builds the name and the area for the
 * control, and the panel then adds the help and random buttons where they are needed.
 * ShowEnabledState is called again whenever the property's state may have changed; it creates the
 * checkbox on first need and from then on only shows, hides and resizes what is there. The row's
 * height is set here in both states, from the height of the heading plus that of the control or of
 * the text that replaces it.
 */
namespace Tessaroon;

/// <summary>
/// A row of a properties panel: the name, and the control below it. Some rows also have buttons for help and random values, and a
/// checkbox that switches the property off.
/// </summary>
public sealed class Property : Component
{
    private const float CheckboxSize = 20, IconSize = 17;
    /// <summary>
    /// Distance from the top of the row to the middle of the name, which is closer to its own control than to the one above.
    /// </summary>
    private const float LabelCentreY = 17;

    public Text label = null!;
    public RectTransform controlContainer = null!;
    public PropertyControl control = null!;
    public string key = "";
    public Button? helpButton, randomButton;

    // Created when first needed, because most rows can't be switched off.
    public Button? enabledButton;
    /// <summary>
    /// These and offText are null until AddCheckbox has run; enabledButton tells whether it has.
    /// </summary>
    public Image checkbgImage = null!, checkImage = null!;
    private Text offText = null!;
    private PropertyInfo definition = null!;

    /// <summary>The definition. Setting it also updates the row's label.</summary>
    public PropertyInfo info
    {
        get => definition;
        set
        {
            // The label must exist before this is set, so Make creates it first. A required
            // property gets a coral asterisk after its name.
            definition = value;
            label.Content = LabelOf(value) + (value.required ? $" <color=#{Palette.Coral.ToHex(false)}>*</color>" : "");
        }
    }

    public static Property Make(RectTransform content, PropertyInfo info, PropertyControl control)
    {
        RectTransform row = SceneObject.MakeRect(info.name, content).RectTransform;
        row.SizeDelta = new Vector2(0, KitStyle.LabelHeight + control.Height);
        var property = new Property { key = info.name, control = control, controlContainer = AddInsetArea("Control", row) };
        // The area is stretched over the row, so a negative height takes the heading off again: a
        // control 40 high makes a row of LabelHeight + 40, and its container is 40 high.
        property.controlContainer.SizeDelta = property.controlContainer.SizeDelta with { Y = -KitStyle.LabelHeight };
        RectTransform labelArea = AddInsetArea("Label", row);
        (labelArea.AnchorMin, labelArea.SizeDelta) = (Vector2.UnitY, labelArea.SizeDelta with { Y = 2 * LabelCentreY });
        property.label = Widgets.Label(labelArea, KitStyle.LabelSize, TextAlign.Left, Font.SemiBold);
        property.label.Color = Palette.Dim;
        property.label.Wraps = false;
        property.label.MinFontSize = KitStyle.MinTextSize;
        property.info = info;
        row.Object.Add(property);
        return property;
    }

    public Button AddHelpButton() => helpButton = AddSideButton("Help", "help", 0);
    /// <summary>
    /// Without a help button it takes the place at the right edge; otherwise it moves left by the
    /// icon's 17 and the gap. A help button added later would land on top of it.
    /// </summary>
    public Button AddRandomButton() =>
        randomButton = AddSideButton("Random", "editor/inspector/dice", helpButton == null ? 0 : -IconSize - KitStyle.Gap);

    /// <summary>While a property is off, a text replaces its control, and a click anywhere on its row switches it on.</summary>
    public void ShowEnabledState(bool hasCheckbox, bool isOff, bool differsIfOff, Action<Property> toggle)
    {
        if (enabledButton == null)
        {
            // A new row already looks switched on, so nothing has to be created. Once there is a
            // checkbox, later calls must go on to update it.
            if (!hasCheckbox && !isOff) return;
            // The action is bound only here; one passed in a later call is ignored.
            AddCheckbox(toggle);
        }
        // For a fake event, SetupCheckmark asks for a checkbox only while the property is off, so
        // it disappears once the property is switched on.
        enabledButton!.Object.SetActive(hasCheckbox);
        controlContainer.Object.SetActive(!isOff);
        offText.Object.SetActive(isOff);
        offText.Content = QelString.Get(differsIfOff ? "editor.differs" : "editor.notChanged");
        checkImage.Enabled = !isOff;
        checkbgImage.Color = isOff ? Palette.Field : Palette.Sky;
        RectTransform area = enabledButton.Object.RectTransform;
        // While off, the button stretches from the bottom to the top of the row and takes clicks
        // everywhere. While on, it covers only the heading and leaves the control free.
        area.AnchorMin = isOff ? Vector2.Zero : Vector2.UnitY;
        area.SizeDelta = new Vector2(0, isOff ? 0 : KitStyle.LabelHeight);
        // An off row shrinks to the height of a plain control, however high its own is. When on,
        // the control's height is read afresh.
        Object.RectTransform.SizeDelta = new Vector2(0, KitStyle.LabelHeight + (isOff ? KitStyle.ControlHeight : control.Height));
    }

    private void AddCheckbox(Action<Property> toggle)
    {
        RectTransform row = Object.RectTransform, area = SceneObject.MakeRect("Enabled", row).RectTransform;
        area.AnchorMin = Vector2.UnitY;
        area.AnchorMax = Vector2.One;
        area.Pivot = Vector2.One;
        // First among its siblings, so that the control and the side buttons lie above it and keep
        // their own clicks.
        area.SiblingIndex = 0;
        // The invisible plate catches the pointer for the whole area, while the box only displays
        // the state.
        Widgets.Plate(area, Color.Clear);
        var position = new Vector2(InspectorStyle.LeftMargin - 29, CheckboxSize / 2 - LabelCentreY - 1);
        RectTransform box = Widgets.Area(area, "Box", Vector2.UnitY, position, new Vector2(CheckboxSize));
        checkbgImage = Widgets.Plate(box, Palette.Sky, 5);
        checkbgImage.TakesPointer = false;
        RectTransform checkArea = Widgets.Area(box, "Check", new Vector2(0.5f), Vector2.Zero, new Vector2(16));
        checkImage = Widgets.Icon(checkArea, "check", Palette.Ink);
        enabledButton = area.Add<Button>();
        (enabledButton.Graphic, enabledButton.Colors) =
            (checkbgImage, KitStyle.TintColors with { Border = Palette.Line, FocusBorder = Color.White });
        enabledButton.Clicked += () => toggle(this);
        RectTransform textArea = AddInsetArea("Off", row);
        // The same size and place as the control's container, which this text replaces.
        textArea.SizeDelta = textArea.SizeDelta with { Y = -KitStyle.LabelHeight };
        offText = Widgets.Label(textArea, KitStyle.LabelSize, TextAlign.Left, Font.Regular);
        offText.Color = Palette.Dim.WithAlpha(0.75f);
    }

    private Button AddSideButton(string name, string icon, float offsetX)
    {
        var position = new Vector2(offsetX - InspectorStyle.RightMargin, -LabelCentreY);
        RectTransform area = Widgets.Area(Object.RectTransform, name, Vector2.One, position, new Vector2(IconSize));
        // With the pivot in the middle of the right side, the icon is centred on the same height
        // as the name, 17 below the top.
        area.Pivot = new Vector2(1, 0.5f);
        Image image = Widgets.Icon(area, icon, Palette.Dim);
        image.TakesPointer = true;
        var button = area.Add<Button>();
        button.Graphic = image;
        button.Colors = KitStyle.TintColors with { BorderWidth = 0 };
        // The Tab key doesn't stop here either, since its stops are only the checkbox and the
        // control's selectables.
        button.TakesFocus = false;
        return button;
    }

    /// <summary>Adds an area as wide as the controls and as high as the row.</summary>
    private static RectTransform AddInsetArea(string name, RectTransform row)
    {
        RectTransform area = SceneObject.MakeRect(name, row).RectTransform;
        area.AnchorMin = Vector2.Zero;
        area.AnchorMax = Vector2.One;
        // The label hangs from the top of the row. The other areas stand on the bottom, so when
        // their height is reduced they give way at the top, where the name is.
        area.Pivot = name == "Label" ? Vector2.UnitY : Vector2.Zero;
        area.SizeDelta = new Vector2(-InspectorStyle.LeftMargin - InspectorStyle.RightMargin, 0);
        area.AnchoredPosition = new Vector2(InspectorStyle.LeftMargin, 0);
        return area;
    }

    /// <summary>
    /// A custom label wins, then a custom key, then the text for this event type, then the shared
    /// one: "tag" in a type named "A" tries "editor.A.tag" and then "editor.tag". If both are
    /// missing, a warning is logged and the result of the last lookup is shown.
    /// </summary>
    private static string LabelOf(PropertyInfo info)
    {
        if (info.customLabel != null) return info.customLabel;
        if (info.customLocalizationKey != null) return QelString.Get(info.customLocalizationKey);
        string ownKey = $"editor.{info.levelEventInfo?.name}.{info.name}", sharedKey = "editor." + info.name;
        string name = QelString.GetWithCheck(ownKey, out bool exists);
        if (!exists) name = QelString.GetWithCheck(sharedKey, out exists);
        if (!exists) Log.Warning($"Didn't find localized key {ownKey} or {sharedKey}");
        return name;
    }
}
