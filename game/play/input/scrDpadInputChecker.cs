/*
 * Adds up the direction pads of all game pads each frame; an axis counts as pressed only in the
 * first frame it is held.
 */
namespace Tessaroon;

/// <summary>Reports presses of the direction buttons on all game pads, separately for each axis.</summary>
[FrameOrder(FrameOrders.Conductor)]
public class scrDpadInputChecker : QuorBase
{
    private const float Threshold = 0.95f;

    public bool lastHeldX, lastHeldY, pressedX, pressedY, holdingX, holdingY;

    public bool anyDirDown => pressedX || pressedY;
    public int CountPressed() => (pressedX ? 1 : 0) + (pressedY ? 1 : 0);

    public override void Update()
    {
        Vector2 axes = Vector2.Zero;
        // Without Abs, opposite directions on two pads would cancel out.
        for (int player = 0; player < GamePad.All.Count; player++) axes += Vector2.Abs(GamePad.All[player].DPad);
        holdingX = axes.X > Threshold;
        holdingY = axes.Y > Threshold;
        // Compared before lastHeldX and lastHeldY are overwritten below, or no press would ever
        // show.
        pressedX = holdingX && !lastHeldX;
        pressedY = holdingY && !lastHeldY;
        lastHeldX = holdingX;
        lastHeldY = holdingY;
    }
}
