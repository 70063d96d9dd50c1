using System.Buffers.Binary;
using NVorbis.Contracts;

namespace Tessaroon.Engine;

/// <summary>
/// A packet as the Vorbis library reads it, a few bits at a time. It states no times, because the library could read forever if
/// they were wrong.
/// </summary>
internal sealed class VorbisPacket : IPacket
{
    /// <summary>First byte of a packet that contains no sound.</summary>
    public const byte NoSoundType = 1;
    /// <summary>Extra bytes at the end, so that eight bytes can be read from any position.</summary>
    private const int PaddingBytes = 8;

    private byte[] content = new byte[PaddingBytes];
    private int bitCount;

    public ReadOnlySpan<byte> Content => content.AsSpan(0, bitCount / 8);
    public int BitsRead { get; private set; }
    public int BitsRemaining => bitCount - BitsRead;
    public bool IsShort { get; private set; }
    public bool IsResync => false;
    public bool IsEndOfStream => false;
    public long? GranulePosition => null;
    public int ContainerOverheadBits => 0;

    /// <summary>Replaces the packet's content.</summary>
    public VorbisPacket Load(ReadOnlySpan<byte> bytes)
    {
        SetLength(bytes.Length);
        bytes.CopyTo(content);
        return this;
    }

    public VorbisPacket Load(FileWindow file, OggPiece[] pieces)
    {
        SetLength(pieces.Sum(static piece => piece.Length));
        int offset = 0;
        foreach (OggPiece piece in pieces)
        {
            file.Read(piece.Offset, piece.Length).CopyTo(content.AsSpan(offset));
            offset += piece.Length;
        }
        return this;
    }

    public ulong TryPeekBits(int count, out int bitsRead)
    {
        bitsRead = Math.Min(count, BitsRemaining);
        if (bitsRead <= 0) return 0;
        int offset = BitsRead >> 3, shift = BitsRead & 7;
        ulong value = BinaryPrimitives.ReadUInt64LittleEndian(content.AsSpan(offset)) >> shift;
        if (bitsRead + shift > 64) value |= (ulong)content[offset + 8] << (64 - shift);
        return bitsRead == 64 ? value : value & ((1UL << bitsRead) - 1);
    }

    public void SkipBits(int count)
    {
        IsShort |= count > BitsRemaining;
        BitsRead = Math.Min(bitCount, BitsRead + count);
    }

    public ulong ReadBits(int count)
    {
        ulong value = TryPeekBits(count, out _);
        SkipBits(count);
        return value;
    }

    public void Reset() => (BitsRead, IsShort) = (0, false);
    public void Done() { }

    private void SetLength(int length)
    {
        if (content.Length < length + PaddingBytes) content = new byte[length + length / 2 + PaddingBytes];
        content.AsSpan(length, PaddingBytes).Clear();
        bitCount = length * 8;
        Reset();
    }
}
