using System.Buffers.Binary;

namespace Tessaroon.Engine;

/// <summary>
/// The silence that an mp3 encoder has put around a song, as its first frame names it. Left in, the song would start about
/// 25 ms late, and its level would be out of step.
/// </summary>
/// <param name="Start">In frames of sound, with what a decoder adds itself.</param>
/// <param name="End">Likewise.</param>
internal readonly record struct Mp3Padding(int Start, int End)
{
    /// <summary>The overlap of the format's windows delays every decoder by so much.</summary>
    private const int DecoderDelay = 529;

    /// <summary>None where the file does not say; the stream is left at its beginning.</summary>
    public static Mp3Padding Read(Stream file)
    {
        byte[] head = new byte[4096];
        file.Position = FirstFrame(file);
        int count = file.ReadAtLeast(head, head.Length, throwOnEndOfStream: false);
        file.Position = 0;
        return Find(head.AsSpan(0, count).TrimStart((byte)0));
    }

    /// <summary>Behind the titles and pictures that may stand before the sound; some programs put theirs before those of others.</summary>
    private static long FirstFrame(Stream file)
    {
        Span<byte> head = stackalloc byte[10];
        long at = 0;
        while (true)
        {
            file.Position = at;
            int count = file.ReadAtLeast(head, head.Length, throwOnEndOfStream: false);
            if (count < head.Length || !head[..3].SequenceEqual("ID3"u8)) return at;
            int size = head[6] << 21 | head[7] << 14 | head[8] << 7 | head[9];
            bool hasFooter = (head[5] & 0x10) != 0;
            at = Math.Min(file.Length, at + head.Length + size + (hasFooter ? head.Length : 0));
        }
    }

    private static Mp3Padding Find(ReadOnlySpan<byte> frame)
    {
        int at = Math.Max(frame.IndexOf("Xing"u8), frame.IndexOf("Info"u8));
        // Behind the longest side information it is no mark but sound.
        if (at is < 0 or > 64 || at + 8 > frame.Length) return default;
        uint parts = BinaryPrimitives.ReadUInt32BigEndian(frame[(at + 4)..]);
        int encoder = at + 8 + ((parts & 1) != 0 ? 4 : 0) + ((parts & 2) != 0 ? 4 : 0) + ((parts & 4) != 0 ? 100 : 0)
            + ((parts & 8) != 0 ? 4 : 0);
        if (encoder + 24 > frame.Length || frame[encoder] == 0) return default;
        int both = frame[encoder + 21] << 16 | frame[encoder + 22] << 8 | frame[encoder + 23];
        return both == 0 ? default : new Mp3Padding((both >> 12) + DecoderDelay, Math.Max(0, (both & 0xFFF) - DecoderDelay));
    }
}
