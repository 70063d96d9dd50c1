namespace Tessaroon;

/// <summary>A button that opens one of the maker's web pages.</summary>
public sealed class SocialPauseButton : GeneralPauseButton
{
    /// <summary>Distance from one button to the next, in units of the canvas.</summary>
    public const float Spacing = 30;
    private static readonly Color unfocusedColor = new(155 / 255f, 155 / 255f, 155 / 255f);

    public Text label = null!;
    public Image image = null!;
    public Image background = null!;
    public Button button = null!;
    public Action? action;

    public override void OnCreate()
    {
        rectTransform = rectangleRT = Object.RectTransform;
        SetFocus(false);
    }

    public override void SetFocus(bool focus)
    {
        image.Color = focus ? Color.White : unfocusedColor;
        background.Enabled = label.Enabled = focus;
    }

    public override void Select() => action?.Invoke();
}
