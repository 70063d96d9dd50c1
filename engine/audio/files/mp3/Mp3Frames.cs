using System.Buffers.Binary;
using Microsoft.Win32.SafeHandles;

namespace Tessaroon.Engine;

/// <summary>
/// Finds the frames of an mp3 file among everything else that it may contain: tags, covers, zeros, the rest of a frame that was
/// cut, or the header of a wave file.
/// </summary>
internal sealed class Mp3Frames(SafeFileHandle file)
{
    /// <summary>Consecutive frames that prove the first one to be real: a frame's short marker can occur by chance.</summary>
    private const int MinConsecutiveFrames = 3;
    /// <summary>Maximum number of bytes, besides tags, before the first frame. Files with more don't count as mp3.</summary>
    private const int MaxJunkBytes = 1 << 17;
    private const int Id3HeaderSize = 10, ApeHeaderSize = 32, Id3v1Size = 128;

    private readonly FileWindow window = new(file);
    private readonly long length = RandomAccess.GetLength(file);

    public static bool IsMp3(SafeFileHandle file) => new Mp3Frames(file).Find(default).Any();

    /// <summary>Offset after all tags at the start. There may be several: some programs put theirs before others.</summary>
    public static long FindEndOfTags(SafeFileHandle file)
    {
        var frames = new Mp3Frames(file);
        long offset = 0;
        while (frames.TagLengthAt(offset) is > 0 and var tagLength) offset += tagLength;
        return offset;
    }

    public IEnumerable<Mp3FramePosition> Find(CancellationToken stop)
    {
        Mp3FramePosition? last = null;
        int junkBytes = 0;
        for (long offset = 0; offset < length && (last != null || junkBytes < MaxJunkBytes);)
        {
            stop.ThrowIfCancellationRequested();
            if (TagLengthAt(offset) is > 0 and var tagLength) offset += tagLength;
            else if (HeaderAt(offset, last?.Header) is { } header && (last != null && junkBytes == 0 || AreFramesAt(offset, header)))
            {
                var frame = new Mp3FramePosition(offset, header.FrameLength, header, junkBytes);
                yield return frame;
                (last, junkBytes) = (frame, 0);
                offset += frame.Length;
            }
            else (offset, junkBytes) = (offset + 1, junkBytes + 1);
        }
    }

    /// <summary>Length of the tag that begins at an offset; 0 if none does.</summary>
    private long TagLengthAt(long offset)
    {
        ReadOnlySpan<byte> header = window.Read(offset, ApeHeaderSize);
        long tagLength = 0;
        if (header.StartsWith("TAG"u8)) tagLength = Id3v1Size;
        else if (header.StartsWith("ID3"u8) && header.Length >= Id3HeaderSize)
        {
            bool hasFooter = (header[5] & 0x10) != 0;
            tagLength = Id3HeaderSize + (header[6] << 21 | header[7] << 14 | header[8] << 7 | header[9]) + (hasFooter ? Id3HeaderSize : 0);
        }
        else if (header.StartsWith("APETAGEX"u8) && header.Length == ApeHeaderSize)
            tagLength = ApeHeaderSize + BinaryPrimitives.ReadUInt32LittleEndian(header[12..]);
        // Some tags claim to be longer than the file.
        return offset + tagLength <= length ? tagLength : 0;
    }

    /// <summary>Null if there is no frame, or only one in another format than the song's.</summary>
    private Mp3Header? HeaderAt(long offset, Mp3Header? songHeader) =>
        Mp3Header.TryRead(window.Read(offset, Mp3Header.Length), out Mp3Header header)
            && (songHeader == null || header.IsOfSameSong(songHeader.Value))
            ? header
            : null;

    private bool AreFramesAt(long offset, Mp3Header first)
    {
        for (int i = 0; i < MinConsecutiveFrames && offset < length && TagLengthAt(offset) == 0; i++)
        {
            if (HeaderAt(offset, first) is not { } header) return false;
            offset += header.FrameLength;
        }
        return true;
    }
}
