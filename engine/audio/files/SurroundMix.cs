namespace Tessaroon.Engine;

/// <summary>
/// Mixes surround sound down to stereo: the centre channel goes to both sides and the others to their own, without the bass
/// channel, which only repeats them. Files have left, right, centre (except with four channels) and bass (from six channels on),
/// then left and right alternately.
/// </summary>
internal sealed class SurroundMix
{
    private const float DownmixGain = 0.7f;

    private readonly float[] left, right;

    public SurroundMix(int channels)
    {
        bool hasCentre = channels != 4, hasBass = channels > 5;
        int firstSurround = hasBass ? 4 : hasCentre ? 3 : 2;
        (left, right) = (new float[channels], new float[channels]);
        left[0] = right[1] = 1;
        if (hasCentre) left[2] = right[2] = DownmixGain;
        for (int i = firstSurround; i < channels; i++) ((i - firstSurround) % 2 == 0 ? left : right)[i] = DownmixGain;
        // Scale the mix so that it doesn't clip even if all channels are at their loudest.
        float maxSum = Math.Max(left.Sum(), right.Sum());
        for (int i = 0; i < channels; i++) (left[i], right[i]) = (left[i] / maxSum, right[i] / maxSum);
    }

    /// <param name="frame">One sample per channel.</param>
    public void Mix(ReadOnlySpan<float> frame, Span<float> stereo)
    {
        stereo[0] = stereo[1] = 0;
        for (int i = 0; i < frame.Length; i++)
        {
            stereo[0] += left[i] * frame[i];
            stereo[1] += right[i] * frame[i];
        }
    }
}
