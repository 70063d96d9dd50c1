using System.IO.Enumeration;

namespace Tessaroon;

/// <summary>Folders as a whole.</summary>
public static class QelDirectory
{
    public static bool Exists(string? path) => Directory.Exists(path);
    public static DirectoryInfo CreateDirectory(string path) => Directory.CreateDirectory(path);

    /// <summary>With all that is in it, write-protected or not. Links go, and what they lead to stays as it is.</summary>
    public static void Delete(string folder)
    {
        try
        {
            Directory.Delete(folder, recursive: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Unprotect(new DirectoryInfo(folder));
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>
    /// The files in a folder and all below it that may be read, or those with an ending. Links to folders are passed over: they can lead
    /// round and round.
    /// </summary>
    public static IEnumerable<string> FindFiles(string folder, string? extension = null) =>
        new FileSystemEnumerable<string>(folder, static (ref FileSystemEntry entry) => entry.ToFullPath(),
            new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true, AttributesToSkip = default })
        {
            ShouldIncludePredicate = (ref FileSystemEntry entry) => !entry.IsDirectory && (extension == null
                || Path.GetExtension(entry.FileName).Equals("." + extension, StringComparison.OrdinalIgnoreCase)),
            ShouldRecursePredicate = static (ref FileSystemEntry entry) => entry.ToFileSystemInfo().LinkTarget == null,
        };

    /// <summary>Overwrites nothing: a file that is there already ends the copy with an error.</summary>
    public static void Copy(string sourceDir, string destinationDir, bool recursive)
    {
        if (!Directory.Exists(sourceDir))
        {
            Log.Error($"QelDirectory.Copy: sourceDir not found: {sourceDir}");
            return;
        }
        // Listed first, so that a copy into the source itself ends.
        string[] folders = Directory.GetDirectories(sourceDir);
        Directory.CreateDirectory(destinationDir);
        foreach (string file in Directory.GetFiles(sourceDir))
            File.Copy(file, Path.Combine(destinationDir, Path.GetFileName(file)));
        if (!recursive) return;
        foreach (string folder in folders) Copy(folder, Path.Combine(destinationDir, Path.GetFileName(folder)), recursive);
    }

    private static void Unprotect(FileSystemInfo entry)
    {
        if (entry.LinkTarget != null) return;
        var folder = entry as DirectoryInfo;
        // Elsewhere only folders keep what is in them, and a file may have other names outside.
        if (folder != null || OperatingSystem.IsWindows()) entry.Attributes &= ~FileAttributes.ReadOnly;
        foreach (FileSystemInfo inner in folder?.EnumerateFileSystemInfos() ?? []) Unprotect(inner);
    }
}
