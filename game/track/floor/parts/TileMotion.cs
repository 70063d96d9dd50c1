namespace Tessaroon;

/// <summary>How a tile is turned and moved while the level plays.</summary>
internal sealed class TileMotion
{
    public Vector3 StartScale = new(1, 1, 0);
    public Vector3 StartRot, TweenRot;
    public float RotationOffset, StartOpacity = 1;
    public float ExtendAnim = -1;
    public Dictionary<TweenType, Tween>? Tweens;
    public Vector3 StoredPos, StoredRot, PerpendicularAngle;
}
