namespace Tessaroon;

/// <summary>A field for a colour of six or eight hexadecimal digits, which can be typed or picked.</summary>
public sealed class ColorField : Component
{
    private static readonly Vector2 swatchSize = new(68, 24);

    public TextField field = null!;
    public Image sample = null!;
    public Button colorButton = null!;
    /// <summary>The picker that the button opens; set by the owner of both.</summary>
    public QelColorPickerPopup? colorPickerPopup;
    public bool usesAlpha;
    /// <summary>Replaces texts that are no colour. If the player types one, the last colour returns instead.</summary>
    public string defaultValue = "ffffff";
    private string lastValidText = "";

    /// <summary>Raised when the player has typed a colour or the picker has closed, with the text as it is saved.</summary>
    public event Action<string>? onChange;

    public string value
    {
        get => Validate(this.field.Value);
        set => SetValue(value);
    }

    public static ColorField Make(RectTransform area, bool usesAlpha = false)
    {
        RectTransform box = Widgets.StretchedArea(area, "Input");
        RectTransform swatch = Widgets.Area(area, "Sample", new Vector2(1, 0.5f), new Vector2(-8, 0), swatchSize);
        // Set the pivot, from which PickerData measures the picker's distance on both sides.
        swatch.Pivot = new Vector2(0.65f, 0.5f);
        swatch.AnchoredPosition -= new Vector2(0.35f * swatchSize.X, 0);
        Image sample = Widgets.Plate(swatch, Color.White, 5);
        var button = swatch.Add<Button>();
        (button.Colors, button.TakesFocus) = (KitStyle.TintColors with { Border = Palette.Dim.WithAlpha(0.4f) }, false);
        TextField field = KitFields.Make(box);
        // Accept only hexadecimal digits, which also removes the "#" from a pasted colour.
        field.Accepts = char.IsAsciiHexDigit;
        return (ColorField)area.Object.Add(
            new ColorField { field = field, sample = sample, colorButton = button, usesAlpha = usesAlpha });
    }

    public override void OnCreate()
    {
        colorButton.Clicked += () => colorPickerPopup?.Show(BuildPickerData());
        field.ChangeCompleted += typed =>
        {
            if (IsColor(typed)) SetAndNotify(typed);
            else field.Value = lastValidText;
        };
        if (field.Value.Length == 0) SetValue(defaultValue);
    }

    public void SetValue(string text)
    {
        field.Value = lastValidText = Validate(text);
        sample.Color = QelUtils.HexToColor(lastValidText);
    }

    public IColorPickerData BuildPickerData() => new PickerData(this);

    /// <summary>Converts 3, 4, 6 or 8 digits, without "#", to the saved form, and anything else to the default colour.</summary>
    public string Validate(string text)
    {
        if (!IsColor(text) || !Color.TryParseHex(text, out Color color)) color = QelUtils.HexToColor(defaultValue);
        return color.ToHex(usesAlpha).ToLowerInvariant();
    }

    private static bool IsColor(string text) => text.Length is 3 or 4 or 6 or 8 && QelUtils.IsHex(text);

    private void SetAndNotify(string text)
    {
        SetValue(text);
        onChange?.Invoke(value);
    }

    private sealed class PickerData(ColorField control) : IColorPickerData
    {
        private const float RightOffset = 24, LeftOffset = -48, ArrowWidth = 12;

        public string text { get => control.field.Value; set => control.SetAndNotify(value); }
        public bool usesAlpha => control.usesAlpha;
        public Image sample => control.sample;

        public void OnHide(string value) => control.SetValue(value);

        /// <summary>Places the picker on the side of the sample that has more room, and completely on the screen.</summary>
        public void SetPickerPosition(QelColorPickerPopup popup)
        {
            bool isOnLeft = sample.Transform.Position.X < Window.Width / 2f;
            popup.rectTransform.Position = sample.Transform.Position;
            popup.rectTransform.AnchoredPosition += new Vector2(isOnLeft ? RightOffset : LeftOffset, 0);
            popup.arrow.ScaleX(isOnLeft ? -1 : 1);
            popup.panel.Pivot = new Vector2(isOnLeft ? 0 : 1, popup.panel.Pivot.Y);
            float y = popup.rectTransform.AnchoredPosition.Y;
            popup.panel.AnchoredPosition = new Vector2(
                isOnLeft ? ArrowWidth : -ArrowWidth, Math.Clamp(y, popup.MinY, QelColorPickerPopup.MaxY) - y);
        }
    }
}
