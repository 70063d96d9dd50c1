namespace Tessaroon;

/// <summary>Shows the badges of a featured level in turn, with a line that says what each stands for.</summary>
public sealed class scrBadgeContainer : QuorBase
{
    private const string CommunityFeaturedTag = "CommunityFeatured";
    private const double NeverUpdated = -1000;

    /// <summary>Seconds for which a badge is shown, and duration of the change to the next one.</summary>
    public int updateInterval = 3;
    public float animationDuration = 0.5f;
    /// <summary>One badge of each kind, by its tag.</summary>
    public Dictionary<string, Image> badges = [];
    /// <summary>Tags of the displayed level that have a badge.</summary>
    public List<string> activeBadges = [];
    public int badgeIndex = -1;
    public double lastUpdate = NeverUpdated;

    public void ResetBadges()
    {
        activeBadges.Clear();
        badgeIndex = -1;
        lastUpdate = NeverUpdated;
    }

    public override void Update()
    {
        if (Time.Now - lastUpdate < updateInterval) return;
        lastUpdate = Time.Now;
        if (activeBadges.Count == 0) return;
        int previous = badgeIndex;
        badgeIndex = previous.IncrementWrap(activeBadges.Count);
        if (badgeIndex == previous) return;
        string tag = activeBadges[badgeIndex];
        Show(badges[tag], previous < 0 ? null : badges[activeBadges[previous]]);
        ShowDescription(tag);
    }

    private void Show(Image badge, Image? old)
    {
        badge.Object.SetActive(true);
        Tweens.Kill(badge);
        badge.Color = badge.Color.WithAlpha(old == null ? 1 : 0);
        if (old == null) return;
        badge.FadeTo(1, animationDuration);
        old.FadeTo(0, animationDuration).OnComplete(() => old.Object.SetActive(false));
    }

    private static void ShowDescription(string tag)
    {
        scrClickableBadgeCLS button = cls.badgeButton;
        button.text.Content = QelString.GetWithCheck("cls." + tag, out bool exists);
        QelString.SetLocalizedFont(button.text);
        button.text.Enabled = button.clickable = exists;
        button.url = tag == CommunityFeaturedTag ? OnlineServices.LevelSubmissionPage : null;
        button.UpdateHoverState();
    }
}
