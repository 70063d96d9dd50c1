namespace Tessaroon.Engine;

/// <summary>
/// Checks the codebooks of a Vorbis stream before the library allocates memory for them: a few bytes can claim a gigabyte.
/// </summary>
internal static class VorbisBooks
{
    /// <summary>Maximum number of entries in all codebooks of a song together; usually there are about ten thousand.</summary>
    private const long MostEntries = 1 << 20;
    private const int TypeAndMark = 56, BookMark = 0x564342;

    public static void Check(VorbisPacket tables)
    {
        tables.SkipBits(TypeAndMark);
        long entries = 0;
        for (ulong books = tables.ReadBits(8) + 1; books > 0; books--)
        {
            if (tables.ReadBits(24) != BookMark) throw new InvalidDataException("its tables are damaged");
            int dimensions = (int)tables.ReadBits(16), count = (int)tables.ReadBits(24);
            entries += count;
            if (entries > MostEntries || tables.IsShort) throw new InvalidDataException("its tables are too large");
            SkipLengths(tables, count);
            SkipValues(tables, dimensions, count);
        }
    }

    private static void SkipLengths(VorbisPacket tables, int count)
    {
        if (tables.ReadBits(1) != 0)
        {
            // The lengths are sorted: only the number of entries of each length is stored, beginning with the shortest.
            tables.SkipBits(5);
            for (int known = 0; known < count && !tables.IsShort;) known += (int)tables.ReadBits(BitsOf(count - known));
            return;
        }
        bool hasGaps = tables.ReadBits(1) != 0;
        for (int i = 0; i < count; i++)
            if (!hasGaps || tables.ReadBits(1) != 0) tables.SkipBits(5);
    }

    private static void SkipValues(VorbisPacket tables, int dimensions, int count)
    {
        ulong kind = tables.ReadBits(4);
        if (kind == 0) return;
        tables.SkipBits(64);
        int bits = (int)tables.ReadBits(4) + 1;
        tables.SkipBits(1);
        long values = (long)count * dimensions;
        if (kind == 1)
            for (values = 1; Math.Pow(values + 1, dimensions) <= count;) values++;
        if (values * bits > tables.BitsRemaining) throw new InvalidDataException("its tables are damaged");
        tables.SkipBits((int)values * bits);
    }

    private static int BitsOf(int value) => 32 - int.LeadingZeroCount(value);
}
