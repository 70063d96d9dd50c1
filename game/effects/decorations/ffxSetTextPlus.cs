namespace Tessaroon;

/// <summary>Gives text decorations a new text (SetText events). Keeps its place in the schedule; shows nothing yet.</summary>
public sealed class ffxSetTextPlus : ffxPlusBase
{
    public override void StartEffect() { }
}
