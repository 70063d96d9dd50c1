namespace Tessaroon.Engine;

/// <summary>
/// Checks the codebooks of a Vorbis stream before the library allocates memory for them: a few bytes can claim a gigabyte.
/// </summary>
internal static class VorbisCodebooks
{
    /// <summary>Maximum number of entries in all codebooks of a song together; usually there are about ten thousand.</summary>
    private const long MaxEntries = 1 << 20;
    private const int PacketHeaderBits = 56, CodebookMarker = 0x564342;

    public static void Check(VorbisPacket codebooks)
    {
        codebooks.SkipBits(PacketHeaderBits);
        long entries = 0;
        for (ulong books = codebooks.ReadBits(8) + 1; books > 0; books--)
        {
            if (codebooks.ReadBits(24) != CodebookMarker) throw new InvalidDataException("its tables are damaged");
            int dimensions = (int)codebooks.ReadBits(16), count = (int)codebooks.ReadBits(24);
            entries += count;
            if (entries > MaxEntries || codebooks.IsShort) throw new InvalidDataException("its tables are too large");
            SkipLengths(codebooks, count);
            SkipValues(codebooks, dimensions, count);
        }
    }

    private static void SkipLengths(VorbisPacket codebooks, int count)
    {
        if (codebooks.ReadBits(1) != 0)
        {
            // The lengths are sorted: only the number of entries of each length is stored, beginning with the shortest.
            codebooks.SkipBits(5);
            for (int readCount = 0; readCount < count && !codebooks.IsShort;) readCount += (int)codebooks.ReadBits(BitLength(count - readCount));
            return;
        }
        bool hasGaps = codebooks.ReadBits(1) != 0;
        for (int i = 0; i < count; i++)
            if (!hasGaps || codebooks.ReadBits(1) != 0) codebooks.SkipBits(5);
    }

    private static void SkipValues(VorbisPacket codebooks, int dimensions, int count)
    {
        ulong lookupType = codebooks.ReadBits(4);
        if (lookupType == 0) return;
        codebooks.SkipBits(64);
        int bits = (int)codebooks.ReadBits(4) + 1;
        codebooks.SkipBits(1);
        long values = (long)count * dimensions;
        if (lookupType == 1)
            for (values = 1; Math.Pow(values + 1, dimensions) <= count;) values++;
        if (values * bits > codebooks.BitsRemaining) throw new InvalidDataException("its tables are damaged");
        codebooks.SkipBits((int)values * bits);
    }

    private static int BitLength(int value) => 32 - int.LeadingZeroCount(value);
}
