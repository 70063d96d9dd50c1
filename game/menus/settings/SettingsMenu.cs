using System.Collections;

namespace Tessaroon;

/// <summary>
/// The settings page of the pause menu. A table says which rows there are; <see cref="SettingsTable"/> what each one changes.
/// </summary>
public sealed partial class SettingsMenu : QuorBase
{
    private const float SlideSeconds = 0.5f, ScrollSeconds = 0.15f, Margin = 19;
    /// <summary>Frames between two changes, for keys that chatter.</summary>
    private const int LeastFramesBetween = 3;

    public RectTransform settingsContainer = null!;
    public ScrollView scrollRect = null!;
    public RectTransform tabButtonsContainer = null!;
    public Button backButton = null!;
    public int selectedTab;
    /// <summary>Among the rows of the tab; -1 while the tabs have the focus.</summary>
    public int selectedIndex = -1;
    public List<List<PauseSettingButton>> settingsTabs = [];
    public List<SettingsTabButton> tabButtons = [];
    /// <summary>Shows the offset of the sound output; another output brings its own.</summary>
    public PauseSettingButton? offsetButton;
    /// <summary>Changed settings that need the level to start again when the menu closes.</summary>
    public int settingsThatRequireRestart;
    public bool isSelectingTab = true;

    private int _lastModificationFrame = -1;
    private bool hasJustOpened;
    /// <summary>The window when the values were read: the player's mouse and the system's own keys change it.</summary>
    private ((int Width, int Height) Size, bool IsFullScreen, bool HasVerticalSync) readFor;

    public RectTransform settingsScrollRectContent => scrollRect.Content;
    public List<PauseSettingButton> currentSettings => settingsTabs[selectedTab];
    public PauseSettingButton selectedSetting => currentSettings[selectedIndex];
    private static ((int, int), bool, bool) WindowNow => (Window.Room, Window.IsFullScreen, Window.HasVerticalSync);
    public PauseMenu pauseMenu => controller.pauseMenu!;
    internal string FocusedName => isSelectingTab ? tabButtons[selectedTab].Name : selectedSetting.Name;

    public override void OnCreate()
    {
        GenerateSettings();
        backButton.Clicked += pauseMenu.SettingsMenu_BackButton;
    }

    /// <summary>Always at the first tab.</summary>
    public void Show()
    {
        Object.SetActive(true);
        hasJustOpened = isSelectingTab = true;
        foreach (PauseSettingButton row in currentSettings) row.SetFocus(false);
        ReadAnew();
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
        // The key that opened the page is no press on it.
        else if (!hasJustOpened && !pauseMenu.anyButtonPressed) HandleKeys();
        hasJustOpened = false;
        if (readFor != WindowNow) ReadAnew();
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
    public void SelectPreviousTab() => SelectTab(selectedTab.DecrementWrap(tabButtons.Count), force: false);
    public void SelectNextTab() => SelectTab(selectedTab.IncrementWrap(tabButtons.Count), force: false);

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
    public void SelectNextOption() => Select(selectedIndex.IncrementWrap(currentSettings.Count), force: false);
    public void SelectPreviousOption() =>
        Select(selectedIndex.DecrementWrap(currentSettings.Count), force: false);

    /// <summary>Back from the rows to the tabs.</summary>
    public void StopBrowsingTab()
    {
        isSelectingTab = true;
        if (selectedIndex >= 0) selectedSetting.SetFocus(false);
        tabButtons[selectedTab].SetFocus(true, dontChangeSize: true);
        selectedIndex = -1;
        scrSfx.instance.StopMusicVolumePreview();
    }

    /// <summary>Brings a row into view once it has its new height; presses on destructive rows are counted anew.</summary>
    public IEnumerator UpdateContentY(int index, PauseSettingButton row)
    {
        yield return Wait.NextFrame;
        float room = scrollRect.Room.Y, target = room;
        if (index < currentSettings.Count - 1)
        {
            float place = row.rectTransform.AnchoredPosition.Y - row.rectTransform.Size.Y / 2 + scrollRect.Window.Size.Y / 2;
            target = Math.Clamp(-place, 0, room);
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
            if (Time.Frame - _lastModificationFrame >= LeastFramesBetween)
                UpdateSelectedSetting(QelInput.leftPress ? Interaction.Decrement : Interaction.Increment);
            _lastModificationFrame = Time.Frame;
        }
        else if (QelInput.choosePress) UpdateSelectedSetting(Interaction.Activate);
    }

    /// <summary>
    /// The window, the editor and the sound output change some values too. What waits for a restart counts from its old one.
    /// </summary>
    private void ReadAnew()
    {
        readFor = WindowNow;
        foreach (PauseSettingButton row in settingsTabs.SelectMany(static rows => rows))
            if (!row.restartOnChange) UpdateSetting(row, Interaction.Refresh);
    }

    private void FitHeight() => settingsContainer.SizeDelta =
        settingsContainer.SizeDelta with { Y = pauseMenu.canvasRT.Size.Y - Margin };
}
