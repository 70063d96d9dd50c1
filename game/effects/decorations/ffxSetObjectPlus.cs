namespace Tessaroon;

/// <summary>Changes tiles and planets that stand as decorations (SetObject events). Keeps its place in the schedule; shows nothing yet.</summary>
public sealed class ffxSetObjectPlus : ffxPlusBase
{
    public override void StartEffect() { }
}
