namespace Tessaroon.Engine;

/// <summary>
/// Mixes surround sound down to stereo: the centre channel goes to both sides and the others to their own, without the bass
/// channel, which only repeats them. Files have left, right, centre (except with four channels) and bass (from six channels on),
/// then left and right alternately.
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
        // Scale the mix so that it doesn't clip even if all channels are at their loudest.
        float most = Math.Max(left.Sum(), right.Sum());
        for (int i = 0; i < channels; i++) (left[i], right[i]) = (left[i] / most, right[i] / most);
    }

    /// <param name="frame">One sample per channel.</param>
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
