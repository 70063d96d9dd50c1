/*
 * Fades the overlay image in or out with a linear tween of its alpha, which the caller receives.
 */
namespace Tessaroon;

/// <summary>Covers the world map for its scenes.</summary>
public sealed class LevelSelectCutsceneController : QuorBase
{
    private const float FadeSeconds = 0.75f;

    public Image overlay = null!;

    public Tween FadeOut(bool fadeOut)
    {
        if (fadeOut) overlay.Object.SetActive(true);
        // Fading the scene out makes the overlay opaque; fading back in leaves it clear but still
        // active.
        Color end = overlay.Color.WithAlpha(fadeOut ? 1 : 0);
        return Tweens.To(() => overlay.Color, color => overlay.Color = color, end, FadeSeconds)
            .WithEase(Ease.Linear).WithTarget(overlay);
    }
}
