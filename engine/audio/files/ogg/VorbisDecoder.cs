using Microsoft.Win32.SafeHandles;
using NVorbis;
using NVorbis.Contracts;
using IPacketProvider = NVorbis.Contracts.IPacketProvider;

namespace Tessaroon.Engine;

/// <summary>
/// Decodes single packets with the Vorbis library. The library fetches packets by itself, so it is asked for exactly as many
/// frames as the next packet contains, and doesn't get any later one.
/// </summary>
internal sealed class VorbisDecoder(OggSong song, SafeFileHandle file) : IPacketDecoder, IPacketProvider
{
    /// <summary>Number of silent packets after the header, for the library's first seek, which reads two packets.</summary>
    private const int SilentPackets = 2;
    private const int None = -1;
    private static readonly byte[] silence = [0, 0];

    private readonly FileWindow window = new(file);
    private readonly VorbisPacket packet = new(), counted = new();
    private VorbisHead? head;
    private StreamDecoder? decoder;
    private GetPacketGranuleCount? count;
    private float[] sound = [];
    /// <summary>
    /// Number of packets before the song's own that the library has fetched: the header and the silent packets after it.
    /// </summary>
    private int opened;
    /// <summary>The song's next packet, and the last one that the library may fetch now.</summary>
    private int next, last;

    public bool CanSeek => true;
    public int StreamSerial => 0;

    public ReadOnlySpan<float> Decode(int index)
    {
        Open(song.HeadOf(index));
        last = index;
        bool hasLead = song.HasLead(index);
        if (index != next || !hasLead)
        {
            next = index - 1;
            decoder!.SeekTo(0);
        }
        int samples = count!(counted.Load(window, song.PiecesOf(index))) * song.Channels;
        if (sound.Length < samples) sound = new float[samples];
        if (decoder!.Read(sound, 0, samples) < samples) throw new InvalidDataException("a packet is damaged");
        // Without the previous packet, only the sound after the packet's middle is right.
        int kept = hasLead ? samples : Math.Min(samples, song.FramesBehindMiddle(index) * song.Channels);
        return sound.AsSpan(samples - kept, kept);
    }

    public void BeginAnew() => next = None;

    /// <summary>Length of the block in which a packet is coded, by the packet's first byte; 0 if it contains no sound.</summary>
    public int[] BlocksOf(VorbisHead wanted)
    {
        Open(wanted);
        var blocks = new int[byte.MaxValue + 1];
        for (int first = 0; first < blocks.Length; first++)
        {
            int frames = count!(counted.Load([(byte)first, 0]));
            blocks[first] = frames == 0 ? 0 : frames > wanted.ShortBlock / 2 ? wanted.LongBlock : wanted.ShortBlock;
        }
        return blocks;
    }

    /// <summary>
    /// Starts a new decoder unless the current one has the same header. Seeks as well, because only then does the library pass
    /// its function for counting the frames of a packet.
    /// </summary>
    private void Open(VorbisHead wanted)
    {
        if (head == wanted) return;
        (head, opened, next) = (wanted, 0, None);
        decoder = new StreamDecoder(this) { ClipSamples = false };
        decoder.SeekTo(0);
    }

    public IPacket? PeekNextPacket()
    {
        if (opened < VorbisHead.Packets) return packet.Load(head!.Packet(opened));
        if (opened < VorbisHead.Packets + SilentPackets) return packet.Load(silence);
        if (next == last - 1 && !song.HasLead(last)) return packet.Load(silence);
        return next <= last ? packet.Load(window, song.PiecesOf(next)) : null;
    }

    public IPacket? GetNextPacket()
    {
        IPacket? given = PeekNextPacket();
        if (opened < VorbisHead.Packets + SilentPackets) opened++;
        else next++;
        return given;
    }

    public long SeekTo(long frame, int packetsBefore, GetPacketGranuleCount counter)
    {
        count = counter;
        return frame;
    }

    public long GetGranuleCount() => 0;
}
