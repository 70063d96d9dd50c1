/*
 * Animates a portal between closed and open by scaling its window and fading its image, credits
 * and results. ExpandPortal and ExpandPortalMobile combine the smaller methods, which can also be
 * called alone. ShowStats passes on to PrepareMedals for story worlds that are unlocked and have
 * been played.
 */
namespace Tessaroon;

/// <summary>An open portal steps back, and shows in front of it who made the world and what was reached there.</summary>
public sealed partial class scrPortal
{
    private const float FadeSeconds = 0.4f, GrowSeconds = 0.3f, OpenSize = 0.8f;

    /// <summary>What was reached is shown.</summary>
    public bool fadetoggle;

    public void ExpandPortal(bool expand, bool instant)
    {
        Grow(expand, instant ? 0 : GrowSeconds);
        xtraDecoration.OrNull()?.Object.SetActive(expand);
        FadeCredits(expand ? 1 : 0, instant);
        FadePortalImage(expand ? 0.25f : 1, instant);
        ShowStats(expand, instant: false);
    }

    /// <summary>On phones the credits make way.</summary>
    public void ExpandPortalMobile(bool expand)
    {
        Grow(expand, GrowSeconds);
        // The reverse of ExpandPortal, where the credits appear on opening.
        FadeCredits(expand ? 0 : 1, instant: false);
        if (!QelUtils.IsPemmel(world)) return;
        ShowMedals(expand, fade: true);
        if (!neverPlayed) FadePortalImage(expand ? 0.2f : 1, instant: false);
    }

    public void ShowStats(bool show, bool instant)
    {
        // Changes when the fade begins, so it tells where the results are heading, not whether the
        // fade is done.
        fadetoggle = show;
        float seconds = instant ? 0 : FadeSeconds, alpha = show ? 1 : 0;
        // Stops a fade that is still running, or both would write the opacity when a portal opens
        // and closes quickly.
        Tweens.Kill(stats);
        stats.FadeTo(alpha, seconds).StartNow();
        if (isXtraDesktopPortal) sign.worldName.FadeTo(alpha, seconds).StartNow();
        if (QelUtils.IsPemmel(world) && !locked && !neverPlayed) PrepareMedals(show, seconds);
    }

    /// <summary>Those of a locked world stay invisible. Only what is fully shown can be clicked.</summary>
    public void FadeCredits(float alpha, bool instant)
    {
        if (!creditsCanvasGroup.Exists()) return;
        // Comes before the input check below, so that the credits of a locked world take no clicks
        // either.
        if (locked) alpha = 0;
        Tweens.Kill(creditsCanvasGroup);
        creditsCanvasGroup.TakesInput = alpha == 1;
        creditsCanvasGroup.FadeTo(alpha, instant ? 0 : FadeSeconds).StartNow();
    }

    public void FadePortal(float alpha, bool instant)
    {
        float seconds = instant ? 0 : FadeSeconds;
        sign.Fade(alpha, seconds);
        FadePortalImage(alpha, instant);
        if (!padlock1.Exists()) return;
        Tweens.Kill(padlock1);
        padlock1.FadeTo(alpha, seconds).StartNow();
    }

    public void FadePortalImage(float alpha, bool instant)
    {
        float seconds = instant ? 0 : FadeSeconds;
        if (sprPortal.Exists())
        {
            Tweens.Kill(sprPortal);
            sprPortal.FadeTo(alpha, seconds).StartNow();
        }
        // The borders have their own materials, so they fade even if the portal has no window
        // sprite.
        foreach (ParticleSystem border in borderParticles)
            border.Material.ColorTo("_Color", Color.White.WithAlpha(alpha), seconds).StartNow();
    }

    public void ShakePortal() => Object.GetInChildren<scrGfxFloat>()?.Shake();

    private void Grow(bool expand, float seconds)
    {
        if (!sprPortal.Exists()) return;
        Tweens.Kill(sprPortal.Transform);
        // Based on the original scale, not the present one, so repeated opening doesn't shrink the
        // window further: 1.5 always opens to 1.2.
        sprPortal.Transform.ScaleTo(originalPortalScale * (expand ? OpenSize : 1), seconds).StartNow();
    }
}
