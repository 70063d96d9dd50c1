namespace Tessaroon;

/// <summary>
/// A toast that slides in from the left, stays for some seconds and leaves; the newest replaces the one before.
/// </summary>
public sealed class Notification : Component
{
    private const float LineHeight = 128;
    private const float WaitSeconds = 0.5f, InSeconds = 0.5f, OutSeconds = 0.3f;

    private static Notification? _instance;

    /// <summary>Slides; x is 0 when it is shown and minus its width when it hides.</summary>
    public RectTransform bar = null!;
    public Button button = null!;
    public Image icon = null!;
    public Text text = null!;

    private const string WarningIcon = "warning", CompleteIcon = "complete", CalibrationIcon = "calibration";

    private static readonly Color red = new(1, 0.2f, 0.2f);
    private static readonly Color green = new(51 / 255f, 184 / 255f, 100 / 255f);
    private static readonly Color amber = new(1, 193 / 255f, 7 / 255f);

    private bool showCalibrationOnTap;

    /// <summary>Belongs to the scene that asked first.</summary>
    public static Notification instance => _instance = _instance.OrNull() ?? NotificationTemplate.Make();

    public static bool IsShown => _instance.OrNull() is { } toast && Tweens.IsTweening(toast.bar);

    private float HiddenX => -bar.Size.X;

    public override void OnCreate()
    {
        QelString.SetLocalizedFont(text);
        bar.SetAnchorPosX(HiddenX);
    }

    /// <summary>Without a reset the toast stays where it is and only its content changes.</summary>
    public void SetupNotification(float delay, float scale = 1, bool reset = true)
    {
        bar.SizeDelta = bar.SizeDelta with { Y = scale * LineHeight };
        button.RemoveAllHandlers();
        Tweens.Kill(bar);
        bar.SetAnchorPosX(reset ? HiddenX : 0);
        TweenGroup move = Tweens.Group();
        if (reset) move.Wait(WaitSeconds).Call(static () => Sound(SfxSound.NotificationIn)).Append(SlideTo(0, InSeconds).WithEase(Ease.OutExpo));
        move.Wait(delay).Call(static () => Sound(SfxSound.NotificationOut)).Append(SlideTo(HiddenX, OutSeconds).WithEase(Ease.InExpo))
            .WithTarget(bar).OnRealTime();
    }

    private static void Sound(SfxSound sound) => scrSfx.instance.OrNull()?.PlaySfx(sound, MixerGroup.InterfaceParent);

    private Tween SlideTo(float x, float seconds) => Tweens.To(() => bar.AnchoredPosition.X, bar.SetAnchorPosX, x, seconds);

    private void Show(string picture, Color color, string message)
    {
        icon.Sprite = Icons.Load(picture);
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

    /// <summary>Neither copy of a save can be read, and the player begins anew.</summary>
    public void ShowDamagedSave()
    {
        SetupNotification(7);
        Show(WarningIcon, red, QelString.Get("error.damagedSave.Notification"));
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

    /// <summary>A level's folder stays as it is.</summary>
    public void ShowNotDeleted(string folder, Exception error)
    {
        SetupNotification(5);
        Show(WarningIcon, amber, QelString.Get("cls.notDeleted",
            ("level", QelUtils.PlainName(Path.GetFileName(folder))), ("reason", QelString.Get(SafeFile.TroubleOf(error)))));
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
        // Whoever is in the calibration would come back to it from there, for ever.
        if (scrController.instance.OrNull() is not { } controller) return;
        if (showCalibrationOnTap) QuorBase.GoToCalibration();
        else if (controller.paused || (!QuorBase.isLevelEditor && controller.TogglePauseGame()))
            controller.takeScreenshot.OrNull()?.ShowPauseMenu(goToSettings: true);
    }
}
