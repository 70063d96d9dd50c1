namespace Tessaroon;

/// <summary>
/// A small button below the large ones: a level of the chain, a medal, or a control for speed trials or practice.
/// </summary>
public sealed class PauseLevelButton : GeneralPauseButton
{
    /// <summary>Clips the link to the next button. Not used at present.</summary>
    public RectTransform? linkMask;
    public Image? link;
    public Image? background;
    public Text? label;
    /// <summary>Shown below the button while it has the focus.</summary>
    public Text? restartLabel;
    public Image? icon;
    public Button button = null!;
    public InterfaceGroup canvasGroup = null!;
    /// <summary>The icon of a custom level.</summary>
    public RawImage? clsIcon;
    public scrBlur? blur;
    /// <summary>The name of the level that the button loads; in a pack its index, from 0.</summary>
    public string levelName = "";
    public bool useIconColorForLabel;
    /// <summary>Whether the background keeps its own colour, with or without the focus.</summary>
    public bool useSpriteForFill;

    private bool hasFocus;

    /// <summary>Whether the button is the selected one of its chain, and so highlighted even without the focus.</summary>
    public bool IsSelected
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
        bool isHighlighted = focus || IsSelected;
        Color iconColor = focus ? menu.selectedIconColor : isHighlighted ? Palette.Ink : menu.unselectedIconColor;
        if (background != null)
        {
            if (!useSpriteForFill) background.Color = isHighlighted ? menu.selectedFillColor : menu.unselectedFillColor;
            background.BorderColor = isHighlighted ? Palette.Edge : menu.unselectedBorderColor;
        }
        if (icon != null) icon.Color = iconColor;
        if (clsIcon != null) clsIcon.Color = focus ? Color.White : Palette.Dim;
        if (label != null) label.Color = useIconColorForLabel || isHighlighted ? iconColor : menu.unselectedLabelColor;
        restartLabel?.Object.SetActive(focus);
    }

    /// <summary>Does nothing, because clicks are handled by whatever created the button.</summary>
    public override void Select() { }
}
