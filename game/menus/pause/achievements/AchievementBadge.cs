namespace Tessaroon;

/// <summary>One of the page of achievements. Pointing at it tells what it stands for.</summary>
public sealed class AchievementBadge : QuorBase, IPointerTarget
{
    public Achievement achievement = null!;
    public Image picture = null!;
    /// <summary>Beside those that belong to no column.</summary>
    public Text? label;
    public bool isEarned;
    public AchievementsPage page = null!;

    /// <summary>The middle of the badge, from the upper left corner of the panel.</summary>
    public Vector2 Place => Object.RectTransform.AnchoredPosition;

    /// <summary>Missing ones are the same drawing, since one should see what there is to win.</summary>
    public void ShowState(Material missing)
    {
        isEarned = GameServices.Instance.HasUnlockedAchievement(achievement.id);
        picture.Material = isEarned ? null : missing;
        if (label != null) label.Color = isEarned ? Color.White : AchievementsTemplate.Missing;
    }

    void IPointerTarget.OnPointerEnter(PointerEvent pointer) => page.Focus(this);
}
