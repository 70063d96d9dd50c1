namespace Tessaroon;

/// <summary>
/// If several copies of the game are running, only one can save. After that one has ended, lets this copy save, unless files have
/// changed that it would overwrite. Only used on the main thread.
/// </summary>
internal static class LaterCopy
{
    private const double NoticeIntervalSeconds = 180;

    /// <summary>
    /// Hashes of what the files contained at the start, and of everything that this copy has tried to write since: both copies
    /// may write the same text.
    /// </summary>
    private static readonly HashSet<string> knownHashes = [];
    private static bool isOutdated;
    private static double lastNoticeTime;

    private static IEnumerable<string> Files =>
        PlayerPrefsJson.AllSaveFileTypes.Select(static type => PlayerPrefsJson.GetSaveFilePath(type)).Append(KeyValueStore.FilePath);

    /// <summary>Must be called before the files are read: what another copy saves in between then counts as unknown.</summary>
    public static void RecordHashes()
    {
        (isOutdated, lastNoticeTime) = (false, Time.RealNow);
        knownHashes.Clear();
        if (RunningCopy.IsFirst) return;
        foreach (string file in Files)
        {
            try
            {
                if (ReadIfExists(file) is { } text) knownHashes.Add(QelFile.HashOf(text));
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // The content of an unreadable file counts as unknown.
            }
        }
    }

    /// <summary>
    /// Whether this copy may write the text. Until that is certain, it is checked with each save, which takes hardly any time.
    /// </summary>
    public static bool CanSave(string text)
    {
        if (RunningCopy.IsFirst) return true;
        knownHashes.Add(QelFile.HashOf(text));
        if (!isOutdated && RunningCopy.TryTakeOver(AreAllFilesKnown)) return true;
        if (Time.RealNow - lastNoticeTime < NoticeIntervalSeconds) return false;
        lastNoticeTime = Time.RealNow;
        PersistenceSaver.Notify(static notification => notification.ShowSecondInstanceWarning());
        return false;
    }

    private static bool AreAllFilesKnown()
    {
        isOutdated = !Files.All(static file => ReadIfExists(file) is not { } text || knownHashes.Contains(QelFile.HashOf(text)));
        return !isOutdated;
    }

    private static string? ReadIfExists(string file) => File.Exists(file) ? QelFile.ReadAllText(file) : null;
}
