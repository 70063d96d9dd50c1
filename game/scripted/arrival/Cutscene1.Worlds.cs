/*
 * Shows and hides the hanging worlds, their arrows and the tiles that lead to them.
 * `ShowUnlockedWorlds` and `OpenEntrances` both read the story progress, so it must be advanced
 * before they run. Portals slide between their place in `portalPosition` and a point above it, and
 * `Slide` completes an earlier move before it starts the next.
 */
namespace Tessaroon;

// The worlds that hang above the bed, and the arrows that lead to them.
public sealed partial class Cutscene1
{
    private const float HiddenOffsetY = 3, ArrowSeconds = 1;

    /// <summary>The tiles that lead into the three worlds and their speed trials. Some releases lack a world.</summary>
    public readonly List<(string World, scrFloor Tile)> entrances = [];
    public scrPortal t1Portal = null!, t2Portal = null!, t3Portal = null!;
    public MenuArrow arrowT1 = null!, arrowT2 = null!, arrowT3a = null!, arrowT3b = null!, arrowExit = null!;
    /// <summary>
    /// The place of each portal when in view. A portal needs an entry before it is shown or hidden,
    /// because looking up a missing key throws.
    /// </summary>
    private readonly Dictionary<scrPortal, Vector3> portalPosition = [];

    /// <summary>The world slides down its string into view.</summary>
    private void ShowPortal(scrPortal portal, float duration)
    {
        // Must be cleared before `Slide`, which may complete a running hide: its callback reads
        // this flag, and would switch the portal off again if it were still set.
        portal.hidden = false;
        portal.Object.SetActive(true);
        Slide(portal, portalPosition[portal], duration, Ease.OutCubic);
        Transform window = portal.sprPortal!.Transform;
        Tweens.Complete(window);
        // The window opens half a duration late: with 1 second, it grows from 0.5 to 1.5 seconds.
        window.ScaleTo(portal.originalPortalScale, duration, Ease.InOutCubic).WithDelay(duration / 2).StartNow();
    }

    private void HidePortal(scrPortal portal, float duration)
    {
        portal.hidden = true;
        // The object stays active until the slide ends, and the flag is read only then.
        Slide(portal, portalPosition[portal] + new Vector3(0, HiddenOffsetY, 0), duration, Ease.OutCubic)
            .OnComplete(() => portal.Object.SetActive(!portal.hidden)).StartNow();
        Transform window = portal.sprPortal!.Transform;
        Tweens.Complete(window);
        window.ScaleTo(0, duration, Ease.InOutCubic).StartNow();
    }

    private void ShowArrowsToExit() => arrowExit.FadeIn(ArrowSeconds);

    private void ShowArrowsToLevels()
    {
        arrowT1.FadeIn(ArrowSeconds);
        arrowT2.FadeIn(ArrowSeconds);
    }

    private void ShowArrowsToVorivi()
    {
        arrowT3a.FadeIn(ArrowSeconds);
        arrowT3b.FadeIn(ArrowSeconds);
    }

    /// <summary>Shows the worlds that the player has reached in the story, and arrows that show the way.</summary>
    private void ShowUnlockedWorlds(float seconds)
    {
        int progress = Persistence.pemmelStoryProgress;
        if (progress == 0) return;
        ShowPortal(t1Portal, seconds);
        ShowPortal(t2Portal, seconds);
        if (progress >= 2) ShowPortal(t3Portal, seconds);
        // `shouldLeave` goes first, so the way out is shown instead of the arrows to the worlds,
        // whatever the progress.
        if (shouldLeave) ShowArrowsToExit();
        else if (progress == 1) ShowArrowsToLevels();
        else ShowArrowsToVorivi();
    }

    private void OpenEntrances(float seconds)
    {
        int progress = Persistence.pemmelStoryProgress;
        foreach ((string world, scrFloor entrance) in entrances)
        {
            // At progress 1, all entrances open except those of the third world, which need 2.
            if (progress < (world == ThirdWorld ? 2 : 1)) continue;
            entrance.isLandable = true;
            entrance.Transform.ScaleTo(1, seconds, Ease.OutCubic).StartNow();
        }
    }

    /// <summary>
    /// Undone by `OpenEntrances`, which restores both the landing and the scale.
    /// </summary>
    private static void CloseEntrance(scrFloor entrance)
    {
        entrance.isLandable = false;
        entrance.Transform.LocalScale = Vector3.Zero;
    }

    private static Tween Slide(scrPortal portal, Vector3 position, float seconds, Ease ease)
    {
        Tweens.Complete(portal.Transform);
        return portal.Transform.MoveTo(position, seconds, ease).StartNow();
    }
}
