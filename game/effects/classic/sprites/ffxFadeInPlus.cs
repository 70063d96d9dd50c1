namespace Tessaroon;

/// <summary>An <see cref="ffxFadeIn"/> whose time may be given in beats.</summary>
public sealed class ffxFadeInPlus : ffxPlusBase
{
    public SceneObject? objFade;
    /// <summary>In seconds. Only used if no duration is set.</summary>
    public float time;
    public float value;

    public override void StartEffect()
    {
        AdjustDurationForHardbake();
        ffxFadeIn.StartEffectStatic(objFade, duration != 0 ? duration : time, value, includeChildren: true);
    }

    /// <summary>Ignores seeks. In runs that start after this effect, the scheduler starts it once the song plays.</summary>
    public override void ScrubToTime(float t) { }
}
