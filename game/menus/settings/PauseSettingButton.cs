namespace Tessaroon;

/// <summary>
/// A row of the settings: a name and, for most settings, a value. Some rows also have a description, which is visible while the
/// row has the focus.
/// </summary>
public sealed class PauseSettingButton : GeneralPauseButton
{
    /// <summary>In units of the canvas, without and with the description.</summary>
    public const float ClosedHeight = 24, OpenHeight = 48;

    public Image rectangle = null!;
    public Text label = null!;
    public Text valueLabel = null!;
    public Button rightArrow = null!, leftArrow = null!;
    public Text info = null!;
    public Button infoButton = null!;
    /// <summary>Pulses when the row gets the focus.</summary>
    public RectTransform buttonContainer = null!;
    /// <summary>Shown while a value waits for the key that confirms it, or for the level to start again.</summary>
    public Text confirmText = null!;
    public Button button = null!;

    public string type = "";
    public bool hasDescription;
    public string descriptionKey = "";
    /// <summary>The value that was last read or confirmed.</summary>
    public object? initialValue;
    public bool restartOnChange;
    public int minInt, maxInt, changeBy, changeBySmall, multiplyBy;
    public string unit = "";
    public bool hasRange;
    /// <summary>Whether a new value only takes effect when it is confirmed.</summary>
    public bool deferUpdate;
    /// <summary>
    /// For a setting that needs confirmation, the chosen value, confirmed or not; null once the setting has been read again.
    /// </summary>
    public object? CachedValue;

    public bool isAction => type == "Action";
    public SettingsMenu settingsMenu => pauseMenu.settingsMenu;
    /// <summary>Whether a click on the selected row has the same effect as the confirming key.</summary>
    private bool ActivatesOnClick => isAction || CachedValue != null;
    /// <summary>Name of the key or button to hold for <see cref="QelInput.usesSmallSteps"/>, on the current device.</summary>
    private static string SmallStepsKey =>
        QelString.Get(Input.IsUsingPad || isGamepad ? "PadButton.LeftShoulder" : "KeyCode.LeftShift");

    public override void OnCreate()
    {
        button.Clicked += Select;
        leftArrow.Clicked += () => settingsMenu.UpdateSelectedSetting(SettingsMenu.Interaction.Decrement);
        rightArrow.Clicked += () => settingsMenu.UpdateSelectedSetting(SettingsMenu.Interaction.Increment);
        infoButton.Clicked += HandleInfoClick;
        confirmText.Object.SetActive(false);
    }

    public override void SetFocus(bool focus)
    {
        PauseMenu menu = pauseMenu;
        if (!focus && deferUpdate && CachedValue != null)
            settingsMenu.UpdateSetting(this, SettingsMenu.Interaction.Refresh);
        label.Color = valueLabel.Color = focus ? menu.selectedLabelColor : menu.unselectedLabelColor;
        rectangle.BorderColor = focus ? menu.selectedLabelColor : menu.unselectedBorderColor;
        rectangle.BorderWidth = focus ? 1.2f : 0.8f;
        leftArrow.Object.SetActive(focus && !isAction);
        rightArrow.Object.SetActive(focus && !isAction);
        bool isOpen = focus && hasDescription;
        if (hasDescription) info.Content = QelString.Get(descriptionKey, ("key", SmallStepsKey));
        info.Object.SetActive(isOpen);
        rectTransform.SizeDelta = rectTransform.SizeDelta with { Y = isOpen ? OpenHeight : ClosedHeight };
        if (focus) Pulse(menu);
    }

    public override void Select()
    {
        if (settingsMenu.selectedIndex == index && !settingsMenu.isSelectingTab && ActivatesOnClick)
        {
            settingsMenu.UpdateSetting(this, SettingsMenu.Interaction.Activate);
            return;
        }
        settingsMenu.isSelectingTab = false;
        settingsMenu.Select(this);
    }

    private void HandleInfoClick()
    {
        if (ActivatesOnClick) Select();
        else settingsMenu.UpdateSelectedSetting(SettingsMenu.Interaction.ActivateInfo);
    }

    public void PlayArrowAnimation(bool isRight)
    {
        RectTransform arrow = (isRight ? rightArrow : leftArrow).Graphic!.RectTransform;
        Tweens.Complete(arrow);
        float distance = pauseMenu.animationDistance / 4;
        arrow.SlideXTo(arrow.AnchoredPosition.X + (isRight ? distance : -distance), pauseMenu.animationTime, pauseMenu.animationEase)
            .WithLoops(2, LoopKind.Yoyo).OnRealTime();
    }

    private void Pulse(PauseMenu menu)
    {
        const float pulseScale = 1.02f;
        Tweens.Complete(buttonContainer);
        buttonContainer.ScaleTo(pulseScale, menu.animationTime, menu.animationEase).WithLoops(2, LoopKind.Yoyo).OnRealTime();
    }
}
