namespace Tessaroon;

// Speed trials, and the joke of the first days of April.
public sealed partial class MobileMenuController
{
    public bool speedTrial;

    public void SetSpeedTrial(bool on)
    {
        speedTrial = on;
        ((Image)buttonSpeedTrial.Graphic!).Sprite = on ? gc.sprSpeedTrialButtonOn : gc.sprSpeedTrialButtonOff;
        JumpToScreen();
    }

    public void ToggleSpeedTrial()
    {
        // A run that begins keeps the mode in which it was chosen.
        if (!speedTrialsAvailable || currentScreen is not MobileMenuPortalScreen || uiController.isWipingToBlack) return;
        scrSfx.instance.PlaySfx(speedTrial ? SfxSound.SpeedTrialOff : SfxSound.SpeedTrialOn, MixerGroup.InterfaceParent);
        scrFlash.Flash();
        speedTrial = !speedTrial;
        // The next menu begins in the mode of the last run.
        if (!speedTrial) GCS.speedTrialMode = false;
        CheckLocks();
        SetSpeedTrial(speedTrial);
    }

    public void ToggleAprilFools()
    {
        if (!aprilFoolsAvailable || currentScreen is not MobileMenuTitleScreen) return;
        GCS.FOOL_JOKER = !GCS.FOOL_JOKER;
        GCS.sceneToLoad = GCNS.sceneLevelSelect;
        scrSfx.instance.PlaySfx(GCS.FOOL_JOKER ? SfxSound.SpeedTrialOn : SfxSound.SpeedTrialOff, MixerGroup.InterfaceParent);
        scrFlash.Flash();
        scrController.StartLoadingScene(WipeDirection.StartsFromRight);
    }
}
