namespace Tessaroon.Engine;

/// <summary>How loud a voice is in each ear.</summary>
internal readonly record struct Loudness(float Left, float Right)
{
    public static Loudness Silence => default;

    /// <summary>Panning to one side only turns the other one down, so that stereo music keeps its width.</summary>
    public static Loudness Of(float volume, float pan) => new(volume * MathF.Min(1, 1 - pan), volume * MathF.Min(1, 1 + pan));

    public bool IsSilence => Left == 0 && Right == 0;

    public static Loudness operator *(Loudness a, float k) => new(a.Left * k, a.Right * k);
}
