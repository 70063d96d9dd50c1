using Microsoft.Win32.SafeHandles;

namespace Tessaroon.Engine;

/// <summary>
/// Finds the packets of an ogg file's first Vorbis stream. Parallel streams, such as video, are skipped. Songs that are joined to
/// the first one are included if they have the same channels and sample rate.
/// </summary>
internal sealed class OggPackets(SafeFileHandle file)
{
    /// <summary>Offset and length of channels and sample rate in the first packet of a stream.</summary>
    private const int FormatAt = 11, FormatBytes = 5;

    private readonly FileWindow window = new(file);
    private readonly List<OggPiece> begun = [];
    private byte firstByte;
    private byte[]? format;
    private int? stream;
    private int nextPage, packetsOfStream;
    private bool isLossPossible, isBehindDamage;

    public IEnumerable<OggPacketPlace> Find(CancellationToken stop)
    {
        var found = new List<OggPacketPlace>();
        for (long at = 0; ;)
        {
            stop.ThrowIfCancellationRequested();
            ReadOnlySpan<byte> rest = window.At(at, OggFilePage.MostBytes);
            if (rest.Length == 0) yield break;
            if (OggFilePage.TryRead(rest, out OggFilePage page))
            {
                Take(page, at, found);
                at += page.Bytes.Length;
            }
            else
            {
                // After damaged data, the next page may begin anywhere.
                isBehindDamage = true;
                int next = rest[1..].IndexOf("OggS"u8);
                at += next >= 0 ? 1 + next : Math.Max(1, rest.Length - 3);
            }
            foreach (OggPacketPlace packet in found) yield return packet;
            found.Clear();
        }
    }

    private void Take(OggFilePage page, long at, List<OggPacketPlace> found)
    {
        if (page.BeginsStream) Begin(page);
        if (page.Stream != stream) return;
        // A recording of a radio stream has the header of the current song, followed by the pages from the start of the recording
        // on. Nothing is lost then, although page numbers are skipped.
        bool mayBeJoined = packetsOfStream == VorbisHead.Packets && !isBehindDamage;
        isLossPossible |= !mayBeJoined && (page.Number != nextPage || page.ContinuesPacket != begun.Count > 0);
        (nextPage, isBehindDamage) = (page.Number + 1, false);
        // Ignore the rest of a packet whose beginning is missing.
        bool isRest = page.ContinuesPacket && begun.Count == 0;
        if (!page.ContinuesPacket) begun.Clear();

        int first = page.BodyAt, end = first;
        foreach (byte size in page.Segments)
        {
            end += size;
            if (size == OggFilePage.FullSegment) continue;
            if (!isRest) found.Add(End(Piece(page, at, first, end)));
            (isRest, first) = (false, end);
        }
        if (end > first && !isRest) begun.Add(Piece(page, at, first, end));
        if (found.Count > 0) found[^1] = found[^1] with { Time = page.Time, EndsStream = page.EndsStream };
    }

    private void Begin(OggFilePage page)
    {
        bool isVorbis = page.Body.StartsWith("\u0001vorbis"u8) && page.Body.Length >= FormatAt + FormatBytes;
        if (stream == page.Stream) stream = null;
        // If two streams begin together, ignore the second one: it is another voice or language.
        if (!isVorbis || stream != null && packetsOfStream <= VorbisHead.Packets) return;
        ReadOnlySpan<byte> its = page.Body.Slice(FormatAt, FormatBytes);
        format ??= its.ToArray();
        stream = its.SequenceEqual(format) ? page.Stream : null;
        (nextPage, packetsOfStream, isLossPossible) = (page.Number, 0, false);
        begun.Clear();
    }

    private OggPiece Piece(OggFilePage page, long at, int first, int end)
    {
        if (begun.Count == 0) firstByte = end > first ? page.Bytes[first] : VorbisPacket.NoSound;
        return new OggPiece(at + first, end - first);
    }

    private OggPacketPlace End(OggPiece last)
    {
        var packet = new OggPacketPlace([.. begun, last], packetsOfStream++, firstByte, isLossPossible);
        begun.Clear();
        isLossPossible = false;
        return packet;
    }
}
