using Microsoft.Win32.SafeHandles;
using NAudio.Wave;

namespace Tessaroon.Engine;

/// <summary>
/// Reads whole sound files (ogg, mp3, wav, aiff) into clips at the mixer's own rate, so that music at normal speed is
/// played sample for sample. Takes seconds for a long song: call it on a worker thread.
/// </summary>
public static class AudioFile
{
    private const int LeastRate = 4000, MostSeconds = 2 * 60 * 60;
    /// <summary>Beyond these limits, the decoders turn some sounds into loud noise.</summary>
    private const int MostOggChannels = 2, LeastMp3Rate = 11025;
    /// <summary>Longer ogg and mp3 songs can play while they are being read.</summary>
    private const int MostSecondsAtOnce = 10 * 60;
    /// <summary>
    /// Frames that all processors read together: usually enough for a long song to start. More would take more memory.
    /// </summary>
    private const int FramesOfPiece = 1 << 20;
    /// <summary>Minimum number of frames for each processor; fewer aren't worth a decoder of their own.</summary>
    private const int LeastFramesOfPart = 1 << 17;

    /// <summary>Fills a buffer with interleaved samples and returns their number; 0 at the end.</summary>
    private delegate int SampleReader(float[] buffer);

    /// <summary>Detects the format from the file's content, not its name; None if it is neither ogg, mp3, wav nor aiff.</summary>
    public static AudioFormat FormatOf(string path)
    {
        using SafeFileHandle file = File.OpenHandle(path);
        // Some programs leave tags or zeros before the sound.
        ReadOnlySpan<byte> head = new FileWindow(file).At(Mp3Frames.EndOfTitles(file), 2048).TrimStart((byte)0);
        if (head.StartsWith("OggS"u8)) return AudioFormat.Ogg;
        if (head.StartsWith("RIFF"u8) || head.StartsWith("RF64"u8)) return AudioFormat.Wav;
        if (head.StartsWith("FORM"u8)) return AudioFormat.Aiff;
        return Mp3Frames.AreIn(file) ? AudioFormat.Mp3 : AudioFormat.None;
    }

    /// <summary>
    /// The file's format if it is a common one that can't be read here, as an extension such as "m4a"; otherwise null.
    /// </summary>
    public static string? ForeignFormatOf(string? path)
    {
        if (path == null) return null;
        try
        {
            using SafeFileHandle file = File.OpenHandle(path);
            ReadOnlySpan<byte> head = new FileWindow(file).At(Mp3Frames.EndOfTitles(file), 64);
            if (head.IndexOf("ftyp"u8) == 4) return "m4a";
            if (head.StartsWith((ReadOnlySpan<byte>)[0x1A, 0x45, 0xDF, 0xA3])) return "webm";
            if (head.StartsWith("fLaC"u8)) return "flac";
            return head.StartsWith("OggS"u8) && head.IndexOf("OpusHead"u8) > 0 ? "opus" : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>Throws an <see cref="InvalidDataException"/> that names the file if no sound can be read from it.</summary>
    /// <param name="begun">Called with the clip of a long song once it can play; the method returns when it is complete.</param>
    public static AudioClip Read(
        string path, string? name = null, SoundPart? part = null, Action<AudioClip>? begun = null, CancellationToken stop = default)
    {
        // Wait for the complete clip on a virtual clock, because the game would play faster than the file is read.
        if (Wait.TasksTakeNoTime) begun = null;
        var wish = new Wish(name ?? Path.GetFileNameWithoutExtension(path), part ?? SoundPart.Whole, begun, stop);
        try
        {
            using FileStream file = File.OpenRead(path);
            AudioClip clip = FormatOf(path) switch
            {
                AudioFormat.Ogg => ReadOgg(file.SafeFileHandle, wish),
                AudioFormat.Mp3 => ReadMp3(file.SafeFileHandle, wish),
                AudioFormat.Wav => ReadWaves(WaveFiles.Open(file), wish, file.SafeFileHandle),
                AudioFormat.Aiff => ReadWaves(AifcReader.Open(file), wish),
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

    private static AudioClip ReadOgg(SafeFileHandle file, Wish wish)
    {
        using var song = new OggSong(file, wish.Stop);
        if (song.Channels > MostOggChannels)
            throw new InvalidDataException(
                $"it has {song.Channels} channels, and no more than {MostOggChannels} can be read from an ogg file");
        return ReadPackets(song, wish);
    }

    private static AudioClip ReadMp3(SafeFileHandle file, Wish wish)
    {
        using var song = new Mp3Song(file, wish.Stop);
        if (song.SampleRate < LeastMp3Rate)
            throw new InvalidDataException(
                $"it has {song.SampleRate} samples a second, and no fewer than {LeastMp3Rate} can be read from an mp3 file");
        return ReadPackets(song, wish);
    }

    private static AudioClip ReadPackets(PacketSong song, Wish wish)
    {
        Check(song.FrameCount, song.SampleRate);
        (long first, long left) = wish.Part.In(song.FrameCount, song.SampleRate);
        bool playsMeanwhile = left > (long)MostSecondsAtOnce * song.SampleRate;
        using var writer =
            new ClipWriter(wish.Name, left, song.Channels, song.SampleRate, playsMeanwhile ? wish.Begun : null, wish.Stop);
        float[] piece = new float[Math.Min(left, FramesOfPiece) * song.Channels];
        for (int frames; left > 0; first += frames, left -= frames)
        {
            frames = (int)Math.Min(left, FramesOfPiece);
            ReadPiece(song, first, piece.AsMemory(0, frames * song.Channels), wish.Stop);
            writer.Write(piece.AsSpan(0, frames * song.Channels));
        }
        return writer.Finish();
    }

    /// <summary>Reads a piece of the song, with each processor decoding a part of it.</summary>
    private static void ReadPiece(PacketSong song, long first, Memory<float> samples, CancellationToken stop)
    {
        int frames = samples.Length / song.Channels, parts = Math.Clamp(frames / LeastFramesOfPart, 1, Environment.ProcessorCount);
        Parallel.For(0, parts, new ParallelOptions { CancellationToken = stop }, part =>
        {
            int start = (int)((long)frames * part / parts), end = (int)((long)frames * (part + 1) / parts);
            song.Read(first + start, samples.Span[(start * song.Channels)..(end * song.Channels)], stop);
        });
    }

    /// <param name="file">Passed for wave files, which may contain mp3 frames instead of samples.</param>
    private static AudioClip ReadWaves(WaveStream waves, Wish wish, SafeFileHandle? file = null)
    {
        WaveFormat format = waves.WaveFormat;
        if (file != null && format.Encoding is WaveFormatEncoding.MpegLayer3 or WaveFormatEncoding.Mpeg) return ReadMp3(file, wish);
        // Buffers for a negative number of channels can take many gigabytes.
        if (format.Channels < 1) throw new InvalidDataException($"it has {format.Channels} channels");
        long frames = waves.Length / format.BlockAlign;
        Check(frames, format.SampleRate);
        ISampleProvider samples = format.Encoding switch
        {
            WaveFormatEncoding.ALaw or WaveFormatEncoding.MuLaw => new LawSamples(waves),
            WaveFormatEncoding.Pcm or WaveFormatEncoding.IeeeFloat or WaveFormatEncoding.Extensible => waves.ToSampleProvider(),
            _ => throw new InvalidDataException($"its sound is coded as {format.Encoding}, which cannot be read from a wave file"),
        };
        return Collect(buffer => samples.Read(buffer), frames, format.Channels, format.SampleRate, wish);
    }

    /// <summary>
    /// Checks rate and length before memory for the sound is allocated: a file of a few bytes can claim days of sound.
    /// </summary>
    private static void Check(long frames, int rate)
    {
        if (rate < LeastRate)
            throw new InvalidDataException($"it has {rate} samples a second, and no sound has fewer than {LeastRate}");
        if (frames / rate > MostSeconds)
            throw new InvalidDataException($"it is {frames / rate / 60} minutes long, and {MostSeconds / 60} can be played");
    }

    /// <param name="frames">Expected number of frames; wrong for files that were cut short or joined.</param>
    private static AudioClip Collect(SampleReader read, long frames, int channels, int rate, Wish wish)
    {
        (long first, long left) = wish.Part.In(frames, rate);
        using var writer = new ClipWriter(wish.Name, left, channels, rate, wish.Begun, wish.Stop);
        if (wish.Part == SoundPart.Whole) left = long.MaxValue;
        long skipped = first;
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

    /// <summary>The caller's options, which are the same for all formats.</summary>
    private sealed record Wish(string Name, SoundPart Part, Action<AudioClip>? Begun, CancellationToken Stop);
}
