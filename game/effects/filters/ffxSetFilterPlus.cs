namespace Tessaroon;

/// <summary>Switches a screen filter (SetFilter events). Keeps its place in the schedule; shows nothing yet.</summary>
public sealed class ffxSetFilterPlus : ffxPlusBase
{
    public override void StartEffect() { }
}
