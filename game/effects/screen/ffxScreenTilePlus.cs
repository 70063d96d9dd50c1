namespace Tessaroon;

/// <summary>Shows the picture as a grid of copies (ScreenTile events). Keeps its place in the schedule; draws nothing yet.</summary>
public sealed class ffxScreenTilePlus : ffxPlusBase
{
    public override void StartEffect() { }
}
