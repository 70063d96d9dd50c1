using OggVorbisEncoder;

namespace Tessaroon.Studio;

/// <summary>Writes finished sounds: short ones as plain samples, long ones compressed.</summary>
public static class SoundFile
{
    public static void WriteWav(string path, Track track, bool isStereo)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        int channels = isStereo ? 2 : 1, bytes = track.Frames * channels * 2;
        using var writer = new BinaryWriter(File.Create(path));
        writer.Write("RIFF"u8);
        writer.Write(36 + bytes);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)channels);
        writer.Write(Track.Rate);
        writer.Write(Track.Rate * channels * 2);
        writer.Write((short)(channels * 2));
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(bytes);
        for (int i = 0; i < track.Frames; i++)
        {
            if (isStereo)
            {
                writer.Write(ToShort(track.Left[i]));
                writer.Write(ToShort(track.Right[i]));
            }
            else writer.Write(ToShort((track.Left[i] + track.Right[i]) / 2));
        }
    }

    public static void WriteOgg(string path, Track track, float quality = 0.6f)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using FileStream file = File.Create(path);
        // A fixed serial number, so that rendering again changes nothing.
        var stream = new OggStream(1);
        var comments = new Comments();
        comments.AddTag("ENCODER", "Tessaroon studio");
        VorbisInfo info = VorbisInfo.InitVariableBitRate(2, Track.Rate, quality);
        stream.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        stream.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(comments));
        stream.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));
        Flush(stream, file, force: true);
        ProcessingState state = ProcessingState.Create(info);
        const int block = 1024;
        for (int start = 0; start <= track.Frames; start += block)
        {
            int length = Math.Min(block, track.Frames - start);
            if (length > 0) state.WriteData([track.Left, track.Right], length, start);
            else state.WriteEndOfStream();
            if (length < block && length > 0) state.WriteEndOfStream();
            while (!stream.Finished && state.PacketOut(out OggPacket packet))
            {
                stream.PacketIn(packet);
                Flush(stream, file, force: false);
            }
        }
        Flush(stream, file, force: true);
    }

    private static void Flush(OggStream stream, Stream file, bool force)
    {
        while (stream.PageOut(out OggPage page, force))
        {
            file.Write(page.Header);
            file.Write(page.Body);
        }
    }

    private static short ToShort(float sample) => (short)Math.Round(Math.Clamp(sample, -1, 1) * 32767);
}
