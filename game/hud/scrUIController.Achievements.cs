namespace Tessaroon;

/// <summary>The layer that shows what was newly achieved when a scene is left.</summary>
public sealed partial class scrUIController
{
    public SceneObject? achievementPanel;
    public SceneObject? achievementBlackPanel;
    public Button? achievementSkip;

    public bool achievementIsActive => achievementPanel.OrNull()?.IsActive ?? false;

    /// <summary>Goes on at once while there are no pictures of achievements to show; the store shows them too.</summary>
    public void ShowAchievements(Action onComplete)
    {
        GameServices.Instance.achievementsQueue.Clear();
        onComplete();
    }

    /// <summary>For those granted for past progress: uncovers the menu behind them afterwards.</summary>
    public void ShowRetroactiveAchievements()
    {
        achievementBlackPanel.OrNull()?.SetActive(true);
        achievementPanel.OrNull()?.SetActive(true);
        ShowAchievements(() =>
        {
            achievementBlackPanel.OrNull()?.SetActive(false);
            achievementPanel.OrNull()?.SetActive(false);
            wipeDirection = WipeDirection.StartsFromRight;
            WipeFromBlack();
        });
    }
}
