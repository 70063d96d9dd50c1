namespace Tessaroon.Engine;

/// <summary>Reads the frames of a video a little ahead of their time, on a thread of its own.</summary>
internal sealed class VideoReader : IDisposable
{
    /// <summary>
    /// Frames to decode ahead, to bridge the start of a new loop. Each is kept in memory as an uncompressed picture.
    /// </summary>
    private const int FramesAhead = 10;

    private readonly string path;
    private readonly bool loops;
    private readonly Queue<VideoFrame> ready = new(), free = new();
    private readonly object gate = new();
    private VideoDecoder? decoder;
    private VideoFormat? format;
    private bool isOver, isClosed;

    public VideoReader(string path, double fromSeconds, bool loops)
    {
        this.path = path;
        this.loops = loops;
        new Thread(() => Run(fromSeconds)) { IsBackground = true, Name = "Video" }.Start();
    }

    /// <summary>Null until the decoder has reported it.</summary>
    public VideoFormat? Format
    {
        get
        {
            lock (gate) return format;
        }
    }

    /// <summary>Whether no frames are left, or none could be read.</summary>
    public bool IsOver
    {
        get
        {
            lock (gate) return isOver && ready.Count == 0;
        }
    }

    /// <summary>Waits for a frame or the end of the video; for runs on a virtual clock, which stands still meanwhile.</summary>
    public void WaitForFrame()
    {
        lock (gate)
            while (ready.Count == 0 && !isOver) Monitor.Wait(gate);
    }

    /// <summary>The frame to show at a given time; null if there is no new one. Earlier frames are skipped.</summary>
    public VideoFrame? Take(double seconds, bool waits)
    {
        VideoFrame? newest = null;
        lock (gate)
        {
            while (true)
            {
                while (ready.TryPeek(out VideoFrame? next) && next.TimestampSeconds <= seconds)
                {
                    if (newest != null) Release(newest);
                    newest = ready.Dequeue();
                }
                if (!waits || isOver || ready.Count > 0) return newest;
                Monitor.Wait(gate);
            }
        }
    }

    /// <summary>Returns a frame that is no longer shown, so that a later one can reuse it.</summary>
    public void Release(VideoFrame frame)
    {
        lock (gate)
        {
            free.Enqueue(frame);
            Monitor.PulseAll(gate);
        }
    }

    public void Dispose()
    {
        lock (gate)
        {
            isClosed = true;
            decoder?.Dispose();
            Monitor.PulseAll(gate);
        }
    }

    private void Run(double fromSeconds)
    {
        try
        {
            double length = loops ? VideoDecoder.LengthSecondsOf(path) : 0;
            double startSeconds = length > 0 ? fromSeconds % length : fromSeconds, nextFrameSeconds = fromSeconds;
            while (ReadToEnd(startSeconds, ref nextFrameSeconds) && loops) startSeconds = 0;
        }
        catch (Exception error) when (error is IOException or ObjectDisposedException or InvalidOperationException)
        {
            // Closing the reader ends ffmpeg while it is being read.
            if (!isClosed) Log.Warning($"{path}: the video ended early ({error.Message})");
        }
        lock (gate)
        {
            isOver = true;
            Monitor.PulseAll(gate);
        }
    }

    /// <summary>Reads from a given time to the end. False if there was nothing to read or the reader was closed.</summary>
    private bool ReadToEnd(double startSeconds, ref double nextFrameSeconds)
    {
        using VideoDecoder? opened = VideoDecoder.Start(path, startSeconds);
        lock (gate)
        {
            if (opened == null || isClosed) return false;
            decoder = opened;
        }
        if (opened.ReadFormat() is not { } videoFormat)
        {
            if (!isClosed) Log.Warning($"{path}: this is no video that can be played; the level goes on without it");
            return false;
        }
        double firstFrameSeconds = nextFrameSeconds;
        for (int i = 0; WaitForFreeFrame(videoFormat) is { } frame; i++)
        {
            if (!opened.Read(frame))
            {
                Release(frame);
                return i > 0;
            }
            frame.TimestampSeconds = firstFrameSeconds + i / videoFormat.FramesPerSecond;
            nextFrameSeconds = firstFrameSeconds + (i + 1) / videoFormat.FramesPerSecond;
            AddReadyFrame(frame);
        }
        return false;
    }

    private void AddReadyFrame(VideoFrame frame)
    {
        lock (gate)
        {
            ready.Enqueue(frame);
            Monitor.PulseAll(gate);
        }
    }

    /// <summary>Waits for a frame to write into; null once the reader is closed.</summary>
    private VideoFrame? WaitForFreeFrame(VideoFormat videoFormat)
    {
        lock (gate)
        {
            if (format == null)
            {
                format = videoFormat;
                for (int i = 0; i < FramesAhead; i++) free.Enqueue(new VideoFrame(videoFormat));
            }
            while (free.Count == 0 && !isClosed) Monitor.Wait(gate);
            return isClosed ? null : free.Dequeue();
        }
    }
}
