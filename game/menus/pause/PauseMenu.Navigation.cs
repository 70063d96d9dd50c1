namespace Tessaroon;

/// <summary>Moves the focus by keys, game pads and clicks: within the row of buttons, and to the rows below it.</summary>
public sealed partial class PauseMenu
{
    private const int areEqual = 0, isHigher = 1, isLower = -1;
    private const float timelineFirstInputDelay = 0.4f, timelineInputUpdateTime = 0.02f;

    public List<GeneralPauseButton> currentButtons = [];
    /// <summary>Index of the selected button in the row of buttons.</summary>
    public int selectedIndex;
    /// <summary>The row that has the focus; 0 holds the buttons.</summary>
    public int selectedVerticalIndex;
    private int selectedSocialIndex;
    /// <summary>The button that the planets circle.</summary>
    public GeneralPauseButton? currentPauseButton;
    private List<SocialPauseButton> socialPauseButtons = [];
    /// <summary>Whether a key or click has already had an effect in this frame.</summary>
    public bool anyButtonPressed;
    /// <summary>The time at which a held key moves an end of the practice range again.</summary>
    private float timelineInputTimer;

    /// <summary>Whether a level is being played, outside the editor. Includes puzzle rooms and free-roam fields.</summary>
    private static bool IsInLevel =>
        controller.gameworld ? !isLevelEditor : controller.isPuzzleRoom || controller.currFloor is { freeroamGenerated: true };
    private bool AreMedalsShown => pauseMedals.Object.ActiveSelf;
    private int LastRow =>
        GCS.practiceMode ? 3 : AreMedalsShown ? 2 : IsInLevel || socialPauseButtons.Count > 0 ? 1 : 0;

    public override void Update()
    {
        if (!controller.paused) return;
        anyButtonPressed = HandleShortcuts();
        if (anyButtonPressed) return;
        if (achievementsPage.IsOpen)
        {
            HandleAchievementKeys();
            return;
        }
        if (isOnSettingsMenu) HandleSettingsKeys();
        else HandleKeys();
        if (isOnSettingsMenu || anyButtonPressed || !QelInput.choosePress || TextField.WasEditingAtFrameStart) return;
        Select(selectedIndex, -1);
        Choose();
    }

    public void Select(int index, int verticalIndex)
    {
        if (verticalIndex != -1) selectedVerticalIndex = verticalIndex;
        if (index == selectedIndex) return;
        selectedIndex = index;
        FocusButton();
    }

    private void SelectHorizontal(int direction, bool firstPress)
    {
        anyButtonPressed = true;
        if (GCS.practiceMode && selectedVerticalIndex > 0)
        {
            ChangePracticeSetting(direction, firstPress);
            return;
        }
        if (!firstPress) return;
        if (selectedVerticalIndex == 0) Select((selectedIndex + direction + currentButtons.Count) % currentButtons.Count, -1);
        else if (!IsInLevel) ChangeSocialLink(direction);
        else if (AreMedalsShown && selectedVerticalIndex == 1) ChangeMedal(direction);
        else ChangeLevel(direction == 1);
    }

    private void SelectVertical(int direction)
    {
        anyButtonPressed = true;
        switchSequence?.Complete();
        delayedActionLevelSkip = null;
        int rows = LastRow + 1;
        selectedVerticalIndex = (selectedVerticalIndex + direction + rows) % rows;
        currentButtons[selectedIndex].SetFocus(false);
        GCS.nextSpeedRun = GCS.currentSpeedTrial;
        SelectPlayedLevel();
        if (IsInLevel) pauseLevel.MoveToCurrentIndex(instant: false);
        FocusRow(direction);
        PlayMenuSfx(SfxSound.MobileButton);
    }

    /// <summary>
    /// Moves the focus to a given row, for example after a click. In practice and speed trials, a direction of 0 also runs the
    /// action of a row that already has the focus.
    /// </summary>
    public void SelectVerticalFixed(int index, int direction)
    {
        int previousRow = selectedVerticalIndex;
        anyButtonPressed = true;
        delayedActionLevelSkip = null;
        selectedVerticalIndex = index;
        currentButtons[selectedIndex].SetFocus(false);
        if (index == 0) FocusButton();
        else if (GCS.practiceMode || GCS.speedTrialMode)
        {
            FocusRow(direction);
            if (delayedActionLevelSkip != null && direction == 0 && index == previousRow) delayedActionLevelSkip();
        }
        else
        {
            FocusRow(direction);
            PlayMenuSfx(SfxSound.MobileButton);
        }
    }

    /// <param name="newScale">
    /// Scale of the planets and their orbit: 1 for large buttons, less for small ones, 2 for medals.
    /// </param>
    /// <param name="newPConstant">Shape of the orbit: 4 for rounded squares, 1 for diamonds.</param>
    private void SelectPauseButton(GeneralPauseButton pauseButton, float newScale, float newPConstant, bool instant = false,
        RectTransform? overrideTransform = null)
    {
        currentPauseButton.OrNull()?.SetFocus(false);
        currentPauseButton = pauseButton;
        pauseButton.SetFocus(true);
        pausePlanets.UpdateAnimation(overrideTransform ?? pauseButton.rectangleRT, newScale, newPConstant, instant, true);
    }

    public void SelectPauseLevelButton(bool instant = false)
    {
        PauseLevelButton? button = GCS.speedTrialMode ? pauseLevel.speedTrialButton : pauseLevel.currentLevelSelect;
        if (button.Exists()) SelectPauseButton(button, 0.5f, pauseLevel.levelIsPemmel ? 1 : 4, instant, pauseLevel.levelPosition);
    }

    /// <summary>Compares two speeds, with a tolerance for rounding errors.</summary>
    private static int CompareSpeedRunValues(float a, float b) => MathF.Abs(a - b) < 0.01f ? areEqual : a > b ? isHigher : isLower;

    /// <summary>Returns true if a shortcut was used, whose key must not choose a button as well.</summary>
    private static bool HandleShortcuts()
    {
        if (TextField.WasEditingAtFrameStart) return false;
        if (QelInput.holdingControl && QelInput.holdingShift && QelInput.WentDown(KeyCode.L))
        {
            QelEditorUtils.RevealInExplorer(QelEditorUtils.LogPath());
            return true;
        }
        if (!QelInput.WentDown(KeyCode.C)) return false;
        if ((GCS.d_judges && !QelC.debug) || (GCS.d_boothDisablePossibleMessUpButtons && !QelInput.holdingShift)) return false;
        GoToCalibration();
        return true;
    }

    private void HandleKeys()
    {
        if (TextField.WasEditingAtFrameStart) return;
        if (QelInput.rightIsPressed) SelectHorizontal(1, QelInput.rightPress);
        else if (QelInput.leftIsPressed) SelectHorizontal(-1, QelInput.leftPress);
        else if (QelInput.upPress) SelectVertical(-1);
        else if (QelInput.downPress) SelectVertical(1);
        else if (QelInput.quitPress)
        {
            quitButton?.Select();
            anyButtonPressed = true;
        }
        else if (QelInput.cancelPress && !controller.toggledPausedThisFrame)
        {
            Unpause();
            anyButtonPressed = true;
        }
    }

    private void HandleSettingsKeys()
    {
        if (!QelInput.cancelPress) return;
        if (!settingsMenu.isSelectingTab) settingsMenu.StopBrowsingTab();
        else if (isLevelEditor) Hide();
        else
        {
            HideSettingsMenu();
            PlayMenuSfx(SfxSound.MenuStonePanelClose);
        }
    }

    private void HandleAchievementKeys()
    {
        if (QelInput.cancelPress) HideAchievements();
        else if (QelInput.leftPress) achievementsPage.Navigate(-Vector2.UnitX);
        else if (QelInput.rightPress) achievementsPage.Navigate(Vector2.UnitX);
        else if (QelInput.upPress) achievementsPage.Navigate(Vector2.UnitY);
        else if (QelInput.downPress) achievementsPage.Navigate(-Vector2.UnitY);
    }

    private void FocusButton()
    {
        SelectPauseButton(currentButtons[selectedIndex], 1, 4);
        PlayMenuSfx(SfxSound.MobileButton);
    }

    /// <summary>Moves the focus to the selected item of the current row.</summary>
    private void FocusRow(int direction)
    {
        if (selectedVerticalIndex == 0)
        {
            UpdateLevelDescription(null);
            SelectPauseButton(currentButtons[selectedIndex], 1, 4);
        }
        else if (GCS.practiceMode) FocusPractice();
        else if (!IsInLevel) SelectPauseButton(socialPauseButtons[selectedSocialIndex], 0.5f, 4);
        else if (AreMedalsShown) FocusMedalsOrLevels(direction);
        else
        {
            UpdateLevelDescription(null);
            SelectPauseLevelButton();
        }
    }

    private void FocusPractice()
    {
        SelectPauseButton(practiceTimeline.ButtonOfRow(selectedVerticalIndex), 0.5f, 4);
        if (selectedVerticalIndex == 3) UpdateLevelDescription(Unpause);
    }

    private void ChangeSocialLink(int direction)
    {
        if (socialPauseButtons.Count == 0) return;
        selectedSocialIndex = Math.Clamp(selectedSocialIndex + direction, 0, socialPauseButtons.Count - 1);
        SelectPauseButton(socialPauseButtons[selectedSocialIndex], 0.5f, 4);
        PlayMenuSfx(SfxSound.MobileButton);
    }

    private void ChangePracticeSetting(int direction, bool firstPress)
    {
        if (selectedVerticalIndex == 3)
        {
            if (firstPress) practiceTimeline.ChangeSpeed(direction == 1);
            return;
        }
        float now = (float)Time.RealNow;
        if (!firstPress && now < timelineInputTimer) return;
        timelineInputTimer = now + (firstPress ? timelineFirstInputDelay : timelineInputUpdateTime);
        bool isEnd = selectedVerticalIndex == 2;
        if (isEnd) practiceTimeline.practiceEnd += direction;
        else practiceTimeline.practiceStart += direction;
        practiceTimeline.UpdatePositions(isEnd, updateVerticalIndex: true);
    }
}
