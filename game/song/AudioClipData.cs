namespace Tessaroon;

/// <summary>A sound file that is being read on a worker thread. Reading can be cancelled.</summary>
public class AudioClipData
{
    private readonly CancellationTokenSource stopping = new();
    private readonly TaskCompletionSource<AudioClip> reading = new(TaskCreationOptions.RunContinuationsAsynchronously);

    public AudioClipData(string path, string name, SoundPart? part = null) : this(path, name, part, playsMeanwhile: false) { }

    protected AudioClipData(string path, string name, SoundPart? part, bool playsMeanwhile)
    {
        this.path = path;
        Task.Run(() => Read(name, part, playsMeanwhile ? clip => reading.TrySetResult(clip) : null));
    }

    public string path { get; }
    public bool stop => stopping.IsCancellationRequested;
    /// <summary>Whether there is a clip to play.</summary>
    public bool loaded => reading.Task.IsCompletedSuccessfully;
    public bool isOver => reading.Task.IsCompleted;
    /// <summary>Completes when there is a clip to play, or reading has failed or was cancelled; never throws.</summary>
    public Task end => reading.Task.ContinueWith(static _ => { }, TaskScheduler.Default);
    /// <summary>Why no clip could be read; otherwise empty.</summary>
    public string trouble => reading.Task.Exception?.InnerException?.Message ?? "";
    public AudioClip? clip => loaded ? reading.Task.Result : null;

    public void StopLoading()
    {
        Log.Message($"stopped loading {path}");
        stopping.Cancel();
    }

    private void Read(string name, SoundPart? part, Action<AudioClip>? begun)
    {
        try
        {
            reading.TrySetResult(AudioFile.Read(path, name, part, begun, stopping.Token));
        }
        catch (Exception error)
        {
            if (!reading.TrySetException(error) && error is not OperationCanceledException)
                Log.Warning($"{error.Message}; the song is silent from there on");
        }
    }
}
