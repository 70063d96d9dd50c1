using NLayer;

namespace Tessaroon.Engine;

/// <summary>
/// A frame as the mp3 library reads it, a few bits at a time. Much of a frame's data is stored at the ends of the frames before
/// it (bit reservoir). The data is put together here because the library, when started in the middle of a song, would lose frames
/// or produce loud noise.
/// </summary>
internal sealed class Mp3Frame : IMpegFrame
{
    public const int MostBytesBefore = 511;
    /// <summary>Maximum length of a frame; no encoder writes longer ones.</summary>
    private const int MostBytes = 1 << 13;
    /// <summary>Bits of side information per channel in each half of a frame.</summary>
    private const int InfoBitsOfHalf = 59;

    private readonly byte[] content = new byte[MostBytes + MostBytesBefore];
    /// <summary>The last bytes of the previous frames.</summary>
    private readonly byte[] before = new byte[MostBytesBefore];
    private Mp3Header header;
    private int bytesBefore, end, bit;

    public MpegVersion Version => header.Version;
    public MpegLayer Layer => header.Layer;
    public MpegChannelMode ChannelMode => header.ChannelMode;
    public int ChannelModeExtension => header.ChannelModeExtension;
    public int SampleRate => header.SampleRate;
    public int SampleRateIndex => header.SampleRateIndex;
    public int SampleCount => header.SampleCount;
    public int BitRate => header.BitRate;
    public int BitRateIndex => header.BitRateIndex;
    public int FrameLength => end;
    public bool IsCopyrighted => header.IsCopyrighted;
    public bool HasCrc => header.HasChecksum;
    public bool IsCorrupted => false;

    /// <summary>
    /// Loads a frame. False if too much of its data from earlier frames is missing to play it; the next frames may still need it.
    /// </summary>
    /// <param name="bytes">The bytes of the frame; fewer at the end of the file.</param>
    public bool Load(Mp3Header next, ReadOnlySpan<byte> bytes)
    {
        header = next;
        end = Math.Min(header.FrameLength, MostBytes);
        bytes = bytes[..Math.Min(bytes.Length, end)];
        bytes.CopyTo(content);
        content.AsSpan(bytes.Length, end - bytes.Length).Clear();
        Reset();
        return header.Layer != MpegLayer.LayerIII || PutTogether(header.InfoAt + header.InfoLength);
    }

    /// <summary>Forgets the previous frames, after a gap in the file or a jump to another part of it.</summary>
    public void ForgetBefore() => bytesBefore = 0;

    public void Reset() => bit = header.InfoAt * 8;

    public int ReadBits(int count)
    {
        if (bit + count > end * 8) return -1;
        int value = 0;
        for (int left = count; left > 0;)
        {
            int taken = Math.Min(left, 8 - (bit & 7));
            value = value << taken | content[bit >> 3] >> (8 - (bit & 7) - taken) & ((1 << taken) - 1);
            bit += taken;
            left -= taken;
        }
        return value;
    }

    private bool PutTogether(int soundAt)
    {
        if (soundAt > end) return false;
        int wanted = TakeBytesWanted(), there = Math.Min(wanted, bytesBefore), missing = wanted - there;
        bool isHeard = missing == 0 || SilenceFirstHalf(missing);
        int own = end - soundAt;
        content.AsSpan(soundAt, own).CopyTo(content.AsSpan(soundAt + wanted));
        content.AsSpan(soundAt, missing).Clear();
        before.AsSpan(bytesBefore - there, there).CopyTo(content.AsSpan(soundAt + missing));
        end += wanted;
        Keep(content.AsSpan(soundAt + wanted, own));
        return isHeard;
    }

    /// <summary>
    /// Silences the first half of a frame that lacks data. False if the second half isn't complete either, or if the frame has no
    /// halves (MPEG-2). A recording may start with such a frame, and other players play its second half.
    /// </summary>
    /// <param name="missing">Number of bytes missing at the start of the frame's data.</param>
    private bool SilenceFirstHalf(int missing)
    {
        if (!header.IsFirstVersion) return false;
        int length = 0;
        for (int channel = 0; channel < header.Channels; channel++)
        {
            bit = header.InfoAt * 8 + (header.Channels == 1 ? 18 : 20) + channel * InfoBitsOfHalf;
            length += ReadBits(12);
            // Clear the number of values in the first half, and their volume.
            for (int last = bit + 17; bit < last; bit++) content[bit >> 3] &= (byte)~(0x80 >> (bit & 7));
        }
        Reset();
        return length >= missing * 8;
    }

    private void Keep(ReadOnlySpan<byte> own)
    {
        int kept = Math.Clamp(MostBytesBefore - own.Length, 0, bytesBefore);
        before.AsSpan(bytesBefore - kept, kept).CopyTo(before);
        own = own[Math.Max(0, own.Length - MostBytesBefore)..];
        own.CopyTo(before.AsSpan(kept));
        bytesBefore = kept + own.Length;
    }

    /// <summary>Reads how many bytes the frame needs from previous ones, and tells the library that it needs none.</summary>
    private int TakeBytesWanted()
    {
        Span<byte> info = content.AsSpan(header.InfoAt);
        int wanted = header.IsFirstVersion ? info[0] << 1 | info[1] >> 7 : info[0];
        info[0] = 0;
        if (header.IsFirstVersion) info[1] &= 0x7F;
        return wanted;
    }
}
