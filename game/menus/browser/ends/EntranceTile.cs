namespace Tessaroon;

/// <summary>Keeps the way into the level beside the tile that the camera looks at.</summary>
[LateOrder(FrameOrders.LateCameraFollowers)]
public sealed class EntranceTile : QuorBase
{
    public override void LateUpdate()
    {
        float height = cls.camera.Transform.Position.Y - cls.camera.offset.Y;
        // Beside a gem nothing can be entered.
        if (cls.levelCountForLoop <= cls.levelCount)
            height = Math.Clamp(height, cls.gemBottomY + 1, Math.Max(cls.gemTopY - 1, cls.gemBottomY + 1));
        if (yGlobal != height) yGlobal = height;
    }
}
