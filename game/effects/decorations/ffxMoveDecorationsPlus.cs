namespace Tessaroon;

/// <summary>Changes the decorations of some tags (MoveDecorations events). Scheduled, but shows nothing yet.</summary>
public sealed class ffxMoveDecorationsPlus : ffxPlusBase
{
    public override void StartEffect() { }
}
