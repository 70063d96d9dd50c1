namespace Tessaroon;

/// <summary>An <see cref="ffxFadeIn"/> whose time may be given in beats.</summary>
public sealed class ffxFadeInPlus : ffxPlusBase
{
    public SceneObject? objFade;
    /// <summary>In seconds; counts where no duration is set.</summary>
    public float time;
    public float value;

    public override void StartEffect()
    {
        AdjustDurationForHardbake();
        ffxFadeIn.StartEffectStatic(objFade, duration != 0 ? duration : time, value, includeChildren: true);
    }

    /// <summary>The scheduler starts it late when a run begins behind it.</summary>
    public override void ScrubToTime(float t) { }
}
