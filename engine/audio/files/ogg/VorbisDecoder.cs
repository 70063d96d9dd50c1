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
    private const int SilentPacketCount = 2;
    private const int NoPacket = -1;
    private static readonly byte[] silence = [0, 0];

    private readonly FileWindow window = new(file);
    private readonly VorbisPacket packet = new(), countedPacket = new();
    private VorbisHeader? header;
    private StreamDecoder? decoder;
    private GetPacketGranuleCount? countFrames;
    private float[] sound = [];
    /// <summary>
    /// Number of packets before the song's own that the library has fetched: the header and the silent packets after it.
    /// </summary>
    private int fetchedInitialPackets;
    /// <summary>The song's next packet, and the last one that the library may fetch now.</summary>
    private int nextPacket, lastPacket;

    public bool CanSeek => true;
    public int StreamSerial => 0;

    public ReadOnlySpan<float> Decode(int index)
    {
        OpenStream(song.HeaderOf(index));
        lastPacket = index;
        bool hasPrevious = song.HasPrevious(index);
        if (index != nextPacket || !hasPrevious)
        {
            nextPacket = index - 1;
            decoder!.SeekTo(0);
        }
        int samples = countFrames!(countedPacket.Load(window, song.PiecesOf(index))) * song.Channels;
        if (sound.Length < samples) sound = new float[samples];
        if (decoder!.Read(sound, 0, samples) < samples) throw new InvalidDataException("a packet is damaged");
        // Without the previous packet, only the sound after the packet's middle is right.
        int kept = hasPrevious ? samples : Math.Min(samples, song.FramesUsableWithoutPrevious(index) * song.Channels);
        return sound.AsSpan(samples - kept, kept);
    }

    public void Reset() => nextPacket = NoPacket;

    /// <summary>Length of the block in which a packet is coded, by the packet's first byte; 0 if it contains no sound.</summary>
    public int[] MeasureBlockLengths(VorbisHeader newHeader)
    {
        OpenStream(newHeader);
        var blockLengthByFirstByte = new int[byte.MaxValue + 1];
        for (int firstByte = 0; firstByte < blockLengthByFirstByte.Length; firstByte++)
        {
            int frames = countFrames!(countedPacket.Load([(byte)firstByte, 0]));
            blockLengthByFirstByte[firstByte] = frames == 0 ? 0
                : frames > newHeader.ShortBlockFrames / 2 ? newHeader.LongBlockFrames : newHeader.ShortBlockFrames;
        }
        return blockLengthByFirstByte;
    }

    /// <summary>
    /// Starts a new decoder unless the current one has the same header. Seeks as well, because only then does the library pass
    /// its function for counting the frames of a packet.
    /// </summary>
    private void OpenStream(VorbisHeader newHeader)
    {
        if (header == newHeader) return;
        header = newHeader;
        fetchedInitialPackets = 0;
        nextPacket = NoPacket;
        decoder = new StreamDecoder(this) { ClipSamples = false };
        decoder.SeekTo(0);
    }

    public IPacket? PeekNextPacket()
    {
        if (fetchedInitialPackets < VorbisHeader.PacketCount) return packet.Load(header!.GetPacket(fetchedInitialPackets));
        if (fetchedInitialPackets < VorbisHeader.PacketCount + SilentPacketCount) return packet.Load(silence);
        if (nextPacket == lastPacket - 1 && !song.HasPrevious(lastPacket)) return packet.Load(silence);
        return nextPacket <= lastPacket ? packet.Load(window, song.PiecesOf(nextPacket)) : null;
    }

    public IPacket? GetNextPacket()
    {
        IPacket? fetched = PeekNextPacket();
        if (fetchedInitialPackets < VorbisHeader.PacketCount + SilentPacketCount) fetchedInitialPackets++;
        else nextPacket++;
        return fetched;
    }

    public long SeekTo(long frame, int packetsBefore, GetPacketGranuleCount counter)
    {
        countFrames = counter;
        return frame;
    }

    public long GetGranuleCount() => 0;
}
