namespace Tessaroon;

/// <summary>
/// The title screen of the phone menu: the logo, a subtitle that depends on the player's progress, and a spinner while the menu
/// loads for the first time.
/// </summary>
public sealed class MobileMenuTitle : QuorBase
{
    private const float MoveSeconds = 0.25f, HiddenButtonY = 3, JokeLogoY = 0.4f, TurnDegPerSecond = 360;
    /// <summary>Position of the spinner: below the logo, or higher up while the logo is hidden.</summary>
    private const float SpinnerBelowLogoY = -229.5f, SpinnerWithoutLogoY = -100;

    /// <summary>
    /// The logos of the story and the game, of which only one is shown, and the buttons that lead to the other one.
    /// </summary>
    public SceneObject logoZephrane = null!, logoKorvex = null!;
    public SpriteRenderer buttonZephrane = null!, buttonKorvex = null!;
    public Text subtitle = null!;
    /// <summary>Fades the subtitle.</summary>
    public InterfaceGroup canvasGroup = null!;
    public Transform dlcTransitionButton = null!;
    public RectTransform loadingTransform = null!;
    /// <summary>Covers the menu while it loads, if the player hasn't passed the tutorial yet.</summary>
    public SceneObject background = null!;
    public bool loading;

    public void ShowButtons(bool show, bool instant) =>
        dlcTransitionButton.MoveLocalYTo(show ? 0 : HiddenButtonY, instant ? 0 : MoveSeconds, Ease.OutSine).StartNow();

    public void SetZephrane(bool zephrane)
    {
        logoZephrane.SetActive(zephrane);
        buttonKorvex.Object.SetActive(zephrane);
        logoKorvex.SetActive(!zephrane);
        buttonZephrane.Object.SetActive(!zephrane);
    }

    public void SetLoading(bool loading)
    {
        bool hasPlayed = Persistence.passedMobileTutorial;
        this.loading = loading;
        Tweens.Kill(loadingTransform);
        if (loading) loadingTransform.TurnBy(-TurnDegPerSecond, 1, Ease.Linear).WithLoops(-1, LoopKind.Incremental);
        loadingTransform.Object.SetActive(loading);
        loadingTransform.AnchoredPosition = new Vector2(0, hasPlayed ? SpinnerBelowLogoY : SpinnerWithoutLogoY);
        background.SetActive(loading && !hasPlayed);
        scrLogoText.instance.OrNull()?.Enable(hasPlayed);
        FadeSubtitle(loading ? 0 : 1, instant: loading);
    }

    public void FadeSubtitle(float alpha, bool instant)
    {
        Tweens.Kill(canvasGroup);
        canvasGroup.FadeTo(alpha, instant ? 0 : MoveSeconds).StartNow();
    }

    /// <summary>
    /// Adapts the title to the player's progress. Without a subtitle, the logo moves to the middle, except on April's joke map.
    /// </summary>
    public void UpdateSubtitle()
    {
        int stage = Persistence.GetOverallProgressStage();
        var lines = new List<scrTextChanger>();
        subtitle.Object.GetAll(lines);
        bool hasSubtitle = lines.Exists(line => line.minStage <= stage);
        if (!hasSubtitle || GCS.FOOL_JOKER)
            foreach (SceneObject logo in (ReadOnlySpan<SceneObject>)[logoZephrane, logoKorvex])
                logo.Transform.MoveLocalYTo(GCS.FOOL_JOKER ? JokeLogoY : 0, MoveSeconds, Ease.OutSine);
        dlcTransitionButton.Object.SetActive(stage > 0 && !GCS.FOOL_JOKER && IsStoryAvailable);
        subtitle.Object.SetActive(!GCS.FOOL_JOKER);
    }

    private static bool IsStoryAvailable => Scenes.IsRegistered(scrController.GetPemmelMenuToGoTo());
}
