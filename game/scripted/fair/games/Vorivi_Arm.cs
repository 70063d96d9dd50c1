using System.Numerics;

namespace Tessaroon;

/// <summary>An arm that waits for a high five at its tile, from below or from above.</summary>
public sealed class Vorivi_Arm(Transform arm, Transform handContainer, Vorivi_Sprite hand, scrFloor floor)
{
    private const int SlappedFrame = 1, LimpFrame = 2;

    public readonly Transform arm = arm, handContainer = handContainer;
    /// <summary>Its frames: open, slapped, limp.</summary>
    public readonly Vorivi_Sprite hand = hand;
    public readonly scrFloor floor = floor;
    public bool slapped, hitgood;

    /// <summary>After a perfect hit, the arm slowly moves out of view.</summary>
    public void Hit(float speed)
    {
        React(SlappedFrame, speed);
        arm.MoveYTo(arm.Position.Y + (arm.LocalScale.Y >= 0 ? -10 : 10), 5).OnPausableRealTime();
    }

    public void HitOK(float speed) => React(LimpFrame, speed);

    private void React(int frame, float speed)
    {
        (slapped, hitgood) = (true, frame == SlappedFrame);
        hand.SetState(frame);
        handContainer.LocalScale = new Vector3(2);
        handContainer.ScaleTo(1, 0.3f * speed, Ease.OutQuad).OnPausableRealTime();
    }
}
