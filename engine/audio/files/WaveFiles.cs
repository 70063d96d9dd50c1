using System.Text;
using NAudio.Wave;

namespace Tessaroon.Engine;

/// <summary>Opens wave files, including those whose recorder was interrupted before it could write their length.</summary>
internal static class WaveFiles
{
    private const int FirstChunkOffset = 12, ChunkHeaderSize = 8;

    public static WaveStream Open(Stream file) => ReadInterruptedFormat(file) is { } format
        ? new RawSourceWaveStream(file, format)
        : new WaveFileReader(file);

    /// <summary>
    /// The format of an interrupted recording, whose header doesn't contain its length; leaves the file at the start of the
    /// sound. Null for all other files, which are left at their beginning.
    /// </summary>
    private static WaveFormat? ReadInterruptedFormat(Stream file)
    {
        using var reader = new BinaryReader(file, Encoding.Latin1, leaveOpen: true);
        if (file.Length < FirstChunkOffset) return null;
        file.Position = 4;
        long statedEnd = ChunkHeaderSize + reader.ReadUInt32(), chunkStart = FirstChunkOffset;
        WaveFormat? format = null;
        while (statedEnd < file.Length && chunkStart + ChunkHeaderSize <= file.Length)
        {
            file.Position = chunkStart;
            string chunkName = new(reader.ReadChars(4));
            uint size = reader.ReadUInt32();
            if (chunkName == "fmt ") format = WaveFormat.FromFormatChunk(reader, (int)size);
            else if (chunkName == "data" && size == 0 && statedEnd <= file.Position) return format;
            else if (chunkName == "data") break;
            chunkStart += ChunkHeaderSize + size + size % 2;
        }
        file.Position = 0;
        return null;
    }
}
