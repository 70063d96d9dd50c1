using NVorbis.Contracts;

namespace Tessaroon.Engine;

/// <summary>
/// Reads an ogg file packet by packet where the decoder's own reader would lose one: where a packet fills a page to its end, and only
/// the next page says that it was whole. From there on the song would be ahead of its level.
/// </summary>
internal sealed class OggPackets(Stream file) : IPacketProvider
{
    private const int HeadBytes = 27, GranuleAt = 6, SerialAt = 14, SegmentCountAt = 26;
    /// <summary>One of so many bytes goes on in the next.</summary>
    private const int FullSegment = 255;

    private readonly byte[] head = new byte[HeadBytes];
    private readonly Queue<Packet> whole = new();
    private readonly List<byte> begun = [];
    private byte[] segments = [];

    public bool CanSeek => false;
    public int StreamSerial => BitConverter.ToInt32(head, SerialAt);

    /// <summary>Looks at the beginnings of all pages. Several streams in one file are left to the decoder.</summary>
    public static bool AreNeededFor(string path)
    {
        using FileStream file = File.OpenRead(path);
        var pages = new OggPackets(file);
        int? serial = null;
        bool isFilled = false, isNeeded = false;
        while (pages.ReadHead())
        {
            serial ??= pages.StreamSerial;
            if (serial != pages.StreamSerial) return false;
            isNeeded |= isFilled && pages.segments is [0, ..];
            isFilled = pages.segments is [.., FullSegment];
            file.Position += pages.segments.Sum(static size => size);
        }
        return isNeeded;
    }

    public IPacket? PeekNextPacket()
    {
        while (whole.Count == 0 && ReadPage()) { }
        return whole.TryPeek(out Packet? next) ? next : null;
    }

    public IPacket? GetNextPacket()
    {
        IPacket? next = PeekNextPacket();
        if (next != null) whole.Dequeue();
        return next;
    }

    public long GetGranuleCount() => throw new NotSupportedException();
    public long SeekTo(long granulePos, int preRoll, GetPacketGranuleCount getPacketGranuleCount) => throw new NotSupportedException();

    private bool ReadHead()
    {
        if (file.ReadAtLeast(head, HeadBytes, throwOnEndOfStream: false) < HeadBytes || !head.AsSpan().StartsWith("OggS"u8)) return false;
        segments = new byte[head[SegmentCountAt]];
        return file.ReadAtLeast(segments, segments.Length, throwOnEndOfStream: false) == segments.Length;
    }

    private bool ReadPage()
    {
        if (!ReadHead()) return false;
        var content = new byte[segments.Sum(static size => size)];
        if (file.ReadAtLeast(content, content.Length, throwOnEndOfStream: false) < content.Length) return false;
        Packet? last = null;
        int at = 0;
        foreach (byte size in segments)
        {
            begun.AddRange(content.AsSpan(at, size));
            at += size;
            if (size == FullSegment) continue;
            whole.Enqueue(last = new Packet([.. begun]));
            begun.Clear();
        }
        if (last == null) return true;
        last.GranulePosition = BitConverter.ToInt64(head, GranuleAt);
        last.IsEndOfStream = file.Position == file.Length;
        return true;
    }

    private sealed class Packet(byte[] content) : NVorbis.DataPacket
    {
        private int at;

        protected override int TotalBits => 8 * content.Length;
        protected override int ReadNextByte() => at < content.Length ? content[at++] : -1;

        public override void Reset()
        {
            at = 0;
            base.Reset();
        }
    }
}
