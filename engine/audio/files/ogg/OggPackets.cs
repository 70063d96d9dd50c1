using Microsoft.Win32.SafeHandles;

namespace Tessaroon.Engine;

/// <summary>
/// Finds the packets of an ogg file's first Vorbis stream. Parallel streams, such as video, are skipped. Songs that are joined to
/// the first one are included if they have the same channels and sample rate.
/// </summary>
internal sealed class OggPackets(SafeFileHandle file)
{
    /// <summary>Offset and length of channels and sample rate in the first packet of a stream.</summary>
    private const int SoundFormatOffset = 11, SoundFormatLength = 5;

    private readonly FileWindow window = new(file);
    private readonly List<OggPiece> pendingPieces = [];
    private byte firstByte;
    private byte[]? format;
    private int? streamSerial;
    private int nextPage, streamPacketCount;
    private bool followsLoss, isAfterDamage;

    public IEnumerable<OggPacketPosition> Find(CancellationToken stop)
    {
        var found = new List<OggPacketPosition>();
        for (long offset = 0; ;)
        {
            stop.ThrowIfCancellationRequested();
            ReadOnlySpan<byte> rest = window.Read(offset, OggFilePage.MaxBytes);
            if (rest.Length == 0) yield break;
            if (OggFilePage.TryRead(rest, out OggFilePage page))
            {
                ReadPackets(page, offset, found);
                offset += page.Bytes.Length;
            }
            else
            {
                // After damaged data, the next page may begin anywhere.
                isAfterDamage = true;
                int next = rest[1..].IndexOf("OggS"u8);
                offset += next >= 0 ? 1 + next : Math.Max(1, rest.Length - 3);
            }
            foreach (OggPacketPosition packet in found) yield return packet;
            found.Clear();
        }
    }

    private void ReadPackets(OggFilePage page, long offset, List<OggPacketPosition> found)
    {
        if (page.BeginsStream) BeginStream(page);
        if (page.StreamSerial != streamSerial) return;
        // A recording of a radio stream has the header of the current song, followed by the pages from the start of the recording
        // on. Nothing is lost then, although page numbers are skipped.
        bool mayBeJoined = streamPacketCount == VorbisHeader.PacketCount && !isAfterDamage;
        followsLoss |= !mayBeJoined && (page.PageNumber != nextPage || page.ContinuesPacket != pendingPieces.Count > 0);
        (nextPage, isAfterDamage) = (page.PageNumber + 1, false);
        // Ignore the rest of a packet whose beginning is missing.
        bool isBeginningMissing = page.ContinuesPacket && pendingPieces.Count == 0;
        if (!page.ContinuesPacket) pendingPieces.Clear();

        int first = page.BodyOffset, end = first;
        foreach (byte size in page.Segments)
        {
            end += size;
            if (size == OggFilePage.FullSegmentLength) continue;
            if (!isBeginningMissing) found.Add(FinishPacket(MakePiece(page, offset, first, end)));
            (isBeginningMissing, first) = (false, end);
        }
        if (end > first && !isBeginningMissing) pendingPieces.Add(MakePiece(page, offset, first, end));
        if (found.Count > 0) found[^1] = found[^1] with { EndFrame = page.EndFrame, EndsStream = page.EndsStream };
    }

    private void BeginStream(OggFilePage page)
    {
        bool isVorbis = page.Body.StartsWith("\u0001vorbis"u8) && page.Body.Length >= SoundFormatOffset + SoundFormatLength;
        if (streamSerial == page.StreamSerial) streamSerial = null;
        // If two streams begin together, ignore the second one: it is another voice or language.
        if (!isVorbis || streamSerial != null && streamPacketCount <= VorbisHeader.PacketCount) return;
        ReadOnlySpan<byte> pageFormat = page.Body.Slice(SoundFormatOffset, SoundFormatLength);
        format ??= pageFormat.ToArray();
        streamSerial = pageFormat.SequenceEqual(format) ? page.StreamSerial : null;
        nextPage = page.PageNumber;
        streamPacketCount = 0;
        followsLoss = false;
        pendingPieces.Clear();
    }

    private OggPiece MakePiece(OggFilePage page, long offset, int first, int end)
    {
        if (pendingPieces.Count == 0) firstByte = end > first ? page.Bytes[first] : VorbisPacket.NoSoundType;
        return new OggPiece(offset + first, end - first);
    }

    private OggPacketPosition FinishPacket(OggPiece lastPiece)
    {
        var packet = new OggPacketPosition([.. pendingPieces, lastPiece], streamPacketCount++, firstByte, followsLoss);
        pendingPieces.Clear();
        followsLoss = false;
        return packet;
    }
}
