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
        foreach (SpriteRenderer bolt in lightningBolts)
        {
            Tweens.Kill(bolt, complete: true);
            bolt.Color = bolt.Color.WithAlpha(1);
            bolt.FadeTo(0, durationBeats * tileBeat);
        }
    }

    /// <summary>The scheduler starts it late when a run begins behind it.</summary>
    public override void ScrubToTime(float t) { }
}
