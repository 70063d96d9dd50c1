namespace Tessaroon;

/// <summary>Resumes or pauses the movement of an object.</summary>
public sealed class ffxScriptEnable : ffxPlusBase
{
    public Tween? path;
    /// <summary>Used by levels, instead of a path. Its tweens and its added components are resumed or paused.</summary>
    public scrDecoration? decoration;
    public bool enable;

    public override bool runOnHit => true;

    public override void StartEffect()
    {
        decoration.OrNull()?.GoOn(enable);
        if (enable) path?.Play();
        else path?.Pause();
    }
}
