namespace Tessaroon;

/// <summary>Switches a screen filter (SetFilter events). Keeps its place in the schedule; shows nothing yet.</summary>
public sealed class ffxSetFilterPlus : ffxPlusBase
{
    public Filter filter;
    public bool enableFilter;

    public override void Decode(LevelEvent evnt)
    {
        filter = evnt.Get<Filter>("filter");
        enableFilter = evnt.GetBool("enabled");
    }

    public override void StartEffect() { }
}
