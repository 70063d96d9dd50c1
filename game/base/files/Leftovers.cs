using System.Text.RegularExpressions;

namespace Tessaroon;

/// <summary>
/// Hidden folders for levels that are being unpacked, imported or deleted, so that they aren't listed as levels. If the game is
/// killed meanwhile, a later run deletes those in the levels folder.
/// </summary>
public static partial class Leftovers
{
    /// <summary>Another running copy of the game may still be using a more recent folder.</summary>
    private static readonly TimeSpan maxAge = TimeSpan.FromDays(1);

    /// <summary>The folder to unpack a package to, before it is moved to its destination.</summary>
    public static string UnpackingFolderFor(string folder) => AvailableSiblingPath(folder, $".{Path.GetFileName(folder)}.unpacking");

    /// <summary>The folder for files that are being imported, before their levels get their final folders.</summary>
    public static string ImportingFolderFor(string folder) => AvailableSiblingPath(folder, ".importing");

    public static string DeletingFolderFor(string folder) => AvailableSiblingPath(folder, $".{Path.GetFileName(folder)}.deleting");

    /// <summary>
    /// Deletes leftover folders that haven't changed for a day. Recognises them by name, because other programs hide folders too.
    /// </summary>
    public static void DeleteAbandoned(string folder)
    {
        try
        {
            if (!Directory.Exists(folder)) return;
            DateTime limit = DateTime.UtcNow - maxAge;
            foreach (DirectoryInfo directory in new DirectoryInfo(folder).GetDirectories(".*"))
                if (KnownName().IsMatch(directory.Name) && directory.LastWriteTimeUtc < limit) QelDirectory.Delete(directory.FullName);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Folders that an earlier run left in {folder} cannot be deleted: {error.Message}");
        }
    }

    private static string AvailableSiblingPath(string folder, string name) =>
        QelUtils.GetAvailableDirectoryName(Path.Combine(Path.GetDirectoryName(folder)!, name));

    [GeneratedRegex(@"^\.(.+\.unpacking|importing|.+\.deleting)\d*$", RegexOptions.Singleline)]
    private static partial Regex KnownName();
}
