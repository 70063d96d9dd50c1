using System.Buffers.Binary;
using System.Text;
using NAudio.Wave;

namespace Tessaroon.Engine;

/// <summary>
/// Reads aiff files whose samples are not the usual ones: macOS writes them in the order of wave files, and editors write floating ones.
/// </summary>
internal sealed class AifcReader : WaveStream
{
    private const int FirstChunk = 12, ChunkHead = 8, FormatBytes = 22;

    private readonly Stream file;
    private readonly long start;
    /// <summary>How many bytes stand in the other order.</summary>
    private readonly int swapped;

    private AifcReader(Stream file, ReadOnlySpan<byte> format, string code, long start, long length)
    {
        int channels = BinaryPrimitives.ReadInt16BigEndian(format), bits = BinaryPrimitives.ReadInt16BigEndian(format[6..]);
        int exponent = BinaryPrimitives.ReadInt16BigEndian(format[8..]) - 16383 - 63;
        int rate = (int)Math.Round(BinaryPrimitives.ReadUInt64BigEndian(format[10..]) * Math.Pow(2, exponent));
        (WaveFormatEncoding encoding, bits, swapped) = code.ToLowerInvariant() switch
        {
            "sowt" => (WaveFormatEncoding.Pcm, (bits + 7) / 8 * 8, 1),
            "fl32" => (WaveFormatEncoding.IeeeFloat, 32, 4),
            "fl64" => (WaveFormatEncoding.IeeeFloat, 64, 8),
            "ulaw" => (WaveFormatEncoding.MuLaw, 8, 1),
            "alaw" => (WaveFormatEncoding.ALaw, 8, 1),
            _ => throw new InvalidDataException($"its sound is coded as \"{code}\", which cannot be read from an aiff file"),
        };
        int frame = channels * bits / 8;
        WaveFormat = WaveFormat.CreateCustomFormat(encoding, rate, channels, rate * frame, frame, bits);
        (this.file, this.start, Length) = (file, start, length);
        Position = 0;
    }

    public override WaveFormat WaveFormat { get; }
    public override long Length { get; }
    public override long Position { get => file.Position - start; set => file.Position = start + value; }

    /// <summary>The usual ones are read by the library.</summary>
    public static WaveStream Open(Stream file)
    {
        Span<byte> head = stackalloc byte[ChunkHead], format = stackalloc byte[FormatBytes];
        string code = "NONE";
        for (long next = FirstChunk; next + ChunkHead <= file.Length;)
        {
            file.Position = next;
            file.ReadExactly(head);
            long size = BinaryPrimitives.ReadUInt32BigEndian(head[4..]);
            if (head.StartsWith("COMM"u8) && size >= FormatBytes)
            {
                file.ReadExactly(format);
                code = Encoding.Latin1.GetString(format[18..]);
            }
            else if (head.StartsWith("SSND"u8) && code is not ("NONE" or "twos"))
            {
                file.ReadExactly(head);
                long first = file.Position + BinaryPrimitives.ReadUInt32BigEndian(head);
                return new AifcReader(file, format, code, first, Math.Min(next + ChunkHead + size, file.Length) - first);
            }
            next += ChunkHead + size + size % 2;
        }
        file.Position = 0;
        return new AiffFileReader(file);
    }

    public override int Read(byte[] buffer, int offset, int count) => Read(buffer.AsSpan(offset, count));

    public override int Read(Span<byte> buffer)
    {
        buffer = buffer[..(int)Math.Clamp(Length - Position, 0, buffer.Length)];
        int count = file.ReadAtLeast(buffer, buffer.Length, throwOnEndOfStream: false);
        if (swapped > 1)
            for (int at = 0; at + swapped <= count; at += swapped) buffer.Slice(at, swapped).Reverse();
        return count;
    }
}
