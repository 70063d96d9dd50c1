namespace Tessaroon;

/// <summary>Calls an action that was set in code.</summary>
public sealed class ffxCallFunctionPlus : ffxPlusBase
{
    public Action? ue;

    public override void StartEffect()
    {
        if (Enabled) ue?.Invoke();
    }

    /// <summary>Skips seeks. In a run that starts after this effect, the scheduler starts it as soon as the song plays.</summary>
    public override void ScrubToTime(float t) { }
}
