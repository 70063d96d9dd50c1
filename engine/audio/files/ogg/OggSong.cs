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
    private const int MostFramesPerByte = 12;

    private readonly List<Packet> packets = [];
    private VorbisHead? head;
    private int[] blocks = [];
    /// <summary>Length of the song so far, in frames: usually up to the middle of the last packet.</summary>
    private long end;
    private int lastBlock;
    private bool hasLead;
    /// <summary>Calculated end of the last page, and the time that the page states.</summary>
    private long pageEnd, pageTime;
    private long mostLost;
    private int? firstSinceLoss;

    public OggSong(SafeFileHandle file, CancellationToken stop) : base(file)
    {
        mostLost = RandomAccess.GetLength(file) * MostFramesPerByte;
        var decoder = new VorbisDecoder(this, file);
        OggPacketPlace format = default;
        foreach (OggPacketPlace packet in new OggPackets(file).Find(stop))
        {
            if (packet.Number == 0) format = packet;
            else if (packet.Number == VorbisHead.Packets - 1)
            {
                try
                {
                    Begin(new VorbisHead(new FileWindow(file), format, packet), decoder);
                }
                catch (Exception error) when (packets.Count > 0 && error is not OutOfMemoryException)
                {
                    // If a joined song is damaged, still play the ones before it.
                    break;
                }
            }
            else if (packet.Number >= VorbisHead.Packets) Place(packet);
        }
        if (head == null) throw new InvalidDataException("it holds no Vorbis sound, and no other can be read from an ogg file");
        (Channels, SampleRate, FrameCount) = (head.Channels, head.SampleRate, end);
        Keep(decoder);
    }

    public VorbisHead HeadOf(int packet) => packets[packet].Head;
    public OggPiece[] PiecesOf(int packet) => packets[packet].Pieces;
    /// <summary>
    /// Whether the previous packet is there, too. This packet's sound then begins at the middle of that one, or later if that one
    /// is longer.
    /// </summary>
    public bool HasLead(int packet) => packets[packet].HasLead;
    /// <summary>For a packet without lead: number of frames from its middle to the start of the next packet's sound.</summary>
    public int FramesBehindMiddle(int packet) =>
        packet + 1 < packets.Count && HasLead(packet + 1) ? (int)(Starts[packet + 1] - Starts[packet]) : 0;

    protected override IPacketDecoder MakeDecoder() => new VorbisDecoder(this, File);

    private void Begin(VorbisHead next, VorbisDecoder decoder)
    {
        (head, blocks, hasLead, firstSinceLoss) = (next, decoder.BlocksOf(next), false, null);
        // As in other players, a joined song begins as if a short packet came before it.
        lastBlock = packets.Count > 0 ? next.ShortBlock : 0;
    }

    private void Place(OggPacketPlace packet)
    {
        if (packet.FollowsLoss) firstSinceLoss ??= packets.Count;
        int block = blocks[packet.First];
        long before = end;
        if (block > 0)
        {
            if (lastBlock > 0) end += (lastBlock + block) / 4;
            if (!hasLead) (pageEnd, pageTime) = (end, 0);
            // For each packet, the library returns all sound that doesn't overlap with the next one. This may extend beyond the
            // packet's middle.
            Starts.Add(hasLead ? end - (block + Math.Min(lastBlock, block)) / 4 : end);
            packets.Add(new Packet(packet.Pieces, head!, end, hasLead));
            (lastBlock, hasLead) = (block, true);
        }
        if (packet.Time >= 0) Compare(packet, before);
    }

    private void Compare(OggPacketPlace packet, long before)
    {
        long told = pageEnd + packet.Time - pageTime;
        if (firstSinceLoss is { } first && first < packets.Count && told > end && told - end <= mostLost) Lose(first, told - end);
        else if (packet.EndsStream && told > before && told < end) end = told;
        (pageEnd, pageTime, firstSinceLoss) = (end, packet.Time, null);
    }

    /// <summary>Inserts silence for lost packets.</summary>
    private void Lose(int first, long frames)
    {
        packets[first] = packets[first] with { HasLead = false };
        Starts[first] = packets[first].Middle;
        for (int i = first; i < packets.Count; i++) Starts[i] += frames;
        mostLost -= frames;
        end += frames;
    }

    /// <param name="Middle">Length of the song up to the middle of this packet, in frames, when the packet was found.</param>
    /// <param name="HasLead">Whether the previous packet is there, too.</param>
    private readonly record struct Packet(OggPiece[] Pieces, VorbisHead Head, long Middle, bool HasLead);
}
