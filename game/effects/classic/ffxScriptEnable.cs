namespace Tessaroon;

/// <summary>Lets something of the scene go on along its path, or halts it.</summary>
public sealed class ffxScriptEnable : ffxPlusBase
{
    public Tween? path;
    public bool enable;

    public override bool runOnHit => true;

    public override void StartEffect()
    {
        if (enable) path?.Play();
        else path?.Pause();
    }
}
