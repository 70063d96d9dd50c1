using Microsoft.Win32.SafeHandles;
using NLayer;

namespace Tessaroon.Engine;

/// <summary>A song in an mp3 file; layers I and II are read as well.</summary>
internal sealed class Mp3Song : PacketSong
{
    private readonly List<Mp3FramePlace> frames;

    public Mp3Song(SafeFileHandle file, CancellationToken stop) : base(file)
    {
        frames = [.. new Mp3Frames(file).Find(stop)];
        if (frames.Count == 0) throw new InvalidDataException("it holds no mp3 sound");
        Mp3Header first = frames[0].Header;
        Mp3Notes? notes = FindNotes(frames[0]);
        if (notes != null) frames.RemoveAt(0);
        // Like other players, begin where two frames in a row have the same channel mode. Some encoders change it after the first
        // frame.
        int start = Enumerable.Range(1, Math.Max(0, frames.Count - 1)).FirstOrDefault(i => ModeOf(i) == ModeOf(i - 1), 1) - 1;
        frames.RemoveRange(0, start);
        FindLost(notes?.Frames ?? 0);

        long end = -notes?.Start ?? 0, count = 0;
        foreach (Mp3FramePlace frame in frames)
        {
            end += frame.Lost * first.SampleCount;
            Starts.Add(end);
            end += first.SampleCount;
            count += frame.Lost + 1;
        }
        if (count == notes?.Frames) end -= notes.Value.End;
        (SampleRate, FrameCount) = (first.SampleRate, Math.Max(0, end));
        Channels = frames.Exists(static frame => frame.Header.Channels == 2) ? 2 : 1;
    }

    public Mp3FramePlace this[int frame] => frames[frame];

    private MpegChannelMode ModeOf(int frame) => frames[frame].Header.ChannelMode;

    protected override IPacketDecoder MakeDecoder() => new Mp3Decoder(this, File);

    /// <summary>
    /// The encoder's information in the first frame; null if there is none. Like other players, ignores it in wave files, which
    /// state the length of their sound themselves.
    /// </summary>
    private Mp3Notes? FindNotes(Mp3FramePlace first)
    {
        var window = new FileWindow(File);
        if (window.At(0, 4).StartsWith("RIFF"u8)) return null;
        return Mp3Notes.In(window.At(first.At, Mp3Notes.Length), first.Header, RandomAccess.GetLength(File) - first.At);
    }

    /// <summary>
    /// Estimates where damaged frames are missing, from the bytes that belong to no frame or tag, so that the rest stays in step.
    /// </summary>
    /// <param name="noted">Number of frames that the file states; 0 if unknown.</param>
    private void FindLost(long noted)
    {
        double junk = frames.Skip(1).Sum(static frame => (double)frame.Junk);
        if (junk == 0) return;
        double lost = junk / frames.Average(static frame => frame.Length);
        // Prefer the number of frames that the file states, unless it is much higher than the estimate: the file was also cut
        // short then.
        if (noted > 0 && noted - frames.Count <= 2 * lost + 1) lost = Math.Max(0, noted - frames.Count);
        double passed = 0;
        for (int i = 1; i < frames.Count; i++)
        {
            double before = Math.Round(passed / junk * lost);
            passed += frames[i].Junk;
            frames[i] = frames[i] with { Lost = (int)(Math.Round(passed / junk * lost) - before) };
        }
    }
}
