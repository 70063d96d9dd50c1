namespace Tessaroon.Engine;

/// <summary>How loud a voice is in each ear.</summary>
internal readonly record struct Loudness(float Left, float Right)
{
    public static Loudness Silence => default;

    /// <summary>A pan turns the other side down and leaves its own as it is, so that stereo music keeps its width.</summary>
    public static Loudness Of(float volume, float pan) => new(volume * MathF.Min(1, 1 - pan), volume * MathF.Min(1, 1 + pan));

    public bool IsSilence => Left == 0 && Right == 0;

    public static Loudness operator *(Loudness a, float k) => new(a.Left * k, a.Right * k);
}
