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
    private const int LeastRate = 4000, MostSeconds = 2 * 60 * 60;
    /// <summary>Longer songs are not decoded as a whole, on several threads, but written bit by bit and played meanwhile.</summary>
    private const int MostSecondsAtOnce = 10 * 60;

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
    /// <param name="begun">Given the clip of a long song as soon as it can play; the call returns when it is whole.</param>
    public static AudioClip Read(
        string path, string? name = null, CancellationToken stop = default, Action<AudioClip>? begun = null)
    {
        // On a virtual clock a run would overtake the reading.
        if (Wait.TasksTakeNoTime) begun = null;
        name ??= Path.GetFileNameWithoutExtension(path);
        try
        {
            using FileStream file = File.OpenRead(path);
            AudioClip clip = FormatOf(path) switch
            {
                AudioFormat.Ogg => ReadOgg(path, name, begun, stop),
                AudioFormat.Mp3 => ReadMp3(file, name, begun, stop),
                AudioFormat.Wav => ReadWaves(new WaveFileReader(file), name, begun, stop),
                AudioFormat.Aiff => ReadWaves(new AiffFileReader(file), name, begun, stop),
                _ => throw new InvalidDataException("it is no ogg, mp3, wav or aiff file"),
            };
            return clip.FrameCount > 0 ? clip : throw new InvalidDataException("it is empty");
        }
        catch (Exception error) when (error is not (OperationCanceledException or OutOfMemoryException))
        {
            string reason = error is InvalidDataException or IOException ? error.Message : "its content is damaged";
            throw new InvalidDataException($"No sound could be read from {path}: {reason}", error);
        }
    }

    private static AudioClip ReadOgg(string path, string name, Action<AudioClip>? begun, CancellationToken stop)
    {
        using VorbisReader whole = OpenOgg(path, stop);
        (int channels, int rate) = (whole.Channels, whole.SampleRate);
        Check(whole.TotalSamples, rate);
        if (channels <= 2 && whole.TotalSamples < (long)MostSecondsAtOnce * rate
            && new OggParts(() => OpenOgg(path, stop), whole.TotalSamples, channels, stop).Read() is { } samples)
            return Resampler.Convert(new AudioClip(name, samples, channels, rate), Audio.SampleRate, name, stop);
        var writer = new ClipWriter(name, whole.TotalSamples, channels, rate, begun, stop);
        return Fill(writer, buffer => whole.ReadSamples(buffer, 0, buffer.Length), channels);
    }

    private static VorbisReader OpenOgg(string path, CancellationToken stop) =>
        new(new PatientStream(path, stop), closeOnDispose: true) { ClipSamples = false };

    private static AudioClip ReadMp3(Stream file, string name, Action<AudioClip>? begun, CancellationToken stop)
    {
        Mp3Padding padding = Mp3Padding.Read(file);
        using var reader = new MpegFile(file);
        int channels = reader.Channels;
        long frames = Math.Max(0, reader.Length / sizeof(float) / channels - padding.Start - padding.End);
        Check(frames, reader.SampleRate);
        var writer = new ClipWriter(name, frames, channels, reader.SampleRate, begun, stop);
        return Fill(writer, buffer => reader.ReadSamples(buffer, 0, buffer.Length), channels, padding.Start,
            padding.End > 0 ? frames : long.MaxValue);
    }

    private static AudioClip ReadWaves(WaveStream waves, string name, Action<AudioClip>? begun, CancellationToken stop)
    {
        WaveFormat format = waves.WaveFormat;
        long frames = waves.Length / format.BlockAlign;
        Check(frames, format.SampleRate);
        ISampleProvider samples = waves.ToSampleProvider();
        var writer = new ClipWriter(name, frames, format.Channels, format.SampleRate, begun, stop);
        return Fill(writer, buffer => samples.Read(buffer), format.Channels);
    }

    /// <summary>Before any memory is taken: a file of a few bytes can claim days of sound.</summary>
    private static void Check(long frames, int rate)
    {
        if (rate < LeastRate) throw new InvalidDataException($"it has {rate} samples a second, and no sound has fewer than {LeastRate}");
        if (frames / rate > MostSeconds) throw new InvalidDataException($"it is {frames / rate / 60} minutes long, and {MostSeconds / 60} can be played");
    }

    /// <param name="skipped">Frames at the start that are no part of the song.</param>
    private static AudioClip Fill(ClipWriter writer, SampleReader read, int channels, long skipped = 0, long most = long.MaxValue)
    {
        float[] buffer = new float[Math.Max(1, 16384 / channels) * channels];
        for (long frames; most > 0 && (frames = read(buffer) / channels) > 0;)
        {
            long first = Math.Min(skipped, frames), count = Math.Min(most, frames - first);
            writer.Write(buffer.AsSpan((int)first * channels, (int)count * channels));
            skipped -= first;
            most -= count;
        }
        return writer.Finish();
    }
}
