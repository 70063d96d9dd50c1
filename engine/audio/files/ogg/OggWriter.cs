using OggVorbisEncoder;

namespace Tessaroon.Engine;

/// <summary>Writes clips as Ogg Vorbis files. This is slow: call it on a worker thread.</summary>
public static class OggWriter
{
    private const int BlockFrames = 512;
    private const float Quality = 0.5f;
    /// <summary>Added so that players that stop a little early still play the whole song.</summary>
    private const double SilenceAtEndSeconds = 0.3;

    /// <summary>Reports its progress from 0 to 100. The file appears under its name only when it is complete.</summary>
    public static void Write(
        AudioClip clip, string path, Action<float>? progress = null, CancellationToken stop = default) =>
        Write(clip, path, progress, loops: false, stop);

    /// <summary>
    /// Writes a clip that loops: its end leads back to its beginning, and the file is exactly as long as the clip.
    /// </summary>
    public static void WriteLoop(AudioClip clip, string path) => Write(clip, path, null, loops: true, default);

    private static void Write(
        AudioClip clip, string path, Action<float>? progress, bool loops, CancellationToken stop)
    {
        // Encode in memory first, so that no partial file is left if the program ends meanwhile.
        using var memory = new MemoryStream();
        Write(clip, memory, progress, loops, stop);
        string temporaryPath = path + ".part";
        try
        {
            // Delete a link of that name, which could lead to another file if the folder comes from elsewhere.
            File.Delete(temporaryPath);
            using (var file = new FileStream(temporaryPath, FileMode.CreateNew)) memory.WriteTo(file);
            File.Move(temporaryPath, path, overwrite: true);
        }
        catch
        {
            File.Delete(temporaryPath);
            throw;
        }
    }

    private static void Write(
        AudioClip clip, Stream file, Action<float>? progress, bool loops, CancellationToken stop)
    {
        VorbisInfo info = VorbisInfo.InitVariableBitRate(clip.Channels, clip.SampleRate, Quality);
        var stream = new OggStream(serialNumber: 1);
        stream.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        stream.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(new Comments()));
        stream.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));
        WritePages(stream, file, flush: true);

        ProcessingState state = ProcessingState.Create(info);
        float[][] block = new float[clip.Channels][];
        for (int channel = 0; channel < block.Length; channel++) block[channel] = new float[BlockFrames];
        long frames = clip.FrameCount + (loops ? 0 : (long)(SilenceAtEndSeconds * clip.SampleRate));
        // The encoder drops the first half of a long window, so begin that much earlier.
        long droppedFrames = info.CodecSetup.BlockSizes[1] / 2;
        for (long first = -droppedFrames; first < frames; first += BlockFrames)
        {
            stop.ThrowIfCancellationRequested();
            int count = (int)Math.Min(BlockFrames, frames - first);
            FillBlock(clip, first, block, loops);
            state.WriteData(block, count);
            WritePackets(state, stream, file);
            progress?.Invoke(Math.Max(0, 100f * (first + count) / frames));
        }
        state.WriteEndOfStream();
        WritePackets(state, stream, file);
        WritePages(stream, file, flush: true);
    }

    private static void FillBlock(AudioClip clip, long first, float[][] block, bool loops)
    {
        for (int i = 0; i < BlockFrames; i++)
        {
            long frame = loops ? (first + i + clip.FrameCount) % clip.FrameCount : first + i;
            bool isWithin = frame >= 0 && frame < clip.FrameCount;
            for (int channel = 0; channel < block.Length; channel++)
                block[channel][i] = isWithin ? clip.Samples[frame * clip.Channels + channel] : 0;
        }
    }

    private static void WritePackets(ProcessingState state, OggStream stream, Stream file)
    {
        while (!stream.Finished && state.PacketOut(out OggPacket packet))
        {
            stream.PacketIn(packet);
            WritePages(stream, file, flush: false);
        }
    }

    private static void WritePages(OggStream stream, Stream file, bool flush)
    {
        while (stream.PageOut(out OggPage page, flush))
        {
            file.Write(page.Header);
            file.Write(page.Body);
        }
    }
}
