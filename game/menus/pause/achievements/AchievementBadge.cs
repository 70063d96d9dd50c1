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
    /// <summary>Null unless the pointer is over the badge.</summary>
    private PointerEvent? pointer;

    /// <summary>The middle of the badge, from the upper left corner of the panel.</summary>
    public Vector2 Position => Object.RectTransform.AnchoredPosition;

    /// <summary>
    /// Focuses the badge once the pointer moves on it. Badges that slide under a resting pointer don't take the focus.
    /// </summary>
    public override void Update()
    {
        if (pointer != null && pointer.Delta != Vector2.Zero) page.Focus(this);
    }

    /// <summary>Missing achievements have the same picture in dark blue, so that players see what they can earn.</summary>
    public void UpdateState(Material missingMaterial)
    {
        isEarned = GameServices.Instance.HasUnlockedAchievement(achievement.id);
        picture.Material = isEarned ? null : missingMaterial;
        if (label != null) label.Color = isEarned ? Color.White : AchievementsTemplate.MissingColor;
    }

    void IPointerTarget.OnPointerEnter(PointerEvent pointer) => this.pointer = pointer;
    void IPointerTarget.OnPointerExit(PointerEvent pointer) => this.pointer = null;
}
