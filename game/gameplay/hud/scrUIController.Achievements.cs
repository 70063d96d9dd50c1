namespace Tessaroon;

/// <summary>The layer that shows what was newly achieved when a scene is left.</summary>
public sealed partial class scrUIController
{
    public SceneObject? achievementPanel;
    public SceneObject? achievementBlackPanel;
    public Button? achievementSkip;

    public bool achievementIsActive => achievementPanel.OrNull()?.IsActive ?? false;

    public void ShowAchievements(Action onComplete) { } // declared only
    public void ShowRetroactiveAchievements() { } // declared only
}
