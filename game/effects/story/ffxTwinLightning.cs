namespace Tessaroon;

/// <summary>Lets the scene's bolts flash up and fade.</summary>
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
            bolt.FadeTo(0, durationBeats * tileBeat);
        }
    }

    /// <summary>The scheduler starts it late when a run begins behind it.</summary>
    public override void ScrubToTime(float t) { }
}
