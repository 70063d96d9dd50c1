using System.Globalization;

namespace Tessaroon;

/// <summary>The one colour picker of a screen, opened beside a colour field. Closing it writes the colour back.</summary>
public sealed partial class QelColorPickerPopup : Component
{
    /// <summary>Between these the panel is whole on the screen.</summary>
    public const float MaxY = -190, MinY = -720;

    public SceneObject alphaSlider = null!, alphaInputField = null!;
    public RectTransform panel = null!;
    public Ease showEase = Ease.OutBack, hideEase = Ease.InQuad;
    public float animDuration = 0.15f;
    public RectTransform arrow = null!;
    public CUIColorPicker cuiColorPicker = null!;
    public TextField hexColor = null!, rInput = null!, gInput = null!, bInput = null!, aInput = null!;
    public IColorPickerData? colorPC;
    public bool isAnyRGBAInputFocused;
    /// <summary>Lays something over the screen that takes the click beside the popup, and says in which order both lie.</summary>
    public Func<Action, int>? pushBlocker;
    private Image swatch = null!;
    private Color? shownColor;
    private string shownHex = "";
    private bool isOpen;

    public RectTransform rectTransform => Object.RectTransform;
    public TextField[] colorInputs => [rInput, gInput, bInput, aInput];
    private bool UsesAlpha => colorPC?.usesAlpha ?? false;

    /// <summary>As text. What is no colour, such as one that is still being typed, changes nothing.</summary>
    public string Color
    {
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
        hexColor.Changed += TakeHex;
        hexColor.Ended += _ => shownColor = null;
        foreach (TextField input in colorInputs) input.Ended += _ => SetResultColorFromRGBAInputs(input);
    }

    public void Show(IColorPickerData value)
    {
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
        shownColor = null;
        bool wasActive = Object.ActiveSelf;
        Object.SetActive(true);
        if (wasActive) cuiColorPicker.Color = cuiColorPicker.startColor;
        value.SetPickerPosition(this);
        if (pushBlocker != null) Get<Canvas>()!.SortingOrder = pushBlocker(Hide);
        isOpen = true;
        Animate(true);
    }

    public void Hide()
    {
        if (!isOpen) return;
        isOpen = false;
        string color = Color;
        colorPC!.text = color;
        colorPC.OnHide(color);
        Animate(false);
    }

    public void Animate(bool show)
    {
        Tweens.Kill(rectTransform);
        rectTransform.ScaleXY(show ? 0 : 1);
        rectTransform.ScaleTo(show ? 1 : 0, animDuration, show ? showEase : hideEase).OnRealTime()
            .OnComplete(() => Object.SetActive(show));
    }

    public override void Update()
    {
        isAnyRGBAInputFocused = rInput.IsEditing || gInput.IsEditing || bInput.IsEditing || aInput.IsEditing;
        if (!isAnyRGBAInputFocused && QelEditorUtils.IsValidHexColor(hexColor.Value, UsesAlpha)) ShowChannels();
        if (!hexColor.IsEditing) UpdateHexInputColor();
        swatch.Color = cuiColorPicker.Color;
        bool isClickBeside = pushBlocker == null && Input.WentDown(KeyCode.Mouse0) && !IsUnderPointer();
        if (isClickBeside && rectTransform.LocalScale.X == 1) Hide();
    }

    public void UpdateHexInputColor()
    {
        if (cuiColorPicker.Color == shownColor) return;
        shownColor = cuiColorPicker.Color;
        hexColor.Value = cuiColorPicker.Color.ToHex(UsesAlpha);
    }

    /// <summary>One of the four numbers was typed.</summary>
    public void SetResultColorFromRGBAInputs(TextField edited)
    {
        if (!isAnyRGBAInputFocused) return;
        edited.Value = Math.Clamp(Channel(edited), 0, 255).ToString(CultureInfo.InvariantCulture);
        cuiColorPicker.Color = new Color(Channel(rInput), Channel(gInput), Channel(bInput), Channel(aInput)) * (1 / 255f);
    }

    private static int Channel(TextField input) =>
        int.TryParse(input.Value, NumberStyles.Integer, CultureInfo.InvariantCulture, out int value) ? value : 0;

    private void TakeHex(string text)
    {
        if (!QelEditorUtils.IsValidHexColor(text, UsesAlpha)) return;
        cuiColorPicker.Color = QelUtils.HexToColor(text);
        shownColor = cuiColorPicker.Color;
    }

    private void ShowChannels()
    {
        if (hexColor.Value == shownHex) return;
        shownHex = hexColor.Value;
        Color color = QelUtils.HexToColor(shownHex);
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
}
