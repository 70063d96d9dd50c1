using NLayer;

namespace Tessaroon.Engine;

/// <summary>
/// A frame as the mp3 library reads it, a few bits at a time. Much of a frame's data is stored at the ends of the frames before
/// it (bit reservoir). The data is put together here because the library, when started in the middle of a song, would lose frames
/// or produce loud noise.
/// </summary>
internal sealed class Mp3Frame : IMpegFrame
{
    public const int MaxReservoirBytes = 511;
    /// <summary>Maximum length of a frame; no encoder writes longer ones.</summary>
    private const int MaxFrameBytes = 1 << 13;
    /// <summary>Bits of side information per channel in each half of a frame.</summary>
    private const int SideInfoBitsPerHalf = 59;

    private readonly byte[] content = new byte[MaxFrameBytes + MaxReservoirBytes];
    /// <summary>The last bytes of the previous frames.</summary>
    private readonly byte[] reservoir = new byte[MaxReservoirBytes];
    private Mp3Header header;
    private int reservoirLength, contentLength, bitPosition;

    public MpegVersion Version => header.Version;
    public MpegLayer Layer => header.Layer;
    public MpegChannelMode ChannelMode => header.ChannelMode;
    public int ChannelModeExtension => header.ChannelModeExtension;
    public int SampleRate => header.SampleRate;
    public int SampleRateIndex => header.SampleRateIndex;
    public int SampleCount => header.SampleCount;
    public int BitRate => header.BitRate;
    public int BitRateIndex => header.BitRateIndex;
    public int FrameLength => contentLength;
    public bool IsCopyrighted => header.IsCopyrighted;
    public bool HasCrc => header.HasChecksum;
    public bool IsCorrupted => false;

    /// <summary>
    /// Loads a frame. False if too much of its data from earlier frames is missing to play it; the next frames may still need it.
    /// </summary>
    /// <param name="bytes">The bytes of the frame; fewer at the end of the file.</param>
    public bool Load(Mp3Header newHeader, ReadOnlySpan<byte> bytes)
    {
        header = newHeader;
        contentLength = Math.Min(header.FrameLength, MaxFrameBytes);
        bytes = bytes[..Math.Min(bytes.Length, contentLength)];
        bytes.CopyTo(content);
        content.AsSpan(bytes.Length, contentLength - bytes.Length).Clear();
        Reset();
        return header.Layer != MpegLayer.LayerIII || InsertReservoirData(header.SideInfoOffset + header.SideInfoLength);
    }

    /// <summary>Forgets the previous frames, after a gap in the file or a jump to another part of it.</summary>
    public void ClearReservoir() => reservoirLength = 0;

    public void Reset() => bitPosition = header.SideInfoOffset * 8;

    public int ReadBits(int count)
    {
        if (bitPosition + count > contentLength * 8) return -1;
        int value = 0;
        for (int bitsLeft = count; bitsLeft > 0;)
        {
            int bitCount = Math.Min(bitsLeft, 8 - (bitPosition & 7));
            value = value << bitCount | content[bitPosition >> 3] >> (8 - (bitPosition & 7) - bitCount) & ((1 << bitCount) - 1);
            bitPosition += bitCount;
            bitsLeft -= bitCount;
        }
        return value;
    }

    private bool InsertReservoirData(int soundOffset)
    {
        if (soundOffset > contentLength) return false;
        int neededBytes = TakeNeededByteCount(), availableBytes = Math.Min(neededBytes, reservoirLength), missingBytes = neededBytes - availableBytes;
        bool isPlayable = missingBytes == 0 || SilenceFirstHalf(missingBytes);
        int ownLength = contentLength - soundOffset;
        content.AsSpan(soundOffset, ownLength).CopyTo(content.AsSpan(soundOffset + neededBytes));
        content.AsSpan(soundOffset, missingBytes).Clear();
        reservoir.AsSpan(reservoirLength - availableBytes, availableBytes).CopyTo(content.AsSpan(soundOffset + missingBytes));
        contentLength += neededBytes;
        AddToReservoir(content.AsSpan(soundOffset + neededBytes, ownLength));
        return isPlayable;
    }

    /// <summary>
    /// Silences the first half of a frame that lacks data. False if the second half isn't complete either, or if the frame has no
    /// halves (MPEG-2). A recording may start with such a frame, and other players play its second half.
    /// </summary>
    /// <param name="missingBytes">Number of bytes missing at the start of the frame's data.</param>
    private bool SilenceFirstHalf(int missingBytes)
    {
        if (!header.IsMpeg1) return false;
        int length = 0;
        for (int channel = 0; channel < header.Channels; channel++)
        {
            bitPosition = header.SideInfoOffset * 8 + (header.Channels == 1 ? 18 : 20) + channel * SideInfoBitsPerHalf;
            length += ReadBits(12);
            // Clear the number of values in the first half, and their volume.
            for (int last = bitPosition + 17; bitPosition < last; bitPosition++) content[bitPosition >> 3] &= (byte)~(0x80 >> (bitPosition & 7));
        }
        Reset();
        return length >= missingBytes * 8;
    }

    private void AddToReservoir(ReadOnlySpan<byte> ownData)
    {
        int keptLength = Math.Clamp(MaxReservoirBytes - ownData.Length, 0, reservoirLength);
        reservoir.AsSpan(reservoirLength - keptLength, keptLength).CopyTo(reservoir);
        ownData = ownData[Math.Max(0, ownData.Length - MaxReservoirBytes)..];
        ownData.CopyTo(reservoir.AsSpan(keptLength));
        reservoirLength = keptLength + ownData.Length;
    }

    /// <summary>Reads how many bytes the frame needs from previous ones, and tells the library that it needs none.</summary>
    private int TakeNeededByteCount()
    {
        Span<byte> sideInfo = content.AsSpan(header.SideInfoOffset);
        int neededBytes = header.IsMpeg1 ? sideInfo[0] << 1 | sideInfo[1] >> 7 : sideInfo[0];
        sideInfo[0] = 0;
        if (header.IsMpeg1) sideInfo[1] &= 0x7F;
        return neededBytes;
    }
}
