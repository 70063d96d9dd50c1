namespace Tessaroon.Engine;

/// <summary>
/// The packets at the beginning of a Vorbis stream, without which none of the others can be read: what its sound is, and the tables
/// of its coder.
/// </summary>
internal sealed class VorbisHead(FileWindow file, OggPacketPlace format, OggPacketPlace tables)
{
    /// <summary>So many packets of a stream hold no sound. The one between these two has titles and covers.</summary>
    public const int Packets = 3;

    /// <summary>Those in the file may claim any length, and nobody here reads them.</summary>
    private static readonly byte[] noTitles = [3, .. "vorbis"u8, 0, 0, 0, 0, 0, 0, 0, 0, 1];

    private readonly byte[] formatBytes = new VorbisPacket().Load(file, format.Pieces).Content.ToArray();
    private readonly byte[] tableBytes = ReadTables(file, tables);

    public int Channels => formatBytes[11];
    public int SampleRate => BitConverter.ToInt32(formatBytes, 12);
    /// <summary>In frames. Each packet is coded in a block of one of them.</summary>
    public int ShortBlock => 1 << (formatBytes[28] & 15);
    public int LongBlock => 1 << (formatBytes[28] >> 4);

    public ReadOnlySpan<byte> Packet(int number) => number switch { 0 => formatBytes, 1 => noTitles, _ => tableBytes };

    private static byte[] ReadTables(FileWindow file, OggPacketPlace tables)
    {
        VorbisPacket packet = new VorbisPacket().Load(file, tables.Pieces);
        VorbisBooks.Check(packet);
        return packet.Content.ToArray();
    }
}
