namespace Tessaroon;

/// <summary>Calls an action that was set in code.</summary>
public sealed class ffxCallFunctionPlus : ffxPlusBase
{
    public Action? ue;

    public override void StartEffect()
    {
        if (Enabled) ue?.Invoke();
    }

    /// <summary>Ignores seeks. In runs that start after this effect, the scheduler starts it once the song plays.</summary>
    public override void ScrubToTime(float t) { }
}
