/*
 * Opens the bubble with a summary in front of a cloud of floating icons, then hands over to the
 * showing of single achievements. ShowRetroactiveAchievements fills the list, starts the tweens
 * and lets the last step of the text's growth set canTap. The next press leads to BurstIcons,
 * which blows up the icons, slides the text out and ends in ShowTheFirst. From there the same list
 * and the same callback are used again.
 */
namespace Tessaroon;

/// <summary>The screen for all that was earned before there were achievements, over a cloud of their icons.</summary>
public sealed partial class AchievementDisplay
{
    internal const float IconSize = 84;
    private const float BurstScale = 2;

    public float iconsOpenDuration = 0.5f, iconsCloseDuration = 0.4f, iconsDelay = 0.2f;
    public RectTransform retroactive = null!, retroactiveContent = null!, icons = null!;
    public Text retroactiveTitle = null!, retroactiveDescription = null!, retroactiveTap = null!;
    public Vector3 retroactiveFinalScale, iconsFinalScale;

    public void ShowRetroactiveAchievements(IReadOnlyList<string> ids, Action onComplete)
    {
        // Another way out of the scene may have shown them already.
        if (ids.Count == 0)
        {
            // The callback runs here too, since a caller waiting for it could not go on otherwise.
            Object.Destroy();
            onComplete();
            return;
        }
        this.onComplete = onComplete;
        CreateAchievements(ids);
        // Draws from the list that CreateAchievements has just filled, so the two calls can't
        // change places.
        ScatterIcons();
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

    /// <summary>Each floats on its own, and no picture comes twice before all have been seen.</summary>
    private void ScatterIcons()
    {
        List<Achievement> pool = [];
        foreach (Transform place in icons.Children)
        {
            // Refilled whenever it runs out: with 5 achievements and 12 places, this happens at
            // the first, sixth and eleventh place.
            if (pool.Count == 0) pool = [.. achievements];
            int drawn = Chance.Range(0, pool.Count - 1);
            place.Object.Get<Image>()!.Sprite = pool[drawn].icon;
            pool.RemoveAt(drawn);
            place.Object.Add(new scrGfxFloat
            {
                useLocalPos = true, amplitude = Chance.Range(0.1f, 0.2f) * IconSize, period = Chance.Range(0.1f, 0.5f),
            });
        }
    }

    private void BurstIcons()
    {
        PlaySound(SfxSound.AchievementIconBurst);
        icons.ScaleTo(BurstScale, iconsCloseDuration, Ease.InBack).OnRealTime().OnComplete(() =>
        {
            icons.Object.SetActive(false);
            retroactiveContent.SlideXTo(-infoFinalX, infoCloseDuration, Ease.OutQuad).WithDelay(SecondsAfterwards).OnRealTime()
                .OnComplete(ShowTheFirst);
        });
    }

    private void ShowTheFirst()
    {
        retroactive.Object.SetActive(false);
        ShowAchievements(null, onComplete!);
        // ShowAchievements has just begun to scale the content up. The bubble is already open, so
        // the content gets its full size at once and slides in instead.
        Tweens.Kill(content);
        content.LocalScale = contentFinalScale;
        SlideIn(content);
    }
}
