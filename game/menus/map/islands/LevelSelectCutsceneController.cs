namespace Tessaroon;

/// <summary>
/// Shows the player, once each, what has opened on the map: the bridge after the first five worlds, and the lower row after the
/// sixth. It also covers the map for its doors.
/// </summary>
public sealed partial class LevelSelectCutsceneController : QuorBase
{
    private const float FadeSeconds = 0.75f, BarSeconds = 1;
    /// <summary>Who has tried one of these has seen the lower row.</summary>
    private static readonly string[] lowerWorlds = ["7", "8", "9", "10", "11"];

    public RectTransform? letterboxTop, letterboxBottom;
    public Image fade = null!;
    /// <summary>The third one is where the camera looks.</summary>
    public List<Transform> bridgeGems = [];
    public List<scrPortal> bottomPortals = [];

    /// <summary>Null when there is nothing new to see.</summary>
    public Tween? CheckForCutscene()
    {
        if (QelC.forceUnlockAllLevels || GCS.FOOL_JOKER) return null;
        int stage = Persistence.GetOverallProgressStage();
        bool hasTriedLowerRow = Array.Exists(lowerWorlds, static world => Persistence.GetWorldAttempts(worldData[world].index) > 0);
        _ = int.TryParse(GCS.worldEntrance, out int entrance);
        if (stage == 3 && entrance is >= 1 and <= 5)
        {
            if (Persistence.playedFirst5WorldsCutscene || bridgeGems.Count < 3) return null;
            Persistence.playedFirst5WorldsCutscene = true;
            Persistence.Save(false);
            return PlayBridgeCutscene();
        }
        if ((stage != 5 || entrance != 6) && (stage < 5 || hasTriedLowerRow)) return null;
        if (Persistence.playedWorld6Cutscene || bottomPortals.Count == 0) return null;
        Persistence.playedWorld6Cutscene = true;
        Persistence.Save(false);
        return PlayPortalsCutscene();
    }

    /// <summary>The bars of the cinema.</summary>
    public Tween ShowLetterbox(bool show)
    {
        TweenGroup bars = Tweens.Group();
        foreach (RectTransform? bar in (ReadOnlySpan<RectTransform?>)[letterboxTop, letterboxBottom])
        {
            if (!bar.Exists()) continue;
            if (show) bar.Object.SetActive(true);
            bars.Join(Tweens.To(() => bar.Pivot.Y, y => bar.Pivot = bar.Pivot with { Y = y }, show ? 1 : 0, BarSeconds)
                .WithEase(Ease.OutExpo));
        }
        return bars.WithTarget(this);
    }

    public Tween FadeOut(bool fadeOut)
    {
        if (fadeOut) fade.Object.SetActive(true);
        return fade.FadeTo(fadeOut ? 1 : 0, FadeSeconds, Ease.Linear);
    }
}
