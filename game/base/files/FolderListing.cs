namespace Tessaroon;

/// <summary>
/// What a folder holds, by names that no system tells apart. Kept while the folder stays as it is: levels ask for the same
/// missing picture thousands of times.
/// </summary>
public sealed class FolderListing
{
    private static readonly EnumerationOptions allReadable = new() { IgnoreInaccessible = true, AttributesToSkip = default };
    private static FolderListing? last;

    private readonly Dictionary<string, string> paths = new(StringComparer.InvariantCultureIgnoreCase);
    private readonly string folder;
    private readonly DateTime changed;

    private FolderListing(string folder, DateTime changed)
    {
        (this.folder, this.changed) = (folder, changed);
        if (!Directory.Exists(folder)) return;
        foreach (string path in Directory.EnumerateFileSystemEntries(folder, "*", allReadable))
            paths.TryAdd(Path.GetFileName(path), path);
    }

    /// <summary>The full paths of files and folders by their names; none for a folder that is not there.</summary>
    public static IReadOnlyDictionary<string, string> PathsIn(string folder)
    {
        DateTime changed = Directory.GetLastWriteTimeUtc(folder);
        FolderListing? listing = last;
        if (listing?.folder != folder || listing.changed != changed) last = listing = new FolderListing(folder, changed);
        return listing.paths;
    }
}
