namespace Tessaroon;

/// <summary>Lets something of the scene go on along its path, or halts it.</summary>
public sealed class ffxScriptEnable : ffxPlusBase
{
    public Tween? path;
    /// <summary>In place of a path: it moves by events and by what it carries.</summary>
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
