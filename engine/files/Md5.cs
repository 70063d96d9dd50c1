/*
 * Computes MD5 over a span or a stream. Both Hex methods set up four state words with NewState,
 * pass the full 64-byte blocks to ProcessBlock in order, and leave the remainder and the total
 * length to Finish, which pads, processes the last blocks and formats the hash. The state lives on
 * the caller's stack, and the static tables are only read.
 */
using System.Buffers.Binary;
using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// MD5 hashes, not for security: for example, they identify levels in saves, and versions of drawings in the cache. .NET's own
/// implementation needs a library that small systems lack, and ends the program there.
/// </summary>
public static class Md5
{
    private const int BlockBytes = 64, LengthBytes = 8;

    /// <summary>
    /// Four rotations for each round of 16 steps, repeated within the round: step 17 uses entry 17
    /// / 16 * 4 + 17 % 4 = 5, which is 9.
    /// </summary>
    private static readonly byte[] rotations = [7, 12, 17, 22, 5, 9, 14, 20, 4, 11, 16, 23, 6, 10, 15, 21];
    /// <summary>
    /// The whole part of |sin(step)| * 2^32, with steps from 1 in radians; the first is 0xd76aa478.
    /// </summary>
    private static readonly uint[] addends =
        [.. Enumerable.Range(1, BlockBytes).Select(step => (uint)(long)(Math.Abs(Math.Sin(step)) * (1L << 32)))];

    /// <summary>32 hexadecimal digits in lower case.</summary>
    public static string Hex(ReadOnlySpan<byte> data)
    {
        Span<uint> state = NewState(stackalloc uint[4]);
        // Rounds down to whole blocks: of 150 bytes, 128 are processed here and 22 go to Finish.
        int fullBlocksLength = data.Length / BlockBytes * BlockBytes;
        for (int offset = 0; offset < fullBlocksLength; offset += BlockBytes) ProcessBlock(state, data.Slice(offset, BlockBytes));
        return Finish(state, data[fullBlocksLength..], data.Length);
    }

    /// <inheritdoc cref="Hex(ReadOnlySpan{byte})"/>
    public static string Hex(Stream data)
    {
        Span<uint> state = NewState(stackalloc uint[4]);
        // A whole number of blocks, so only the last read can leave a partial one.
        byte[] buffer = new byte[BlockBytes * 1024];
        for (long length = 0; ;)
        {
            // Fills the buffer unless the stream ends, so a short read means the end. If the data
            // ends exactly with a full buffer, the next read gives 0 and Finish gets an empty
            // rest.
            int read = data.ReadAtLeast(buffer, buffer.Length, throwOnEndOfStream: false);
            length += read;
            int fullBlocksLength = read / BlockBytes * BlockBytes;
            for (int offset = 0; offset < fullBlocksLength; offset += BlockBytes) ProcessBlock(state, buffer.AsSpan(offset, BlockBytes));
            if (read < buffer.Length) return Finish(state, buffer.AsSpan(fullBlocksLength, read - fullBlocksLength), length);
        }
    }

    private static Span<uint> NewState(Span<uint> state)
    {
        state[0] = 0x67452301;
        state[1] = 0xefcdab89;
        state[2] = 0x98badcfe;
        state[3] = 0x10325476;
        return state;
    }

    /// <summary>Processes the remaining bytes, a single 1 bit, and the length in bits at the end of a block.</summary>
    private static string Finish(Span<uint> state, ReadOnlySpan<byte> rest, long length)
    {
        // A rest of 55 bytes still fits one block with the marker and length (55 + 1 + 8 = 64); 56
        // needs a second.
        Span<byte> end = stackalloc byte[rest.Length + 1 + LengthBytes <= BlockBytes ? BlockBytes : 2 * BlockBytes];
        end.Clear();
        rest.CopyTo(end);
        end[rest.Length] = 0x80;
        // Counts the whole message, not just the rest.
        BinaryPrimitives.WriteInt64LittleEndian(end[^LengthBytes..], length * 8);
        for (int offset = 0; offset < end.Length; offset += BlockBytes) ProcessBlock(state, end.Slice(offset, BlockBytes));

        Span<byte> hash = stackalloc byte[16];
        for (int i = 0; i < state.Length; i++) BinaryPrimitives.WriteUInt32LittleEndian(hash[(4 * i)..], state[i]);
        return Convert.ToHexStringLower(hash);
    }

    private static void ProcessBlock(Span<uint> state, ReadOnlySpan<byte> block)
    {
        Span<uint> words = stackalloc uint[16];
        for (int i = 0; i < words.Length; i++) words[i] = BinaryPrimitives.ReadUInt32LittleEndian(block[(4 * i)..]);
        (uint a, uint b, uint c, uint d) = (state[0], state[1], state[2], state[3]);
        // Each round reads all 16 words in its own order: step 16 takes word (5 * 16 + 1) % 16 =
        // 1.
        for (int i = 0; i < BlockBytes; i++)
        {
            (uint mixed, int word) = (i / 16) switch
            {
                0 => ((b & c) | (~b & d), i),
                1 => ((d & b) | (~d & c), 5 * i + 1),
                2 => (b ^ c ^ d, 3 * i + 5),
                _ => (c ^ (b | ~d), 7 * i),
            };
            // Relies on unsigned addition wrapping at 2^32.
            uint sum = a + mixed + addends[i] + words[word % 16];
            a = d;
            d = c;
            c = b;
            b = b + BitOperations.RotateLeft(sum, rotations[i / 16 * 4 + i % 4]);
        }
        // Adding to the previous state chains the blocks, so their order matters.
        state[0] += a;
        state[1] += b;
        state[2] += c;
        state[3] += d;
    }
}
