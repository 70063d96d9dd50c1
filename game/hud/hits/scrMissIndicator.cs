using System.Collections;

namespace Tessaroon;

/// <summary>
/// Marks the place of a miss or a forgiven fail. Forgiven fails blink repeatedly for some seconds, misses only once the run has
/// failed.
/// </summary>
public sealed class scrMissIndicator : QuorBase
{
    private const float BlinkSeconds = 0.6f;

    public Tween? blinkingTween;
    public Color finalColor = Color.White.WithAlpha(0);
    public SpriteRenderer sprite = null!;

    public override void OnCreate() => sprite = Get<SpriteRenderer>()!;

    public void StartBlinking() => blinkingTween = Blink().WithLoops(-1);

    /// <summary>Blinks once, then removes the mark.</summary>
    public void FadeOut()
    {
        blinkingTween?.Kill();
        blinkingTween = Blink().OnKill(Die);
    }

    public void BlinkForSeconds(float seconds) => StartRoutine(BlinkFor(seconds));

    public void Die() => Object.Destroy();

    /// <summary>Keeps the mark upright on the screen.</summary>
    public override void Update() => Transform.Rotation = controller.camy.Transform.Rotation;

    public override void OnDestroy() => blinkingTween?.Kill();

    private IEnumerator BlinkFor(float seconds)
    {
        StartBlinking();
        yield return Wait.Seconds(seconds);
        FadeOut();
    }

    private Tween Blink() =>
        Tweens.To(() => sprite.Color, color => sprite.Color = color, finalColor, BlinkSeconds)
            .WithEase(Ease.InFlash).WithTarget(sprite).OnRealTime();
}
