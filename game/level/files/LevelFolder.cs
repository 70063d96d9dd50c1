using System.Globalization;

namespace Tessaroon;

/// <summary>
/// Copies files into a level's folder without replacing any. If a name is taken by a file with the same content, that file is
/// used. If it is taken by a different one, the copy gets the next free number, and references to it must be changed.
/// </summary>
/// <param name="numberFormat">Format of the number that is appended to a name that is taken.</param>
public sealed class LevelFolder(string folder, string numberFormat = " ({0})")
{
    private static readonly EnumerationOptions allReadable = new() { IgnoreInaccessible = true, AttributesToSkip = default };

    /// <summary>Names in use, ignoring differences that some systems ignore, such as case.</summary>
    private readonly HashSet<string> usedNames = new(StringComparer.InvariantCultureIgnoreCase), foldersRead = [];

    /// <summary>Copies the files that another level refers to by these names, including those in its subfolders.</summary>
    /// <param name="onFailed">
    /// Called for each file that can't be copied. Its new name is still returned, because a missing file is better than a wrong
    /// one.
    /// </param>
    /// <returns>The new names by old names, for files whose names have changed.</returns>
    public Dictionary<string, string> CopyFrom(string levelPath, IEnumerable<string> names, Action<string, Exception> onFailed)
    {
        string sourceFolder = Path.GetDirectoryName(Path.GetFullPath(levelPath))!;
        var renamed = new Dictionary<string, string>();
        // Start with files whose names are free, or a renamed "moon.png" could take the name of "moon (2).png".
        foreach ((string name, string file, string own) in
            from name in names.Distinct()
            let file = FileReferences.Find(levelPath, name)
            where file != null
            let own = WithSlashes(Path.GetRelativePath(sourceFolder, file))
            orderby FindUsedName(FileNames.PathForAllSystems(own)) != null
            select (name, file, own))
        {
            string newName = ReserveName(file, own);
            if (newName != name) renamed.Add(name, newName);
            try
            {
                CopyIfMissing(file, newName);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"\"{file}\" cannot be copied to \"{folder}\": {error.Message}");
                onFailed(name, error);
            }
        }
        return renamed;
    }

    /// <summary>Copies a file into the folder and returns its name there.</summary>
    public string Copy(string file)
    {
        string name = ReserveName(file, Path.GetFileName(file));
        CopyIfMissing(file, name);
        return name;
    }

    /// <summary>Chooses and reserves the name that a file gets in this folder.</summary>
    public string ReserveName(string file, string preferredName)
    {
        string name = FileNames.PathForAllSystems(preferredName), extension = Path.GetExtension(name), stem = name[..^extension.Length];
        // The file may be here under a name that only this system allows, or under its name before it got a number in another
        // level.
        foreach (string earlierName in (string[])[preferredName, WithoutNumber(stem) + extension])
            if (HasSameFile(earlierName, file)) return earlierName;
        for (int n = 2; FindUsedName(name) is { } existingName; n++)
        {
            if (HasSameFile(existingName, file)) return existingName;
            name = stem + string.Format(CultureInfo.InvariantCulture, numberFormat, n) + extension;
        }
        usedNames.Add(name);
        return name;
    }

    private void CopyIfMissing(string file, string name)
    {
        string destination = Path.Combine(folder, name);
        if (File.Exists(destination)) return;
        Directory.CreateDirectory(Path.GetDirectoryName(destination)!);
        SafeFile.Copy(file, destination);
    }

    private bool HasSameFile(string name, string file)
    {
        string path = Path.Combine(folder, name);
        try
        {
            return File.Exists(path) && QelFile.HaveSameContent(path, file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>The name as it is spelled in the folder; null if it is free.</summary>
    private string? FindUsedName(string name)
    {
        string subfolder = Path.GetDirectoryName(name)!, fullPath = Path.Combine(folder, subfolder);
        // Don't use FolderListing here. Its cache could miss recent changes, because timestamps on FAT drives have steps of two
        // seconds.
        if (foldersRead.Add(subfolder) && Directory.Exists(fullPath))
            usedNames.UnionWith(Directory.EnumerateFileSystemEntries(fullPath, "*", allReadable)
                .Select(path => WithSlashes(Path.Combine(subfolder, Path.GetFileName(path)))));
        return usedNames.TryGetValue(name, out string? existingName) ? existingName : null;
    }

    private static string WithSlashes(string path) => path.Replace(Path.DirectorySeparatorChar, '/');

    /// <summary>"moon" for "moon (2)".</summary>
    private static string WithoutNumber(string stem)
    {
        int end = stem.LastIndexOf(" (", StringComparison.Ordinal);
        return end > 0 && stem[^1] == ')' && int.TryParse(stem.AsSpan(end + 2, stem.Length - end - 3), out _) ? stem[..end] : stem;
    }
}
