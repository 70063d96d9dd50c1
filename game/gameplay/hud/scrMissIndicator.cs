namespace Tessaroon;

/// <summary>Marks the place where the planet missed a tile, blinking until it fades.</summary>
public sealed class scrMissIndicator : QuorBase
{
    public Tween? blinkingTween;
    public Color finalColor = Color.White.WithAlpha(0);
    public SpriteRenderer sprite = null!;

    public void StartBlinking() { } // declared only
    public void FadeOut() { } // declared only
    public void BlinkForSeconds(float seconds) { } // declared only
    public void Die() => Object.Destroy();
}
