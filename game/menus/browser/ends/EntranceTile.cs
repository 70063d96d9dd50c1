namespace Tessaroon;

/// <summary>Keeps the entrance to the level beside the tile that the camera looks at.</summary>
[LateOrder(FrameOrders.LateCameraFollowers)]
public sealed class EntranceTile : QuorBase
{
    public override void LateUpdate()
    {
        float height = cls.camera.Transform.Position.Y - cls.camera.offset.Y;
        // Long lists have gems at their ends. Keep the entrance off the gems' rows, where there is no level to enter.
        if (cls.levelCountForLoop <= cls.levelCount)
            height = Math.Clamp(height, cls.gemBottomY + 1, Math.Max(cls.gemTopY - 1, cls.gemBottomY + 1));
        if (yGlobal != height) yGlobal = height;
    }
}
