using Microsoft.Win32.SafeHandles;

namespace Tessaroon.Engine;

/// <summary>
/// A song in an ogg file, or several that are joined. The places of its packets are reckoned from their own lengths. What the pages
/// say of times is wrong in many files; it only tells how much of the last packet belongs to the song, and how much a lost page held.
/// </summary>
internal sealed class OggSong : PacketSong
{
    /// <summary>A file of so many bytes could hold no more at 32 kbit a second, so no more can be lost of it.</summary>
    private const int MostFramesPerByte = 12;

    private readonly List<Packet> packets = [];
    private VorbisHead? head;
    private int[] blocks = [];
    /// <summary>How far the song goes with the packets so far, which is to the middle of the last one.</summary>
    private long end;
    private int lastBlock;
    private bool hasLead;
    /// <summary>Where the last page ended, and what it said itself.</summary>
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
                    // A damaged song that is joined to a whole one does not keep that from playing.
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
    /// <summary>A packet sounds from the middle of the one before it to its own, if there is one.</summary>
    public bool HasLead(int packet) => packets[packet].HasLead;
    /// <summary>Of a packet without lead.</summary>
    public int FramesBehindMiddle(int packet) =>
        packet + 1 < packets.Count && HasLead(packet + 1) ? (int)(Starts[packet + 1] - Starts[packet]) : 0;

    protected override IPacketDecoder MakeDecoder() => new VorbisDecoder(this, File);

    private void Begin(VorbisHead next, VorbisDecoder decoder)
    {
        (head, blocks, hasLead, firstSinceLoss) = (next, decoder.BlocksOf(next), false, null);
        // A joined song begins as if a short packet were before it, and so it does in other players.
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
            // The library gives of each packet all that the next one has no share in, which may go on behind its middle.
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

    /// <summary>Silence stands where something is missing.</summary>
    private void Lose(int first, long frames)
    {
        packets[first] = packets[first] with { HasLead = false };
        Starts[first] = packets[first].Middle;
        for (int i = first; i < packets.Count; i++) Starts[i] += frames;
        mostLost -= frames;
        end += frames;
    }

    /// <param name="Middle">How far the song goes with it.</param>
    /// <param name="HasLead">The packet before it is there as well.</param>
    private readonly record struct Packet(OggPiece[] Pieces, VorbisHead Head, long Middle, bool HasLead);
}
