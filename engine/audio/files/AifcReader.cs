/*
 * Presents the sound in an aiff file as a wave stream whose samples have the byte order and sign
 * that wave files use. Open walks the file's chunks until it has found both the format and the
 * sound, then passes them to the private constructor, which turns the encoding name into a wave
 * format and a conversion. Read applies that conversion to each block in place. The reader shares
 * its position with the file stream and doesn't dispose it, so the caller must keep the stream
 * open and not move it between reads.
 */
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
    /// <summary>
    /// The file header takes 12 bytes. In the format chunk, channels (2), frame count (4), bits (2)
    /// and rate (10) take 18 bytes, and the four-letter encoding follows.
    /// </summary>
    private const int FirstChunkOffset = 12, ChunkHeaderSize = 8, EncodingOffset = 18, FormatSize = 22;

    private readonly Stream file;
    private readonly long soundStart;
    /// <summary>Number of bytes per sample if their order must be reversed; otherwise 1.</summary>
    private readonly int byteSwapSize;
    /// <summary>
    /// Whether the samples are signed bytes. They must be converted, because samples of one byte are unsigned in wave files.
    /// </summary>
    private readonly bool isSignedByte;

    private AifcReader(Stream file, ReadOnlySpan<byte> format, long soundStart, long soundEnd)
    {
        int channels = BinaryPrimitives.ReadInt16BigEndian(format);
        // Rounds up to whole bytes: 12-bit samples take (12 + 7) / 8 = 2 bytes.
        int bytesPerSample = (BinaryPrimitives.ReadInt16BigEndian(format[6..]) + 7) / 8;
        // The rate is an 80-bit float: a biased exponent, then a 64-bit mantissa with 63
        // fractional bits. For 44100 the stored exponent is 16398, giving -48 here, and the
        // mantissa is 44100 * 2^48, so the product is 44100.
        int exponent = BinaryPrimitives.ReadInt16BigEndian(format[8..]) - 16383 - 63;
        int rate = (int)Math.Round(BinaryPrimitives.ReadUInt64BigEndian(format[10..]) * Math.Pow(2, exponent));
        string encodingName = Encoding.Latin1.GetString(format[EncodingOffset..]);
        (WaveFormatEncoding encoding, int bits, byteSwapSize) = encodingName.ToLowerInvariant() switch
        {
            "none" or "twos" => (WaveFormatEncoding.Pcm, bytesPerSample * 8, bytesPerSample),
            "in24" => (WaveFormatEncoding.Pcm, 24, 3),
            "in32" => (WaveFormatEncoding.Pcm, 32, 4),
            "sowt" => (WaveFormatEncoding.Pcm, bytesPerSample * 8, 1),
            "raw " => (WaveFormatEncoding.Pcm, 8, 1),
            "fl32" => (WaveFormatEncoding.IeeeFloat, 32, 4),
            "fl64" => (WaveFormatEncoding.IeeeFloat, 64, 8),
            "ulaw" => (WaveFormatEncoding.MuLaw, 8, 1),
            "alaw" => (WaveFormatEncoding.ALaw, 8, 1),
            _ => throw new InvalidDataException($"its sound is coded as \"{encodingName}\", which cannot be read from an aiff file"),
        };
        // "raw " is left out because its bytes are unsigned already.
        isSignedByte = encoding == WaveFormatEncoding.Pcm && bits == 8 && encodingName != "raw ";
        int frameSize = channels * bits / 8;
        WaveFormat = WaveFormat.CreateCustomFormat(encoding, rate, channels, rate * frameSize, frameSize, bits);
        this.file = file;
        this.soundStart = soundStart;
        Length = soundEnd - soundStart;
        // Moves the file to the first sample, since Open leaves it wherever the chunk search
        // ended.
        Position = 0;
    }

    public override WaveFormat WaveFormat { get; }
    public override long Length { get; }
    public override long Position { get => file.Position - soundStart; set => file.Position = soundStart + value; }

    public static WaveStream Open(Stream file)
    {
        // The encoding is preset to "NONE" because a plain aiff format chunk ends before that
        // field.
        Span<byte> header = stackalloc byte[ChunkHeaderSize], format = stackalloc byte[FormatSize];
        "NONE"u8.CopyTo(format[EncodingOffset..]);
        long length = file.Length, soundStart = 0, soundEnd = 0;
        bool hasFormat = false;
        // The two chunks may come in either order. A soundStart of 0 means not found, as sound
        // can't begin inside the file header.
        for (long chunkStart = FirstChunkOffset; chunkStart + ChunkHeaderSize <= length && !(hasFormat && soundStart > 0);)
        {
            file.Position = chunkStart;
            file.ReadExactly(header);
            long size = BinaryPrimitives.ReadUInt32BigEndian(header[4..]);
            if (header.StartsWith("COMM"u8))
            {
                // A short chunk fills only the first 18 bytes, so the preset encoding survives.
                file.ReadExactly(size < FormatSize ? format[..EncodingOffset] : format);
                hasFormat = true;
            }
            else if (header.StartsWith("SSND"u8))
            {
                // The sound chunk starts with an offset and a block size. This reuses the header
                // buffer, so the chunk's size must have been taken from it before.
                file.ReadExactly(header);
                soundStart = file.Position + BinaryPrimitives.ReadUInt32BigEndian(header);
                // A recorder that was interrupted hasn't written the length.
                soundEnd = size > ChunkHeaderSize ? Math.Min(chunkStart + ChunkHeaderSize + size, length) : length;
            }
            // Chunks are padded to an even length: one of 5 bytes advances by 8 + 5 + 1 = 14.
            chunkStart += ChunkHeaderSize + size + size % 2;
        }
        if (!hasFormat || soundStart == 0) throw new InvalidDataException("it holds no aiff sound");
        return new AifcReader(file, format, soundStart, soundEnd);
    }

    public override int Read(byte[] buffer, int offset, int count) => Read(buffer.AsSpan(offset, count));

    public override int Read(Span<byte> buffer)
    {
        // Stops at the end of the sound, so that chunks after it aren't played. At the end the
        // buffer becomes empty and the result is 0.
        buffer = buffer[..(int)Math.Clamp(Length - Position, 0, buffer.Length)];
        int count = file.ReadAtLeast(buffer, buffer.Length, throwOnEndOfStream: false);
        // Reverses complete samples only, counted from the buffer's start, so reads must begin and
        // end on sample boundaries.
        if (byteSwapSize > 1)
            for (int index = 0; index + byteSwapSize <= count; index += byteSwapSize) buffer.Slice(index, byteSwapSize).Reverse();
        if (isSignedByte)
            foreach (ref byte sample in buffer) sample ^= 0x80;
        return count;
    }
}
