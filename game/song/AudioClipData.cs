namespace Tessaroon;

/// <summary>A sound file that is being read on a worker thread. Reading can be cancelled.</summary>
public class AudioClipData
{
    private readonly CancellationTokenSource cancellation = new();
    private readonly TaskCompletionSource<AudioClip> clipCompletion = new(TaskCreationOptions.RunContinuationsAsynchronously);

    public AudioClipData(string path, string name, SoundPart? part = null) : this(path, name, part, playsWhileReading: false) { }

    protected AudioClipData(string path, string name, SoundPart? part, bool playsWhileReading)
    {
        this.path = path;
        Task.Run(() => Read(name, part, playsWhileReading ? clip => clipCompletion.TrySetResult(clip) : null));
    }

    public string path { get; }
    public bool stop => cancellation.IsCancellationRequested;
    /// <summary>Whether there is a clip to play.</summary>
    public bool loaded => clipCompletion.Task.IsCompletedSuccessfully;
    public bool isReadyOrFailed => clipCompletion.Task.IsCompleted;
    /// <summary>Completes when there is a clip to play, or reading has failed or was cancelled; never throws.</summary>
    public Task completion => clipCompletion.Task.ContinueWith(static _ => { }, TaskScheduler.Default);
    /// <summary>Why no clip could be read; otherwise empty.</summary>
    public string errorMessage => clipCompletion.Task.Exception?.InnerException?.Message ?? "";
    public AudioClip? clip => loaded ? clipCompletion.Task.Result : null;

    public void StopLoading()
    {
        Log.Message($"stopped loading {path}");
        cancellation.Cancel();
    }

    private void Read(string name, SoundPart? part, Action<AudioClip>? onPlayable)
    {
        try
        {
            clipCompletion.TrySetResult(AudioFile.Read(path, name, part, onPlayable, cancellation.Token));
        }
        catch (Exception error)
        {
            if (!clipCompletion.TrySetException(error) && error is not OperationCanceledException)
                Log.Warning($"{error.Message}; the song is silent from there on");
        }
    }
}
