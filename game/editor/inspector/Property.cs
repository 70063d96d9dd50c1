namespace Tessaroon;

/// <summary>
/// A row of a properties panel: the name, and the control below it. Some rows also have buttons for help and random values, and a
/// checkbox that switches the property off.
/// </summary>
public sealed class Property : Component
{
    private const float CheckSize = 20, IconSize = 17;
    /// <summary>
    /// Distance from the top of the row to the middle of the name, which is closer to its own control than to the one above.
    /// </summary>
    private const float LabelMiddle = 17;

    public Text label = null!;
    public RectTransform controlContainer = null!;
    public PropertyControl control = null!;
    public string key = "";
    public Button? helpButton, randomButton;

    // Created when first needed, because most rows can't be switched off.
    public Button? enabledButton;
    public Image checkbgImage = null!, checkImage = null!;
    private Text offText = null!;
    private PropertyInfo definition = null!;

    /// <summary>The definition. Setting it also updates the row's label.</summary>
    public PropertyInfo info
    {
        get => definition;
        set
        {
            definition = value;
            label.Content = NameOf(value) + (value.required ? $" <color=#{Palette.Coral.ToHex(false)}>*</color>" : "");
        }
    }

    public static Property Make(RectTransform content, PropertyInfo info, PropertyControl control)
    {
        RectTransform row = SceneObject.Rect(info.name, content).RectTransform;
        row.SizeDelta = new Vector2(0, KitLook.LabelHeight + control.Height);
        var property = new Property { key = info.name, control = control, controlContainer = Inset("Control", row) };
        property.controlContainer.SizeDelta = property.controlContainer.SizeDelta with { Y = -KitLook.LabelHeight };
        RectTransform strip = Inset("Label", row);
        (strip.AnchorMin, strip.SizeDelta) = (Vector2.UnitY, strip.SizeDelta with { Y = 2 * LabelMiddle });
        property.label = Widgets.Label(strip, KitLook.LabelSize, TextAlign.Left, Font.SemiBold);
        (property.label.Color, property.label.Wraps, property.label.SmallestSize) = (Palette.Dim, false, KitLook.SmallestSize);
        property.info = info;
        row.Object.Add(property);
        return property;
    }

    public Button AddHelp() => helpButton = AddSideButton("Help", "help", 0);
    public Button AddRandom() =>
        randomButton = AddSideButton("Random", "editor/inspector/dice", helpButton == null ? 0 : -IconSize - KitLook.Gap);

    /// <summary>While a property is off, a text replaces its control, and a click anywhere on its row switches it on.</summary>
    /// <param name="canSwitch">False hides the checkbox.</param>
    public void ShowSwitch(bool canSwitch, bool isOff, bool isOfSeveral, Action<Property> toggle)
    {
        if (enabledButton == null)
        {
            if (!canSwitch && !isOff) return;
            AddSwitch(toggle);
        }
        enabledButton!.Object.SetActive(canSwitch);
        controlContainer.Object.SetActive(!isOff);
        offText.Object.SetActive(isOff);
        offText.Content = QelString.Get(isOfSeveral ? "editor.differs" : "editor.notChanged");
        checkImage.Enabled = !isOff;
        checkbgImage.Color = isOff ? Palette.Field : Palette.Sky;
        RectTransform area = enabledButton.Object.RectTransform;
        area.AnchorMin = isOff ? Vector2.Zero : Vector2.UnitY;
        area.SizeDelta = new Vector2(0, isOff ? 0 : KitLook.LabelHeight);
        Object.RectTransform.SizeDelta = new Vector2(0, KitLook.LabelHeight + (isOff ? KitLook.ControlHeight : control.Height));
    }

    private void AddSwitch(Action<Property> toggle)
    {
        RectTransform row = Object.RectTransform, area = SceneObject.Rect("Enabled", row).RectTransform;
        (area.AnchorMin, area.AnchorMax, area.Pivot) = (Vector2.UnitY, Vector2.One, Vector2.One);
        area.SiblingIndex = 0;
        Widgets.Plate(area, Color.Clear);
        var place = new Vector2(InspectorLook.LeftMargin - 29, CheckSize / 2 - LabelMiddle - 1);
        RectTransform box = Widgets.Area(area, "Box", Vector2.UnitY, place, new Vector2(CheckSize));
        checkbgImage = Widgets.Plate(box, Palette.Sky, 5);
        checkbgImage.TakesPointer = false;
        RectTransform mark = Widgets.Area(box, "Check", new Vector2(0.5f), Vector2.Zero, new Vector2(16));
        checkImage = Widgets.Icon(mark, "check", Palette.Ink);
        enabledButton = area.Add<Button>();
        (enabledButton.Graphic, enabledButton.Colors) =
            (checkbgImage, KitLook.Shades with { Edge = Palette.Line, FocusEdge = Color.White });
        enabledButton.Clicked += () => toggle(this);
        RectTransform words = Inset("Off", row);
        words.SizeDelta = words.SizeDelta with { Y = -KitLook.LabelHeight };
        offText = Widgets.Label(words, KitLook.LabelSize, TextAlign.Left, Font.Regular);
        offText.Color = Palette.Dim.WithAlpha(0.75f);
    }

    private Button AddSideButton(string name, string icon, float place)
    {
        var at = new Vector2(place - InspectorLook.RightMargin, -LabelMiddle);
        RectTransform area = Widgets.Area(Object.RectTransform, name, Vector2.One, at, new Vector2(IconSize));
        area.Pivot = new Vector2(1, 0.5f);
        Image image = Widgets.Icon(area, icon, Palette.Dim);
        image.TakesPointer = true;
        var button = area.Add<Button>();
        (button.Graphic, button.Colors, button.TakesFocus) = (image, KitLook.Shades with { EdgeWidth = 0 }, false);
        return button;
    }

    /// <summary>Adds an area as wide as the controls and as high as the row.</summary>
    private static RectTransform Inset(string name, RectTransform row)
    {
        RectTransform area = SceneObject.Rect(name, row).RectTransform;
        (area.AnchorMin, area.AnchorMax, area.Pivot) =
            (Vector2.Zero, Vector2.One, name == "Label" ? Vector2.UnitY : Vector2.Zero);
        area.SizeDelta = new Vector2(-InspectorLook.LeftMargin - InspectorLook.RightMargin, 0);
        area.AnchoredPosition = new Vector2(InspectorLook.LeftMargin, 0);
        return area;
    }

    private static string NameOf(PropertyInfo info)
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
