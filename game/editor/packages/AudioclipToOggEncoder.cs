namespace Tessaroon;

/// <summary>Converts songs to Ogg Vorbis files on a background thread.</summary>
public static class AudioclipToOggEncoder
{
    /// <summary>
    /// A routine that reports its progress from 0 to 100, about once per percent. If it is stopped early, it leaves no file, and
    /// an existing one is only replaced once the new one is complete.
    /// </summary>
    /// <param name="onFailed">Called with the error if the file can't be written.</param>
    public static IEnumerator<Wait?> EncodeToOgg(AudioClip clip, float startTime, float duration, string outputPath,
        Action<float> progressCallback, Action<Exception>? onFailed = null)
    {
        using var stop = new CancellationTokenSource();
        float percent = 0;
        Task work = Task.Run(() =>
            OggWriter.Write(Trim(clip, startTime, duration), outputPath, done => Volatile.Write(ref percent, done), stop.Token));
        try
        {
            for (int reportedPercent = -1; !work.IsCompleted;)
            {
                float currentPercent = Volatile.Read(ref percent);
                if ((int)currentPercent != reportedPercent) progressCallback(currentPercent);
                reportedPercent = (int)currentPercent;
                yield return null;
            }
            if (HasSucceeded(work, outputPath, onFailed)) progressCallback(100);
        }
        finally
        {
            stop.Cancel();
            Task.WaitAny(work);
        }
    }

    private static bool HasSucceeded(Task work, string path, Action<Exception>? onFailed)
    {
        try
        {
            work.GetAwaiter().GetResult();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"\"{path}\" cannot be written: {error.Message}");
            onFailed?.Invoke(error);
            return false;
        }
    }

    private static AudioClip Trim(AudioClip clip, float startTime, float duration)
    {
        int first = (int)Math.Clamp(Math.Round((double)startTime * clip.SampleRate), 0, clip.FrameCount);
        int end = (int)Math.Clamp(Math.Round(((double)startTime + duration) * clip.SampleRate), first, clip.FrameCount);
        return first == 0 && end == clip.FrameCount
            ? clip
            : new AudioClip(clip.Name, clip.Samples[(first * clip.Channels)..(end * clip.Channels)], clip.Channels,
                clip.SampleRate);
    }
}
