namespace Tessaroon;

/// <summary>
/// The two panels that rise from the lower edge of the browser: on the left the search and the order of the list, on the right
/// how levels are played. One is open at a time and has the keys meanwhile.
/// </summary>
public sealed partial class OptionsPanelsCLS : QuorBase
{
    public enum OptionName
    {
        Find = 0, Difficulty = 1, LastPlayed = 2, Song = 3, Artist = 4, Author = 5,
        SpeedTrial = 6, NoFail = 7, UnlockKeyLimiter = 8, Delete = 9,
    }

    private const float FinalAlpha = 0.4f, FaintAlpha = 0.35f, PanelTweenDuration = 0.1f;
    /// <summary>Of an open panel, what stays below the edge of the screen.</summary>
    private const float HiddenPart = 30;
    /// <summary>As long as the second click of a double one may take; a player who reads first needs longer.</summary>
    private const double DoubleClickSeconds = 0.4;

    /// <summary>Dims everything else.</summary>
    public Image fadeBackground = null!;
    public RectTransform leftPanel = null!, rightPanel = null!;
    public Option[] leftPanelOptions = [], rightPanelOptions = [];
    /// <summary>On the buttons that belong to the list.</summary>
    public Text currentOrderText = null!, searchButtonText = null!, importText = null!;
    public Image orderIcon = null!;
    public InterfaceGroup listToolsGroup = null!;

    public bool showingLeftPanel, showingRightPanel;
    /// <summary>The cancel key has just closed a panel, and must not pause the game as well.</summary>
    public bool justHidPanels;
    private int currentOptionIndex;
    private int searchDeselectedFrame = -1, showPanelFrame = -1;
    private bool openedPanelUsingShortcut;
    private double riseTime = double.NegativeInfinity;
    private Tween? backgroundTween;

    public bool showingAnyPanel => showingLeftPanel || showingRightPanel;
    public Option currentOption => Shown[currentOptionIndex];
    /// <summary>A click has raised it under the pointer; the second half of a double one is not meant for the row there.</summary>
    public bool HasJustRisen => Time.RealNow - riseTime < DoubleClickSeconds;

    private Option[] Shown => showingLeftPanel ? leftPanelOptions : rightPanelOptions;

    public override void OnCreate()
    {
        HideKeyLimiter();
        Option.initialized = false;
        RestoreStates();
        Option.initialized = true;
        searchInputField.Changed += static text => cls.SearchLevels(text, alsoSelect: true);
    }

    /// <summary>Dims and lights the browser as panels come and go.</summary>
    public override void LateUpdate()
    {
        EndSearchWhenLeft();
        fadeBackground.TakesPointer = showingAnyPanel;
        // Else the first click is the row's, which begins the search.
        searchInputField.Graphic!.TakesPointer = searchMode;
        float wanted = showingAnyPanel ? FinalAlpha : 0;
        if (backgroundTween is { IsAlive: true } || fadeBackground.Color.A == wanted) return;
        backgroundTween = fadeBackground.FadeTo(wanted, PanelTweenDuration);
    }

    public void ToggleLeftPanel() => TogglePanel(left: true, !showingLeftPanel);
    public void ToggleRightPanel() => TogglePanel(left: false, !showingRightPanel);

    /// <summary>The same as its key: the field has the keyboard at once.</summary>
    public void SearchByButton()
    {
        if (!showingLeftPanel) TogglePanel(left: true, show: true);
        SelectOption(0);
        openedPanelUsingShortcut = true;
    }

    /// <summary>Where the words need more room than there is, the import keeps its picture.</summary>
    public void FitTools(float room)
    {
        importText.Object.SetActive(true);
        var tools = importText.Object.GetInParents<Layout>()!.Transform.Parent!.Object.Get<Layout>()!;
        tools.Arrange();
        importText.Object.SetActive(tools.Object.RectTransform.Size.X <= room);
    }

    public void HideAnyPanel()
    {
        searchInputField.LoseFocus();
        if (showingAnyPanel) TogglePanel(showingLeftPanel, show: false);
    }

    public void TogglePanel(bool left, bool show)
    {
        if (!left) RefreshDelete();
        showPanelFrame = Time.Frame;
        if (!TextField.IsAnyEdited) Interface.Selected = null;
        if (show) HideOther(left);
        else if (currentOptionIndex != 0) currentOption.SetState(false, currentOption.selected);
        if (left) showingLeftPanel = show;
        else showingRightPanel = show;
        if (left)
        {
            // It rises where they stand.
            listToolsGroup.FadeTo(show ? 0 : 1, PanelTweenDuration);
            cls.MakeRoom(show);
        }
        // Their chips lie where the right panel rises, which tells the same.
        if (!left) uiController.OrNull()?.modifiersContainer.Object.SetActive(!show);
        MovePanel(left ? leftPanel : rightPanel, show);
        if (!show)
        {
            StartRoutine(EnableInputCo());
            return;
        }
        if (Input.WentUp(KeyCode.Mouse0)) riseTime = Time.RealNow;
        controller.responsive = false;
        currentOptionIndex = 0;
        currentOption.SetState(true, currentOption.selected);
    }

    /// <summary>
    /// "Delete" is on beside a level that is gone, and not because somebody has asked for it. Beside those that come with the game
    /// it is faint.
    /// </summary>
    public void RefreshDelete()
    {
        Option delete = Find(OptionName.Delete, leftOptions: false);
        delete.SetState(delete.highlighted, cls.levelDeleted);
        delete.image.Object.GetOrAdd<InterfaceGroup>().Alpha = cls.isOwnLevel ? 1 : FaintAlpha;
    }

    /// <summary>The key limiter can be lifted in the settings; here its entry only took room.</summary>
    private void HideKeyLimiter()
    {
        Option hidden = rightPanelOptions[2], last = rightPanelOptions[3];
        hidden.text.Object.Transform.Parent!.Object.SetActive(false);
        ((RectTransform)last.text.Object.Transform.Parent!).AnchoredPosition =
            ((RectTransform)hidden.text.Object.Transform.Parent!).AnchoredPosition;
        rightPanelOptions = [.. rightPanelOptions.Where(option => option != hidden)];
    }

    private void HideOther(bool left)
    {
        if (left ? showingRightPanel : showingLeftPanel) TogglePanel(!left, show: false);
    }

    private static void MovePanel(RectTransform panel, bool show)
    {
        Tweens.Kill(panel);
        float height = panel.Size.Y - HiddenPart;
        if (show)
            Tweens.Group()
                .Append(panel.SlideYTo(height + HiddenPart, 0.12f, Ease.OutQuad))
                .Append(panel.SlideYTo(height, 0.08f, Ease.InQuad))
                .WithTarget(panel);
        else panel.SlideYTo(0, 0.15f, Ease.OutSine);
        SfxSound sound = show ? SfxSound.MenuStonePanelOpen : SfxSound.MenuStonePanelClose;
        scrSfx.instance.OrNull()?.PlaySfx(sound, MixerGroup.InterfaceParent);
    }
}
