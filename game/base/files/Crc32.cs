/*
 * Gives the same results as Checksum; OfFile chains Append over blocks of up to 128 KiB, so a
 * large file needn't fit in memory.
 */
namespace Tessaroon;

/// <summary>CRC-32, as stored for each file in a zip archive.</summary>
internal static class Crc32
{
    private const uint Polynomial = 0xEDB88320;

    private static readonly uint[] table = [.. Enumerable.Range(0, 256).Select(static i => TableEntryFor((uint)i))];

    /// <param name="checksum">Checksum of all preceding bytes; 0 at the start.</param>
    public static uint Append(uint checksum, ReadOnlySpan<byte> bytes)
    {
        uint remainder = ~checksum;
        // The lowest byte, combined with the input byte, picks the entry for eight bit steps at
        // once; the other three bytes move down.
        foreach (byte each in bytes) remainder = table[(byte)remainder ^ each] ^ remainder >> 8;
        return ~remainder;
    }

    public static uint OfFile(string path)
    {
        using FileStream file = File.OpenRead(path);
        byte[] buffer = new byte[1 << 17];
        uint checksum = 0;
        // Read may fill only part of the buffer, so just count bytes are used; an empty file gives
        // 0.
        for (int count; (count = file.Read(buffer)) > 0;) checksum = Append(checksum, buffer.AsSpan(0, count));
        return checksum;
    }

    private static uint TableEntryFor(uint remainder)
    {
        for (int bit = 0; bit < 8; bit++) remainder = (remainder & 1) == 0 ? remainder >> 1 : remainder >> 1 ^ Polynomial;
        return remainder;
    }
}
