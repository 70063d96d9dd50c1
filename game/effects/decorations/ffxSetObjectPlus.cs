namespace Tessaroon;

/// <summary>Changes tiles and planets that stand as decorations (SetObject events). Scheduled, but shows nothing yet.</summary>
public sealed class ffxSetObjectPlus : ffxPlusBase
{
    public override void StartEffect() { }
}
