namespace Tessaroon;

/// <summary>How level events and scripts move, turn and scale a tile.</summary>
internal sealed class TileMotion
{
    public Vector3 StartScale = new(1, 1, 0);
    public Vector3 StartRot, TweenRot;
    public float RotationOffset, StartOpacity = 1;
    public float ExtendAnim = -1;
    public Dictionary<TweenType, Tween>? Tweens;
    public Vector3 StoredPos, StoredRot, PerpendicularAngle;
}
