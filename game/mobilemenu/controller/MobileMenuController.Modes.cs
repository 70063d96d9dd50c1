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
        if (!speedTrialsAvailable || currentScreen is not MobileMenuPortalScreen) return;
        scrSfx.instance.PlaySfx(speedTrial ? SfxSound.SpeedTrialOff : SfxSound.SpeedTrialOn, MixerGroup.InterfaceParent);
        scrFlash.Flash();
        speedTrial = !speedTrial;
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
