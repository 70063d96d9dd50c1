namespace Tessaroon;

/// <summary>
/// Position, size and opacity of a tile in the last frame, to detect changes. The initial opacity is an impossible value, so the
/// first real one always counts as a change.
/// </summary>
internal sealed class TileSnapshot
{
    public Vector3 Position, Scale;
    public float Opacity = float.MinValue, GlowMultiplier = float.MinValue;
}
