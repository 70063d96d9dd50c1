namespace Tessaroon;

/// <summary>Runs what a scene bound to it, also when a run begins behind it.</summary>
public sealed class ffxCallFunction : ffxPlusBase
{
    public Action? ue;

    public override void StartEffect()
    {
        if (Enabled) ue?.Invoke();
    }
}
