namespace Tessaroon;

/// <summary>A sound file on its way into memory, on a worker thread; whoever no longer wants it may stop it.</summary>
public sealed class AudioClipData
{
    private readonly CancellationTokenSource stopping = new();
    private readonly Task<AudioClip> reading;

    public AudioClipData(string path, string name)
    {
        this.path = path;
        reading = Task.Run(() => AudioFile.Read(path, name, stopping.Token));
    }

    public string path { get; }
    public bool stop => stopping.IsCancellationRequested;
    /// <summary>The file was decoded to its end.</summary>
    public bool loaded => reading.IsCompletedSuccessfully;
    public bool isOver => reading.IsCompleted;
    /// <summary>Ends with the reading, and throws nothing.</summary>
    public Task end => reading.ContinueWith(static _ => { }, TaskScheduler.Default);
    public AudioClip? clip => loaded ? reading.Result : null;

    public void StopLoading()
    {
        Log.Message($"stopped loading {path}");
        stopping.Cancel();
    }
}
