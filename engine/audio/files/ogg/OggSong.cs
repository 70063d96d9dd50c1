using Microsoft.Win32.SafeHandles;

namespace Tessaroon.Engine;

/// <summary>
/// A song in an ogg file, or several joined ones. The positions of packets are calculated from their own lengths, because the
/// times in the pages are wrong in many files. These times only tell how much of the last packet belongs to the song, and how
/// much sound a lost page contained.
/// </summary>
internal sealed class OggSong : PacketSong
{
    /// <summary>Limits how much sound can have been lost: even at 32 kbit/s, a file of this size couldn't contain more.</summary>
    private const int MaxFramesPerByte = 12;

    private readonly List<Packet> packets = [];
    private VorbisHeader? header;
    private int[] blockLengthByFirstByte = [];
    /// <summary>Length of the song so far, in frames: usually up to the middle of the last packet.</summary>
    private long songLength;
    private int lastBlockLength;
    private bool hasPrevious;
    /// <summary>Calculated end of the last page, and the time that the page states.</summary>
    private long calculatedPageEnd, statedPageEnd;
    private long maxLostFrames;
    private int? firstPacketSinceLoss;

    public OggSong(SafeFileHandle file, CancellationToken stop) : base(file)
    {
        maxLostFrames = RandomAccess.GetLength(file) * MaxFramesPerByte;
        var decoder = new VorbisDecoder(this, file);
        OggPacketPosition format = default;
        foreach (OggPacketPosition packet in new OggPackets(file).Find(stop))
        {
            if (packet.IndexInStream == 0) format = packet;
            else if (packet.IndexInStream == VorbisHeader.PacketCount - 1)
            {
                try
                {
                    BeginStream(new VorbisHeader(new FileWindow(file), format, packet), decoder);
                }
                catch (Exception error) when (packets.Count > 0 && error is not OutOfMemoryException)
                {
                    // If a joined song is damaged, still play the ones before it.
                    break;
                }
            }
            else if (packet.IndexInStream >= VorbisHeader.PacketCount) AddPacket(packet);
        }
        if (header == null) throw new InvalidDataException("it holds no Vorbis sound, and no other can be read from an ogg file");
        Channels = header.Channels;
        SampleRate = header.SampleRate;
        FrameCount = songLength;
        Recycle(decoder);
    }

    public VorbisHeader HeaderOf(int packet) => packets[packet].Header;
    public OggPiece[] PiecesOf(int packet) => packets[packet].Pieces;
    /// <summary>
    /// Whether the previous packet is there, too. This packet's sound then begins at the middle of that one, or later if that one
    /// is longer.
    /// </summary>
    public bool HasPrevious(int packet) => packets[packet].HasPrevious;
    /// <summary>
    /// For a packet whose previous one is missing: number of frames from its middle to the start of the next packet's sound.
    /// </summary>
    public int FramesUsableWithoutPrevious(int packet) =>
        packet + 1 < packets.Count && HasPrevious(packet + 1) ? (int)(PacketStarts[packet + 1] - PacketStarts[packet]) : 0;

    protected override IPacketDecoder MakeDecoder() => new VorbisDecoder(this, File);

    private void BeginStream(VorbisHeader next, VorbisDecoder decoder)
    {
        header = next;
        blockLengthByFirstByte = decoder.MeasureBlockLengths(next);
        hasPrevious = false;
        firstPacketSinceLoss = null;
        // As in other players, a joined song begins as if a short packet came before it.
        lastBlockLength = packets.Count > 0 ? next.ShortBlockFrames : 0;
    }

    private void AddPacket(OggPacketPosition packet)
    {
        if (packet.FollowsLoss) firstPacketSinceLoss ??= packets.Count;
        int blockLength = blockLengthByFirstByte[packet.FirstByte];
        long previousSongLength = songLength;
        if (blockLength > 0)
        {
            if (lastBlockLength > 0) songLength += (lastBlockLength + blockLength) / 4;
            if (!hasPrevious) (calculatedPageEnd, statedPageEnd) = (songLength, 0);
            // For each packet, the library returns all sound that doesn't overlap with the next one. This may extend beyond the
            // packet's middle.
            PacketStarts.Add(hasPrevious ? songLength - (blockLength + Math.Min(lastBlockLength, blockLength)) / 4 : songLength);
            packets.Add(new Packet(packet.Pieces, header!, songLength, hasPrevious));
            (lastBlockLength, hasPrevious) = (blockLength, true);
        }
        if (packet.EndFrame >= 0) CompareWithPage(packet, previousSongLength);
    }

    private void CompareWithPage(OggPacketPosition packet, long previousSongLength)
    {
        long statedEnd = calculatedPageEnd + packet.EndFrame - statedPageEnd;
        if (firstPacketSinceLoss is { } firstPacket && firstPacket < packets.Count && statedEnd > songLength
            && statedEnd - songLength <= maxLostFrames) InsertSilence(firstPacket, statedEnd - songLength);
        else if (packet.EndsStream && statedEnd > previousSongLength && statedEnd < songLength) songLength = statedEnd;
        calculatedPageEnd = songLength;
        statedPageEnd = packet.EndFrame;
        firstPacketSinceLoss = null;
    }

    /// <summary>Inserts silence for lost packets.</summary>
    private void InsertSilence(int firstPacket, long frames)
    {
        packets[firstPacket] = packets[firstPacket] with { HasPrevious = false };
        PacketStarts[firstPacket] = packets[firstPacket].Middle;
        for (int i = firstPacket; i < packets.Count; i++) PacketStarts[i] += frames;
        maxLostFrames -= frames;
        songLength += frames;
    }

    /// <param name="Middle">Length of the song up to the middle of this packet, in frames, when the packet was found.</param>
    /// <param name="HasPrevious">Whether the previous packet is there, too.</param>
    private readonly record struct Packet(OggPiece[] Pieces, VorbisHeader Header, long Middle, bool HasPrevious);
}
