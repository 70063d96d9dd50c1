using System.Buffers.Binary;
using NLayer;

namespace Tessaroon.Engine;

/// <summary>
/// Information that an encoder writes to the first frame instead of sound: how much silence it has added around the song. If that
/// were left in, the song would start about 25 ms late and be out of step with its level.
/// </summary>
/// <param name="StartSilenceSamples">Silence at the start in samples, including the delay that every decoder adds.</param>
/// <param name="EndSilenceSamples">Silence at the end in samples, less the same delay.</param>
/// <param name="FrameCount">Number of mp3 frames that follow; 0 if unknown, or if another song is joined to this one.</param>
internal readonly record struct Mp3EncoderInfo(int StartSilenceSamples, int EndSilenceSamples, long FrameCount)
{
    /// <summary>Number of bytes to read for all of the information.</summary>
    public const int Length = 200;
    /// <summary>Delay of every decoder in samples, caused by the overlapping windows of the format.</summary>
    private const int DecoderDelaySamples = 529;
    private const int VbriOffset = 36, SeekTableLength = 100, SilenceOffset = 21;

    /// <summary>Null if the first frame is an ordinary one.</summary>
    /// <param name="bytes">Content of the file from the frame on.</param>
    /// <param name="fileLength">Length of the file from the frame on.</param>
    public static Mp3EncoderInfo? Find(ReadOnlySpan<byte> bytes, Mp3Header header, long fileLength)
    {
        if (header.Layer != MpegLayer.LayerIII || bytes.Length < Length) return null;
        if (bytes[VbriOffset..].StartsWith("VBRI"u8)) return default(Mp3EncoderInfo);
        // The offset of the information doesn't include a checksum, even if the frame has one.
        ReadOnlySpan<byte> rest = bytes[(Mp3Header.Length + header.SideInfoLength)..];
        if (!rest.StartsWith("Xing"u8) && !rest.StartsWith("Info"u8)) return null;
        uint flags = BinaryPrimitives.ReadUInt32BigEndian(rest[4..]);
        rest = rest[8..];
        uint frames = ReadOptional(ref rest, (flags & 1) != 0), length = ReadOptional(ref rest, (flags & 2) != 0);
        if (frames == 0 && length == 0) return null;
        if ((flags & 4) != 0) rest = rest[SeekTableLength..];
        ReadOptional(ref rest, (flags & 8) != 0);
        // Only some encoders state the length of the silence. Others store something else in its place.
        if (!rest.StartsWith("LAME"u8) && !rest.StartsWith("Lavc"u8) && !rest.StartsWith("Lavf"u8)) return default(Mp3EncoderInfo);
        uint packedSilence = BinaryPrimitives.ReadUInt32BigEndian(rest[SilenceOffset..]) >> 8;
        bool isJoined = length > 0 && fileLength > length + length / 16;
        return new Mp3EncoderInfo((int)(packedSilence >> 12) + DecoderDelaySamples,
            Math.Max(0, (int)(packedSilence & 0xFFF) - DecoderDelaySamples), isJoined ? 0 : frames);
    }

    private static uint ReadOptional(ref ReadOnlySpan<byte> rest, bool isPresent)
    {
        if (!isPresent) return 0;
        uint value = BinaryPrimitives.ReadUInt32BigEndian(rest);
        rest = rest[4..];
        return value;
    }
}
