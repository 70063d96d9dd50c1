using NAudio.Codecs;
using NAudio.Wave;

namespace Tessaroon.Engine;

/// <summary>Decodes the telephone formats A-law and mu-law, with one byte per sample. Some recorders still write them.</summary>
internal sealed class LawSamples(WaveStream waves) : ISampleProvider
{
    private readonly bool isMuLaw = waves.WaveFormat.Encoding == WaveFormatEncoding.MuLaw;
    private byte[] bytes = [];

    public WaveFormat WaveFormat { get; } =
        WaveFormat.CreateIeeeFloatWaveFormat(waves.WaveFormat.SampleRate, waves.WaveFormat.Channels);

    public int Read(Span<float> samples)
    {
        if (bytes.Length < samples.Length) bytes = new byte[samples.Length];
        int count = waves.Read(bytes.AsSpan(0, samples.Length));
        for (int i = 0; i < count; i++)
            samples[i] = (isMuLaw ? MuLawDecoder.MuLawToLinearSample(bytes[i]) : ALawDecoder.ALawToLinearSample(bytes[i])) / 32768f;
        return count;
    }
}
