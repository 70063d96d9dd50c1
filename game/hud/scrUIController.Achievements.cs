namespace Tessaroon;

/// <summary>The layer that shows what was newly achieved when a scene is left.</summary>
public sealed partial class scrUIController
{
    public SceneObject? achievementPanel;
    public SceneObject? achievementBlackPanel;
    public Button? achievementSkip;

    public bool achievementIsActive => achievementPanel.OrNull()?.IsActive ?? false;

    /// <summary>Goes on when the player has seen them.</summary>
    public void ShowAchievements(Action onComplete)
    {
        achievementBlackPanel.OrNull()?.SetActive(false);
        Show((display, ids) => display.ShowAchievements(ids, onComplete));
    }

    /// <summary>False when nothing was granted for past progress, or it has been shown.</summary>
    public bool ShowOldAchievements()
    {
        GameServices services = GameServices.Instance;
        if (!services.showRetroactiveAchievements) return false;
        services.showRetroactiveAchievements = false;
        if (services.achievementsQueue.Count == 0) return false;
        ShowRetroactiveAchievements();
        return true;
    }

    /// <summary>For those granted for past progress: uncovers the menu behind them afterwards.</summary>
    public void ShowRetroactiveAchievements()
    {
        controller.responsive = false;
        achievementBlackPanel.OrNull()?.SetActive(true);
        Show((display, ids) => display.ShowRetroactiveAchievements(ids, () =>
        {
            achievementBlackPanel.OrNull()?.SetActive(false);
            achievementPanel.OrNull()?.SetActive(false);
            controller.responsive = true;
            wipeDirection = WipeDirection.StartsFromRight;
            WipeFromBlack();
        }));
    }

    private void Show(Action<AchievementDisplay, IReadOnlyList<string>> begin)
    {
        List<string> queue = GameServices.Instance.achievementsQueue;
        string[] ids = [.. queue];
        queue.Clear();
        achievementPanel!.SetActive(true);
        begin(AchievementTemplate.Make(achievementPanel.RectTransform), ids);
    }
}
