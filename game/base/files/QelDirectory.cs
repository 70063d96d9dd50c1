using System.IO.Enumeration;

namespace Tessaroon;

/// <summary>Deletes, copies and searches whole folders.</summary>
public static class QelDirectory
{
    public static bool Exists(string? path) => Directory.Exists(path);
    public static DirectoryInfo CreateDirectory(string path) => Directory.CreateDirectory(path);

    /// <summary>Deletes a folder and its contents, even if write-protected. Links are deleted, but not their targets.</summary>
    public static void Delete(string folder)
    {
        try
        {
            Directory.Delete(folder, recursive: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            RemoveWriteProtection(new DirectoryInfo(folder));
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>
    /// Finds the files in a folder and its readable subfolders, optionally only those with a given extension. Links to folders
    /// aren't followed, because they may form loops.
    /// </summary>
    public static IEnumerable<string> FindFilesRecursively(string folder, string? extension = null) =>
        new FileSystemEnumerable<string>(folder, static (ref FileSystemEntry entry) => entry.ToFullPath(),
            new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true, AttributesToSkip = default })
        {
            ShouldIncludePredicate = (ref FileSystemEntry entry) => !entry.IsDirectory && (extension == null
                || Path.GetExtension(entry.FileName).Equals("." + extension, StringComparison.OrdinalIgnoreCase)),
            ShouldRecursePredicate = static (ref FileSystemEntry entry) => entry.ToFileSystemInfo().LinkTarget == null,
        };

    /// <summary>Never overwrites files, but throws an exception if one already exists.</summary>
    public static void Copy(string sourceDir, string destinationDir, bool recursive)
    {
        if (!Directory.Exists(sourceDir))
        {
            Log.Error($"QelDirectory.Copy: sourceDir not found: {sourceDir}");
            return;
        }
        // List the subfolders first, or copying a folder into itself would never end.
        string[] folders = Directory.GetDirectories(sourceDir);
        Directory.CreateDirectory(destinationDir);
        foreach (string file in Directory.GetFiles(sourceDir))
            File.Copy(file, Path.Combine(destinationDir, Path.GetFileName(file)));
        if (!recursive) return;
        foreach (string folder in folders) Copy(folder, Path.Combine(destinationDir, Path.GetFileName(folder)), recursive);
    }

    private static void RemoveWriteProtection(FileSystemInfo entry)
    {
        if (entry.LinkTarget != null) return;
        var folder = entry as DirectoryInfo;
        // Windows refuses to delete write-protected files. Elsewhere only a folder's protection matters, and changing a file
        // would also change its hard links in other folders.
        if (folder != null || OperatingSystem.IsWindows()) entry.Attributes &= ~FileAttributes.ReadOnly;
        foreach (FileSystemInfo inner in folder?.EnumerateFileSystemInfos() ?? []) RemoveWriteProtection(inner);
    }
}
