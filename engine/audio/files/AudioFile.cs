using Microsoft.Win32.SafeHandles;
using NAudio.Wave;

namespace Tessaroon.Engine;

/// <summary>
/// Reads whole sound files (ogg, mp3, wav, aiff) into clips at the mixer's own rate, so that music at normal speed is
/// played sample for sample. Takes seconds for a long song: call it on a worker thread.
/// </summary>
public static class AudioFile
{
    private const int MinSampleRate = 4000, MaxSeconds = 2 * 60 * 60;
    /// <summary>Beyond these limits, the decoders turn some sounds into loud noise.</summary>
    private const int MaxOggChannels = 2, MinMp3SampleRate = 11025;
    /// <summary>Longer ogg and mp3 songs can play while they are being read.</summary>
    private const int MaxPreloadedSeconds = 10 * 60;
    /// <summary>
    /// Frames that all processors read together: usually enough for a long song to start. More would take more memory.
    /// </summary>
    private const int FramesPerPiece = 1 << 20;
    /// <summary>Minimum number of frames for each processor; fewer aren't worth a decoder of their own.</summary>
    private const int MinFramesPerProcessor = 1 << 17;

    /// <summary>Fills a buffer with interleaved samples and returns their number; 0 at the end.</summary>
    private delegate int SampleReader(float[] buffer);

    /// <summary>Detects the format from the file's content, not its name; None if it is neither ogg, mp3, wav nor aiff.</summary>
    public static AudioFormat DetectFormat(string path)
    {
        using SafeFileHandle file = File.OpenHandle(path);
        // Some programs leave tags or zeros before the sound.
        ReadOnlySpan<byte> header = new FileWindow(file).Read(Mp3Frames.FindEndOfTags(file), 2048).TrimStart((byte)0);
        if (header.StartsWith("OggS"u8)) return AudioFormat.Ogg;
        if (header.StartsWith("RIFF"u8) || header.StartsWith("RF64"u8)) return AudioFormat.Wav;
        if (header.StartsWith("FORM"u8)) return AudioFormat.Aiff;
        return Mp3Frames.IsMp3(file) ? AudioFormat.Mp3 : AudioFormat.None;
    }

    /// <summary>
    /// The file's format if it is a common one that can't be read here, as an extension such as "m4a"; otherwise null.
    /// </summary>
    public static string? DetectUnsupportedFormat(string? path)
    {
        if (path == null) return null;
        try
        {
            using SafeFileHandle file = File.OpenHandle(path);
            ReadOnlySpan<byte> header = new FileWindow(file).Read(Mp3Frames.FindEndOfTags(file), 64);
            if (header.IndexOf("ftyp"u8) == 4) return "m4a";
            if (header.StartsWith((ReadOnlySpan<byte>)[0x1A, 0x45, 0xDF, 0xA3])) return "webm";
            if (header.StartsWith("fLaC"u8)) return "flac";
            return header.StartsWith("OggS"u8) && header.IndexOf("OpusHead"u8) > 0 ? "opus" : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>Throws an <see cref="InvalidDataException"/> that names the file if no sound can be read from it.</summary>
    /// <param name="onPlayable">
    /// Called with the clip of a long song once it can play; the method returns when it is complete.
    /// </param>
    public static AudioClip Read(
        string path, string? name = null, SoundPart? part = null, Action<AudioClip>? onPlayable = null, CancellationToken stop = default)
    {
        // Wait for the complete clip on a virtual clock, because the game would play faster than the file is read.
        if (Wait.BlocksOnTasks) onPlayable = null;
        var options = new ReadOptions(name ?? Path.GetFileNameWithoutExtension(path), part ?? SoundPart.Whole, onPlayable, stop);
        try
        {
            using FileStream file = File.OpenRead(path);
            AudioClip clip = DetectFormat(path) switch
            {
                AudioFormat.Ogg => ReadOgg(file.SafeFileHandle, options),
                AudioFormat.Mp3 => ReadMp3(file.SafeFileHandle, options),
                AudioFormat.Wav => ReadWaves(WaveFiles.Open(file), options, file.SafeFileHandle),
                AudioFormat.Aiff => ReadWaves(AifcReader.Open(file), options),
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

    private static AudioClip ReadOgg(SafeFileHandle file, ReadOptions options)
    {
        using var song = new OggSong(file, options.Stop);
        if (song.Channels > MaxOggChannels)
            throw new InvalidDataException(
                $"it has {song.Channels} channels, and no more than {MaxOggChannels} can be read from an ogg file");
        return ReadPackets(song, options);
    }

    private static AudioClip ReadMp3(SafeFileHandle file, ReadOptions options)
    {
        using var song = new Mp3Song(file, options.Stop);
        if (song.SampleRate < MinMp3SampleRate)
            throw new InvalidDataException(
                $"it has {song.SampleRate} samples a second, and no fewer than {MinMp3SampleRate} can be read from an mp3 file");
        return ReadPackets(song, options);
    }

    private static AudioClip ReadPackets(PacketSong song, ReadOptions options)
    {
        CheckRateAndLength(song.FrameCount, song.SampleRate);
        (long firstFrame, long framesLeft) = options.Part.ToFrames(song.FrameCount, song.SampleRate);
        bool playsWhileReading = framesLeft > (long)MaxPreloadedSeconds * song.SampleRate;
        using var writer =
            new ClipWriter(options.Name, framesLeft, song.Channels, song.SampleRate, playsWhileReading ? options.OnPlayable : null, options.Stop);
        float[] piece = new float[Math.Min(framesLeft, FramesPerPiece) * song.Channels];
        for (int frames; framesLeft > 0; firstFrame += frames, framesLeft -= frames)
        {
            frames = (int)Math.Min(framesLeft, FramesPerPiece);
            ReadPiece(song, firstFrame, piece.AsMemory(0, frames * song.Channels), options.Stop);
            writer.Write(piece.AsSpan(0, frames * song.Channels));
        }
        return writer.Finish();
    }

    /// <summary>Reads a piece of the song, with each processor decoding a part of it.</summary>
    private static void ReadPiece(PacketSong song, long firstFrame, Memory<float> samples, CancellationToken stop)
    {
        int frames = samples.Length / song.Channels, parts = Math.Clamp(frames / MinFramesPerProcessor, 1, Environment.ProcessorCount);
        Parallel.For(0, parts, new ParallelOptions { CancellationToken = stop }, part =>
        {
            int start = (int)((long)frames * part / parts), end = (int)((long)frames * (part + 1) / parts);
            song.Read(firstFrame + start, samples.Span[(start * song.Channels)..(end * song.Channels)], stop);
        });
    }

    /// <param name="file">Passed for wave files, which may contain mp3 frames instead of samples.</param>
    private static AudioClip ReadWaves(WaveStream waves, ReadOptions options, SafeFileHandle? file = null)
    {
        WaveFormat format = waves.WaveFormat;
        if (file != null && format.Encoding is WaveFormatEncoding.MpegLayer3 or WaveFormatEncoding.Mpeg) return ReadMp3(file, options);
        // Buffers for a negative number of channels can take many gigabytes.
        if (format.Channels < 1) throw new InvalidDataException($"it has {format.Channels} channels");
        long frames = waves.Length / format.BlockAlign;
        CheckRateAndLength(frames, format.SampleRate);
        ISampleProvider samples = format.Encoding switch
        {
            WaveFormatEncoding.ALaw or WaveFormatEncoding.MuLaw => new LawSamples(waves),
            WaveFormatEncoding.Pcm or WaveFormatEncoding.IeeeFloat or WaveFormatEncoding.Extensible => waves.ToSampleProvider(),
            _ => throw new InvalidDataException($"its sound is coded as {format.Encoding}, which cannot be read from a wave file"),
        };
        return ReadSamples(buffer => samples.Read(buffer), frames, format.Channels, format.SampleRate, options);
    }

    /// <summary>
    /// Checks rate and length before memory for the sound is allocated: a file of a few bytes can claim days of sound.
    /// </summary>
    private static void CheckRateAndLength(long frames, int rate)
    {
        if (rate < MinSampleRate)
            throw new InvalidDataException($"it has {rate} samples a second, and no sound has fewer than {MinSampleRate}");
        if (frames / rate > MaxSeconds)
            throw new InvalidDataException($"it is {frames / rate / 60} minutes long, and {MaxSeconds / 60} can be played");
    }

    /// <param name="frames">Expected number of frames; wrong for files that were cut short or joined.</param>
    private static AudioClip ReadSamples(SampleReader read, long frames, int channels, int rate, ReadOptions options)
    {
        (long firstFrame, long framesLeft) = options.Part.ToFrames(frames, rate);
        using var writer = new ClipWriter(options.Name, framesLeft, channels, rate, options.OnPlayable, options.Stop);
        if (options.Part == SoundPart.Whole) framesLeft = long.MaxValue;
        long framesToSkip = firstFrame;
        float[] buffer = new float[Math.Max(1, 16384 / channels) * channels];
        for (long count; framesLeft > 0 && (count = read(buffer) / channels) > 0;)
        {
            options.Stop.ThrowIfCancellationRequested();
            long skipCount = Math.Min(framesToSkip, count), copyCount = Math.Min(framesLeft, count - skipCount);
            writer.Write(buffer.AsSpan((int)skipCount * channels, (int)copyCount * channels));
            framesToSkip -= skipCount;
            framesLeft -= copyCount;
        }
        return writer.Finish();
    }

    /// <summary>The caller's options, which are the same for all formats.</summary>
    private sealed record ReadOptions(string Name, SoundPart Part, Action<AudioClip>? OnPlayable, CancellationToken Stop);
}
