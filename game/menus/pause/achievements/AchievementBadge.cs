namespace Tessaroon;

/// <summary>An achievement on the achievements page. Pointing at it shows its description.</summary>
public sealed class AchievementBadge : QuorBase, IPointerTarget
{
    public Achievement achievement = null!;
    public Image picture = null!;
    /// <summary>The name beside the badge; null for achievements in the columns of worlds.</summary>
    public Text? label;
    public bool isEarned;
    public AchievementsPage page = null!;

    /// <summary>The middle of the badge, from the upper left corner of the panel.</summary>
    public Vector2 Position => Object.RectTransform.AnchoredPosition;

    /// <summary>Missing achievements have the same picture in dark blue, so that players see what they can earn.</summary>
    public void UpdateState(Material missingMaterial)
    {
        isEarned = GameServices.Instance.HasUnlockedAchievement(achievement.id);
        picture.Material = isEarned ? null : missingMaterial;
        if (label != null) label.Color = isEarned ? Color.White : AchievementsTemplate.MissingColor;
    }

    void IPointerTarget.OnPointerEnter(PointerEvent pointer) => page.Focus(this);
}
