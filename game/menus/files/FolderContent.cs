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
        string[] kinds = [.. filters.SelectMany(static filter => filter.Extensions).Select(static kind => "." + kind)];
        try
        {
            var place = new DirectoryInfo(folder.Length > 0 ? folder : Environment.CurrentDirectory);
            FileSystemInfo[] seen = [.. place.EnumerateFileSystemInfos()
                .Where(static entry => !entry.Name.StartsWith('.') && !entry.Attributes.HasFlag(FileAttributes.Hidden))
                .OrderBy(static entry => entry.Name, StringComparer.CurrentCultureIgnoreCase)];
            return new FolderContent
            {
                Folder = place.FullName,
                Entries =
                [
                    .. seen.OfType<DirectoryInfo>().Select(static entry => new FolderEntry(entry.Name, IsFolder: true)),
                    .. seen.OfType<FileInfo>().Where(file => kinds.Length == 0
                            || kinds.Contains(file.Extension, StringComparer.OrdinalIgnoreCase))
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
