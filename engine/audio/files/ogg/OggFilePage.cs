using System.Buffers.Binary;

namespace Tessaroon.Engine;

/// <summary>One page of an ogg file, up to 64 KB: parts of one stream's packets, and a checksum.</summary>
internal readonly ref struct OggFilePage
{
    public const int MaxBytes = HeaderLength + byte.MaxValue + byte.MaxValue * FullSegmentLength;
    /// <summary>Length of a segment (lacing value) after which the packet continues, possibly on the next page.</summary>
    public const int FullSegmentLength = 255;
    private const int HeaderLength = 27, ChecksumOffset = 22;

    private static readonly uint[][] checksumTables = MakeChecksumTables();

    private OggFilePage(ReadOnlySpan<byte> bytes) => Bytes = bytes;

    public ReadOnlySpan<byte> Bytes { get; }
    public bool ContinuesPacket => (Bytes[5] & 1) != 0;
    public bool BeginsStream => (Bytes[5] & 2) != 0;
    public bool EndsStream => (Bytes[5] & 4) != 0;
    /// <summary>End of the last packet that ends on this page, in frames (granule position); negative if none does.</summary>
    public long EndFrame => BinaryPrimitives.ReadInt64LittleEndian(Bytes[6..]);
    public int StreamSerial => BinaryPrimitives.ReadInt32LittleEndian(Bytes[14..]);
    public int PageNumber => BinaryPrimitives.ReadInt32LittleEndian(Bytes[18..]);
    public ReadOnlySpan<byte> Segments => Bytes.Slice(HeaderLength, Bytes[HeaderLength - 1]);
    public int BodyOffset => HeaderLength + Segments.Length;
    public ReadOnlySpan<byte> Body => Bytes[BodyOffset..];

    /// <summary>Reads a page; false if no complete and undamaged page begins here.</summary>
    public static bool TryRead(ReadOnlySpan<byte> file, out OggFilePage page)
    {
        page = default;
        if (file.Length < HeaderLength || !file.StartsWith("OggS"u8) || file.Length < HeaderLength + file[HeaderLength - 1]) return false;
        int length = HeaderLength + file[HeaderLength - 1];
        foreach (byte size in file[HeaderLength..length]) length += size;
        if (file.Length < length) return false;
        page = new OggFilePage(file[..length]);
        return Checksum(page.Bytes) == BinaryPrimitives.ReadUInt32LittleEndian(file[ChecksumOffset..]);
    }

    /// <summary>Checksum of a page, whose own checksum field counts as zeros.</summary>
    private static uint Checksum(ReadOnlySpan<byte> page) =>
        Checksum(Checksum(Checksum(0, page[..ChecksumOffset]), stackalloc byte[4]), page[(ChecksumOffset + 4)..]);

    /// <summary>Processes eight bytes at a time, because a song's whole file is checked before it can play.</summary>
    private static uint Checksum(uint sum, ReadOnlySpan<byte> part)
    {
        uint[][] tables = checksumTables;
        for (; part.Length >= 8; part = part[8..])
        {
            uint first = sum ^ BinaryPrimitives.ReadUInt32BigEndian(part);
            sum = tables[7][first >> 24] ^ tables[6][first >> 16 & 255] ^ tables[5][first >> 8 & 255] ^ tables[4][first & 255]
                ^ tables[3][part[4]] ^ tables[2][part[5]] ^ tables[1][part[6]] ^ tables[0][part[7]];
        }
        foreach (byte value in part) sum = sum << 8 ^ tables[0][sum >> 24 ^ value];
        return sum;
    }

    /// <summary>Creates eight tables with the checksum of each byte value, followed by zero to seven zero bytes.</summary>
    private static uint[][] MakeChecksumTables()
    {
        const uint polynomial = 0x04C11DB7;
        var tables = new uint[8][];
        for (int zeros = 0; zeros < tables.Length; zeros++)
        {
            tables[zeros] = new uint[256];
            for (uint value = 0; value < 256; value++)
            {
                uint sum = zeros == 0 ? value << 24 : tables[zeros - 1][value];
                for (int bit = 0; bit < 8; bit++) sum = sum << 1 ^ (sum >> 31) * polynomial;
                tables[zeros][value] = sum;
            }
        }
        return tables;
    }
}
