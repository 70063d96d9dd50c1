using System.Buffers.Binary;
using System.Text;
using NAudio.Wave;

namespace Tessaroon.Engine;

/// <summary>
/// Reads aiff files. Their samples are usually big-endian integers, but macOS writes little-endian ones, and some audio editors
/// write floating-point ones.
/// </summary>
internal sealed class AifcReader : WaveStream
{
    private const int FirstChunk = 12, ChunkHead = 8, CodeAt = 18, FormatBytes = 22;

    private readonly Stream file;
    private readonly long start;
    /// <summary>Number of bytes per sample if their order must be reversed; otherwise 1.</summary>
    private readonly int swapped;
    /// <summary>
    /// Whether the samples are signed bytes. They must be converted, because samples of one byte are unsigned in wave files.
    /// </summary>
    private readonly bool isSignedByte;

    private AifcReader(Stream file, ReadOnlySpan<byte> format, long start, long end)
    {
        int channels = BinaryPrimitives.ReadInt16BigEndian(format);
        int bytes = (BinaryPrimitives.ReadInt16BigEndian(format[6..]) + 7) / 8;
        int exponent = BinaryPrimitives.ReadInt16BigEndian(format[8..]) - 16383 - 63;
        int rate = (int)Math.Round(BinaryPrimitives.ReadUInt64BigEndian(format[10..]) * Math.Pow(2, exponent));
        string code = Encoding.Latin1.GetString(format[CodeAt..]);
        (WaveFormatEncoding encoding, int bits, swapped) = code.ToLowerInvariant() switch
        {
            "none" or "twos" => (WaveFormatEncoding.Pcm, bytes * 8, bytes),
            "in24" => (WaveFormatEncoding.Pcm, 24, 3),
            "in32" => (WaveFormatEncoding.Pcm, 32, 4),
            "sowt" => (WaveFormatEncoding.Pcm, bytes * 8, 1),
            "raw " => (WaveFormatEncoding.Pcm, 8, 1),
            "fl32" => (WaveFormatEncoding.IeeeFloat, 32, 4),
            "fl64" => (WaveFormatEncoding.IeeeFloat, 64, 8),
            "ulaw" => (WaveFormatEncoding.MuLaw, 8, 1),
            "alaw" => (WaveFormatEncoding.ALaw, 8, 1),
            _ => throw new InvalidDataException($"its sound is coded as \"{code}\", which cannot be read from an aiff file"),
        };
        isSignedByte = encoding == WaveFormatEncoding.Pcm && bits == 8 && code != "raw ";
        int frame = channels * bits / 8;
        WaveFormat = WaveFormat.CreateCustomFormat(encoding, rate, channels, rate * frame, frame, bits);
        (this.file, this.start, Length) = (file, start, end - start);
        Position = 0;
    }

    public override WaveFormat WaveFormat { get; }
    public override long Length { get; }
    public override long Position { get => file.Position - start; set => file.Position = start + value; }

    public static WaveStream Open(Stream file)
    {
        Span<byte> head = stackalloc byte[ChunkHead], format = stackalloc byte[FormatBytes];
        "NONE"u8.CopyTo(format[CodeAt..]);
        long length = file.Length, start = 0, end = 0;
        bool hasFormat = false;
        for (long next = FirstChunk; next + ChunkHead <= length && !(hasFormat && start > 0);)
        {
            file.Position = next;
            file.ReadExactly(head);
            long size = BinaryPrimitives.ReadUInt32BigEndian(head[4..]);
            if (head.StartsWith("COMM"u8))
            {
                file.ReadExactly(size < FormatBytes ? format[..CodeAt] : format);
                hasFormat = true;
            }
            else if (head.StartsWith("SSND"u8))
            {
                file.ReadExactly(head);
                start = file.Position + BinaryPrimitives.ReadUInt32BigEndian(head);
                // A recorder that was interrupted hasn't written the length.
                end = size > ChunkHead ? Math.Min(next + ChunkHead + size, length) : length;
            }
            next += ChunkHead + size + size % 2;
        }
        if (!hasFormat || start == 0) throw new InvalidDataException("it holds no aiff sound");
        return new AifcReader(file, format, start, end);
    }

    public override int Read(byte[] buffer, int offset, int count) => Read(buffer.AsSpan(offset, count));

    public override int Read(Span<byte> buffer)
    {
        buffer = buffer[..(int)Math.Clamp(Length - Position, 0, buffer.Length)];
        int count = file.ReadAtLeast(buffer, buffer.Length, throwOnEndOfStream: false);
        if (swapped > 1)
            for (int at = 0; at + swapped <= count; at += swapped) buffer.Slice(at, swapped).Reverse();
        if (isSignedByte)
            foreach (ref byte sample in buffer) sample ^= 0x80;
        return count;
    }
}
