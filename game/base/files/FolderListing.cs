namespace Tessaroon;

/// <summary>
/// The entries of a folder by name, ignoring differences that some systems ignore, such as case. The last listing is cached until
/// its folder changes, because levels ask for the same missing picture thousands of times.
/// </summary>
public sealed class FolderListing
{
    private static readonly EnumerationOptions allReadable = new() { IgnoreInaccessible = true, AttributesToSkip = default };
    private static FolderListing? cached;

    private readonly Dictionary<string, string> paths = new(StringComparer.InvariantCultureIgnoreCase);
    private readonly string folder;
    private readonly DateTime lastWriteTime;

    private FolderListing(string folder, DateTime lastWriteTime)
    {
        (this.folder, this.lastWriteTime) = (folder, lastWriteTime);
        if (!Directory.Exists(folder)) return;
        foreach (string path in Directory.EnumerateFileSystemEntries(folder, "*", allReadable))
            paths.TryAdd(Path.GetFileName(path), path);
    }

    /// <summary>Full paths of the files and subfolders by name; empty if the folder doesn't exist.</summary>
    public static IReadOnlyDictionary<string, string> PathsIn(string folder)
    {
        DateTime lastWriteTime = Directory.GetLastWriteTimeUtc(folder);
        FolderListing? listing = cached;
        if (listing?.folder != folder || listing.lastWriteTime != lastWriteTime) cached = listing = new FolderListing(folder, lastWriteTime);
        return listing.paths;
    }
}
