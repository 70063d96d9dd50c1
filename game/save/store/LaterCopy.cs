namespace Tessaroon;

/// <summary>
/// If several copies of the game are running, only one can save. After that one has ended, lets this copy save, unless files have
/// changed that it would overwrite. Only used on the main thread.
/// </summary>
internal static class LaterCopy
{
    private const double SecondsBetweenNotices = 180;

    /// <summary>
    /// Hashes of what the files contained at the start, and of everything that this copy has tried to write since: both copies
    /// may write the same text.
    /// </summary>
    private static readonly HashSet<string> known = [];
    private static bool isOutdated;
    private static double toldAt;

    private static IEnumerable<string> Files =>
        PlayerPrefsJson.AllSaveFileTypes.Select(static type => PlayerPrefsJson.GetSaveFilePath(type)).Append(KeyValueStore.FilePath);

    /// <summary>Must be called before the files are read: what another copy saves in between then counts as unknown.</summary>
    public static void NoteFiles()
    {
        (isOutdated, toldAt) = (false, Time.RealNow);
        known.Clear();
        if (RunningCopy.IsFirst) return;
        foreach (string file in Files)
        {
            try
            {
                if (TextOf(file) is { } text) known.Add(QelFile.MarkOf(text));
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
    public static bool MaySave(string text)
    {
        if (RunningCopy.IsFirst) return true;
        known.Add(QelFile.MarkOf(text));
        if (!isOutdated && RunningCopy.TakeOver(KnowsAllFiles)) return true;
        if (Time.RealNow - toldAt < SecondsBetweenNotices) return false;
        toldAt = Time.RealNow;
        PersistenceSaver.Tell(static notification => notification.ShowSecondCopy());
        return false;
    }

    private static bool KnowsAllFiles()
    {
        isOutdated = !Files.All(static file => TextOf(file) is not { } text || known.Contains(QelFile.MarkOf(text)));
        return !isOutdated;
    }

    private static string? TextOf(string file) => File.Exists(file) ? QelFile.ReadAllText(file) : null;
}
