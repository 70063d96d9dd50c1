using System.Buffers.Binary;
using NLayer;

namespace Tessaroon.Engine;

/// <summary>The four bytes at the beginning of each frame of an mp3 file, which say how it is coded.</summary>
internal readonly record struct Mp3Header(uint Bits)
{
    public const int Length = 4;
    /// <summary>Bits for marker, version, layer and sample rate, which are the same in all frames of a song.</summary>
    private const uint SongMask = 0xFFFE0C00;

    /// <summary>In kbit a second, by version (1, or 2 and 2.5) and layer.</summary>
    private static readonly int[][] bitRates =
    [
        [0, 32, 64, 96, 128, 160, 192, 224, 256, 288, 320, 352, 384, 416, 448],
        [0, 32, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320, 384],
        [0, 32, 40, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320],
        [0, 32, 48, 56, 64, 80, 96, 112, 128, 144, 160, 176, 192, 224, 256],
        [0, 8, 16, 24, 32, 40, 48, 56, 64, 80, 96, 112, 128, 144, 160],
        [0, 8, 16, 24, 32, 40, 48, 56, 64, 80, 96, 112, 128, 144, 160],
    ];

    public MpegVersion Version => (Bits >> 19 & 3) switch
    {
        0 => MpegVersion.Version25,
        2 => MpegVersion.Version2,
        3 => MpegVersion.Version1,
        _ => MpegVersion.Unknown,
    };

    public MpegLayer Layer => (Bits >> 17 & 3) switch
    {
        1 => MpegLayer.LayerIII,
        2 => MpegLayer.LayerII,
        3 => MpegLayer.LayerI,
        _ => MpegLayer.Unknown,
    };

    public bool HasChecksum => (Bits >> 16 & 1) == 0;
    public int BitRateIndex => (int)(Bits >> 12 & 15);
    public int BitRate => 1000 * bitRates[(IsMpeg1 ? 0 : 3) + (int)(3 - (Bits >> 17 & 3))][BitRateIndex];
    public int SampleRateIndex => (int)(Bits >> 10 & 3);
    public int SampleRate => SampleRateIndex switch { 0 => 44100, 1 => 48000, _ => 32000 } / (Version switch
    {
        MpegVersion.Version1 => 1,
        MpegVersion.Version2 => 2,
        _ => 4,
    });
    public MpegChannelMode ChannelMode => (MpegChannelMode)(Bits >> 6 & 3);
    public int ChannelModeExtension => (int)(Bits >> 4 & 3);
    public bool IsCopyrighted => (Bits >> 3 & 1) != 0;
    public int Channels => ChannelMode == MpegChannelMode.Mono ? 1 : 2;
    public bool IsMpeg1 => Version == MpegVersion.Version1;
    /// <summary>Offset after header and checksum, where frames of layer III have their side information.</summary>
    public int SideInfoOffset => HasChecksum ? 6 : 4;
    public int SideInfoLength => IsMpeg1 ? Channels == 1 ? 17 : 32 : Channels == 1 ? 9 : 17;

    /// <summary>Samples per channel.</summary>
    public int SampleCount => Layer switch
    {
        MpegLayer.LayerI => 384,
        MpegLayer.LayerIII when !IsMpeg1 => 576,
        _ => 1152,
    };

    /// <summary>
    /// In bytes, including this header. Only valid if the header states a bit rate, which <see cref="TryRead"/> requires.
    /// </summary>
    public int FrameLength
    {
        get
        {
            int padding = (int)(Bits >> 9 & 1);
            return Layer == MpegLayer.LayerI
                ? (12 * BitRate / SampleRate + padding) * 4
                : SampleCount / 8 * BitRate / SampleRate + padding;
        }
    }

    public static bool TryRead(ReadOnlySpan<byte> bytes, out Mp3Header header)
    {
        header = bytes.Length < Length ? default : new Mp3Header(BinaryPrimitives.ReadUInt32BigEndian(bytes));
        return header.Bits >> 21 == 0x7FF && header.Version != MpegVersion.Unknown && header.Layer != MpegLayer.Unknown
            && header.BitRateIndex is > 0 and < 15 && header.SampleRateIndex < 3;
    }

    public bool IsOfSameSong(Mp3Header other) => ((Bits ^ other.Bits) & SongMask) == 0;
}
