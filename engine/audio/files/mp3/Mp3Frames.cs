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
    private const int FramesToBeSure = 3;
    /// <summary>Maximum number of bytes, besides tags, before the first frame. Files with more don't count as mp3.</summary>
    private const int MostJunk = 1 << 17;
    private const int TitlesHead = 10, ApeHead = 32, OldTitles = 128;

    private readonly FileWindow window = new(file);
    private readonly long length = RandomAccess.GetLength(file);

    public static bool AreIn(SafeFileHandle file) => new Mp3Frames(file).Find(default).Any();

    /// <summary>Offset after all tags at the start. There may be several: some programs put theirs before others.</summary>
    public static long EndOfTitles(SafeFileHandle file)
    {
        var frames = new Mp3Frames(file);
        long at = 0;
        while (frames.TitlesAt(at) is > 0 and var titles) at += titles;
        return at;
    }

    public IEnumerable<Mp3FramePlace> Find(CancellationToken stop)
    {
        Mp3FramePlace? last = null;
        int junk = 0;
        for (long at = 0; at < length && (last != null || junk < MostJunk);)
        {
            stop.ThrowIfCancellationRequested();
            if (TitlesAt(at) is > 0 and var titles) at += titles;
            else if (HeaderAt(at, last?.Header) is { } header && (last != null && junk == 0 || AreFramesAt(at, header)))
            {
                var frame = new Mp3FramePlace(at, header.FrameLength, header, junk);
                yield return frame;
                (last, junk) = (frame, 0);
                at += frame.Length;
            }
            else (at, junk) = (at + 1, junk + 1);
        }
    }

    /// <summary>Length of the tag that begins at an offset; 0 if none does.</summary>
    private long TitlesAt(long at)
    {
        ReadOnlySpan<byte> head = window.At(at, ApeHead);
        long titles = 0;
        if (head.StartsWith("TAG"u8)) titles = OldTitles;
        else if (head.StartsWith("ID3"u8) && head.Length >= TitlesHead)
        {
            bool hasFoot = (head[5] & 0x10) != 0;
            titles = TitlesHead + (head[6] << 21 | head[7] << 14 | head[8] << 7 | head[9]) + (hasFoot ? TitlesHead : 0);
        }
        else if (head.StartsWith("APETAGEX"u8) && head.Length == ApeHead)
            titles = ApeHead + BinaryPrimitives.ReadUInt32LittleEndian(head[12..]);
        // Some tags claim to be longer than the file.
        return at + titles <= length ? titles : 0;
    }

    /// <summary>Null if there is no frame, or only one in another format than the song's.</summary>
    private Mp3Header? HeaderAt(long at, Mp3Header? song) =>
        Mp3Header.TryRead(window.At(at, Mp3Header.Length), out Mp3Header header) && (song == null || header.IsOfSameSong(song.Value))
            ? header
            : null;

    private bool AreFramesAt(long at, Mp3Header first)
    {
        for (int i = 0; i < FramesToBeSure && at < length && TitlesAt(at) == 0; i++)
        {
            if (HeaderAt(at, first) is not { } header) return false;
            at += header.FrameLength;
        }
        return true;
    }
}
