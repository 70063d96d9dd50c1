namespace Tessaroon;

/// <summary>How tiles are placed: offset from their position on the path, scale, opacity and rotation.</summary>
internal struct TrackPlacement(bool sticksToFloor)
{
    public Vector2 Offset;
    public float Scale = 1;
    public float Opacity = 1;
    public float RotationDeg = 0;
    public bool SticksToFloor = sticksToFloor;
}
