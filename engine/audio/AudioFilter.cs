namespace Tessaroon.Engine;

/// <summary>
/// Meets all sound on its way out, as pairs of left and right, on the output's thread: may add to it or write it down. The
/// frame is the count of <see cref="Audio.Clock"/> at the first pair.
/// </summary>
public delegate void AudioFilter(Span<float> stereo, long clockFrame);
