namespace Tessaroon;

/// <summary>Calls an action that was set in code, for example when the player lands on a tile of a menu.</summary>
public sealed class ffxCallFunction : ffxPlusBase
{
    public Action? ue;

    public override void StartEffect()
    {
        if (Enabled) ue?.Invoke();
    }
}
