namespace Tessaroon;

/// <summary>A tab of the settings. It shows its name while it is open, and otherwise only its icon.</summary>
public sealed class SettingsTabButton : GeneralPauseButton
{
    /// <summary>In units of the canvas.</summary>
    public const float Height = 24, WidthWithName = 80;
    private const float SelectedAlpha = 0.2f;

    public Image rectangle = null!;
    public Text label = null!;
    public Image icon = null!;
    public Button button = null!;

    public SettingsMenu settingsMenu => pauseMenu.settingsMenu;

    public override void OnCreate() => button.Clicked += Select;

    public override void SetFocus(bool focus) => SetFocus(focus, dontChangeSize: false);

    public void SetFocus(bool focus, bool dontChangeSize)
    {
        if (dontChangeSize && !focus) return;
        PauseMenu menu = pauseMenu;
        if (!dontChangeSize)
        {
            Tweens.Complete(rectTransform);
            rectTransform.SizeTo(new Vector2(focus ? WidthWithName : Height, Height), menu.animationTime, menu.animationEase)
                .OnRealTime();
        }
        label.Object.SetActive(focus);
        label.Color = icon.Color = focus ? menu.selectedLabelColor : menu.unselectedLabelColor;
        rectangle.BorderColor = focus ? menu.selectedLabelColor : Color.Clear;
        rectangle.Color = Color.White.WithAlpha(focus ? SelectedAlpha : 0);
    }

    /// <summary>Shows the tab as open, but without the focus, which is on one of its rows.</summary>
    public void ShowAsOpen() => rectangle.BorderColor = Color.Clear;

    public override void Select()
    {
        settingsMenu.StopBrowsingTab();
        settingsMenu.SelectTab(this);
    }
}
