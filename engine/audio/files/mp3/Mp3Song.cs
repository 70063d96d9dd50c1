using Microsoft.Win32.SafeHandles;
using NLayer;

namespace Tessaroon.Engine;

/// <summary>A song in an mp3 file; layers I and II are read as well.</summary>
internal sealed class Mp3Song : PacketSong
{
    private readonly List<Mp3FramePosition> frames;

    public Mp3Song(SafeFileHandle file, CancellationToken stop) : base(file)
    {
        frames = [.. new Mp3Frames(file).Find(stop)];
        if (frames.Count == 0) throw new InvalidDataException("it holds no mp3 sound");
        Mp3Header first = frames[0].Header;
        Mp3EncoderInfo? encoderInfo = FindEncoderInfo(frames[0]);
        if (encoderInfo != null) frames.RemoveAt(0);
        // Like other players, begin where two frames in a row have the same channel mode. Some encoders change it after the first
        // frame.
        int start = Enumerable.Range(1, Math.Max(0, frames.Count - 1)).FirstOrDefault(i => ModeOf(i) == ModeOf(i - 1), 1) - 1;
        frames.RemoveRange(0, start);
        EstimateLostFrames(encoderInfo?.FrameCount ?? 0);

        long end = -encoderInfo?.StartSilenceSamples ?? 0, count = 0;
        foreach (Mp3FramePosition frame in frames)
        {
            end += frame.LostFramesBefore * first.SampleCount;
            PacketStarts.Add(end);
            end += first.SampleCount;
            count += frame.LostFramesBefore + 1;
        }
        if (count == encoderInfo?.FrameCount) end -= encoderInfo.Value.EndSilenceSamples;
        (SampleRate, FrameCount) = (first.SampleRate, Math.Max(0, end));
        Channels = frames.Exists(static frame => frame.Header.Channels == 2) ? 2 : 1;
    }

    public Mp3FramePosition this[int frame] => frames[frame];

    private MpegChannelMode ModeOf(int frame) => frames[frame].Header.ChannelMode;

    protected override IPacketDecoder MakeDecoder() => new Mp3Decoder(this, File);

    /// <summary>
    /// The encoder's information in the first frame; null if there is none. Like other players, ignores it in wave files, which
    /// state the length of their sound themselves.
    /// </summary>
    private Mp3EncoderInfo? FindEncoderInfo(Mp3FramePosition first)
    {
        var window = new FileWindow(File);
        if (window.Read(0, 4).StartsWith("RIFF"u8)) return null;
        return Mp3EncoderInfo.Find(window.Read(first.Offset, Mp3EncoderInfo.Length), first.Header, RandomAccess.GetLength(File) - first.Offset);
    }

    /// <summary>
    /// Estimates where damaged frames are missing, from the bytes that belong to no frame or tag, so that the rest stays in step.
    /// </summary>
    /// <param name="statedFrames">Number of frames that the file states; 0 if unknown.</param>
    private void EstimateLostFrames(long statedFrames)
    {
        double totalJunk = frames.Skip(1).Sum(static frame => (double)frame.JunkBytesBefore);
        if (totalJunk == 0) return;
        double lostFrames = totalJunk / frames.Average(static frame => frame.Length);
        // Prefer the number of frames that the file states, unless it is much higher than the estimate: the file was also cut
        // short then.
        if (statedFrames > 0 && statedFrames - frames.Count <= 2 * lostFrames + 1) lostFrames = Math.Max(0, statedFrames - frames.Count);
        double junkSoFar = 0;
        for (int i = 1; i < frames.Count; i++)
        {
            double lostSoFar = Math.Round(junkSoFar / totalJunk * lostFrames);
            junkSoFar += frames[i].JunkBytesBefore;
            frames[i] = frames[i] with { LostFramesBefore = (int)(Math.Round(junkSoFar / totalJunk * lostFrames) - lostSoFar) };
        }
    }
}
