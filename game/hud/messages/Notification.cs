namespace Tessaroon;

/// <summary>
/// A toast that slides in from the left, stays for some seconds and leaves; the newest replaces the one before.
/// </summary>
public sealed partial class Notification : Component
{
    private const float LineHeight = 128;
    private const float WaitSeconds = 0.5f, InSeconds = 0.5f, OutSeconds = 0.3f;

    private static Notification? _instance;

    /// <summary>Slides; x is 0 when it is shown and minus its width when it hides.</summary>
    public RectTransform bar = null!;
    public Button button = null!;
    public Image icon = null!;
    public Text text = null!;

    /// <summary>Belongs to the scene that asked first.</summary>
    public static Notification instance => _instance = _instance.OrNull() ?? NotificationTemplate.Make();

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
}
