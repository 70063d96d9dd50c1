/*
 * Fetches one line of news for the player's language and blends it in where a loading icon was
 * turning. Update starts the request in the first frame with menuPhase 0, and fades the sign out
 * in other phases. The answer goes through NewsData.Read to ShowNews, which sets text, link and
 * colours. The opacity tweens only change alpha, loadingAlpha and textAlpha; Update multiplies
 * these into the sprites and the text, so the fades can overlap.
 */
using System.Collections;

namespace Tessaroon;

/// <summary>A sign on the map with one line of news in the player's language; some lead to a page.</summary>
public sealed class NewsSign : QuorBase
{
    private const float TransitionSeconds = 0.25f, PulseSeconds = 2, TurnDegPerSecond = 360;

    public Text text = null!;
    public SpriteRenderer loadingIcon = null!;
    public scrButtonURL button = null!;
    public Color defaultColor = Color.White, clickableColor = Palette.Sky, hoveredColor = Palette.Gold;

    private List<SpriteRenderer> spriteRenderers = [];
    private bool hasRequested, isFaded;
    /// <summary>
    /// alpha belongs to the whole sign, the other two to one part each. With alpha and textAlpha
    /// both at 0.5, the text is drawn at 0.25.
    /// </summary>
    private float alpha = 1, loadingAlpha = 1, textAlpha;
    private Tween? clickableTween, hoverTween;

    /// <summary>Hides the sign from new players, who have other things to look at.</summary>
    public override void OnCreate()
    {
        if (Persistence.GetOverallProgressStage() <= 0)
        {
            Object.SetActive(false);
            return;
        }
        spriteRenderers = Object.GetAllInChildren<SpriteRenderer>();
        text.Object.SetActive(false);
    }

    public override void Start() => FadeOutSign(false);

    public override void Update()
    {
        bool isAwayFromOrigin = controller.menuPhase != 0;
        if (!isAwayFromOrigin && !hasRequested) FetchNews();
        // isFaded holds the state last asked for, so a fade starts only when it changes, not in
        // each frame.
        if (isFaded != isAwayFromOrigin) FadeOutSign(isAwayFromOrigin);
        text.Color = text.Color.WithAlpha(alpha * textAlpha);
        foreach (SpriteRenderer sprite in spriteRenderers) sprite.SetAlpha(alpha);
        // If the icon is among the child sprites, the loop has just given it the plain alpha, so
        // this has to come afterwards.
        loadingIcon.SetAlpha(loadingAlpha * alpha);
        loadingIcon.Transform.LocalEulerDeg -= new Vector3(0, 0, TurnDegPerSecond * Time.Delta);
    }

    /// <summary>Requests the news once. Without an answer, the loading icon keeps turning.</summary>
    public void FetchNews()
    {
        // Set before the answer arrives, or Update would send another request in the next frame.
        hasRequested = true;
        StartRoutine(Fetch());

        IEnumerator Fetch()
        {
            using WebRequest request = Web.Get(OnlineServices.NewsFeed);
            yield return request;
            ShowNews(NewsData.Read(request.Text, QelString.language));
        }
    }

    public void ShowNews(NewsData? news)
    {
        if (news == null) return;
        defaultColor = ColorOr(news.defaultColor, defaultColor);
        text.Color = defaultColor.WithAlpha(0);
        Tweens.Group()
            .Append(Tweens.To(() => loadingAlpha, value => loadingAlpha = value, 0, TransitionSeconds))
            .Call(() =>
            {
                text.Object.SetActive(true);
                loadingIcon.Object.SetActive(false);
            })
            .Append(Tweens.To(() => textAlpha, value => textAlpha = value, 1, TransitionSeconds)).WithTarget(this);
        text.Content = news.text;
        QelString.SetLocalizedFont(text);
        // The address comes from a server, so only accept web pages.
        button.link = Web.IsWebAddress(news.url) ? news.url : "";
        // Without a link the text neither pulses nor reacts to the pointer.
        if (button.link.Length == 0) return;
        hoveredColor = ColorOr(news.hoveredColor, hoveredColor);
        clickableColor = ColorOr(news.clickableColor, clickableColor);
        clickableTween = ColorTo(clickableColor, PulseSeconds).WithEase(Ease.InOutSine).WithLoops(-1, LoopKind.Yoyo);
        AddHoverListeners();
    }

    public void FadeOutSign(bool fade)
    {
        isFaded = fade;
        Tweens.To(() => alpha, value => alpha = value, fade ? 0 : 1, scrShowOnlyInPhase.FadeDuration).WithTarget(this);
        // Switched at the start of the fade, so the link can't be clicked while the sign
        // disappears.
        button.Object.SetActive(!fade);
    }

    public void AddHoverListeners()
    {
        KorvexEventTrigger trigger = button.Object.GetOrAdd<KorvexEventTrigger>();
        trigger.onPointerEnter += _ => HoverText(true);
        trigger.onPointerExit += _ => HoverText(false);
    }

    public void HoverText(bool hover)
    {
        hoverTween?.Kill();
        // The pulse and the hover tween both write the text's colour. The pulse is only paused,
        // because it is needed again when the pointer leaves.
        clickableTween?.Pause();
        hoverTween = ColorTo(hover ? hoveredColor : defaultColor, TransitionSeconds);
        // The pulse begins at the default colour, so it waits until the text is back there.
        if (!hover) hoverTween.OnComplete(() => clickableTween?.Restart().Play());
        text.IsUnderlined = hover;
    }

    /// <summary>
    /// Changes only the hue: each step writes back the text's present opacity, which Update
    /// controls.
    /// </summary>
    private Tween ColorTo(Color end, float seconds) =>
        Tweens.To(() => text.Color.WithAlpha(1), color => text.Color = color.WithAlpha(text.Color.A), end, seconds)
            .WithTarget(this);

    private static Color ColorOr(string hex, Color fallback) => QelUtils.TryHexToColor(hex, out Color color) ? color : fallback;
}
