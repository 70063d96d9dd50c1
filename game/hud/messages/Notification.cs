namespace Tessaroon;

/// <summary>
/// A toast that slides in from the left, stays for some seconds and leaves; the newest replaces the one before.
/// </summary>
public sealed class Notification : Component
{
    private const float LineHeight = 128;
    private const float SlideInDelaySeconds = 0.5f, SlideInSeconds = 0.5f, SlideOutSeconds = 0.3f;

    private static Notification? _instance;

    /// <summary>The part that slides; x is 0 when it is shown, and minus its width when it is hidden.</summary>
    public RectTransform bar = null!;
    public Button button = null!;
    public Image icon = null!;
    public Text text = null!;

    private const string WarningIcon = "warning", CompleteIcon = "complete", CalibrationIcon = "calibration";

    private static readonly Color red = new(1, 0.2f, 0.2f);
    private static readonly Color green = new(51 / 255f, 184 / 255f, 100 / 255f);
    private static readonly Color amber = new(1, 193 / 255f, 7 / 255f);

    private bool showCalibrationOnTap;

    /// <summary>Created on first use, and again after a change of scenes.</summary>
    public static Notification instance => _instance = _instance.OrNull() ?? NotificationTemplate.Make();

    public static bool IsShown => _instance.OrNull() is { } toast && Tweens.IsTweening(toast.bar);

    private float HiddenX => -bar.Size.X;

    public override void OnCreate()
    {
        QelString.SetLocalizedFont(text);
        bar.SetAnchorPosX(HiddenX);
    }

    /// <summary>
    /// Slides the toast in, and out after the delay. Without a reset, it is open from the start and only its content changes.
    /// </summary>
    public void SetupNotification(float delay, float scale = 1, bool reset = true)
    {
        bar.SizeDelta = bar.SizeDelta with { Y = scale * LineHeight };
        button.RemoveAllHandlers();
        Tweens.Kill(bar);
        bar.SetAnchorPosX(reset ? HiddenX : 0);
        TweenGroup move = Tweens.Group();
        if (reset)
            move.Wait(SlideInDelaySeconds).Call(static () => PlaySound(SfxSound.NotificationIn))
                .Append(SlideTo(0, SlideInSeconds).WithEase(Ease.OutExpo));
        move.Wait(delay).Call(static () => PlaySound(SfxSound.NotificationOut)).Append(SlideTo(HiddenX, SlideOutSeconds).WithEase(Ease.InExpo))
            .WithTarget(bar).OnRealTime();
    }

    private static void PlaySound(SfxSound sound) => scrSfx.instance.OrNull()?.PlaySfx(sound, MixerGroup.InterfaceParent);

    private Tween SlideTo(float x, float seconds) => Tweens.To(() => bar.AnchoredPosition.X, bar.SetAnchorPosX, x, seconds);

    private void Show(string iconName, Color color, string message)
    {
        icon.Sprite = Icons.Load(iconName);
        icon.Color = color;
        text.Content = message;
    }

    public void ShowIncompatibleCloud()
    {
        SetupNotification(7, 1.75f);
        Show(WarningIcon, red,
            QelString.Get("error.cloudSaves.Notification",
                ("version", QelConstants.data.version), ("release", GCNS.releaseNumber)));
    }

    /// <summary>Shown when a save file can't be read or written. The player can continue, but new progress may be lost.</summary>
    /// <param name="reasonKey">The key of a text.</param>
    public void ShowNotSaved(string reasonKey)
    {
        SetupNotification(5);
        Show(WarningIcon, red, QelString.Get("error.noSpace.Notification", ("reason", QelString.Get(reasonKey))));
    }

    /// <summary>Shown in a second running copy of the game: usually, only the first one saves progress.</summary>
    public void ShowSecondInstanceWarning()
    {
        SetupNotification(7);
        Show(WarningIcon, amber, QelString.Get("error.secondCopy.Notification"));
    }

    /// <summary>Shown when neither copy of a save can be read. The player then starts without the progress in it.</summary>
    public void ShowDamagedSave()
    {
        SetupNotification(7);
        Show(WarningIcon, red, QelString.Get("error.damagedSave.Notification"));
    }

    /// <summary>Shown when the game starts, if a backup still holds unsaved changes from an earlier run of the editor.</summary>
    public void ShowUnsavedLevel()
    {
        SetupNotification(7);
        Show(WarningIcon, amber, QelString.Get("error.unsavedLevel.Notification"));
    }

    /// <param name="problemKey">The key of a text.</param>
    public void ShowLevelProblem(string problemKey, string path)
    {
        SetupNotification(5);
        Show(WarningIcon, amber, QelString.Get(problemKey, ("level", QelUtils.SafeDisplayName(Path.GetFileNameWithoutExtension(path)))));
    }

    /// <summary>Shown when a level can't be deleted. Its folder stays as it is.</summary>
    public void ShowNotDeleted(string folder, Exception error)
    {
        SetupNotification(5);
        Show(WarningIcon, amber, QelString.Get("cls.notDeleted",
            ("level", QelUtils.SafeDisplayName(Path.GetFileName(folder))), ("reason", QelString.Get(SafeFile.ProblemKeyOf(error)))));
    }

    /// <summary>Shown when a level is played without its song, except in the editor.</summary>
    public void ShowSongMissing(string message)
    {
        SetupNotification(4);
        Show(WarningIcon, amber, message);
    }

    /// <summary>Offers to enable pro events, which the level uses. A click does so and restarts the level.</summary>
    public void OfferProEvents()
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

    /// <summary>Shows which timing was chosen for the sound output and, if it is only a guess, how to calibrate it.</summary>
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

    /// <summary>
    /// Opens the calibration if the timing is a guess, otherwise the settings. These stay closed during a playtest, and if the
    /// game can't be paused.
    /// </summary>
    public void MoreInfoCalibration()
    {
        // Ignore clicks in the calibration scene, which has no controller: the scene would open itself, then return to itself.
        if (scrController.instance.OrNull() is not { } controller) return;
        if (showCalibrationOnTap) QuorBase.GoToCalibration();
        else if (controller.paused || (!QuorBase.isLevelEditor && controller.TogglePauseGame()))
            controller.takeScreenshot.OrNull()?.ShowPauseMenu(goToSettings: true);
    }
}
