namespace Tessaroon;

/// <summary>A button of the phone menu that leads to a neighbouring screen. It may show the name of the row there.</summary>
public sealed class MobileMenuArrow : Component
{
    private static readonly Vector2 defaultSize = new(200), defaultPosition = new(-420, 0), wideSize = new(650, 200);

    public Button button = null!;
    public Image buttonImage = null!;
    public Image glow = null!;
    public Text caption = null!;
    public MoveDirection direction;
    /// <summary>Shown for one row, instead of its name.</summary>
    public Image? lyrrixIcon;

    public RectTransform rt => Object.RectTransform;

    public override void OnCreate() => QelString.SetLocalizedFont(caption);

    /// <param name="showButton">Whether there is a screen in this direction.</param>
    /// <param name="toGroup">The row that begins there, if it is another one.</param>
    /// <param name="fromGroup">The row of the selected screen.</param>
    public void Show(bool showButton, MobileMenuGroup? toGroup, MobileMenuGroup fromGroup)
    {
        bool isShown = showButton && toGroup is not { inaccessible: true };
        button.Object.SetActive(isShown);
        string? key = toGroup?.captionKey;
        if (key == fromGroup.captionKey || fromGroup.id == "mainGroup") key = null;
        if (isShown) ShowName(key);
        if (direction == MoveDirection.Up) SetWide(key == "korvex" || (key == "zephrane" && fromGroup.captionKey == "homeScreen"));
    }

    private void ShowName(string? key)
    {
        bool isIcon = key == "lyrrix";
        lyrrixIcon.OrNull()?.Object.SetActive(isIcon);
        caption.Object.SetActive(key != null && !isIcon);
        if (key == null || isIcon) return;
        string text = QelString.GetWithCheck("levelSelect." + key, out bool exists);
        caption.Content = exists ? text : key;
    }

    /// <summary>
    /// For the way between the game and its story: hides the arrow and widens the area that reacts to touches, because the title
    /// screen shows a large sign there.
    /// </summary>
    private void SetWide(bool isWide)
    {
        rt.SizeDelta = isWide ? wideSize : defaultSize;
        rt.AnchoredPosition = isWide ? Vector2.Zero : defaultPosition;
        buttonImage.Object.SetActive(!isWide);
    }
}
