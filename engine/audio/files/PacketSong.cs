using System.Collections.Concurrent;
using Microsoft.Win32.SafeHandles;

namespace Tessaroon.Engine;

/// <summary>
/// A song of many packets, each with some milliseconds of sound. All their places are known before the first is decoded, so several
/// threads may read different parts at once, and what cannot be decoded is silent and moves nothing behind it.
/// </summary>
internal abstract class PacketSong(SafeFileHandle file) : IDisposable
{
    /// <summary>Far beyond any song: what is louder is damaged.</summary>
    private const float Loudest = 50;

    /// <summary>They take some milliseconds to make, so whoever has read a part leaves his to the next.</summary>
    private readonly ConcurrentBag<IPacketDecoder> idle = [];

    public int Channels { get; protected init; }
    public int SampleRate { get; protected init; }
    public long FrameCount { get; protected init; }

    /// <summary>Where the sound of each packet begins.</summary>
    protected List<long> Starts { get; } = [];
    protected SafeFileHandle File => file;

    public void Dispose() => file.Dispose();

    /// <param name="first">In frames.</param>
    /// <param name="samples">Filled to its end, channels side by side.</param>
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

    /// <summary>Files from anywhere make the libraries throw anything.</summary>
    private static ReadOnlySpan<float> Decode(IPacketDecoder decoder, int packet)
    {
        try
        {
            ReadOnlySpan<float> sound = decoder.Decode(packet);
            // Not a number is no sound either.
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
