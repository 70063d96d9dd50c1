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
    private const float MaxPlausibleSample = 50;

    /// <summary>
    /// Decoders that are free to be reused, because creating one takes some milliseconds. A ConcurrentBag would keep the whole
    /// song in memory for as long as the threads that have read it exist.
    /// </summary>
    private readonly ConcurrentStack<IPacketDecoder> idleDecoders = [];

    public int Channels { get; protected init; }
    public int SampleRate { get; protected init; }
    public long FrameCount { get; protected init; }

    /// <summary>The frame at which the sound of each packet begins.</summary>
    protected List<long> PacketStarts { get; } = [];
    protected SafeFileHandle File => file;

    public void Dispose() => file.Dispose();

    /// <param name="firstFrame">The frame to begin with.</param>
    /// <param name="samples">Filled completely, with interleaved samples.</param>
    public void Read(long firstFrame, Span<float> samples, CancellationToken stop)
    {
        samples.Clear();
        if (!idleDecoders.TryPop(out IPacketDecoder? decoder)) decoder = MakeDecoder();
        long endFrame = firstFrame + samples.Length / Channels;
        for (int packet = FindPacketAt(firstFrame); packet < PacketStarts.Count && PacketStarts[packet] < endFrame; packet++)
        {
            stop.ThrowIfCancellationRequested();
            ReadOnlySpan<float> sound = Decode(decoder, packet);
            long offset = (PacketStarts[packet] - firstFrame) * Channels;
            if (offset < 0) sound = sound[(int)Math.Min(-offset, sound.Length)..];
            Span<float> target = samples[(int)Math.Max(offset, 0)..];
            sound[..Math.Min(sound.Length, target.Length)].CopyTo(target);
        }
        Recycle(decoder);
    }

    protected abstract IPacketDecoder MakeDecoder();
    protected void Recycle(IPacketDecoder decoder) => idleDecoders.Push(decoder);

    /// <summary>Returns nothing if the packet is damaged, which can make the libraries throw any exception.</summary>
    private static ReadOnlySpan<float> Decode(IPacketDecoder decoder, int packet)
    {
        try
        {
            ReadOnlySpan<float> sound = decoder.Decode(packet);
            // Written as a negation, so that NaN is rejected too.
            foreach (float sample in sound)
                if (!(MathF.Abs(sample) < MaxPlausibleSample)) return [];
            return sound;
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            decoder.Reset();
            return [];
        }
    }

    private int FindPacketAt(long frame)
    {
        int index = PacketStarts.BinarySearch(frame);
        return index >= 0 ? index : Math.Max(0, ~index - 1);
    }
}
