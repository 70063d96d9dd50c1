namespace Tessaroon;

/// <summary>
/// A small button below the others: a level of the chain, a part of the speed trial's or the practice's choice, a medal.
/// </summary>
public sealed class PauseLevelButton : GeneralPauseButton
{
    /// <summary>Cuts the piece of chain to the next one.</summary>
    public RectTransform? linkMask;
    public Image? link;
    public Image? background;
    public Text? label;
    /// <summary>Below it, while it has the focus.</summary>
    public Text? restartLabel;
    public Image? icon;
    public Button button = null!;
    public InterfaceGroup canvasGroup = null!;
    /// <summary>A level file's own icon.</summary>
    public RawImage? clsIcon;
    public scrBlur? blur;
    /// <summary>What it loads; in a pack the place of the level, from 0.</summary>
    public string levelName = "";
    public bool useIconColorForLabel;
    /// <summary>The background has a colour of its own.</summary>
    public bool useSpriteForFill;

    private bool hasFocus;

    /// <summary>It stands in the middle of its chain, and stands out with the focus or without.</summary>
    public bool IsChosen
    {
        get;
        set
        {
            field = value;
            SetFocus(hasFocus);
        }
    }

    public override void OnCreate()
    {
        rectTransform = Object.RectTransform;
        rectangleRT ??= background?.RectTransform ?? rectTransform;
    }

    public override void SetFocus(bool focus)
    {
        hasFocus = focus;
        PauseMenu menu = pauseMenu;
        bool isLit = focus || IsChosen;
        Color iconColor = focus ? menu.selectedIconColor : isLit ? Palette.Ink : menu.unselectedIconColor;
        if (background != null)
        {
            if (!useSpriteForFill) background.Color = isLit ? menu.selectedFillColor : menu.unselectedFillColor;
            background.BorderColor = isLit ? Palette.Edge : menu.unselectedBorderColor;
        }
        if (icon != null) icon.Color = iconColor;
        if (clsIcon != null) clsIcon.Color = focus ? Color.White : Palette.Dim;
        if (label != null) label.Color = useIconColorForLabel || isLit ? iconColor : menu.unselectedLabelColor;
        restartLabel?.Object.SetActive(focus);
    }

    /// <summary>A click acts through what the chain has added to the button.</summary>
    public override void Select() { }
}
