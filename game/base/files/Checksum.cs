/*
 * Computes the checksum bytewise from a table that OfByte fills once; OfFile passes each block's
 * result into the next Continue, so block sizes don't affect it.
 */
namespace Tessaroon;

/// <summary>CRC-32, as stored for each file in a zip archive.</summary>
internal static class Checksum
{
    private const uint Polynomial = 0xEDB88320;

    private static readonly uint[] table = [.. Enumerable.Range(0, 256).Select(static i => OfByte((uint)i))];

    /// <param name="before">Checksum of all preceding bytes; 0 at the start.</param>
    public static uint Continue(uint before, ReadOnlySpan<byte> bytes)
    {
        // Undoes the inversion that ended the previous call; a start of 0 becomes all ones.
        uint rest = ~before;
        foreach (byte each in bytes) rest = table[(byte)rest ^ each] ^ rest >> 8;
        return ~rest;
    }

    public static uint OfFile(string path)
    {
        using FileStream file = File.OpenRead(path);
        byte[] buffer = new byte[1 << 17];
        uint checksum = 0;
        for (int count; (count = file.Read(buffer)) > 0;) checksum = Continue(checksum, buffer.AsSpan(0, count));
        return checksum;
    }

    private static uint OfByte(uint rest)
    {
        // Works from the lowest bit: 128 reaches 1 after seven shifts, and the eighth yields
        // Polynomial.
        for (int bit = 0; bit < 8; bit++) rest = (rest & 1) == 0 ? rest >> 1 : rest >> 1 ^ Polynomial;
        return rest;
    }
}
