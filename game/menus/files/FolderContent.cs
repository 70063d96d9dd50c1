/*
 * Takes a snapshot of one folder, so later changes on disk don't show until it is read again. Read
 * filters and sorts the folder's entries together, then splits them into folders and files, which
 * keeps each group in name order.
 */
namespace Tessaroon;

/// <summary>
/// The entries of a folder that <see cref="FileWindow"/> shows: first folders, then files of the requested types. Hidden ones are
/// left out.
/// </summary>
internal sealed class FolderContent
{
    public required string Folder { get; init; }
    public required IReadOnlyList<FolderEntry> Entries { get; init; }

    public static FolderContent Empty(string folder) => new() { Folder = folder, Entries = [] };

    /// <summary>Null if the folder doesn't exist or can't be read.</summary>
    public static FolderContent? Read(string folder, FileFilter[] filters)
    {
        // A file's Extension includes the dot, so "png" must become ".png" to match. Without
        // filters the array is empty, which lets files of any type through.
        string[] extensions = [.. filters.SelectMany(static filter => filter.Extensions).Select(static extension => "." + extension)];
        try
        {
            var directory = new DirectoryInfo(folder.Length > 0 ? folder : Environment.CurrentDirectory);
            // Filling an array runs the lazy query here, once, inside the try block; both groups
            // below then reuse the result.
            FileSystemInfo[] visibleEntries = [.. directory.EnumerateFileSystemInfos()
                .Where(static entry => !entry.Name.StartsWith('.') && !entry.Attributes.HasFlag(FileAttributes.Hidden))
                .OrderBy(static entry => entry.Name, StringComparer.CurrentCultureIgnoreCase)];
            // Folder becomes the full path, even if the argument was empty or relative.
            return new FolderContent
            {
                Folder = directory.FullName,
                Entries =
                [
                    .. visibleEntries.OfType<DirectoryInfo>().Select(static entry => new FolderEntry(entry.Name, IsFolder: true)),
                    .. visibleEntries.OfType<FileInfo>().Where(file => extensions.Length == 0
                            || extensions.Contains(file.Extension, StringComparer.OrdinalIgnoreCase))
                        .Select(static entry => new FolderEntry(entry.Name, IsFolder: false)),
                ],
            };
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
        {
            Log.Message($"The folder \"{folder}\" cannot be listed: {error.Message}");
            return null;
        }
    }
}
