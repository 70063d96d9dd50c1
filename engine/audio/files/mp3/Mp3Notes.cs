using System.Buffers.Binary;
using NLayer;

namespace Tessaroon.Engine;

/// <summary>
/// What an encoder has written into the first frame in place of sound: how much silence it has put around the song. Left in, the song
/// would start about 25 ms late, and its level would be out of step.
/// </summary>
/// <param name="Start">In frames of sound, with what every decoder adds itself.</param>
/// <param name="End">Likewise.</param>
/// <param name="Frames">So many frames of the file follow; 0 when it does not say, or when another song is joined to this one.</param>
internal readonly record struct Mp3Notes(int Start, int End, long Frames)
{
    /// <summary>All of them stand in so many bytes.</summary>
    public const int Length = 200;
    /// <summary>The overlap of the format's windows delays every decoder by so much.</summary>
    private const int DecoderDelay = 529;
    private const int OtherNotesAt = 36, ContentsLength = 100, SilenceAt = 21;

    /// <summary>None when the first frame is an ordinary one.</summary>
    /// <param name="bytes">From the frame on.</param>
    /// <param name="fileLength">Likewise.</param>
    public static Mp3Notes? In(ReadOnlySpan<byte> bytes, Mp3Header header, long fileLength)
    {
        if (header.Layer != MpegLayer.LayerIII || bytes.Length < Length) return null;
        if (bytes[OtherNotesAt..].StartsWith("VBRI"u8)) return default(Mp3Notes);
        // At the same place where a checksum moves the sound itself.
        ReadOnlySpan<byte> rest = bytes[(Mp3Header.Length + header.InfoLength)..];
        if (!rest.StartsWith("Xing"u8) && !rest.StartsWith("Info"u8)) return null;
        uint parts = BinaryPrimitives.ReadUInt32BigEndian(rest[4..]);
        rest = rest[8..];
        uint frames = Take(ref rest, (parts & 1) != 0), length = Take(ref rest, (parts & 2) != 0);
        if (frames == 0 && length == 0) return null;
        if ((parts & 4) != 0) rest = rest[ContentsLength..];
        Take(ref rest, (parts & 8) != 0);
        // Others leave something else there.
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
