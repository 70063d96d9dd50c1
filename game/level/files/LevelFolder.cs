using System.Globalization;

namespace Tessaroon;

/// <summary>
/// The folder of a level, as it takes files in. Nothing that lies there is replaced: a file of the same content is that one, another
/// gets the next free name, which all who name it have to learn.
/// </summary>
/// <param name="number">What a name gets behind it that is taken.</param>
public sealed class LevelFolder(string folder, string number = " ({0})")
{
    private static readonly EnumerationOptions allReadable = new() { IgnoreInaccessible = true, AttributesToSkip = default };

    /// <summary>Names that no system tells apart are the same to it.</summary>
    private readonly HashSet<string> taken = new(StringComparer.InvariantCultureIgnoreCase), foldersRead = [];

    /// <summary>Brings what a level elsewhere calls by these names, folders in its own included.</summary>
    /// <param name="failed">Hears of each that cannot be written. It has a name here all the same: better missing than another one.</param>
    /// <returns>By the names there, those that have another one here.</returns>
    public Dictionary<string, string> BringFrom(string levelPath, IEnumerable<string> names, Action<string, Exception> failed)
    {
        string home = Path.GetDirectoryName(Path.GetFullPath(levelPath))!;
        var renamed = new Dictionary<string, string>();
        // First those whose names are free, or another would take its place from "moon (2).png".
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

    /// <summary>Gives the name that the file has here from now on.</summary>
    public string Bring(string file)
    {
        string name = NameFor(file, Path.GetFileName(file));
        Put(file, name);
        return name;
    }

    /// <summary>The name that a file is to have here, which then is taken.</summary>
    public string NameFor(string file, string wanted)
    {
        string name = FileNames.PathForAllSystems(wanted), ending = Path.GetExtension(name), stem = name[..^ending.Length];
        // It may lie here under a name of this system alone, or come back from another level, where its name was taken.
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

    /// <summary>The name as it is written here; null for one that is free.</summary>
    private string? Taken(string name)
    {
        string inner = Path.GetDirectoryName(name)!, whole = Path.Combine(folder, inner);
        // Read anew: disks for all systems do not tell what has changed within two seconds.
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
