using System.Collections;

namespace Tessaroon;

/// <summary>
/// The settings page of the pause menu. Its rows are listed in a data file, and <see cref="SettingsTable"/> defines what they
/// change.
/// </summary>
public sealed partial class SettingsMenu : QuorBase
{
    private const float SlideSeconds = 0.5f, ScrollSeconds = 0.15f, Margin = 19;
    /// <summary>Minimum number of frames between two changes by keys, because worn keys may report several presses.</summary>
    private const int MinFramesBetweenChanges = 3;

    public RectTransform settingsContainer = null!;
    public ScrollView scrollRect = null!;
    public RectTransform tabButtonsContainer = null!;
    public Button backButton = null!;
    private int selectedTab;
    /// <summary>Index of the selected row in its tab; -1 while the tabs have the focus.</summary>
    public int selectedIndex = -1;
    public List<List<PauseSettingButton>> settingsTabs = [];
    private List<SettingsTabButton> tabButtons = [];
    /// <summary>
    /// The row with the input offset. It is updated if the sound output changes, because each output has its own.
    /// </summary>
    public PauseSettingButton? offsetButton;
    /// <summary>Number of changed settings for which the scene must restart when this page is closed.</summary>
    public int settingsThatRequireRestart;
    public bool isSelectingTab = true;

    private int _lastModificationFrame = -1;
    private bool hasJustOpened;
    /// <summary>
    /// State of the window when the values were last read. Players can also change it with the mouse or with keys of the system.
    /// </summary>
    private ((int Width, int Height) Size, bool IsFullScreen, bool HasVerticalSync) lastWindowState;

    private RectTransform settingsScrollRectContent => scrollRect.Content;
    public List<PauseSettingButton> currentSettings => settingsTabs[selectedTab];
    public PauseSettingButton selectedSetting => currentSettings[selectedIndex];
    private static ((int, int), bool, bool) CurrentWindowState => (Window.AvailableSize, Window.IsFullScreen, Window.HasVerticalSync);
    private PauseMenu pauseMenu => controller.pauseMenu!;
    internal string FocusedName => isSelectingTab ? tabButtons[selectedTab].Name : selectedSetting.Name;

    public override void OnCreate()
    {
        GenerateSettings();
        backButton.Clicked += pauseMenu.SettingsMenu_BackButton;
    }

    /// <summary>Opens the page at the first tab.</summary>
    public void Show()
    {
        Object.SetActive(true);
        hasJustOpened = isSelectingTab = true;
        foreach (PauseSettingButton row in currentSettings) row.SetFocus(false);
        RefreshValues();
        selectedIndex = -1;
        SelectTab(0, force: true);
        FitHeight();
        Tweens.Kill(settingsContainer);
        settingsContainer.Pivot = new Vector2(0.5f, 1.5f);
        Tweens.To(() => settingsContainer.Pivot.Y, y => settingsContainer.Pivot = new Vector2(0.5f, y), 0, SlideSeconds)
            .WithEase(Ease.OutQuint).WithTarget(settingsContainer).OnRealTime();
        scrSfx.instance.PlaySfx(SfxSound.MenuStonePanelOpen, MixerGroup.InterfaceParent);
    }

    public override void Update()
    {
        if (QelInput.cancelPress) Persistence.Save(false);
        // The key that opened the page must not change anything on it.
        else if (!hasJustOpened && !pauseMenu.anyButtonPressed) HandleKeys();
        hasJustOpened = false;
        if (lastWindowState != CurrentWindowState) RefreshValues();
        ArrangeTabButtons();
        FitHeight();
    }

    public void SelectTab(int index, bool force)
    {
        if (index == selectedTab && !force) return;
        tabButtons[selectedTab].SetFocus(false);
        tabButtons[index].SetFocus(true);
        foreach (PauseSettingButton row in currentSettings) row.Object.SetActive(false);
        selectedTab = index;
        foreach (PauseSettingButton row in currentSettings) row.Object.SetActive(true);
        scrollRect.Offset = Vector2.Zero;
        if (!force) pauseMenu.PlayMenuSfx(SfxSound.MobileButton);
    }

    public void SelectTab(SettingsTabButton tab) => SelectTab(tabButtons.IndexOf(tab), force: false);
    private void SelectPreviousTab() => SelectTab(selectedTab.DecrementWrap(tabButtons.Count), force: false);
    private void SelectNextTab() => SelectTab(selectedTab.IncrementWrap(tabButtons.Count), force: false);

    public void Select(int index, bool force)
    {
        if (index != selectedIndex || force)
        {
            if (selectedIndex >= 0) selectedSetting.SetFocus(false);
            tabButtons[selectedTab].ShowAsOpen();
            selectedIndex = index;
            selectedSetting.SetFocus(true);
            pauseMenu.PlayMenuSfx(SfxSound.MobileButton);
            StartRoutine(UpdateContentY(index, selectedSetting));
        }
        else if (isMobile) UpdateSetting(selectedSetting, Interaction.Activate);
        scrSfx.instance.StopMusicVolumePreview();
    }

    public void Select(PauseSettingButton row) => Select(currentSettings.IndexOf(row), force: false);
    private void SelectNextOption() => Select(selectedIndex.IncrementWrap(currentSettings.Count), force: false);
    private void SelectPreviousOption() =>
        Select(selectedIndex.DecrementWrap(currentSettings.Count), force: false);

    /// <summary>Moves the focus from the rows back to the tabs.</summary>
    public void StopBrowsingTab()
    {
        isSelectingTab = true;
        if (selectedIndex >= 0) selectedSetting.SetFocus(false);
        tabButtons[selectedTab].SetFocus(true, dontChangeSize: true);
        selectedIndex = -1;
        scrSfx.instance.StopMusicVolumePreview();
    }

    /// <summary>
    /// Scrolls to a row in the next frame, when it has its new height. Also resets the count of presses on actions that need
    /// three.
    /// </summary>
    private IEnumerator UpdateContentY(int index, PauseSettingButton row)
    {
        yield return Wait.NextFrame;
        float maxOffset = scrollRect.MaxOffset.Y, target = maxOffset;
        if (index < currentSettings.Count - 1)
        {
            float rowYFromCentre = row.rectTransform.AnchoredPosition.Y - row.rectTransform.Size.Y / 2 + scrollRect.ActualViewport.Size.Y / 2;
            target = Math.Clamp(-rowYFromCentre, 0, maxOffset);
        }
        Tweens.Kill(settingsScrollRectContent);
        settingsScrollRectContent.SlideYTo(target, ScrollSeconds).OnRealTime();
        confirmationProgress = 0;
    }

    private void HandleKeys()
    {
        if (isSelectingTab)
        {
            if (QelInput.leftPress) SelectPreviousTab();
            else if (QelInput.rightPress) SelectNextTab();
            else if (QelInput.choosePress || QelInput.downPress)
            {
                isSelectingTab = false;
                Select(0, force: true);
            }
        }
        else if (QelInput.downPress) SelectNextOption();
        else if (QelInput.upPress) SelectPreviousOption();
        else if (QelInput.leftPress || QelInput.rightPress)
        {
            if (Time.Frame - _lastModificationFrame >= MinFramesBetweenChanges)
                UpdateSelectedSetting(QelInput.leftPress ? Interaction.Decrement : Interaction.Increment);
            _lastModificationFrame = Time.Frame;
        }
        else if (QelInput.choosePress) UpdateSelectedSetting(Interaction.Activate);
    }

    /// <summary>
    /// Updates values that the window, the editor or the sound output may have changed. Settings that need a restart are left
    /// out, because their changes are counted from the old value.
    /// </summary>
    private void RefreshValues()
    {
        lastWindowState = CurrentWindowState;
        foreach (PauseSettingButton row in settingsTabs.SelectMany(static rows => rows))
            if (!row.restartOnChange) UpdateSetting(row, Interaction.Refresh);
    }

    private void FitHeight() => settingsContainer.SizeDelta =
        settingsContainer.SizeDelta with { Y = pauseMenu.canvasRT.Size.Y - Margin };
}
