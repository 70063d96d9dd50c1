using NAudio.Codecs;
using NAudio.Wave;

namespace Tessaroon.Engine;

/// <summary>Reads the two codes of telephones, which have a byte for each sample. Some recorders and editors still write them.</summary>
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
