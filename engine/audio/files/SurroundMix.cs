namespace Tessaroon.Engine;

/// <summary>
/// Songs in surround sound are heard in two channels: what comes from the middle on both sides, the rest on its own, and nothing of the
/// deep channel, which only repeats. Files have left, right, middle and deep, then left and right by turns.
/// </summary>
internal sealed class SurroundMix
{
    private const float Beside = 0.7f;

    private readonly float[] left, right;

    public SurroundMix(int channels)
    {
        bool hasMiddle = channels != 4, hasDeep = channels > 5;
        int others = hasDeep ? 4 : hasMiddle ? 3 : 2;
        (left, right) = (new float[channels], new float[channels]);
        left[0] = right[1] = 1;
        if (hasMiddle) left[2] = right[2] = Beside;
        for (int i = others; i < channels; i++) ((i - others) % 2 == 0 ? left : right)[i] = Beside;
        // Nothing is cut off even where all of them are at their loudest.
        float most = Math.Max(left.Sum(), right.Sum());
        for (int i = 0; i < channels; i++) (left[i], right[i]) = (left[i] / most, right[i] / most);
    }

    /// <param name="frame">A sample of each channel.</param>
    public void Mix(ReadOnlySpan<float> frame, Span<float> both)
    {
        both[0] = both[1] = 0;
        for (int i = 0; i < frame.Length; i++)
        {
            both[0] += left[i] * frame[i];
            both[1] += right[i] * frame[i];
        }
    }
}
