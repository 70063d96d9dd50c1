namespace Tessaroon;

/// <summary>The screen after a fail, with the progress of the run and sometimes a hint.</summary>
public partial class scrController
{
    /// <summary>Set when the hint to use two fingers is shown, so that it is left out the next time.</summary>
    public static bool displayedMultiFingerHint;

    /// <summary>Called when the planets have died.</summary>
    private void Fail2Action()
    {
        // The player may have restarted in the meantime.
        bool canTryAgain = gameworld || isPuzzleRoom || currFloor is { freeroam: true };
        if (currentState != States.Fail || !canTryAgain) return;
        ChangeState(States.Fail2);
        mistakesManager.CalculatePercentAcc();
        if (!isPuzzleRoom) SaveAndShowFailResult();
        camy.ZoomOut();
        deaths++;
        scrUIController.deaths++;
        if (GCS.d_booth) return;
        AdjustTryCalibratingTextPosition();
        if (ChooseHintKey() is { } key && string.IsNullOrEmpty(txtTryCalibrating?.Content)) ShowHint(QelString.Get(key));
        if (!isLevelEditor) uiController.txtPressToStart.Get<scrPressToStart>()?.ShowPrompt("Retry");
    }

    private void SaveAndShowFailResult()
    {
        endLevelInfo = GCS.practiceMode ? default : SaveFailResult();
        if (endLevelInfo.newBestType == NewBestType.Applause && !instantExplode)
            scrSfx.instance.OrNull()?.PlaySfx(SfxSound.ApplauseQuiet, MixerGroup.ConductorSfx, 3);
        if (!txtPercent.Exists()) return;
        // Remove the countdown, which is in about the same place as the percentage.
        uiController.txtCountdown.Get<scrCountdown>()?.CancelGo();
        txtPercent.Object.SetActive(true);
        txtPercent.Get<scrPercentageComplete>()?.UpdatePercent();
    }

    /// <summary>
    /// Saves how far the run came. This only counts in single custom levels, and in the last level of a world or a pack.
    /// </summary>
    private scrMistakesManager.EndLevelInfo SaveFailResult()
    {
        if (isCLSLevel && IsLastLevelInSequence)
            return mistakesManager.SaveCustom(customLevel.resultsKey, wonLevel: false, GCS.currentSpeedTrial);
        return isbosslevel && hasWorld ? mistakesManager.Save(currentWorld, wonLevel: false, GCS.currentSpeedTrial) : default;
    }

    private string? ChooseHintKey()
    {
        if (deaths == 1000) return "status.1000Attempts";
        if (deaths == 100) return "status.100Attempts";
        if (isLevelEditor) return null;
        if (deaths == 5 && Persistence.GetOverallProgressStage() < 3) return "status.tryCalibrating";
        if (deaths != 5 && deaths % 10 != 0) return null;
        if (isPuzzleRoom || currFloor is { freeroamGenerated: true }) return "status.tryFreeroamInvulnerability";
        displayedMultiFingerHint = recommendsTwoFingers && PlaysWithOneKey() && !displayedMultiFingerHint;
        if (displayedMultiFingerHint) return "status.tryTwoFingers";
        return practiceAvailable && !GCS.practiceMode ? "status.tryPractice" : null;
    }

    private bool PlaysWithOneKey()
    {
        const int fewPresses = 5;
        if (keyTotal <= fewPresses) return false;
        foreach (int count in keyFrequency.Values)
            if (count > 0.95f * keyTotal) return true;
        return false;
    }

    public void ShowHint(string text)
    {
        if (!txtTryCalibrating.Exists()) return;
        AdjustTryCalibratingTextPosition();
        txtTryCalibrating.Content = text;
        txtTryCalibrating.Object.SetActive(true);
    }

    /// <summary>Moves the hint up or down, depending on whether the error meter is visible.</summary>
    private void AdjustTryCalibratingTextPosition()
    {
        if (!txtTryCalibrating.Exists()) return;
        bool showsMeter = errorMeter.OrNull() is { wrapperRectTransform.Object.IsActive: true };
        txtTryCalibrating.Align = showsMeter ? TextAlign.Top : TextAlign.Centre;
    }
}
