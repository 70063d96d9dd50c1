/*
 * Finds all frames once, in the constructor, and records where the sound of each begins, so that a
 * decoder can fetch any frame by its index. A first frame with notes is left out and only sets the
 * trimming.
 */
using Microsoft.Win32.SafeHandles;

namespace Tessaroon.Engine;

/// <summary>A song in an mp3 file; layers I and II are read as well.</summary>
internal sealed class Mp3Song : PacketSong
{
    private readonly List<Mp3FramePlace> frames = [];

    public Mp3Song(SafeFileHandle file, CancellationToken stop) : base(file)
    {
        var window = new FileWindow(file);
        // Wave files say themselves how long their sound is, and no player looks for notes in them.
        bool isWave = window.At(0, 4).StartsWith("RIFF"u8);
        long fileLength = RandomAccess.GetLength(file), end = 0;
        Mp3Notes notes = default;
        bool isFirst = !isWave;
        foreach (Mp3FramePlace frame in new Mp3Frames(file).Find(stop))
        {
            Mp3Notes? found = isFirst ? Mp3Notes.In(window.At(frame.At, Mp3Notes.Length), frame.Header, fileLength - frame.At) : null;
            isFirst = false;
            if (found != null)
            {
                notes = found.Value;
                // With a Start of 1105 the first frame begins at -1105, which puts the silence
                // before position 0.
                end = -notes.Start;
                continue;
            }
            // Lost frames keep their time: 2 of 1152 samples move this one back by 2304.
            end += frame.Lost * frame.Header.SampleCount;
            frames.Add(frame);
            Starts.Add(end);
            end += frame.Header.SampleCount;
        }
        if (frames.Count == 0) throw new InvalidDataException("it holds no mp3 sound");
        // A file with another number of frames, such as one cut short, may not end in that
        // silence.
        if (frames.Count == notes.Frames) end -= notes.End;
        Channels = frames.Any(static frame => frame.Header.Channels == 2) ? 2 : 1;
        (SampleRate, FrameCount) = (frames[0].Header.SampleRate, Math.Max(0, end));
    }

    public int Count => frames.Count;
    public Mp3FramePlace this[int frame] => frames[frame];

    protected override IPacketDecoder MakeDecoder() => new Mp3Decoder(this, File);
}
