namespace Tessaroon;

// Speed trial mode and April Fools' mode.
public sealed partial class MobileMenuController
{
    public bool speedTrial;

    private void SetSpeedTrial(bool on)
    {
        speedTrial = on;
        ((Image)buttonSpeedTrial.Graphic!).Sprite = on ? gc.sprSpeedTrialButtonOn : gc.sprSpeedTrialButtonOff;
        JumpToScreen();
    }

    private void ToggleSpeedTrial()
    {
        // Don't change the mode while a level is being entered.
        if (!speedTrialsAvailable || currentScreen is not MobileMenuPortalScreen || uiController.isWipingToBlack) return;
        scrSfx.instance.PlaySfx(speedTrial ? SfxSound.SpeedTrialOff : SfxSound.SpeedTrialOn, MixerGroup.InterfaceParent);
        scrFlash.Flash();
        speedTrial = !speedTrial;
        // The next menu starts in the mode of the last run, so reset that as well.
        if (!speedTrial) GCS.speedTrialMode = false;
        UpdateLocks();
        SetSpeedTrial(speedTrial);
    }

    private void ToggleAprilFools()
    {
        if (!aprilFoolsAvailable || currentScreen is not MobileMenuTitleScreen) return;
        GCS.FOOL_JOKER = !GCS.FOOL_JOKER;
        GCS.sceneToLoad = GCNS.sceneLevelSelect;
        scrSfx.instance.PlaySfx(GCS.FOOL_JOKER ? SfxSound.SpeedTrialOn : SfxSound.SpeedTrialOff, MixerGroup.InterfaceParent);
        scrFlash.Flash();
        scrController.StartLoadingScene(WipeDirection.StartsFromRight);
    }
}
