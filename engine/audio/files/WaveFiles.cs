using System.Text;
using NAudio.Wave;

namespace Tessaroon.Engine;

/// <summary>Opens wave files, including those whose recorder was interrupted before it could write their length.</summary>
internal static class WaveFiles
{
    private const int FirstChunk = 12, ChunkHead = 8;

    public static WaveStream Open(Stream file) => FindUnfinished(file) is { } format
        ? new RawSourceWaveStream(file, format)
        : new WaveFileReader(file);

    /// <summary>
    /// The format of an interrupted recording, whose header doesn't contain its length; leaves the file at the start of the
    /// sound. Null for all other files, which are left at their beginning.
    /// </summary>
    private static WaveFormat? FindUnfinished(Stream file)
    {
        using var reader = new BinaryReader(file, Encoding.Latin1, leaveOpen: true);
        if (file.Length < FirstChunk) return null;
        file.Position = 4;
        long end = ChunkHead + reader.ReadUInt32(), next = FirstChunk;
        WaveFormat? format = null;
        while (end < file.Length && next + ChunkHead <= file.Length)
        {
            file.Position = next;
            string name = new(reader.ReadChars(4));
            uint size = reader.ReadUInt32();
            if (name == "fmt ") format = WaveFormat.FromFormatChunk(reader, (int)size);
            else if (name == "data" && size == 0 && end <= file.Position) return format;
            else if (name == "data") break;
            next += ChunkHead + size + size % 2;
        }
        file.Position = 0;
        return null;
    }
}
