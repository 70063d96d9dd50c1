using System.Buffers.Binary;
using NLayer;

namespace Tessaroon.Engine;

/// <summary>
/// Information that an encoder writes to the first frame instead of sound: how much silence it has added around the song. If that
/// were left in, the song would start about 25 ms late and be out of step with its level.
/// </summary>
/// <param name="Start">Silence at the start in samples, including the delay that every decoder adds.</param>
/// <param name="End">Silence at the end in samples, less the same delay.</param>
/// <param name="Frames">Number of mp3 frames that follow; 0 if unknown, or if another song is joined to this one.</param>
internal readonly record struct Mp3Notes(int Start, int End, long Frames)
{
    /// <summary>Number of bytes to read for all of the information.</summary>
    public const int Length = 200;
    /// <summary>Delay of every decoder in samples, caused by the overlapping windows of the format.</summary>
    private const int DecoderDelay = 529;
    private const int OtherNotesAt = 36, ContentsLength = 100, SilenceAt = 21;

    /// <summary>Null if the first frame is an ordinary one.</summary>
    /// <param name="bytes">Content of the file from the frame on.</param>
    /// <param name="fileLength">Length of the file from the frame on.</param>
    public static Mp3Notes? In(ReadOnlySpan<byte> bytes, Mp3Header header, long fileLength)
    {
        if (header.Layer != MpegLayer.LayerIII || bytes.Length < Length) return null;
        if (bytes[OtherNotesAt..].StartsWith("VBRI"u8)) return default(Mp3Notes);
        // The offset of the information doesn't include a checksum, even if the frame has one.
        ReadOnlySpan<byte> rest = bytes[(Mp3Header.Length + header.InfoLength)..];
        if (!rest.StartsWith("Xing"u8) && !rest.StartsWith("Info"u8)) return null;
        uint parts = BinaryPrimitives.ReadUInt32BigEndian(rest[4..]);
        rest = rest[8..];
        uint frames = Take(ref rest, (parts & 1) != 0), length = Take(ref rest, (parts & 2) != 0);
        if (frames == 0 && length == 0) return null;
        if ((parts & 4) != 0) rest = rest[ContentsLength..];
        Take(ref rest, (parts & 8) != 0);
        // Only some encoders state the length of the silence. Others store something else in its place.
        if (!rest.StartsWith("LAME"u8) && !rest.StartsWith("Lavc"u8) && !rest.StartsWith("Lavf"u8)) return default(Mp3Notes);
        uint both = BinaryPrimitives.ReadUInt32BigEndian(rest[SilenceAt..]) >> 8;
        bool isJoined = length > 0 && fileLength > length + length / 16;
        return new Mp3Notes((int)(both >> 12) + DecoderDelay, Math.Max(0, (int)(both & 0xFFF) - DecoderDelay), isJoined ? 0 : frames);
    }

    private static uint Take(ref ReadOnlySpan<byte> rest, bool isThere)
    {
        if (!isThere) return 0;
        uint value = BinaryPrimitives.ReadUInt32BigEndian(rest);
        rest = rest[4..];
        return value;
    }
}
