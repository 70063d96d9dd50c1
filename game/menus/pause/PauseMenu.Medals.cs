namespace Tessaroon;

/// <summary>Switches between the levels of a story world and the medals of its boss level, which share their place.</summary>
public sealed partial class PauseMenu
{
    private const float SwitchSeconds = 0.5f;

    private TweenGroup? switchSequence;

    public void ShowMedals(bool instant, bool updateVerticalIndex, bool updateCallback)
    {
        if (updateVerticalIndex) selectedVerticalIndex = 1;
        TweenGroup sequence = BeginSwitch();
        pauseMedals.Show(sequence, instant);
        pauseLevel.Switch(sequence, show: false, instant);
        if (updateCallback) sequence.InsertCall(instant ? 0 : SwitchSeconds, FocusMedal);
    }

    private void ShowLevels(bool instant)
    {
        pausePlanets.UpdateAnimation(pauseMedals.currentMedalTransform, 0, 1, instant: true, updatePosition: false);
        TweenGroup sequence = BeginSwitch();
        pauseMedals.Hide(sequence, instant);
        pauseLevel.Switch(sequence, show: true, instant);
        sequence.InsertCall(instant ? 0 : SwitchSeconds, () =>
        {
            SelectPauseLevelButton();
            UpdateLevelDescriptionAndReload();
        });
    }

    private void ChangeMedal(int direction)
    {
        int targetIndex = pauseMedals.medalIndex + direction;
        pauseMedals.medalIndex = Math.Clamp(targetIndex, 0, pauseMedals.medalsLength - 1);
        if (pauseMedals.medalIndex == targetIndex) PlayMenuSfx(SfxSound.MenuSquelch);
        FocusMedal();
    }

    /// <summary>
    /// Called when a medal was clicked. If it already has the focus, its section starts, unless that is locked.
    /// </summary>
    public void ChangeMedalFixed(int index)
    {
        anyButtonPressed = true;
        // Ignore clicks on medals that are still flying away after the levels were expanded.
        if (pauseLevel.isExpanded) return;
        if (index == pauseMedals.medalIndex && selectedVerticalIndex == 1) delayedActionLevelSkip?.Invoke();
        selectedVerticalIndex = 1;
        pauseMedals.medalIndex = index;
        ChangeMedal(0);
    }

    private void FocusMedalsOrLevels(int direction)
    {
        UpdateLevelDescription(null);
        SelectPauseButton(pauseMedals.currentMedalButton, 0, 4);
        if (selectedVerticalIndex == 1) ShowMedals(instant: direction > 0 && pauseMedals.isExpanded, true, true);
        else ShowLevels(instant: direction < 0 && !pauseMedals.isExpanded);
    }

    private void FocusMedal()
    {
        SelectPauseButton(pauseMedals.currentMedalButton, 2, 1);
        delayedActionLevelSkip = pauseMedals.SectionIsUnlocked(pauseMedals.medalIndex) ? OpenSection : null;
    }

    private void OpenSection()
    {
        Enabled = false;
        pauseMedals.OnClick(pauseMedals.medalIndex);
    }

    private TweenGroup BeginSwitch()
    {
        switchSequence?.Complete();
        switchSequence = Tweens.Group();
        switchSequence.OnRealTime().WithTarget(this);
        return switchSequence;
    }
}
