namespace Tessaroon;

/// <summary>The black band that sweeps over the screen between scenes, and plain fades. Both run on in a pause.</summary>
public sealed partial class scrUIController
{
    /// <summary>Seconds of one sweep.</summary>
    public const float TransitionDuration = 0.3f;

    /// <summary>Where the last wipe came from: the next scene lets the band out on the other side.</summary>
    public static WipeDirection wipeDirection;

    /// <summary>
    /// What sweeps over the screen: black between scenes, the level's own sky while it begins again, if need be in a new scene.
    /// </summary>
    public static Color bandColor = Color.Black;
    public Image transitionPanel = null!;
    public Tween? wipeToBlack;

    public bool isWipingToBlack => wipeToBlack is { IsPlaying: true };

    /// <summary>
    /// Covers the screen and leaves the scene, or does what <paramref name="onComplete"/> says instead. A second wipe
    /// while one runs is refused; <paramref name="onCancel"/> then runs at once, as it does where a sweep is cut off.
    /// </summary>
    public void WipeToBlack(WipeDirection direction, Action? onComplete = null, Action? onCancel = null)
    {
        PlaySound(SfxSound.ScreenWipeOut, 0.5f);
        if (isWipingToBlack)
        {
            onCancel?.Invoke();
            Log.Message("wipe2black canceled");
            return;
        }
        wipeDirection = direction;
        wipeToBlack?.Kill();
        ShowBand(direction == WipeDirection.StartsFromLeft ? 0 : 1, width: 0);
        bool isCovered = false;
        wipeToBlack = Sweep(1).OnComplete(() =>
        {
            isCovered = true;
            LeaveScene(onComplete);
        }).OnKill(() =>
        {
            if (!isCovered) onCancel?.Invoke();
        });
    }

    /// <summary>Uncovers the scene on the side opposite to where the band came in.</summary>
    public void WipeFromBlack()
    {
        if (isWipingToBlack) return;
        PlaySound(SfxSound.ScreenWipeIn, 0.5f);
        ShowBand(wipeDirection == WipeDirection.StartsFromLeft ? 1 : 0, width: 1);
        bandColor = Color.Black;
        Sweep(0).OnComplete(HidePanel);
    }

    /// <summary>Carries planets from place to place within a scene; meanwhile nothing else is heard.</summary>
    public void DoWhileCovered(Action act)
    {
        controller.responsive = false;
        WipeToBlack(WipeDirection.StartsFromRight, () =>
        {
            controller.responsive = true;
            act();
            WipeFromBlack();
        }, () => controller.responsive = true);
    }

    /// <summary>The scene opens black.</summary>
    public void PrepareWipeFromBlack() => ShowBand(0, width: 1);

    /// <summary>From the darkness there is, which need not be full.</summary>
    public void FadeFromBlack(float duration)
    {
        FillScreen(visible: true);
        Tweens.To(() => transitionPanel.Color.A, alpha => transitionPanel.Color = Color.Black.WithAlpha(alpha), 0, duration)
            .WithTarget(transitionPanel).OnRealTime().OnComplete(HidePanel);
    }

    public void SetToBlack()
    {
        FillScreen(visible: true);
        transitionPanel.Color = Color.Black;
    }

    public void SetToTransparent()
    {
        FillScreen(visible: false);
        transitionPanel.Color = Color.Black;
    }

    public void EnableTransitionPanel(bool enable) => transitionPanel.Object.SetActive(enable);

    private void HidePanel() => EnableTransitionPanel(false);

    /// <summary>Ends fades, not sweeps.</summary>
    private void FillScreen(bool visible)
    {
        Tweens.Kill(transitionPanel);
        transitionPanel.Transform.LocalScale = Vector3.One;
        EnableTransitionPanel(visible);
    }

    private void ShowBand(float pivotX, float width)
    {
        RectTransform rect = transitionPanel.RectTransform;
        Tweens.Kill(rect);
        EnableTransitionPanel(true);
        transitionPanel.Color = bandColor;
        rect.Pivot = new Vector2(pivotX, 0.5f);
        rect.LocalScale = new Vector3(width, 1, 1);
    }

    private Tween Sweep(float toWidth)
    {
        RectTransform rect = transitionPanel.RectTransform;
        float seconds = GCS.speedTrialMode ? TransitionDuration / GCS.currentSpeedTrial : TransitionDuration;
        return Tweens.To(() => rect.LocalScale.X, width => rect.LocalScale = rect.LocalScale with { X = width }, toWidth, seconds)
            .WithEase(Ease.InOutQuint).WithTarget(rect).OnRealTime();
    }

    private void LeaveScene(Action? onComplete)
    {
        if (GameServices.Instance.achievementsQueue.Count > 0) ShowAchievements(() => Leave(onComplete));
        else Leave(onComplete);
    }

    private void Leave(Action? onComplete)
    {
        achievementBlackPanel.OrNull()?.SetActive(false);
        achievementPanel.OrNull()?.SetActive(false);
        if (onComplete != null)
        {
            onComplete();
            return;
        }
        Tweens.KillAll();
        LoadScene(GCNS.sceneLoading);
    }

    private static void PlaySound(SfxSound sound, float volume) =>
        scrSfx.instance.OrNull()?.PlaySfx(sound, MixerGroup.InterfaceParent, volume);
}
