namespace Tessaroon.Engine;

/// <summary>
/// The header packets of a Vorbis stream, which are needed to decode all others: the format of the sound, and the codebooks.
/// </summary>
internal sealed class VorbisHeader(FileWindow file, OggPacketPosition format, OggPacketPosition codebooks)
{
    /// <summary>Number of header packets in a stream. The one between format and codebooks contains titles and covers.</summary>
    public const int PacketCount = 3;

    /// <summary>Replaces the titles in the file, which may claim any length and aren't needed.</summary>
    private static readonly byte[] emptyComments = [3, .. "vorbis"u8, 0, 0, 0, 0, 0, 0, 0, 0, 1];

    private readonly byte[] formatBytes = new VorbisPacket().Load(file, format.Pieces).Content.ToArray();
    private readonly byte[] codebookBytes = ReadCodebooks(file, codebooks);

    public int Channels => formatBytes[11];
    public int SampleRate => BitConverter.ToInt32(formatBytes, 12);
    /// <summary>In frames. Each packet is coded in either a short or a long block.</summary>
    public int ShortBlockFrames => 1 << (formatBytes[28] & 15);
    public int LongBlockFrames => 1 << (formatBytes[28] >> 4);

    public ReadOnlySpan<byte> GetPacket(int number) => number switch { 0 => formatBytes, 1 => emptyComments, _ => codebookBytes };

    private static byte[] ReadCodebooks(FileWindow file, OggPacketPosition codebooks)
    {
        VorbisPacket packet = new VorbisPacket().Load(file, codebooks.Pieces);
        VorbisCodebooks.Check(packet);
        return packet.Content.ToArray();
    }
}
