namespace Tessaroon;

/// <summary>Runs what a scene bound to it.</summary>
public sealed class ffxCallFunctionPlus : ffxPlusBase
{
    public Action? ue;

    public override void StartEffect()
    {
        if (Enabled) ue?.Invoke();
    }

    /// <summary>A seek leaves it to the scheduler.</summary>
    public override void ScrubToTime(float t) { }
}
