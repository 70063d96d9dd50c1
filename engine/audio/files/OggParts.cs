using System.Runtime.CompilerServices;
using NVorbis;
using NVorbis.Contracts;

namespace Tessaroon.Engine;

/// <summary>
/// Reads a long ogg file on several threads, a part each. Where the coder changes the length of its blocks, a reader that is
/// sent to a place may land a fraction of a block beside it; so each part begins early and has to meet the one before.
/// </summary>
internal sealed class OggParts(Func<VorbisReader> open, long frames, int channels, CancellationToken stop)
{
    /// <summary>Shorter parts are not worth a thread.</summary>
    private const int FramesPerPart = 500_000;
    private const int LeadFrames = 8192, FramesToCompare = 4096, MostTries = 8;

    private readonly int parts = (int)Math.Min(Environment.ProcessorCount, frames / FramesPerPart);
    private readonly float[] samples = new float[frames * channels];

    /// <summary>Null when the file is short, or shorter than it says.</summary>
    public float[]? Read()
    {
        if (parts < 2) return null;
        var leads = new float[]?[parts];
        Parallel.For(0, parts, new ParallelOptions { CancellationToken = stop }, part => leads[part] = Read(part, 0));
        if (leads[0] == null) return null;
        for (int part = 1; part < parts; part++)
        {
            // From other places further ahead, until one is met exactly.
            for (int attempt = 1; leads[part] is { } lead && !Continues(part, lead); attempt++)
            {
                if (attempt > MostTries) return null;
                leads[part] = Read(part, attempt * LeadFrames);
            }
            if (leads[part] == null) return null;
        }
        return samples;
    }

    private int FirstOf(int part) => (int)(frames * part / parts) * channels;

    /// <summary>Gives what came before the part, or null when the file ends within it.</summary>
    private float[]? Read(int part, int extraFrames)
    {
        using VorbisReader reader = open();
        int first = FirstOf(part);
        var lead = new float[part == 0 ? 0 : (LeadFrames + extraFrames) * channels];
        if (lead.Length > 0) reader.SeekTo((first - lead.Length) / channels);
        if (IsLost(reader)) return extraFrames < MostTries * LeadFrames ? Read(part, extraFrames + LeadFrames) : null;
        return Fill(reader, lead, 0, lead.Length) && Fill(reader, samples, first, FirstOf(part + 1)) ? lead : null;
    }

    private bool Fill(VorbisReader reader, float[] target, int at, int end)
    {
        while (at < end)
        {
            stop.ThrowIfCancellationRequested();
            int count = reader.ReadSamples(target, at, Math.Min(end - at, 8192));
            if (count <= 0) return false;
            at += count;
        }
        return true;
    }

    private bool Continues(int part, float[] lead)
    {
        int count = FramesToCompare * channels;
        return samples.AsSpan(FirstOf(part) - count, count).SequenceEqual(lead.AsSpan(lead.Length - count));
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
