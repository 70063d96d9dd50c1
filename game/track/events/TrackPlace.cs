namespace Tessaroon;

/// <summary>Where tiles stand beside their place on the path, and how large, opaque and turned they are.</summary>
internal struct TrackPlace(bool sticksToFloor)
{
    public Vector2 Offset;
    public float Scale = 1;
    public float Opacity = 1;
    public float RotationDeg = 0;
    public bool SticksToFloor = sticksToFloor;
}
