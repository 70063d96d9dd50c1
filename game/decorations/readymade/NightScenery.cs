namespace Tessaroon;

/// <summary>A night landscape that covers the background until the level's script fades it out.</summary>
public sealed class NightScenery : QuorBase
{
    private const float FadeSeconds = 0.5f;

    public SpriteRenderer[] sprites = [];

    public void FadeOut()
    {
        float seconds = FadeSeconds / conductor.song.Pitch;
        foreach (SpriteRenderer sprite in sprites) sprite.FadeTo(0, seconds);
        Tweens.Call(seconds, () => Object.SetActive(false)).WithTarget(this);
    }
}
