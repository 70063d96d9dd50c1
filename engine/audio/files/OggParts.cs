using System.Runtime.CompilerServices;
using NVorbis;
using NVorbis.Contracts;

namespace Tessaroon.Engine;

/// <summary>
/// Reads a long ogg file on several threads, a part each. Where the coder changes the length of its blocks, a reader that is
/// sent to a place lands a fraction of a block behind it; so each part begins early, and is moved to where it continues the one before.
/// </summary>
internal sealed class OggParts(Func<VorbisReader> open, long frames, int channels, CancellationToken stop)
{
    /// <summary>Shorter parts are not worth a thread.</summary>
    private const int FramesPerPart = 500_000;
    private const int LeadFrames = 8192, FramesToCompare = 4096, MostTries = 8;

    private readonly int parts = (int)Math.Min(Environment.ProcessorCount, frames / FramesPerPart);
    private readonly float[] samples = new float[frames * channels];

    /// <summary>Null when the file is short, or shorter than it says, or its parts do not tell how they fit.</summary>
    public float[]? Read()
    {
        if (parts < 2) return null;
        var read = new (float[] Lead, int End)[parts];
        Parallel.For(0, parts, new ParallelOptions { CancellationToken = stop }, part => read[part] = Read(part));
        if (read[0].End < FirstOf(1)) return null;
        for (int part = 1; part < parts; part++)
            if (!Join(part, read[part].Lead, read[part].End)) return null;
        return samples;
    }

    private int FirstOf(int part) => (int)(frames * part / parts) * channels;

    /// <summary>Gives what came before the part, and how far the file has filled it.</summary>
    private (float[] Lead, int End) Read(int part)
    {
        int first = FirstOf(part);
        for (int attempt = 1; attempt <= MostTries; attempt++)
        {
            using VorbisReader reader = open();
            var lead = new float[part == 0 ? 0 : attempt * LeadFrames * channels];
            if (lead.Length > 0 && !TrySeek(reader, (first - lead.Length) / channels)) return ([], first);
            if (IsLost(reader)) continue;
            return Fill(reader, lead, 0, lead.Length) < lead.Length ? ([], first) : (lead, Fill(reader, samples, first, FirstOf(part + 1)));
        }
        return ([], first);
    }

    /// <summary>Songs that were cut out of others may not begin at 0, and the reader looks in vain for what stood there.</summary>
    private static bool TrySeek(VorbisReader reader, long frame)
    {
        try
        {
            reader.SeekTo(frame);
            return true;
        }
        catch (InvalidOperationException)
        {
            return false;
        }
    }

    private int Fill(VorbisReader reader, float[] target, int at, int end)
    {
        while (at < end)
        {
            stop.ThrowIfCancellationRequested();
            int count = reader.ReadSamples(target, at, Math.Min(end - at, 8192));
            if (count <= 0) break;
            at += count;
        }
        return at;
    }

    private bool Join(int part, float[] lead, int readEnd)
    {
        int first = FirstOf(part), end = FirstOf(part + 1);
        ReadOnlySpan<float> before = samples.AsSpan(first - FramesToCompare * channels, FramesToCompare * channels);
        // Silence fits anywhere.
        if (before.IndexOfAnyExcept(0f) < 0) return false;
        int meeting = lead.AsSpan().LastIndexOf(before);
        int late = lead.Length - meeting - before.Length;
        if (meeting < 0 || readEnd + late < end) return false;
        samples.AsSpan(first, end - first - late).CopyTo(samples.AsSpan(first + late));
        lead.AsSpan(lead.Length - late).CopyTo(samples.AsSpan(first));
        return true;
    }

    /// <summary>
    /// Sent to a place between a long and a short block, a reader may stand behind the end of what it has decoded, and would then
    /// read for ever.
    /// </summary>
    private static bool IsLost(VorbisReader reader) => Decoder(reader) is StreamDecoder decoder && Start(decoder) > End(decoder);

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "_streamDecoder")]
    private static extern ref IStreamDecoder Decoder(VorbisReader reader);

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "_prevPacketStart")]
    private static extern ref int Start(StreamDecoder decoder);

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "_prevPacketEnd")]
    private static extern ref int End(StreamDecoder decoder);
}
