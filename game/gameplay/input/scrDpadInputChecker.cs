namespace Tessaroon;

/// <summary>Turns a game pad's direction axes into presses.</summary>
[FrameOrder(FrameOrders.Conductor)]
public class scrDpadInputChecker : QuorBase
{
    public bool lastHeldX, lastHeldY, pressedX, pressedY, holdingX, holdingY;

    public bool anyDirDown => pressedX || pressedY;
    public int CountPressed() => (pressedX ? 1 : 0) + (pressedY ? 1 : 0);
}
