/*
 * Make builds the hidden popup; Show then opens it for a colour field's data, and Hide hands the
 * final colour back as text. The picker's colour is the master value: the hex field writes to it
 * through ApplyHex, the channel fields through SetResultColorFromRGBAInputs. In the other
 * direction, Update copies the picker's colour to the hex text and the hex text to the channels,
 * but not into fields that are being edited. colorShownAsHex and hexShownInChannels remember what
 * was copied last, so that unchanged values are not written again.
 */
using System.Globalization;

namespace Tessaroon;

/// <summary>
/// A colour picker that opens beside a colour field and writes the colour back when it closes. One is enough for a screen.
/// </summary>
public sealed class QelColorPickerPopup : Component
{
    /// <summary>Between this height and <see cref="MinY"/> the panel is completely on the screen.</summary>
    public const float MaxY = -190;

    public SceneObject alphaSlider = null!, alphaInputField = null!;
    public RectTransform panel = null!;
    public Ease showEase = Ease.OutBack, hideEase = Ease.InQuad;
    public float animDuration = 0.15f;
    public RectTransform arrow = null!;
    public CUIColorPicker cuiColorPicker = null!;
    public TextField hexColor = null!, rInput = null!, gInput = null!, bInput = null!, aInput = null!;
    public IColorPickerData? colorPC;
    /// <summary>
    /// Holds what the last Update saw. SetResultColorFromRGBAInputs runs when an edit has ended,
    /// and has to know that a channel was being edited just before.
    /// </summary>
    public bool isAnyRGBAInputFocused;
    /// <summary>Covers the screen, so that a click beside the popup closes it, and returns the popup's sorting order.</summary>
    public Func<Action, int>? pushBlocker;
    private Image swatch = null!;
    /// <summary>
    /// The picker colour that the hex text stands for. Null equals no colour, so setting it to null
    /// makes the next UpdateHexInputColor rewrite the text.
    /// </summary>
    private Color? colorShownAsHex;
    private string hexShownInChannels = "";
    private bool isOpen;
    private int closedInFrame;

    // Sizes of the picker's parts.
    private const float Margin = 16, Gap = 12, InnerWidth = 268, SquareWidth = 228, HueWidth = 28, SquareHeight = 176;

    public RectTransform rectTransform => Object.RectTransform;
    /// <summary>
    /// The root is anchored to the parent's top edge, so Y is negative below it: a parent 1080 high
    /// gives 180 - 1080 = -900.
    /// </summary>
    public float MinY => 180 - ((RectTransform)rectTransform.Parent!).Size.Y;
    /// <summary>
    /// True while the picker is open, and in the frame in which it closes, so that the key that closes it does nothing else.
    /// </summary>
    public bool WasOpenThisFrame => isOpen || closedInFrame == Time.Frame;
    /// <summary>
    /// UpdateChannelInputs pairs these with the channel values by index, so the order must stay R,
    /// G, B, A.
    /// </summary>
    public TextField[] colorInputs => [rInput, gInput, bInput, aInput];
    private bool UsesAlpha => colorPC?.usesAlpha ?? false;

    /// <summary>The colour as text. Anything else, such as a colour that is still being typed, is ignored.</summary>
    public string Color
    {
        // A half-typed code such as "ff88" is not valid, so the picker's colour is returned
        // instead. Hide relies on this.
        get => QelEditorUtils.IsValidHexColor(hexColor.Value, UsesAlpha)
            ? hexColor.Value : cuiColorPicker.Color.ToHex(UsesAlpha);
        set
        {
            if (QelEditorUtils.IsValidHexColor(value, UsesAlpha)) hexColor.Value = value;
        }
    }

    public override void OnCreate()
    {
        base.OnCreate();
        hexColor.Changed += ApplyHex;
        hexColor.ChangeCompleted += typed =>
        {
            // Codes copied from elsewhere often have no alpha value.
            if (UsesAlpha && typed.Length == 6) ApplyHex(typed + "ff");
            // Forces a rewrite, so that an incomplete code such as "12" is replaced by the
            // picker's colour.
            colorShownAsHex = null;
            // Update the other fields now, because the click that ended the edit may begin one in a channel.
            UpdateHexInputColor();
            UpdateChannelInputs();
        };
        foreach (TextField input in colorInputs) input.ChangeCompleted += _ => SetResultColorFromRGBAInputs(input);
    }

    public void Show(IColorPickerData value)
    {
        // Comes first, because UsesAlpha reads it and decides the visible rows, the sizes and the
        // text limit below.
        colorPC = value;
        alphaSlider.SetActive(UsesAlpha);
        alphaInputField.SetActive(UsesAlpha);
        panel.SizeDelta = new Vector2(300, UsesAlpha ? 332 : 297);
        hexColor.CharacterLimit = UsesAlpha ? 8 : 6;
        RectTransform hexArea = (RectTransform)hexColor.Transform;
        hexArea.SizeDelta = hexArea.SizeDelta with { X = UsesAlpha ? 122 : 98 };
        cuiColorPicker.startColor = QelUtils.HexToColor(value.text);
        cuiColorPicker.result = value.sample.Object;
        hexColor.Value = value.sample.Color.ToHex(UsesAlpha);
        colorShownAsHex = null;
        // An object that is already active is not activated again, so its picker has to be given
        // the start colour directly.
        bool wasActive = Object.ActiveSelf;
        Object.SetActive(true);
        if (wasActive) cuiColorPicker.Color = cuiColorPicker.startColor;
        value.SetPickerPosition(this);
        // With a blocker, a click beside the popup reaches Hide through it, and Update ignores
        // outside clicks.
        if (pushBlocker != null) Get<Canvas>()!.SortingOrder = pushBlocker(Hide);
        isOpen = true;
        Animate(true);
    }

    public void Hide()
    {
        // Only the first call after Show writes the colour back. isOpen is cleared before OnHide,
        // so a Hide called from there returns at once.
        if (!isOpen) return;
        isOpen = false;
        closedInFrame = Time.Frame;
        string color = Color;
        colorPC!.text = color;
        colorPC.OnHide(color);
        // The knobs can still be dragged until the picker has disappeared, but that must not change the colour any more.
        cuiColorPicker.result = null;
        Animate(false);
    }

    public void Animate(bool show)
    {
        // An older animation must not go on: the end of a hiding one would switch off a popup that
        // has been opened again meanwhile.
        Tweens.Kill(rectTransform);
        rectTransform.ScaleXY(show ? 0 : 1);
        rectTransform.ScaleTo(show ? 1 : 0, animDuration, show ? showEase : hideEase).OnRealTime()
            .OnComplete(() => Object.SetActive(show));
    }

    public override void Update()
    {
        isAnyRGBAInputFocused = rInput.IsEditing || gInput.IsEditing || bInput.IsEditing || aInput.IsEditing;
        // Runs before the hex text is refreshed, so after a drag the channels follow one frame
        // later.
        if (!isAnyRGBAInputFocused && QelEditorUtils.IsValidHexColor(hexColor.Value, UsesAlpha)) UpdateChannelInputs();
        if (!hexColor.IsEditing) UpdateHexInputColor();
        swatch.Color = cuiColorPicker.Color;
        bool isOutsideClick = pushBlocker == null && Input.WentDown(KeyCode.Mouse0) && !IsUnderPointer();
        // The scale is exactly 1 once the opening animation has ended, so the click that opened
        // the popup doesn't close it while it grows.
        if (isOutsideClick && rectTransform.LocalScale.X == 1) Hide();
    }

    public void UpdateHexInputColor()
    {
        if (cuiColorPicker.Color == colorShownAsHex) return;
        colorShownAsHex = cuiColorPicker.Color;
        hexColor.Value = cuiColorPicker.Color.ToHex(UsesAlpha);
    }

    /// <summary>Applies the four numbers after one of them was typed.</summary>
    public void SetResultColorFromRGBAInputs(TextField edited)
    {
        if (!isAnyRGBAInputFocused) return;
        // UpdateChannelInputs would not correct this field if the colour stays the same: 300 typed
        // over 255 gives 255 again, and the hex text doesn't change. An emptied field becomes 0.
        edited.Value = Math.Clamp(Channel(edited), 0, 255).ToString(CultureInfo.InvariantCulture);
        // The fields count from 0 to 255, a Color from 0 to 1: 128 becomes about 0.502.
        cuiColorPicker.Color = new Color(Channel(rInput), Channel(gInput), Channel(bInput), Channel(aInput)) * (1 / 255f);
        // Update the text now, because the click that ended the edit may close the picker in the same frame.
        UpdateHexInputColor();
    }

    /// <summary>
    /// Text that is empty or not a whole number counts as 0. The range is not limited here.
    /// </summary>
    private static int Channel(TextField input) =>
        int.TryParse(input.Value, NumberStyles.Integer, CultureInfo.InvariantCulture, out int value) ? value : 0;

    private void ApplyHex(string text)
    {
        if (!QelEditorUtils.IsValidHexColor(text, UsesAlpha)) return;
        cuiColorPicker.Color = QelUtils.HexToColor(text);
        // The text already stands for this colour, so UpdateHexInputColor has no reason to write
        // it again.
        colorShownAsHex = cuiColorPicker.Color;
    }

    /// <summary>
    /// Needs a valid code in the hex field. Update checks that, and the handler of a completed hex
    /// edit first rewrites the text from the picker.
    /// </summary>
    private void UpdateChannelInputs()
    {
        if (hexColor.Value == hexShownInChannels) return;
        hexShownInChannels = hexColor.Value;
        Color color = QelUtils.HexToColor(hexShownInChannels);
        ReadOnlySpan<float> channels = [color.R, color.G, color.B, color.A];
        for (int i = 0; i < 4; i++)
            colorInputs[i].Value = MathF.Round(channels[i] * 255).ToString(CultureInfo.InvariantCulture);
    }

    private bool IsUnderPointer()
    {
        foreach (Graphic graphic in Interface.UnderPointer)
            if (graphic.Object.GetInParents<QelColorPickerPopup>() == this) return true;
        return false;
    }

    public static QelColorPickerPopup Make(Transform parent)
    {
        RectTransform root = SceneObject.MakeRect("ColorPickerPopup", parent).RectTransform;
        root.AnchorMin = new Vector2(0.5f, 1);
        root.AnchorMax = new Vector2(0.5f, 1);
        // The root is a mere point that carries the panel and the arrow, so Animate scales both
        // together.
        root.SizeDelta = Vector2.Zero;
        root.Object.SetActive(false);
        // Above the lists of TweakableDropdown, which use 500.
        root.Add<Canvas>().SortingOrder = 600;
        RectTransform arrow = Widgets.Area(root, "Arrow", new Vector2(0.5f), Vector2.Zero, new Vector2(30));
        Widgets.Icon(arrow, "arrow-right", Palette.Line);
        RectTransform panel = Widgets.Area(root, "Panel", new Vector2(0.5f), Vector2.Zero, new Vector2(300, 332));
        KitStyle.PanelBackground(panel);
        var column = panel.Add<Layout>();
        column.IsVertical = true;
        column.Padding = new Edges(Margin);
        column.Gap = Gap;

        var popup = new QelColorPickerPopup { panel = panel, arrow = arrow };
        popup.cuiColorPicker = MakePicker(MakeRow(panel, SquareHeight));
        popup.alphaSlider = MakeAlpha(MakeRow(panel, 16), popup.cuiColorPicker);
        RectTransform hexLine = MakeRow(panel, KitStyle.ControlHeight);
        popup.hexColor = MakeHex(hexLine);
        popup.swatch = MakeSwatch(hexLine);
        RectTransform channels = MakeRow(panel, KitStyle.ControlHeight);
        (popup.rInput, popup.gInput) = (MakeChannel(channels, "R"), MakeChannel(channels, "G"));
        (popup.bInput, popup.aInput) = (MakeChannel(channels, "B"), MakeChannel(channels, "A"));
        popup.alphaInputField = popup.aInput.Object;
        // Added last, because OnCreate and Update use the fields that are filled above.
        root.Object.Add(popup);
        return popup;
    }

    private static RectTransform MakeRow(RectTransform panel, float height)
    {
        RectTransform line = SceneObject.MakeRect("Line", panel).RectTransform;
        line.SizeDelta = new Vector2(InnerWidth, height);
        // FillsCrossAxis stretches the parts to the height of the row, which is why they are made
        // with a height of 0.
        var row = line.Add<Layout>();
        (row.Gap, row.FillsCrossAxis) = (8, true);
        return line;
    }

    private static CUIColorPicker MakePicker(RectTransform line)
    {
        // Replaces the row's gap of 8, so that the square, the gap and the hue strip fill the row
        // exactly: 228 + 12 + 28 = 268.
        line.Get<Layout>()!.Gap = Gap;
        RectTransform square = SceneObject.MakeRect("Square", line).RectTransform, hue = SceneObject.MakeRect("Hue", line).RectTransform;
        (square.SizeDelta, hue.SizeDelta) = (new Vector2(SquareWidth, 0), new Vector2(HueWidth, 0));
        square.Add<RawImage>();
        hue.Add<RawImage>();
        return (CUIColorPicker)line.Object.Add(new CUIColorPicker
        {
            satvalGO = square, hueGO = hue,
            satvalKnob = MakeKnob(square, new Vector2(18), 9), hueKnob = MakeKnob(hue, new Vector2(36, 12), 6),
        });
    }

    private static RectTransform MakeKnob(RectTransform parent, Vector2 size, float cornerRadius)
    {
        RectTransform ring = Widgets.Area(parent, "Knob", new Vector2(0.5f), Vector2.Zero, size);
        // In this class, Color alone would mean the text property, so the type needs Engine in
        // front.
        Image image = Widgets.Plate(ring, Engine.Color.Clear, cornerRadius);
        image.BorderWidth = 3;
        image.BorderColor = Engine.Color.White;
        // Lets the pointer through to the square or strip under the knob.
        image.TakesPointer = false;
        return ring;
    }

    private static SceneObject MakeAlpha(RectTransform line, CUIColorPicker picker)
    {
        // Must be gone before the slider is made in this row, or it could still arrange it.
        line.Get<Layout>()!.Remove(atOnce: true);
        Slider slider = KitSliders.Make(line, 0, 1);
        Image background = slider.Fill!.Get<Image>()!;
        picker.alphaSlider = (AlphaSlider)line.Object.Add(
            new AlphaSlider { cuiColorPicker = picker, slider = slider, backgroundImage = background });
        return line.Object;
    }

    private static TextField MakeHex(RectTransform line)
    {
        RectTransform area = SceneObject.MakeRect("Hex", line).RectTransform;
        // Only a start value: Show sets the width to 122 with alpha and 98 without.
        area.SizeDelta = new Vector2(96, 0);
        TextField field = KitFields.Make(area);
        field.Accepts = char.IsAsciiHexDigit;
        return field;
    }

    private static Image MakeSwatch(RectTransform line)
    {
        RectTransform area = SceneObject.MakeRect("Swatch", line).RectTransform;
        area.AnchorMax = Vector2.One;
        return Widgets.Plate(area, Engine.Color.White, KitStyle.CornerRadius);
    }

    private static TextField MakeChannel(RectTransform line, string letter)
    {
        RectTransform area = SceneObject.MakeRect(letter, line).RectTransform;
        // Four fields and three gaps of 8 fill the row: 4 * 61 + 3 * 8 = 268.
        area.SizeDelta = new Vector2(61, 0);
        TextField field = KitFields.Make(area);
        field.CharacterLimit = 3;
        Text unit = KitFields.AddUnit(field, "");
        unit.Content = letter;
        unit.RectTransform.SizeDelta = new Vector2(-12, 0);
        return field;
    }
}
