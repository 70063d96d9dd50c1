namespace Tessaroon;

/// <summary>Scrolls the whole picture (ScreenScroll events). Keeps its place in the schedule; draws nothing yet.</summary>
public sealed class ffxScreenScrollPlus : ffxPlusBase
{
    public override void StartEffect() { }
}
