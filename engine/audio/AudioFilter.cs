namespace Tessaroon.Engine;

/// <summary>
/// Receives all sound before it is played, as interleaved left and right samples, and may change or record it. Called on the
/// output's thread. <paramref name="clockFrame"/> is <see cref="Audio.Clock"/> at the first sample, counted in samples.
/// </summary>
public delegate void AudioFilter(Span<float> stereo, long clockFrame);
