using System.Globalization;

namespace Tessaroon;

/// <summary>
/// Copies files into a level's folder without replacing any. If a name is taken by a file with the same content, that file is
/// used. If it is taken by a different one, the copy gets the next free number, and references to it must be changed.
/// </summary>
/// <param name="number">Format of the number that is appended to a name that is taken.</param>
public sealed class LevelFolder(string folder, string number = " ({0})")
{
    private static readonly EnumerationOptions allReadable = new() { IgnoreInaccessible = true, AttributesToSkip = default };

    /// <summary>Names in use, ignoring differences that some systems ignore, such as case.</summary>
    private readonly HashSet<string> taken = new(StringComparer.InvariantCultureIgnoreCase), foldersRead = [];

    /// <summary>Copies the files that another level refers to by these names, including those in its subfolders.</summary>
    /// <param name="failed">
    /// Called for each file that can't be copied. Its new name is still returned, because a missing file is better than a wrong
    /// one.
    /// </param>
    /// <returns>The new names by old names, for files whose names have changed.</returns>
    public Dictionary<string, string> BringFrom(string levelPath, IEnumerable<string> names, Action<string, Exception> failed)
    {
        string home = Path.GetDirectoryName(Path.GetFullPath(levelPath))!;
        var renamed = new Dictionary<string, string>();
        // Start with files whose names are free, or a renamed "moon.png" could take the name of "moon (2).png".
        foreach ((string name, string file, string own) in
            from name in names.Distinct()
            let file = NamedFiles.Find(levelPath, name)
            where file != null
            let own = WithSlashes(Path.GetRelativePath(home, file))
            orderby Taken(FileNames.PathForAllSystems(own)) != null
            select (name, file, own))
        {
            string here = NameFor(file, own);
            if (here != name) renamed.Add(name, here);
            try
            {
                Put(file, here);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"\"{file}\" cannot be copied to \"{folder}\": {error.Message}");
                failed(name, error);
            }
        }
        return renamed;
    }

    /// <summary>Copies a file into the folder and returns its name there.</summary>
    public string Bring(string file)
    {
        string name = NameFor(file, Path.GetFileName(file));
        Put(file, name);
        return name;
    }

    /// <summary>Chooses and reserves the name that a file gets in this folder.</summary>
    public string NameFor(string file, string wanted)
    {
        string name = FileNames.PathForAllSystems(wanted), ending = Path.GetExtension(name), stem = name[..^ending.Length];
        // The file may be here under a name that only this system allows, or under its name before it got a number in another
        // level.
        foreach (string before in (string[])[wanted, WithoutNumber(stem) + ending])
            if (IsAt(before, file)) return before;
        for (int n = 2; Taken(name) is { } there; n++)
        {
            if (IsAt(there, file)) return there;
            name = stem + string.Format(CultureInfo.InvariantCulture, number, n) + ending;
        }
        taken.Add(name);
        return name;
    }

    private void Put(string file, string name)
    {
        string place = Path.Combine(folder, name);
        if (File.Exists(place)) return;
        Directory.CreateDirectory(Path.GetDirectoryName(place)!);
        SafeFile.Copy(file, place);
    }

    private bool IsAt(string name, string file)
    {
        string place = Path.Combine(folder, name);
        try
        {
            return File.Exists(place) && QelFile.HaveSameContent(place, file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>The name as it is spelled in the folder; null if it is free.</summary>
    private string? Taken(string name)
    {
        string inner = Path.GetDirectoryName(name)!, whole = Path.Combine(folder, inner);
        // Don't use FolderListing here. Its cache could miss recent changes, because timestamps on FAT drives have steps of two
        // seconds.
        if (foldersRead.Add(inner) && Directory.Exists(whole))
            taken.UnionWith(Directory.EnumerateFileSystemEntries(whole, "*", allReadable)
                .Select(path => WithSlashes(Path.Combine(inner, Path.GetFileName(path)))));
        return taken.TryGetValue(name, out string? there) ? there : null;
    }

    private static string WithSlashes(string path) => path.Replace(Path.DirectorySeparatorChar, '/');

    /// <summary>"moon" for "moon (2)".</summary>
    private static string WithoutNumber(string stem)
    {
        int end = stem.LastIndexOf(" (", StringComparison.Ordinal);
        return end > 0 && stem[^1] == ')' && int.TryParse(stem.AsSpan(end + 2, stem.Length - end - 3), out _) ? stem[..end] : stem;
    }
}
