namespace Tessaroon;

/// <summary>Calls an action that was set in code, also for runs that start after this effect.</summary>
public sealed class ffxCallFunction : ffxPlusBase
{
    public Action? ue;

    public override void StartEffect()
    {
        if (Enabled) ue?.Invoke();
    }
}
