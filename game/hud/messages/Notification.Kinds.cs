namespace Tessaroon;

// One method for each message.
public sealed partial class Notification
{
    private const string WarningIcon = "warning", CompleteIcon = "complete", CalibrationIcon = "calibration";

    private static readonly Color red = new(1, 0.2f, 0.2f);
    private static readonly Color green = new(51 / 255f, 184 / 255f, 100 / 255f);
    private static readonly Color amber = new(1, 193 / 255f, 7 / 255f);

    private bool showCalibrationOnTap;

    public void ShowIncompatibleCloud()
    {
        SetupNotification(7, 1.75f);
        Show(WarningIcon, red,
            QelString.Get("error.cloudSaves.Notification",
                ("version", QelConstants.data.version), ("release", GCNS.releaseNumber)));
    }

    /// <summary>Play goes on, but what is reached now may be lost.</summary>
    /// <param name="reason">The key of a text.</param>
    public void ShowNotSaved(string reason)
    {
        SetupNotification(5);
        Show(WarningIcon, red, QelString.Get("error.noSpace.Notification", ("reason", QelString.Get(reason))));
    }

    /// <summary>Another running copy of the game keeps the saves.</summary>
    public void ShowSecondCopy()
    {
        SetupNotification(7);
        Show(WarningIcon, amber, QelString.Get("error.secondCopy.Notification"));
    }

    /// <summary>The game was ended while the editor held changes that no level file has.</summary>
    public void ShowUnsavedLevel()
    {
        SetupNotification(7);
        Show(WarningIcon, amber, QelString.Get("error.unsavedLevel.Notification"));
    }

    /// <param name="trouble">The key of a text.</param>
    public void ShowLevelTrouble(string trouble, string path)
    {
        SetupNotification(5);
        Show(WarningIcon, amber, QelString.Get(trouble, ("level", QelUtils.PlainName(Path.GetFileNameWithoutExtension(path)))));
    }

    /// <summary>The level is played in silence.</summary>
    public void ShowSongMissing(string message)
    {
        SetupNotification(4);
        Show(WarningIcon, amber, message);
    }

    /// <summary>A click switches on what the level needs, and begins it anew.</summary>
    public void ShowProEvents()
    {
        SetupNotification(8, 1.3f);
        button.Clicked += () =>
        {
            Persistence.enableProEvents = true;
            Persistence.Save();
            QuorBase.controller.Restart(fromBeginning: true);
        };
        Show(WarningIcon, amber, QelString.Get("status.proEvents"));
    }

    public void ShowAudioBufferChange(int size)
    {
        SetupNotification(5);
        Show(WarningIcon, red, QelString.Get("error.audioBufferSizeChanged", ("value", size)));
    }

    public void ShowGameServicesComplete()
    {
        SetupNotification(5);
        button.Clicked += QuorBase.GoToLevelSelect;
        Show(CompleteIcon, green, QelString.Get("error.gameServices.complete"));
    }

    public void ShowGameServicesTimeOut()
    {
        SetupNotification(5);
        button.Clicked += MoreInforServicesTimeOut;
        Show(WarningIcon, amber, QelString.Get("error.gameServices.timeOut"));
    }

    public void MoreInforServicesTimeOut()
    {
        SetupNotification(5, 1.5f, reset: false);
        text.Content = QelString.Get("error.gameServices.timeOut.moreInfo");
    }

    /// <summary>Tells which timing was chosen for the sound output, and how to better one that is only a guess.</summary>
    public void ShowCalibration()
    {
        CalibrationPreset preset = scrConductor.currentPreset;
        SetupNotification(preset.confident ? 3 : 5);
        button.Clicked += MoreInfoCalibration;
        showCalibrationOnTap = !preset.confident;
        string key = preset.confident
            ? "calibration.notification.confidentPreset"
            : "calibration.notification.notConfidentPreset";
        string message = QelString.Get(key, ("device", $"<b>{preset.ReadableOutputName()}</b>"));
        Show(CalibrationIcon, Color.White, message.Replace("[[", "<color=red>").Replace("]]", "</color>"));
    }

    /// <summary>The menu opens over a game that stands still, or not at all.</summary>
    public void MoreInfoCalibration()
    {
        scrController controller = scrController.instance!;
        if (showCalibrationOnTap) QuorBase.GoToCalibration();
        else if (controller.paused || (!QuorBase.isLevelEditor && controller.TogglePauseGame()))
            controller.takeScreenshot.OrNull()?.ShowPauseMenu(goToSettings: true);
    }
}
