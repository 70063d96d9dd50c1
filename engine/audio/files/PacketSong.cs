using System.Collections.Concurrent;
using Microsoft.Win32.SafeHandles;

namespace Tessaroon.Engine;

/// <summary>
/// A song made of packets with some milliseconds of sound each. All their positions are known before the first one is decoded, so
/// several threads can read different parts at once. A packet that can't be decoded is silent and doesn't shift the sound after
/// it.
/// </summary>
internal abstract class PacketSong(SafeFileHandle file) : IDisposable
{
    /// <summary>Maximum sample value, far beyond any song; louder packets are damaged.</summary>
    private const float Loudest = 50;

    /// <summary>Decoders that are free to be reused, because creating one takes some milliseconds.</summary>
    private readonly ConcurrentBag<IPacketDecoder> idle = [];

    public int Channels { get; protected init; }
    public int SampleRate { get; protected init; }
    public long FrameCount { get; protected init; }

    /// <summary>The frame at which the sound of each packet begins.</summary>
    protected List<long> Starts { get; } = [];
    protected SafeFileHandle File => file;

    public void Dispose() => file.Dispose();

    /// <param name="first">The frame to begin with.</param>
    /// <param name="samples">Filled completely, with interleaved samples.</param>
    public void Read(long first, Span<float> samples, CancellationToken stop)
    {
        samples.Clear();
        if (!idle.TryTake(out IPacketDecoder? decoder)) decoder = MakeDecoder();
        long end = first + samples.Length / Channels;
        for (int packet = PacketAt(first); packet < Starts.Count && Starts[packet] < end; packet++)
        {
            stop.ThrowIfCancellationRequested();
            ReadOnlySpan<float> sound = Decode(decoder, packet);
            long at = (Starts[packet] - first) * Channels;
            if (at < 0) sound = sound[(int)Math.Min(-at, sound.Length)..];
            Span<float> place = samples[(int)Math.Max(at, 0)..];
            sound[..Math.Min(sound.Length, place.Length)].CopyTo(place);
        }
        Keep(decoder);
    }

    protected abstract IPacketDecoder MakeDecoder();
    protected void Keep(IPacketDecoder decoder) => idle.Add(decoder);

    /// <summary>Returns nothing if the packet is damaged, which can make the libraries throw any exception.</summary>
    private static ReadOnlySpan<float> Decode(IPacketDecoder decoder, int packet)
    {
        try
        {
            ReadOnlySpan<float> sound = decoder.Decode(packet);
            // Written as a negation, so that NaN is rejected too.
            foreach (float sample in sound)
                if (!(MathF.Abs(sample) < Loudest)) return [];
            return sound;
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            decoder.BeginAnew();
            return [];
        }
    }

    private int PacketAt(long frame)
    {
        int found = Starts.BinarySearch(frame);
        return found >= 0 ? found : Math.Max(0, ~found - 1);
    }
}
