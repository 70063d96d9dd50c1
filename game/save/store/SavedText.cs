namespace Tessaroon;

/// <summary>
/// A text file that is replaced as a whole when its text has changed. All writing happens in order on another thread, so
/// that play never waits for the disk. Used from the main thread.
/// </summary>
internal sealed class SavedText
{
    private static Task lastWrite = Task.CompletedTask;

    /// <summary>What the file holds or is about to; null after a failure, so that the next save tries again.</summary>
    private volatile string? wanted;
    private Task write = Task.CompletedTask;

    /// <summary>Waiting for the task throws what the system refused.</summary>
    public Task Write(string path, string text)
    {
        if (!LaterCopy.MaySave(text)) return Task.CompletedTask;
        if (text == wanted && File.Exists(path)) return write;
        wanted = text;
        return write = lastWrite = lastWrite.ContinueWith(_ => Replace(path, text), TaskScheduler.Default);
    }

    /// <summary>Returns when nothing is being written any more, whatever became of it.</summary>
    public static void Finish() => lastWrite.ContinueWith(static _ => { }, TaskScheduler.Default).Wait();

    private void Replace(string path, string text)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            QelFile.WriteAllText(path, text, followsLink: true);
        }
        catch
        {
            wanted = null;
            throw;
        }
    }
}
