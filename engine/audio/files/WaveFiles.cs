using System.Text;
using NAudio.Wave;

namespace Tessaroon.Engine;

/// <summary>Opens wave files, also those whose recorder was stopped before it could write how long they are.</summary>
internal static class WaveFiles
{
    private const int FirstChunk = 12, ChunkHead = 8;

    public static WaveStream Open(Stream file) => FindUnfinished(file) is { } format
        ? new RawSourceWaveStream(file, format)
        : new WaveFileReader(file);

    /// <summary>The format of such a file, which is then left where its sound begins. All others are left at their beginning.</summary>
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
