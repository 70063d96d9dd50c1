namespace Tessaroon;

/// <summary>
/// Shows what was achieved in a level when it is left, one after the other; and once, after an update, all that was earned before
/// there were achievements. Made for each showing, and gone after it.
/// </summary>
public sealed partial class AchievementDisplay : QuorBase
{
    private const float SecondsAfterwards = 0.3f;

    public float bubbleOpenDuration = 0.25f, bubbleCloseDuration = 0.25f, contentOpenDuration = 0.35f;
    public float infoOpenDuration = 0.2f, infoCloseDuration = 0.15f;
    /// <summary>How far things slide out, in units of the canvas.</summary>
    public float infoFinalX = 620;
    public RectTransform bubble = null!, content = null!, info = null!;
    public Text title = null!, achievementName = null!, description = null!;
    /// <summary>Below the notice, while it waits for a press.</summary>
    public Text tap = null!;
    public Image icon = null!;
    public Vector3 bubbleFinalScale, contentFinalScale;
    public List<Achievement> achievements = [];
    /// <summary>-1 before the first.</summary>
    public int achievementIndex = -1;
    public Action? onComplete;
    /// <summary>A press goes on.</summary>
    public bool canTap;
    public Button? skipButton;

    public override void OnCreate()
    {
        (bubbleFinalScale, contentFinalScale) = (bubble.LocalScale, content.LocalScale);
        (retroactiveFinalScale, iconsFinalScale) = (retroactive.LocalScale, icons.LocalScale);
        bubble.LocalScale = content.LocalScale = retroactive.LocalScale = icons.LocalScale = Vector3.Zero;
        tap.Content = QelString.Get("status.pressToGoOn");
        tap.Object.SetActive(false);
        skipButton = uiController.OrNull()?.achievementSkip;
        if (skipButton != null) skipButton.Clicked += Finish;
    }

    public override void OnDestroy()
    {
        if (skipButton != null) skipButton.Clicked -= Finish;
    }

    public override void Update()
    {
        if (skipButton is { Object.IsActive: true } && QelInput.rightPress) Finish();
        else if (canTap && IsTapped)
        {
            canTap = false;
            if (achievementIndex < 0) BurstIcons();
            else Advance();
        }
        tap.Object.SetActive(canTap && achievementIndex >= 0);
    }

    /// <param name="ids">None when they are known from the retroactive screen.</param>
    public void ShowAchievements(IReadOnlyList<string>? ids, Action onComplete)
    {
        this.onComplete = onComplete;
        content.Object.SetActive(true);
        bubble.ScaleTo(bubbleFinalScale, bubbleOpenDuration, Ease.InCubic).OnRealTime();
        title.Content = QelString.Get("achievement.unlocked");
        if (achievements.Count == 0 && ids != null)
        {
            CreateAchievements(ids);
            PlaySound(SfxSound.AchievementBubbleOpen);
            PlaySound(SfxSound.AchievementJingle);
        }
        Advance();
    }

    public void CreateAchievements(IReadOnlyList<string> ids) => achievements = [.. ids.Select(Achievement.Of)];

    public void SetInfo()
    {
        Achievement shown = achievements[achievementIndex];
        (achievementName.Content, description.Content, icon.Sprite) = (shown.name, shown.description, shown.icon);
    }

    public void Advance()
    {
        achievementIndex++;
        if (achievementIndex >= achievements.Count) Finish();
        else if (achievementIndex == 0)
        {
            SetInfo();
            content.ScaleTo(contentFinalScale, contentOpenDuration, Ease.OutBack).OnRealTime().OnComplete(() => canTap = true);
        }
        else
        {
            EnableSkipButton();
            info.SlideXTo(-infoFinalX, infoCloseDuration, Ease.OutQuad).OnRealTime().OnComplete(() =>
            {
                SetInfo();
                SlideIn(info);
            });
        }
    }

    public void EnableSkipButton()
    {
        if (achievements.Count > 2) skipButton?.Object.SetActive(true);
    }

    public void Finish()
    {
        canTap = false;
        if (skipButton is { Object.ActiveSelf: true })
        {
            skipButton.Object.SetActive(false);
            Tweens.Kill(icons);
            Tweens.Kill(info);
            PlaySound(SfxSound.MobileButton);
        }
        Tweens.Kill(bubble);
        Tweens.Kill(content);
        PlaySound(SfxSound.AchievementBubbleClose);
        bubble.ScaleTo(Vector3.Zero, bubbleCloseDuration, Ease.InOutCubic).OnRealTime()
            .OnComplete(() => Tweens.Call(SecondsAfterwards, Leave).OnRealTime());
    }

    /// <summary>
    /// A click on the button that skips is no tap. Who left by the pause menu has no beat presses on a game pad, but can confirm.
    /// </summary>
    private bool IsTapped => QelInput.WentDown(KeyCode.Mouse0)
        ? skipButton?.Graphic is not { } skip || !Interface.UnderPointer.Contains(skip)
        : !QelInput.rightPress
            && (QelInput.mainPress || QelInput.confirmPress || QelInput.leftPress || QelInput.upPress || QelInput.downPress);

    private void SlideIn(RectTransform thing)
    {
        thing.AnchoredPosition = new Vector2(infoFinalX, 0);
        thing.SlideXTo(0, infoOpenDuration, Ease.OutQuad).OnRealTime().OnComplete(() =>
        {
            canTap = true;
            PlaySound(SfxSound.AchievementJingleSmall);
        });
    }

    private void Leave()
    {
        if (IsDestroyed) return;
        Object.Destroy();
        onComplete?.Invoke();
    }

    private static void PlaySound(SfxSound sound) => scrSfx.instance.PlaySfx(sound, MixerGroup.InterfaceParent);
}
