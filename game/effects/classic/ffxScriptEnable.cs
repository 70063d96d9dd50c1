namespace Tessaroon;

/// <summary>Resumes or pauses the movement of an object.</summary>
public sealed class ffxScriptEnable : ffxPlusBase
{
    public Tween? path;
    /// <summary>
    /// The decoration whose tweens and added components are resumed or paused. Levels set this instead of <see cref="path"/>.
    /// </summary>
    public scrDecoration? decoration;
    public bool enable;

    public override bool runOnHit => true;

    public override void StartEffect()
    {
        decoration.OrNull()?.SetRunning(enable);
        if (enable) path?.Play();
        else path?.Pause();
    }
}
