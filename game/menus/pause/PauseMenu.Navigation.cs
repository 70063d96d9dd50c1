namespace Tessaroon;

/// <summary>Keys, pads and clicks move the focus over the rows: the buttons, and below them what else there is.</summary>
public sealed partial class PauseMenu
{
    private const int areEqual = 0, isHigher = 1, isLower = -1;
    private const float timelineFirstInputDelay = 0.4f, timelineInputUpdateTime = 0.02f;

    public List<GeneralPauseButton> currentButtons = [];
    /// <summary>In the row of buttons.</summary>
    public int selectedIndex;
    /// <summary>The row that has the focus; 0 holds the buttons.</summary>
    public int selectedVerticalIndex;
    public int selectedSocialIndex;
    /// <summary>What the planets circle.</summary>
    public GeneralPauseButton? currentPauseButton;
    public List<SocialPauseButton> socialPauseButtons = [];
    /// <summary>A key or click has done something in this frame.</summary>
    public bool anyButtonPressed;
    /// <summary>When a held key moves an end of the practice range again.</summary>
    public float timelineInputTimer;

    /// <summary>A level is played here, and not edited.</summary>
    private static bool IsInLevel =>
        controller.gameworld ? !isLevelEditor : controller.isPuzzleRoom || controller.currFloor is { freeroamGenerated: true };
    private bool AreMedalsShown => pauseMedals.Object.ActiveSelf;
    private int HighestRow =>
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
        if (isOnSettingsMenu || anyButtonPressed || !QelInput.choosePress || TextField.WasAnyEdited) return;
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

    public void SelectHorizontal(int direction, bool firstPress)
    {
        anyButtonPressed = true;
        if (GCS.practiceMode && selectedVerticalIndex > 0)
        {
            ChangePractice(direction, firstPress);
            return;
        }
        if (!firstPress) return;
        if (selectedVerticalIndex == 0) Select((selectedIndex + direction + currentButtons.Count) % currentButtons.Count, -1);
        else if (!IsInLevel) StepLinks(direction);
        else if (AreMedalsShown && selectedVerticalIndex == 1) ChangeMedal(direction);
        else ChangeLevel(direction == 1);
    }

    public void SelectVertical(int direction)
    {
        anyButtonPressed = true;
        switchSequence?.Complete();
        delayedActionLevelSkip = null;
        int rows = HighestRow + 1;
        selectedVerticalIndex = (selectedVerticalIndex + direction + rows) % rows;
        currentButtons[selectedIndex].SetFocus(false);
        GCS.nextSpeedRun = GCS.currentSpeedTrial;
        ReturnToPlayedLevel();
        if (IsInLevel) pauseLevel.MoveToCurrentIndex(instant: false);
        FocusRow(direction);
        PlayMenuSfx(SfxSound.MobileButton);
    }

    /// <summary>For clicks. A direction of 0 confirms: on the row that has the focus already it does what is chosen.</summary>
    public void SelectVerticalFixed(int index, int direction)
    {
        int before = selectedVerticalIndex;
        anyButtonPressed = true;
        delayedActionLevelSkip = null;
        selectedVerticalIndex = index;
        currentButtons[selectedIndex].SetFocus(false);
        if (index == 0) FocusButton();
        else if (GCS.practiceMode || GCS.speedTrialMode)
        {
            FocusRow(direction);
            if (delayedActionLevelSkip != null && direction == 0 && index == before) delayedActionLevelSkip();
        }
        else
        {
            FocusRow(direction);
            PlayMenuSfx(SfxSound.MobileButton);
        }
    }

    /// <param name="newScale">1 for the large buttons, less for smaller things.</param>
    /// <param name="newPConstant">4 for rounded squares, 1 for diamonds.</param>
    public void SelectPauseButton(GeneralPauseButton pauseButton, float newScale, float newPConstant, bool instant = false,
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

    /// <summary>Tells whether one speed is above the other, with room for what rounding does to them.</summary>
    public static int CompareSpeedRunValues(float a, float b) => MathF.Abs(a - b) < 0.01f ? areEqual : a > b ? isHigher : isLower;

    /// <summary>True when the key has done something, and so chooses nothing.</summary>
    private static bool HandleShortcuts()
    {
        if (TextField.WasAnyEdited) return false;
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
        if (TextField.WasAnyEdited) return;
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
        else if (QelInput.leftPress) achievementsPage.Step(-Vector2.UnitX);
        else if (QelInput.rightPress) achievementsPage.Step(Vector2.UnitX);
        else if (QelInput.upPress) achievementsPage.Step(Vector2.UnitY);
        else if (QelInput.downPress) achievementsPage.Step(-Vector2.UnitY);
    }

    private void FocusButton()
    {
        SelectPauseButton(currentButtons[selectedIndex], 1, 4);
        PlayMenuSfx(SfxSound.MobileButton);
    }

    /// <summary>Gives the focus to what the row holds.</summary>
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

    private void StepLinks(int direction)
    {
        if (socialPauseButtons.Count == 0) return;
        selectedSocialIndex = Math.Clamp(selectedSocialIndex + direction, 0, socialPauseButtons.Count - 1);
        SelectPauseButton(socialPauseButtons[selectedSocialIndex], 0.5f, 4);
        PlayMenuSfx(SfxSound.MobileButton);
    }

    private void ChangePractice(int direction, bool firstPress)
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
