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
    /// <summary>Beyond these the decoders make loud noise of some sounds.</summary>
    private const int MostOggChannels = 2, LeastMp3Rate = 11025;
    /// <summary>Longer songs are not decoded as a whole, on several threads, but written bit by bit and played meanwhile.</summary>
    private const int MostSecondsAtOnce = 10 * 60;

    /// <summary>Fills a buffer with samples, channels side by side; 0 at the end.</summary>
    private delegate int SampleReader(float[] buffer);

    /// <summary>The format that the content shows, whatever the file is called; none when it is no sound file.</summary>
    public static AudioFormat FormatOf(string path)
    {
        Span<byte> head = stackalloc byte[2048];
        using FileStream file = File.OpenRead(path);
        // Some programs leave zeros before the sound.
        head = head[..file.ReadAtLeast(head, head.Length, throwOnEndOfStream: false)].TrimStart((byte)0);
        if (head.Length < 4) return AudioFormat.None;
        head = head[..4];
        if (head.SequenceEqual("OggS"u8)) return AudioFormat.Ogg;
        if (head.SequenceEqual("RIFF"u8)) return AudioFormat.Wav;
        if (head.SequenceEqual("FORM"u8)) return AudioFormat.Aiff;
        bool isFrame = head[0] == 0xFF && (head[1] & 0xE0) == 0xE0;
        return isFrame || head[..3].SequenceEqual("ID3"u8) ? AudioFormat.Mp3 : AudioFormat.None;
    }

    /// <summary>Throws an <see cref="InvalidDataException"/> that names the file when it holds no sound.</summary>
    /// <param name="begun">Given the clip of a long song as soon as it can play; the call returns when it is whole.</param>
    public static AudioClip Read(
        string path, string? name = null, SoundPart? part = null, Action<AudioClip>? begun = null, CancellationToken stop = default)
    {
        // On a virtual clock a run would overtake the reading.
        if (Wait.TasksTakeNoTime) begun = null;
        var wish = new Wish(name ?? Path.GetFileNameWithoutExtension(path), part ?? SoundPart.Whole, begun, stop);
        try
        {
            using FileStream file = File.OpenRead(path);
            AudioClip clip = FormatOf(path) switch
            {
                AudioFormat.Ogg => ReadOgg(path, wish),
                AudioFormat.Mp3 => ReadMp3(file, wish),
                AudioFormat.Wav => ReadWaves(WaveFiles.Open(file), wish),
                AudioFormat.Aiff => ReadWaves(new AiffFileReader(file), wish),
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

    private static AudioClip ReadOgg(string path, Wish wish)
    {
        using VorbisReader whole = OpenOgg(path, wish.Stop);
        (int channels, int rate, long frames) = (whole.Channels, whole.SampleRate, whole.TotalSamples);
        Check(frames, rate);
        if (channels > MostOggChannels)
            throw new InvalidDataException($"it has {channels} channels, and no more than {MostOggChannels} can be read from an ogg file");
        if (wish.Part == SoundPart.Whole && frames < (long)MostSecondsAtOnce * rate
            && new OggParts(() => OpenOgg(path, wish.Stop), frames, channels, wish.Stop).Read() is { } samples)
            return Resampler.Convert(new AudioClip("", samples, channels, rate), Audio.SampleRate, wish.Name, wish.Stop);
        if (!OggPackets.AreNeededFor(path))
            return Collect(buffer => whole.ReadSamples(buffer, 0, buffer.Length), frames, channels, rate, wish);
        using var file = new PatientStream(path, wish.Stop);
        using var decoder = new StreamDecoder(new OggPackets(file)) { ClipSamples = false };
        return Collect(buffer => decoder.Read(buffer, 0, buffer.Length), frames, channels, rate, wish);
    }

    private static VorbisReader OpenOgg(string path, CancellationToken stop) =>
        new(new PatientStream(path, stop), closeOnDispose: true) { ClipSamples = false };

    private static AudioClip ReadMp3(Stream file, Wish wish)
    {
        Mp3Padding padding = Mp3Padding.Read(file);
        using var reader = new MpegFile(file);
        Mp3ShortBlocks.Mend(reader);
        int channels = reader.Channels;
        long frames = Math.Max(0, reader.Length / sizeof(float) / channels - padding.Start - padding.End);
        Check(frames, reader.SampleRate);
        if (reader.SampleRate < LeastMp3Rate)
            throw new InvalidDataException(
                $"it has {reader.SampleRate} samples a second, and no fewer than {LeastMp3Rate} can be read from an mp3 file");
        return Collect(buffer => reader.ReadSamples(buffer, 0, buffer.Length), frames, channels, reader.SampleRate, wish,
            padding.Start, isExact: padding.End > 0);
    }

    private static AudioClip ReadWaves(WaveStream waves, Wish wish)
    {
        WaveFormat format = waves.WaveFormat;
        long frames = waves.Length / format.BlockAlign;
        Check(frames, format.SampleRate);
        ISampleProvider samples = waves.ToSampleProvider();
        return Collect(buffer => samples.Read(buffer), frames, format.Channels, format.SampleRate, wish);
    }

    /// <summary>Before any memory is taken: a file of a few bytes can claim days of sound.</summary>
    private static void Check(long frames, int rate)
    {
        if (rate < LeastRate)
            throw new InvalidDataException($"it has {rate} samples a second, and no sound has fewer than {LeastRate}");
        if (frames / rate > MostSeconds)
            throw new InvalidDataException($"it is {frames / rate / 60} minutes long, and {MostSeconds / 60} can be played");
    }

    /// <param name="frames">Files that were cut short or joined tell a wrong number.</param>
    /// <param name="silent">Frames at the start that are no part of the song.</param>
    /// <param name="isExact">What follows is no part of it either.</param>
    private static AudioClip Collect(
        SampleReader read, long frames, int channels, int rate, Wish wish, long silent = 0, bool isExact = false)
    {
        (long first, long left) = wish.Part.In(frames, rate);
        using var writer = new ClipWriter(wish.Name, left, channels, rate, wish.Begun, wish.Stop);
        if (!isExact && wish.Part == SoundPart.Whole) left = long.MaxValue;
        long skipped = silent + first;
        float[] buffer = new float[Math.Max(1, 16384 / channels) * channels];
        for (long count; left > 0 && (count = read(buffer) / channels) > 0;)
        {
            wish.Stop.ThrowIfCancellationRequested();
            long passed = Math.Min(skipped, count), taken = Math.Min(left, count - passed);
            writer.Write(buffer.AsSpan((int)passed * channels, (int)taken * channels));
            skipped -= passed;
            left -= taken;
        }
        return writer.Finish();
    }

    /// <summary>What the caller wants, whatever the format.</summary>
    private sealed record Wish(string Name, SoundPart Part, Action<AudioClip>? Begun, CancellationToken Stop);
}
