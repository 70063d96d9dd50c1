namespace Tessaroon;

/// <summary>
/// All achievements on one page of the pause menu, those earned in colour. Arrow keys move the focus, and the planets circle the
/// focused achievement, which is explained below. There is nothing to choose.
/// </summary>
public sealed class AchievementsPage : QuorBase
{
    private const float SlideSeconds = 0.25f;
    /// <summary>Scale of the planets' orbit per unit of a badge's size.</summary>
    private const float OrbitScalePerBadgeSize = 0.0235f;

    public RectTransform panel = null!, ring = null!, progress = null!;
    public RawImage planetsPicture = null!;
    public Text count = null!, achievementName = null!, description = null!, state = null!;
    public Image picture = null!;
    public List<AchievementBadge> badges = [];
    public Action<bool> arrange = null!;
    private readonly Material missingMaterial = new("Sprites/Night");
    private AchievementBadge? focused;
    private bool isPortrait;

    public bool IsOpen => Object.ActiveSelf;
    internal string? FocusedName => focused?.achievement.id;

    private static PauseMenu pauseMenu => controller.pauseMenu!;

    public void Show()
    {
        Object.SetActive(true);
        foreach (AchievementBadge badge in badges) badge.UpdateState(missingMaterial);
        int earned = badges.Count(static badge => badge.isEarned);
        count.Content = $"{earned} / {badges.Count}";
        progress.AnchorMax = new Vector2((float)earned / badges.Count, 1);
        FitToWindow(force: true);
        focused = null;
        Focus(badges[0], instant: true);
        Tweens.Kill(panel);
        panel.AnchoredPosition = new Vector2(0, -pauseMenu.canvasRT.Size.Y);
        panel.SlideYTo(0, SlideSeconds, Ease.OutQuint).OnRealTime();
        pauseMenu.PlayMenuSfx(SfxSound.MenuStonePanelOpen);
    }

    public override void LateUpdate()
    {
        FitToWindow(force: false);
        planetsPicture.Texture = pauseMenu.pausePlanetsRenderTexture;
    }

    /// <summary>Moves the focus within the row, or to the nearest badge in the row above or below. Stops at the ends.</summary>
    public void Navigate(Vector2 direction)
    {
        AchievementBadge? nearest = null;
        float minDistance = float.MaxValue;
        foreach (AchievementBadge badge in badges)
        {
            Vector2 offset = badge.Position - focused!.Position;
            float distanceAhead = Vector2.Dot(offset, direction), distanceAside = (offset - distanceAhead * direction).Length();
            // Sideways, only the same row counts. Up and down, prefer the nearest row, then the badge most directly above or
            // below.
            if (distanceAhead < 1 || (direction.X != 0 && distanceAside > 1)) continue;
            float distance = direction.X != 0 ? distanceAhead : 100 * distanceAhead + distanceAside;
            if (distance < minDistance) (nearest, minDistance) = (badge, distance);
        }
        if (nearest != null) Focus(nearest);
    }

    public void Focus(AchievementBadge badge) => Focus(badge, instant: false);

    private void Focus(AchievementBadge badge, bool instant)
    {
        if (badge == focused) return;
        focused = badge;
        RectTransform target = badge.picture.RectTransform;
        float size = target.SizeDelta.X;
        ring.SetParent(target);
        (ring.AnchoredPosition, ring.SizeDelta) = (Vector2.Zero, new Vector2(size + 3.6f));
        ring.Object.Get<Image>()!.CornerRadius = ring.SizeDelta.X / 2;
        pauseMenu.pausePlanets.UpdateAnimation(target, OrbitScalePerBadgeSize * size, newPConstant: 2, instant, updatePosition: true);
        (picture.Sprite, picture.Material) = (badge.picture.Sprite, badge.picture.Material);
        achievementName.Content = badge.achievement.name;
        description.Content = badge.achievement.description;
        state.Content = QelString.Get(badge.isEarned ? "achievement.unlocked" : "achievement.missing");
        state.Color = badge.isEarned ? Palette.Gold : Palette.Dim;
        if (!instant) pauseMenu.PlayMenuSfx(SfxSound.MobileButton);
    }

    /// <summary>Arranges the worlds in two rows in portrait windows. Shrinks a panel that is still too high.</summary>
    private void FitToWindow(bool force)
    {
        bool wasPortrait = isPortrait;
        isPortrait = AchievementsTemplate.IsPortrait;
        if (force || wasPortrait != isPortrait) arrange(isPortrait);
        const float margin = 16;
        float scale = MathF.Min(1, (pauseMenu.canvasRT.Size.Y - margin) / panel.SizeDelta.Y);
        panel.LocalScale = new Vector3(scale, scale, 1);
    }
}
