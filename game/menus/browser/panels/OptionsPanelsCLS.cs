namespace Tessaroon;

/// <summary>
/// The two panels that rise from the lower edge of the browser: the left one searches and sorts the list, the right one has
/// options for the level. Only one is open at a time, and it takes the keys.
/// </summary>
public sealed partial class OptionsPanelsCLS : QuorBase
{
    public enum OptionName
    {
        Find = 0, Difficulty = 1, LastPlayed = 2, Song = 3, Artist = 4, Author = 5,
        SpeedTrial = 6, NoFail = 7, UnlockKeyLimiter = 8, Delete = 9,
    }

    private const float FinalAlpha = 0.4f, DisabledAlpha = 0.35f, PanelTweenDuration = 0.1f;
    /// <summary>Height of the part of an open panel that stays below the edge of the screen.</summary>
    private const float OffscreenHeight = 30;
    /// <summary>The longest time between the clicks of a double click. Players who read the panel first take longer.</summary>
    private const double DoubleClickSeconds = 0.4;

    /// <summary>Dims everything behind the panels.</summary>
    public Image fadeBackground = null!;
    public RectTransform leftPanel = null!, rightPanel = null!;
    public Option[] leftPanelOptions = [], rightPanelOptions = [];
    /// <summary>Labels of the buttons for sorting, searching and importing.</summary>
    public Text currentOrderText = null!, searchButtonText = null!, importText = null!;
    public Image orderIcon = null!;
    public InterfaceGroup listButtonsGroup = null!;

    public bool showingLeftPanel, showingRightPanel;
    /// <summary>
    /// Whether the browser uses the cancel key itself in this frame, for example to close a panel. The game doesn't pause then.
    /// </summary>
    public bool justHidPanels;
    private int currentOptionIndex;
    private int searchDeselectedFrame = -1, showPanelFrame = -1;
    private bool openedPanelUsingShortcut;
    private double openedByClickAt = double.NegativeInfinity;
    private Tween? backgroundTween;

    public bool showingAnyPanel => showingLeftPanel || showingRightPanel;
    public Option currentOption => ShownOptions[currentOptionIndex];
    /// <summary>
    /// Whether a click has just opened a panel under the pointer. The second half of a double click must not choose a row.
    /// </summary>
    public bool WasJustOpenedByClick => Time.RealNow - openedByClickAt < DoubleClickSeconds;

    private Option[] ShownOptions => showingLeftPanel ? leftPanelOptions : rightPanelOptions;

    public override void OnCreate()
    {
        HideKeyLimiterOption();
        Option.initialized = false;
        RestoreStates();
        Option.initialized = true;
        searchInputField.Changed += static text => cls.SearchLevels(text, alsoSelect: true);
    }

    /// <summary>Dims the browser while a panel is open.</summary>
    public override void LateUpdate()
    {
        EndSearchIfFocusLost();
        fadeBackground.TakesPointer = showingAnyPanel;
        // Outside search mode, clicks must reach the row, which starts it.
        searchInputField.Graphic!.TakesPointer = searchMode;
        float targetAlpha = showingAnyPanel ? FinalAlpha : 0;
        if (backgroundTween is { IsAlive: true } || fadeBackground.Color.A == targetAlpha) return;
        backgroundTween = fadeBackground.FadeTo(targetAlpha, PanelTweenDuration);
    }

    public void ToggleLeftPanel() => TogglePanel(left: true, !showingLeftPanel);
    public void ToggleRightPanel() => TogglePanel(left: false, !showingRightPanel);

    /// <summary>Opens the left panel and focuses the search field, like the shortcut.</summary>
    public void OpenSearch()
    {
        if (!showingLeftPanel) TogglePanel(left: true, show: true);
        SelectOption(0);
        openedPanelUsingShortcut = true;
    }

    /// <summary>Hides the text of the import button, but not its icon, if the buttons for the list don't fit.</summary>
    public void UpdateImportTextVisibility(float availableWidth)
    {
        importText.Object.SetActive(true);
        var tools = importText.Object.GetInParents<Layout>()!.Transform.Parent!.Object.Get<Layout>()!;
        tools.Arrange();
        importText.Object.SetActive(tools.Object.RectTransform.Size.X <= availableWidth);
    }

    public void HideAnyPanel()
    {
        searchInputField.LoseFocus();
        if (showingAnyPanel) TogglePanel(showingLeftPanel, show: false);
    }

    private void TogglePanel(bool left, bool show)
    {
        if (!left) UpdateDeleteOption();
        showPanelFrame = Time.Frame;
        if (!TextField.IsAnyEditing) Interface.Selected = null;
        if (show) HideOtherPanel(left);
        else if (currentOptionIndex != 0) currentOption.SetState(false, currentOption.selected);
        if (left) showingLeftPanel = show;
        else showingRightPanel = show;
        if (left)
        {
            // The left panel rises where the buttons for the list are, so fade them out.
            listButtonsGroup.FadeTo(show ? 0 : 1, PanelTweenDuration);
            cls.MoveAsideForPanel(show);
        }
        // The right panel usually covers the icons of the active switches and shows the same, so hide them.
        if (!left) uiController.OrNull()?.modifiersContainer.Object.SetActive(!show);
        MovePanel(left ? leftPanel : rightPanel, show);
        if (!show)
        {
            StartRoutine(EnableInputCo());
            return;
        }
        if (Input.WentUp(KeyCode.Mouse0)) openedByClickAt = Time.RealNow;
        controller.responsive = false;
        currentOptionIndex = 0;
        currentOption.SetState(true, currentOption.selected);
    }

    /// <summary>
    /// Marks the "Delete" entry if the selected level has been deleted; choosing the entry doesn't mark it. Dims the entry unless
    /// the level is one of the player's own.
    /// </summary>
    public void UpdateDeleteOption()
    {
        Option delete = Find(OptionName.Delete, leftOptions: false);
        delete.SetState(delete.highlighted, cls.levelDeleted);
        delete.image.Object.GetOrAdd<InterfaceGroup>().Alpha = cls.isOwnLevel ? 1 : DisabledAlpha;
    }

    /// <summary>Removes the entry that lifts the key limit, because the game doesn't limit keys.</summary>
    private void HideKeyLimiterOption()
    {
        Option hidden = rightPanelOptions[2], last = rightPanelOptions[3];
        hidden.text.Object.Transform.Parent!.Object.SetActive(false);
        ((RectTransform)last.text.Object.Transform.Parent!).AnchoredPosition =
            ((RectTransform)hidden.text.Object.Transform.Parent!).AnchoredPosition;
        rightPanelOptions = [.. rightPanelOptions.Where(option => option != hidden)];
    }

    private void HideOtherPanel(bool left)
    {
        if (left ? showingRightPanel : showingLeftPanel) TogglePanel(!left, show: false);
    }

    private static void MovePanel(RectTransform panel, bool show)
    {
        Tweens.Kill(panel);
        float height = panel.Size.Y - OffscreenHeight;
        if (show)
            Tweens.Group()
                .Append(panel.SlideYTo(height + OffscreenHeight, 0.12f, Ease.OutQuad))
                .Append(panel.SlideYTo(height, 0.08f, Ease.InQuad))
                .WithTarget(panel);
        else panel.SlideYTo(0, 0.15f, Ease.OutSine);
        SfxSound sound = show ? SfxSound.MenuStonePanelOpen : SfxSound.MenuStonePanelClose;
        scrSfx.instance.OrNull()?.PlaySfx(sound, MixerGroup.InterfaceParent);
    }
}
