namespace Tessaroon;

/// <summary>
/// Has a copy of the game that was started beside another one save as soon as that has ended, unless the other one has left something
/// that this one does not know and would undo. Used from the main thread.
/// </summary>
internal static class LaterCopy
{
    private const double SecondsBetweenNotices = 180;

    /// <summary>
    /// Marks of all that the files held at the start or that this copy has wanted to write since: both copies may come to the same.
    /// </summary>
    private static readonly HashSet<string> known = [];
    private static bool isOutdated;
    private static double toldAt;

    private static IEnumerable<string> Files =>
        PlayerPrefsJson.AllSaveFileTypes.Select(static type => PlayerPrefsJson.GetSaveFilePath(type)).Append(KeyValueStore.FilePath);

    /// <summary>Comes before the files are read: what another copy saves in between is not known.</summary>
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
                // Nothing of it is known then.
            }
        }
    }

    /// <summary>Asks anew with each save, which takes no time worth speaking of.</summary>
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
