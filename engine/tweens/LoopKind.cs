namespace Tessaroon.Engine;

/// <summary>What a repeated tween does after each round: begin again, go back, or go on from its end.</summary>
public enum LoopKind
{
    Restart,
    Yoyo,
    Incremental,
}
