/*
 * Runs the achievement popup as a chain of real-time tweens with presses in between.
 * ShowAchievements opens the bubble and brings in the first entry; ShowRetroactiveAchievements
 * puts a summary with a cloud of icons before that. canTap is the gate between the steps: Update
 * clears it on a press, and the tween that ends a step sets it again, so a press to continue has
 * no effect during a motion. achievementIndex is -1 during the summary and then counts through the
 * list. Finish closes the bubble, after which the display is destroyed and onComplete called.
 */
namespace Tessaroon;

/// <summary>
/// Shows new achievements one after the other, usually when a scene is left. Once, it also shows all that were granted for
/// earlier progress. A new display is created for each showing, and destroyed afterwards.
/// </summary>
public sealed class AchievementDisplay : QuorBase
{
    private const float StepDelaySeconds = 0.3f;

    public float bubbleOpenDuration = 0.25f, bubbleCloseDuration = 0.25f, contentOpenDuration = 0.35f;
    public float infoOpenDuration = 0.2f, infoCloseDuration = 0.15f;
    /// <summary>How far contents slide in and out, in units of the canvas.</summary>
    public float infoFinalX = 620;
    public RectTransform bubble = null!, content = null!, info = null!;
    public Text title = null!, achievementName = null!, description = null!;
    /// <summary>Text below the bubble that asks for a press, visible while an achievement waits for one.</summary>
    public Text tap = null!;
    public Image icon = null!;
    public Vector3 bubbleFinalScale, contentFinalScale;
    public List<Achievement> achievements = [];
    /// <summary>-1 before the first achievement.</summary>
    public int achievementIndex = -1;
    public Action? onComplete;
    /// <summary>Whether a press continues.</summary>
    public bool canTap;
    public Button? skipButton;

    // The screen for achievements that were granted for earlier progress: a text in front of a cloud of icons.
    internal const float IconSize = 84;
    private const float BurstScale = 2;

    public float iconsOpenDuration = 0.5f, iconsCloseDuration = 0.4f, iconsDelay = 0.2f;
    public RectTransform retroactive = null!, retroactiveContent = null!, icons = null!;
    public Text retroactiveTitle = null!, retroactiveDescription = null!, retroactiveTap = null!;
    public Vector3 retroactiveFinalScale, iconsFinalScale;

    public override void OnCreate()
    {
        (bubbleFinalScale, contentFinalScale) = (bubble.LocalScale, content.LocalScale);
        (retroactiveFinalScale, iconsFinalScale) = (retroactive.LocalScale, icons.LocalScale);
        // Has to follow the lines that store the final scales, or the tweens would later grow
        // everything to zero.
        bubble.LocalScale = content.LocalScale = retroactive.LocalScale = icons.LocalScale = Vector3.Zero;
        tap.Content = QelString.Get("status.pressToGoOn");
        tap.Object.SetActive(false);
        // Stays null without a uiController, so each use has to allow for that.
        skipButton = uiController.OrNull()?.achievementSkip;
        if (skipButton != null) skipButton.Clicked += Finish;
    }

    /// <summary>
    /// The button belongs to uiController and not to this display, so it would keep calling Finish
    /// on a destroyed display if the handler stayed attached.
    /// </summary>
    public override void OnDestroy()
    {
        if (skipButton != null) skipButton.Clicked -= Finish;
    }

    public override void Update()
    {
        // Tested before the tap, so that a press that skips doesn't also advance.
        if (skipButton is { Object.IsActive: true } && QelInput.rightPress) Finish();
        else if (canTap && IsTapped)
        {
            // Cleared before the step starts, because the step's last tween sets it again.
            canTap = false;
            // Only the summary can wait for a press at -1: ShowAchievements calls Advance at once,
            // which raises the index to 0.
            if (achievementIndex < 0) BurstIcons();
            else Advance();
        }
        // The summary has its own prompt in retroactiveTap, so this one stays hidden until the
        // first achievement.
        tap.Object.SetActive(canTap && achievementIndex >= 0);
    }

    /// <param name="ids">Null after the retroactive screen, which has already created the list.</param>
    public void ShowAchievements(IReadOnlyList<string>? ids, Action onComplete)
    {
        this.onComplete = onComplete;
        content.Object.SetActive(true);
        bubble.ScaleTo(bubbleFinalScale, bubbleOpenDuration, Ease.InCubic).OnRealTime();
        title.Content = QelString.Get("achievement.unlocked");
        // After the summary the list is already filled, so it is kept and the opening sounds
        // aren't played twice. If ids is empty, the list stays empty and Advance goes straight to
        // Finish, which still leads to onComplete.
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
        Achievement achievement = achievements[achievementIndex];
        achievementName.Content = achievement.name;
        description.Content = achievement.description;
        icon.Sprite = achievement.icon;
    }

    /// <summary>
    /// With 3 achievements, index 0 scales in with the whole content, 1 and 2 slide in, and the
    /// press after that raises the index to 3 and finishes.
    /// </summary>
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
            // Only info moves, so the title stays in place. The texts and the icon are exchanged
            // once the old ones have left the bubble.
            info.SlideXTo(-infoFinalX, infoCloseDuration, Ease.OutQuad).OnRealTime().OnComplete(() =>
            {
                SetInfo();
                SlideIn(info);
            });
        }
    }

    public void EnableSkipButton()
    {
        // This first runs at the second achievement. If there are just two, that one is the last
        // and a press ends the showing anyway.
        if (achievements.Count > 2) skipButton?.Object.SetActive(true);
    }

    /// <summary>
    /// Reached from Advance after the last achievement, from a click on the skip button or from a
    /// right press while that button is active.
    /// </summary>
    public void Finish()
    {
        canTap = false;
        if (skipButton is { Object.ActiveSelf: true })
        {
            skipButton.Object.SetActive(false);
            Tweens.Kill(icons);
            // A slide may still be under way when the player skips; its end would set canTap again
            // while the bubble closes.
            Tweens.Kill(info);
            PlaySound(SfxSound.MobileButton);
        }
        // Opening and closing both change the scale, so an unfinished opening must not run on
        // beside the closing.
        Tweens.Kill(bubble);
        Tweens.Kill(content);
        PlaySound(SfxSound.AchievementBubbleClose);
        // With the default durations the display is destroyed 0.25 + 0.3 = 0.55 seconds after this
        // call.
        bubble.ScaleTo(Vector3.Zero, bubbleCloseDuration, Ease.InOutCubic).OnRealTime()
            .OnComplete(() => Tweens.Call(StepDelaySeconds, DestroyAndContinue).OnRealTime());
    }

    /// <summary>
    /// Whether the player pressed something to continue; a click on the skip button doesn't count. After leaving through the
    /// pause menu, game pads have no beat presses, but can confirm.
    /// </summary>
    private bool IsTapped => QelInput.WentDown(KeyCode.Mouse0)
        ? skipButton?.Graphic is not { } skip || !Interface.UnderPointer.Contains(skip)
        : !QelInput.rightPress
            && (QelInput.mainPress || QelInput.confirmPress || QelInput.leftPress || QelInput.upPress || QelInput.downPress);

    /// <summary>
    /// Starts on the right at infoFinalX and ends in the middle. As old contents leave towards
    /// -infoFinalX, everything passes from right to left.
    /// </summary>
    private void SlideIn(RectTransform target)
    {
        target.AnchoredPosition = new Vector2(infoFinalX, 0);
        target.SlideXTo(0, infoOpenDuration, Ease.OutQuad).OnRealTime().OnComplete(() =>
        {
            canTap = true;
            PlaySound(SfxSound.AchievementJingleSmall);
        });
    }

    private void DestroyAndContinue()
    {
        // The display may have been destroyed during the delay, for example along with its scene;
        // onComplete is then not called.
        if (IsDestroyed) return;
        Object.Destroy();
        onComplete?.Invoke();
    }

    private static void PlaySound(SfxSound sound) => scrSfx.instance.PlaySfx(sound, MixerGroup.InterfaceParent);

    /// <summary>
    /// Needs OnCreate to have run, because the tweens aim at the scales stored there.
    /// </summary>
    public void ShowRetroactiveAchievements(IReadOnlyList<string> ids, Action onComplete)
    {
        // There may be nothing to show.
        if (ids.Count == 0)
        {
            Object.Destroy();
            onComplete();
            return;
        }
        this.onComplete = onComplete;
        CreateAchievements(ids);
        FillIconCloud();
        // The content shares the bubble with the summary and stays hidden until ShowAchievements
        // activates it again.
        content.Object.SetActive(false);
        PlaySound(SfxSound.AchievementBubbleOpen);
        PlaySound(SfxSound.AchievementJingle);
        bubble.ScaleTo(bubbleFinalScale, bubbleOpenDuration, Ease.InCubic).OnRealTime();
        retroactive.Object.SetActive(true);
        retroactiveTitle.Content = QelString.Get("achievement.newUpdate.title");
        retroactiveDescription.Content = QelString.Get("achievement.newUpdate.description", ("x", ids.Count));
        retroactiveTap.Content = QelString.Get("status.pressToGoOn");
        retroactive.ScaleTo(retroactiveFinalScale, contentOpenDuration, Ease.OutBack).OnRealTime()
            .OnComplete(() => canTap = true);
        icons.ScaleTo(iconsFinalScale, iconsOpenDuration, Ease.OutCubic).WithDelay(iconsDelay).OnRealTime();
    }

    /// <summary>Fills the cloud with floating icons. No achievement repeats until all have been used.</summary>
    private void FillIconCloud()
    {
        List<Achievement> pool = [];
        foreach (Transform iconTransform in icons.Children)
        {
            // Also fills the pool for the first icon. An empty achievements list would leave
            // nothing to draw, which the early return for empty ids prevents.
            if (pool.Count == 0) pool = [.. achievements];
            int index = Chance.Range(0, pool.Count - 1);
            iconTransform.Object.Get<Image>()!.Sprite = pool[index].icon;
            pool.RemoveAt(index);
            iconTransform.Object.Add(new scrGfxFloat
            {
                useLocalPos = true, amplitude = Chance.Range(0.1f, 0.2f) * IconSize, period = Chance.Range(0.1f, 0.5f),
            });
        }
    }

    private void BurstIcons()
    {
        PlaySound(SfxSound.AchievementIconBurst);
        // The steps follow each other through OnComplete: by default 0.4 seconds of growth, a
        // pause of 0.3 and a slide of 0.15, so the first achievement starts after 0.85 seconds.
        icons.ScaleTo(BurstScale, iconsCloseDuration, Ease.InBack).OnRealTime().OnComplete(() =>
        {
            icons.Object.SetActive(false);
            retroactiveContent.SlideXTo(-infoFinalX, infoCloseDuration, Ease.OutQuad).WithDelay(StepDelaySeconds).OnRealTime()
                .OnComplete(ShowFirstAchievement);
        });
    }

    private void ShowFirstAchievement()
    {
        retroactive.Object.SetActive(false);
        // Null keeps the list made for the summary, and the stored callback is passed on
        // unchanged.
        ShowAchievements(null, onComplete!);
        Tweens.Kill(content);
        content.LocalScale = contentFinalScale;
        // Also sets canTap at its end, which the scaling stopped above would have done.
        SlideIn(content);
    }
}
