namespace Tessaroon;

/// <summary>Makes the scene's lightning bolts flash and fade.</summary>
public sealed class ffxTwinLightning : ffxPlusBase
{
    public float durationBeats = 1.5f;
    public SpriteRenderer[] lightningBolts = [];

    public override void OnCreate()
    {
        base.OnCreate();
        SetStartTime(cond.bpm, 0);
        hifiEffect = true;
    }

    public override void StartEffect()
    {
        if (ctrl.visualQuality == VisualQuality.Low) return;
        float brightness = ctrl.visualEffects == VisualEffects.Minimum ? 0.3f : 1;
        foreach (SpriteRenderer bolt in lightningBolts)
        {
            Tweens.Kill(bolt, complete: true);
            bolt.Color = bolt.Color.WithAlpha(brightness);
            bolt.FadeTo(0, durationBeats * beatSeconds);
        }
    }

    /// <summary>Ignores seeks. In runs that start after this effect, the scheduler starts it once the song plays.</summary>
    public override void ScrubToTime(float t) { }
}
