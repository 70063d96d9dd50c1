namespace Tessaroon;

/// <summary>
/// Runs rows that are actions, some of them only after three presses. Also finds resolutions and the names of languages.
/// </summary>
public sealed partial class SettingsMenu
{
    private const float EraseDelaySeconds = 0.25f;
    /// <summary>
    /// A press on the same action within this time doesn't count, because the player can't have read the message after the last
    /// one.
    /// </summary>
    private const float MinPressIntervalSeconds = 0.4f;

    /// <summary>Number of presses on an action that needs three.</summary>
    private int confirmationProgress;
    private double lastPressTime;

    /// <summary>The sizes that the display offers, from small to large. If they are unknown, only the current one.</summary>
    public static Resolution[] resolutions
    {
        get
        {
            Resolution[] available = [.. Window.Resolutions.DistinctBy(static each => (each.Width, each.Height)).Reverse()];
            return available.Length > 0 ? available : [new Resolution(Window.AvailableSize.Width, Window.AvailableSize.Height, 0)];
        }
    }

    public static Resolution NearestResolution(int width, int height) =>
        resolutions.MinBy(each => Math.Abs(each.Width - width) + Math.Abs(each.Height - height));

    public static int GetCurrentResolutionPercent() => (int)MathF.Round(100f * Window.Width / GetDisplayWidth());

    private static string GetNativeLanguageName(SystemLanguage language) => Localization.GetLocalizedString(
        "pauseMenu.settings.myLanguage", LangSection.Translations, language.ToString().ToEnum(LangCode.English));

    private void ClearDataButtonWasActivated() => EraseOnThirdPress("pauseMenu.settings.dataErased", () =>
    {
        Persistence.ClearData();
        if (GameServices.Instance is { Initialized: true, IsFirstLoading: false } services) services.DeleteGame();
    });

    private void ClearDlcButtonWasActivated() =>
        EraseOnThirdPress("pauseMenu.settings.dataErased", Persistence.ResetPemmelStoryProgress);

    private void RunAction(PauseSettingButton row)
    {
        confirmationProgress++;
        switch (row.Name)
        {
            case "calibration": GoToCalibration(); break;
            case "clearData": ClearDataButtonWasActivated(); break;
            case "clearDlc": ClearDlcButtonWasActivated(); break;
            case "recoverDataFromAchievements" or "recoverDataSteam":
                Persistence.RecoverSaveDataFromAchievements();
                GoToLevelSelect();
                break;
        }
    }

    /// <summary>Shows how many presses are left, and erases with the third one. Quickly repeated presses don't count.</summary>
    private void EraseOnThirdPress(string doneKey, Action erase)
    {
        bool isTooSoon = confirmationProgress > 1 && Time.RealNow - lastPressTime < MinPressIntervalSeconds;
        lastPressTime = Time.RealNow;
        if (isTooSoon) confirmationProgress--;
        if (isTooSoon || confirmationProgress > 3) return;
        selectedSetting.info.Content = QelString.Get(confirmationProgress switch
        {
            1 => "pauseMenu.settings.clearData2Left",
            2 => "pauseMenu.settings.clearData1Left",
            _ => doneKey,
        });
        if (confirmationProgress < 3) return;
        Tweens.Call(EraseDelaySeconds, () =>
        {
            erase();
            LeaveAfterUnsavedCheck(GoToLevelSelect);
        }).OnRealTime();
    }
}
