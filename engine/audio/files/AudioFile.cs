using NAudio.Wave;
using NLayer;
using NVorbis;

namespace Tessaroon.Engine;

/// <summary>
/// Reads whole sound files (ogg, mp3, wav, aiff) into clips at the mixer's own rate, so that music at normal speed is
/// played sample for sample. Takes seconds for a long song: call it on a worker thread.
/// </summary>
public static class AudioFile
{
    /// <summary>Fills a buffer with samples, channels side by side; 0 at the end.</summary>
    private delegate int SampleReader(float[] buffer);

    /// <summary>The format that the content shows, whatever the file is called; none when it is no sound file.</summary>
    public static AudioFormat FormatOf(string path)
    {
        Span<byte> head = stackalloc byte[4];
        using FileStream file = File.OpenRead(path);
        if (file.ReadAtLeast(head, head.Length, throwOnEndOfStream: false) < head.Length) return AudioFormat.None;
        if (head.SequenceEqual("OggS"u8)) return AudioFormat.Ogg;
        if (head.SequenceEqual("RIFF"u8)) return AudioFormat.Wav;
        if (head.SequenceEqual("FORM"u8)) return AudioFormat.Aiff;
        bool isFrame = head[0] == 0xFF && (head[1] & 0xE0) == 0xE0;
        return isFrame || head[..3].SequenceEqual("ID3"u8) ? AudioFormat.Mp3 : AudioFormat.None;
    }

    /// <summary>Throws an <see cref="InvalidDataException"/> that names the file when it holds no sound.</summary>
    public static AudioClip Read(string path, string? name = null, CancellationToken stop = default)
    {
        try
        {
            using FileStream file = File.OpenRead(path);
            AudioClip clip = FormatOf(path) switch
            {
                AudioFormat.Ogg => ReadOgg(path, stop),
                AudioFormat.Mp3 => ReadMp3(file, stop),
                AudioFormat.Wav => ReadWaves(new WaveFileReader(file), stop),
                AudioFormat.Aiff => ReadWaves(new AiffFileReader(file), stop),
                _ => throw new InvalidDataException("it is no ogg, mp3, wav or aiff file"),
            };
            if (clip.FrameCount == 0) throw new InvalidDataException("it is empty");
            return Resampler.Convert(clip, Audio.SampleRate, name ?? Path.GetFileNameWithoutExtension(path), stop);
        }
        catch (Exception error) when (error is not (OperationCanceledException or OutOfMemoryException))
        {
            string reason = error is InvalidDataException or IOException ? error.Message : "its content is damaged";
            throw new InvalidDataException($"No sound could be read from {path}: {reason}", error);
        }
    }

    private static AudioClip ReadOgg(string path, CancellationToken stop)
    {
        using VorbisReader whole = OpenOgg(path, stop);
        int channels = whole.Channels;
        if (channels <= 2 && new OggParts(() => OpenOgg(path, stop), whole.TotalSamples, channels, stop).Read() is { } samples)
            return new AudioClip("", samples, channels, whole.SampleRate);
        return Collect(buffer => whole.ReadSamples(buffer, 0, buffer.Length), whole.TotalSamples, channels,
            whole.SampleRate, stop);
    }

    private static VorbisReader OpenOgg(string path, CancellationToken stop) =>
        new(new PatientStream(path, stop), closeOnDispose: true) { ClipSamples = false };

    private static AudioClip ReadMp3(Stream file, CancellationToken stop)
    {
        Mp3Padding padding = Mp3Padding.Read(file);
        using var reader = new MpegFile(file);
        long frames = reader.Length / sizeof(float) / reader.Channels;
        AudioClip padded = Collect(
            buffer => reader.ReadSamples(buffer, 0, buffer.Length), frames, reader.Channels, reader.SampleRate, stop);
        int first = Math.Min(padding.Start, padded.FrameCount), end = Math.Max(first, padded.FrameCount - padding.End);
        float[] song = padded.Samples[(first * padded.Channels)..(end * padded.Channels)];
        return new AudioClip("", song, padded.Channels, padded.SampleRate);
    }

    private static AudioClip ReadWaves(WaveStream waves, CancellationToken stop)
    {
        WaveFormat format = waves.WaveFormat;
        ISampleProvider samples = waves.ToSampleProvider();
        return Collect(buffer => samples.Read(buffer), waves.Length / format.BlockAlign, format.Channels,
            format.SampleRate, stop);
    }

    /// <summary>Files that were cut short tell a wrong length, so it is only where the count begins.</summary>
    private static AudioClip Collect(SampleReader read, long expectedFrames, int channels, int rate, CancellationToken stop)
    {
        int kept = Math.Min(channels, 2);
        float[] samples = new float[Math.Clamp(expectedFrames, 0, Array.MaxLength / kept) * kept];
        float[] buffer = new float[4096 * channels];
        int count = 0;
        while (true)
        {
            stop.ThrowIfCancellationRequested();
            int frames = read(buffer) / channels;
            if (frames <= 0) break;
            if (count + frames * kept > samples.Length)
                Array.Resize(ref samples, Math.Max(count + frames * kept, samples.Length + samples.Length / 8));
            for (int i = 0; i < frames; i++)
                for (int channel = 0; channel < kept; channel++) samples[count++] = buffer[i * channels + channel];
        }
        if (count != samples.Length) Array.Resize(ref samples, count);
        return new AudioClip("", samples, kept, rate);
    }
}
