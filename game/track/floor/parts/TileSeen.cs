namespace Tessaroon;

/// <summary>What a tile showed in the last frame; those that were never seen have shown nothing.</summary>
internal sealed class TileSeen
{
    public Vector3 Position, Scale;
    public float Opacity = float.MinValue, GlowMultiplier = float.MinValue;
}
