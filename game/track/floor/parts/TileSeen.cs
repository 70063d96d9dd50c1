namespace Tessaroon;

/// <summary>
/// Position, size and opacity of a tile in the last frame, to detect changes. With the default opacity, the first one always
/// counts as changed.
/// </summary>
internal sealed class TileSeen
{
    public Vector3 Position, Scale;
    public float Opacity = float.MinValue, GlowMultiplier = float.MinValue;
}
