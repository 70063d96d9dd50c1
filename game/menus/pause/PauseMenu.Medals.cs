namespace Tessaroon;

/// <summary>The boss levels of the story have sections with medals; these and the levels take each other's place.</summary>
public sealed partial class PauseMenu
{
    private const float SwitchSeconds = 0.5f;

    public TweenGroup? switchSequence;

    public void ShowMedals(bool instant, bool updateVerticalIndex, bool updateCallback)
    {
        if (updateVerticalIndex) selectedVerticalIndex = 1;
        TweenGroup sequence = BeginSwitch();
        pauseMedals.Show(sequence, instant);
        pauseLevel.Switch(sequence, show: false, instant);
        if (updateCallback) sequence.InsertCall(instant ? 0 : SwitchSeconds, FocusMedal);
    }

    public void ShowLevels(bool instant)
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

    public void ChangeMedal(int direction)
    {
        int wanted = pauseMedals.medalIndex + direction;
        pauseMedals.medalIndex = Math.Clamp(wanted, 0, pauseMedals.medalsLength - 1);
        if (pauseMedals.medalIndex == wanted) PlayMenuSfx(SfxSound.MenuSquelch);
        FocusMedal();
    }

    /// <summary>A medal was clicked; the one that has the focus already opens its section.</summary>
    public void ChangeMedalFixed(int index)
    {
        anyButtonPressed = true;
        // They still fly away while the levels are there already.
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
