namespace Tessaroon;

/// <summary>Changes the decorations of some tags (MoveDecorations events). Keeps its place in the schedule; shows nothing yet.</summary>
public sealed class ffxMoveDecorationsPlus : ffxPlusBase
{
    public override void StartEffect() { }
}
