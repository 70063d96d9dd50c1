namespace Tessaroon;

/// <summary>
/// A text file that is replaced as a whole if its text has changed. Files are written one after the other on another thread, so
/// that the game doesn't have to wait for the disk. Only used on the main thread.
/// </summary>
internal sealed class BackgroundTextFile
{
    private static Task lastWrite = Task.CompletedTask;

    /// <summary>
    /// The text that the file contains, or that is being written; null at first and after an error, so that the next save tries
    /// again.
    /// </summary>
    private volatile string? lastText;
    private Task write = Task.CompletedTask;

    /// <summary>Waiting for the task throws an exception if writing fails.</summary>
    public Task Write(string path, string text)
    {
        if (!LaterCopy.CanSave(text)) return Task.CompletedTask;
        if (text == lastText && File.Exists(path)) return write;
        lastText = text;
        return write = lastWrite = lastWrite.ContinueWith(_ => Replace(path, text), TaskScheduler.Default);
    }

    /// <summary>Waits until nothing is being written any more, and ignores errors.</summary>
    public static void WaitForAll() => lastWrite.ContinueWith(static _ => { }, TaskScheduler.Default).Wait();

    private void Replace(string path, string text)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            QelFile.WriteAllText(path, text, followsLink: true);
        }
        catch
        {
            lastText = null;
            throw;
        }
    }
}
